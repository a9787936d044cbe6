using Worbix.Client;
using Worbix.Desktop;
using Worbix.Engine;
using Worbix.Look;
using Worbix.Scenes;
using Worbix.Wire;

var userFolder = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
App.DataPath = Path.Combine(userFolder, App.ProductName);
AppDomain.CurrentDomain.UnhandledException += static (_, fault) => Report((Exception)fault.ExceptionObject);
try
{
    Play(args.FirstOrDefault() ?? "");
    return 0;
}
catch (Exception exception) when (Report(exception))
{
    WindowHost.Tell(App.ProductName, exception.Message);
    return 1;
}

static void Play(string link)
{
    using var only = OnlyWindow.Open(App.DataPath, link);
    if (only is null)
    {
        return;
    }

    // The server that also runs by itself keeps its data in the same place: players find their accounts either way.
    var serverFolder = Path.Combine(App.DataPath, "server");
    var deployment = Task.Run(() => DeploymentSettings.Load(Path.Combine(serverFolder, "deployment.json")));
    using var server = new LocalServer(serverFolder, deployment);

    using var window = new WindowHost(App.ProductName);
    window.Renderer.Surround = Palette.GroundEdge;
    DeploymentSettings.Current = deployment.GetAwaiter().GetResult();
    Services.Register(server);
    // Neither holds up the first picture.
    window.Shown += server.Start;
    window.Shown += () => window.SetIcon(Wordmark.Icon);
    window.Shown += () => only.Follow(window, InvitationLinks.Open);
    window.Shown += static () => Task.Run(InvitationLinks.Register);

    Main.MainMethod();
    InvitationLinks.Open(link);
    window.Scenes.Register(MainScene.Name, MainScene.Build);
    window.Scenes.Register(IntroScene.Name, IntroScene.Build);
    window.Scenes.Load(IntroScene.Name);
    window.Run();
}

// While everything still stands, so that the report can say where the player was.
static bool Report(Exception exception)
{
    Log.Error(exception.ToString());
    Outside.CrashReports.Record(exception);
    return true;
}
