/*
 * Checks that DeploymentSettings.Load makes a file with a key of its own where there is none,
 * gives that key to all who load at once, and refuses files with mistakes.
 */
namespace Worbix.Wire.Tests;

public sealed class DeploymentSettingsTests
{
    [Fact]
    public void Everyone_who_starts_reads_the_secrets_of_the_first_start()
    {
        var folder = Directory.CreateTempSubdirectory();
        var path = Path.Combine(folder.FullName, "new", "deployment.json");
        try
        {
            var keys = new string[8];
            // Eight loads race for a file whose folder doesn't exist yet.
            Parallel.For(0, keys.Length, i => keys[i] = DeploymentSettings.Load(path).SharedKey);

            Assert.Single(keys.Distinct());
            Assert.Equal(32, Encryption.StringToByteArray(keys[0]).Length);
            Assert.NotEqual(keys[0], DeploymentSettings.Load(Path.Combine(folder.FullName, "other.json")).SharedKey);

            File.WriteAllText(path, """{ "Address": "http://play.example.com/api/" }""");
            Assert.Throws<InvalidDataException>(() => DeploymentSettings.Load(path));

            File.WriteAllText(path, "{\n \"Address\": null\n \"SharedKey\": null }");
            Assert.Contains($"{path} has a mistake near line 3", Assert.Throws<InvalidDataException>(() => DeploymentSettings.Load(path)).Message);
            // Neither the race nor the refusals may leave other files beside the settings.
            Assert.Equal([path], Directory.GetFiles(Path.GetDirectoryName(path)!));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
