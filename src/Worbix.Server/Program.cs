using Worbix.Server;

// worbix-server [data folder] [address], for example: ~/worbix http://0.0.0.0:5080
var address = Array.Find(args, static arg => arg.StartsWith("http", StringComparison.Ordinal));
var folder = Array.Find(args, arg => arg != address)
    ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Worbix", "server");
var deployment = Path.Combine(folder, "deployment.json");

try
{
    await using var server = await WorbixServer.StartAsync(new WorbixServerOptions
    {
        DataFolder = folder,
        Deployment = DeploymentSettings.Load(deployment),
        Url = address ?? "http://127.0.0.1:5080",
        GivesAwayStoreProducts = true,
    });

    Console.WriteLine($"The Worbix server answers at {server.NetworkAddress ?? server.Address}");
    Console.WriteLine($"Clients elsewhere need a copy of {deployment}, with this address in it");
    await Task.Delay(Timeout.Infinite);
}
catch (ServerRunningException exception)
{
    Console.Error.WriteLine(exception.Message);
    Environment.ExitCode = 1;
}

// Programs that start the server inside themselves have a Program of their own.
internal sealed partial class Program;
