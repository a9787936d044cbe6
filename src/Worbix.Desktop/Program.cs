using Tov.Core.Services;
using Worbix.Desktop;
using Worbix.Engine;
using Worbix.Foundation;
using Worbix.Look;
using Worbix.Wire;

if (args is ["--screens", .. var names])
{
    Gallery.Draw("artifacts/screens", names.FirstOrDefault(""));
    return;
}

App.DataPath = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), App.ProductName);

var deployment = DeploymentSettings.Current = DeploymentSettings.Load(Path.Combine(App.DataPath, "deployment.json"));
await using var server = deployment.Address is null ? new LocalServer(deployment) : null;

using var window = new WindowHost(App.ProductName);
if (server is not null)
{
    Services.Register(server);
}
Main.MainMethod();
window.Scenes.Register("Main", static scene => scene.Add(new Layer().With(new Demonstration())));
window.Scenes.Load("Main");
window.Run();
