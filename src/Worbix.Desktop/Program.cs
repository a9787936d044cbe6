using Worbix.Engine;
using Worbix.Look;

if (args is ["--screens", .. var names])
{
    Gallery.Draw("artifacts/screens", names.FirstOrDefault(""));
    return;
}

using var window = new WindowHost(App.ProductName);
window.Scenes.Register("Main", static scene => scene.Add(new Layer().With(new Demonstration())));
window.Scenes.Load("Main");
window.Run();
