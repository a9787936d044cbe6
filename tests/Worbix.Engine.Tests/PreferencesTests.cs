/*
 * Checks that preferences last in a file and survive restarts, interrupted writes and damage. Each
 * test has a temporary folder of its own and a HeadlessHost that is pointed to it through
 * App.DataPath. Restart ends that host and starts another on the same folder, so that values set
 * before must come back from the file.
 */
namespace Worbix.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private HeadlessHost _host;

    public PreferencesTests() => _host = Start();

    private string PreferencesFile => Path.Combine(_folder, "preferences.json");

    public void Dispose()
    {
        // Ending the host can still write preferences, so it has to come before its folder is
        // deleted.
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Values_survive_a_restart()
    {
        Preferences.SetInt("rounds", -3);
        Preferences.SetFloat("zoom", 1.5f);
        Preferences.SetFloat("whole", 2);
        // JSON has no number for this value. It isn't read back: the test asks only that it
        // doesn't spoil the others.
        Preferences.SetFloat("odd", float.NaN);
        Preferences.SetText("name", "Åsa \"7\"\n");
        Preferences.SetInt("gone", 1);
        Preferences.Delete("gone");

        Restart();

        Assert.Equal(-3, Preferences.GetInt("rounds"));
        Assert.Equal(1.5f, Preferences.GetFloat("zoom"));
        Assert.Equal(2, Preferences.GetFloat("whole"));
        Assert.Equal("Åsa \"7\"\n", Preferences.GetText("name"));
        Assert.Equal(9, Preferences.GetInt("gone", 9));
        // Asking for a number as text gives the default, not the digits.
        Assert.Equal("none", Preferences.GetText("rounds", "none"));
    }

    [Fact]
    public void Losing_the_focus_writes_the_file()
    {
        Preferences.SetInt("rounds", 5);
        Assert.False(File.Exists(PreferencesFile));

        _host.Hooks.FocusChanged(false);

        Assert.Contains("rounds", File.ReadAllText(PreferencesFile));
    }

    [Fact]
    public void A_program_that_is_killed_has_written_the_file()
    {
        for (var rounds = 1; rounds <= 100; rounds++)
        {
            Preferences.SetInt("rounds", rounds);
            _host.Frame();
        }

        // Neither Save nor a lost focus nor the end of the host helps here: a second of running
        // must be enough to write the last value.
        _host.Advance(1);

        Assert.Contains("\"rounds\": 100", File.ReadAllText(PreferencesFile));
    }

    [Fact]
    public void A_write_that_was_cut_off_loses_nothing()
    {
        Preferences.SetInt("rounds", 5);
        Preferences.Save();
        // Leaves half a file, as a crash during writing would. It must neither be read in place of
        // the whole one nor hinder the next write.
        File.WriteAllText(PreferencesFile + ".new", "{ \"rounds\": ");

        Restart();
        Assert.Equal(5, Preferences.GetInt("rounds"));
        Preferences.SetInt("rounds", 6);

        Restart();
        Assert.Equal(6, Preferences.GetInt("rounds"));
    }

    /// <summary>
    /// The cases are an empty file, one that breaks off, a value of the wrong kind, no object at
    /// all, and half a surrogate pair, which is no valid text.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{ \"rounds\": 5, \"na")]
    [InlineData("{ \"rounds\": [5] }")]
    [InlineData("null")]
    [InlineData("{ \"name\": \"\\ud800\" }")]
    public void A_damaged_file_is_kept_aside_and_replaced_by_defaults(string damaged)
    {
        // Written while the host is running but before any preference is used, as the file is read
        // only at the first use.
        File.WriteAllText(PreferencesFile, damaged);

        Assert.Equal(1, Preferences.GetInt("rounds", 1));
        Assert.Equal(damaged, File.ReadAllText(PreferencesFile + ".damaged"));

        Preferences.SetInt("rounds", 7);
        Restart();
        Assert.Equal(7, Preferences.GetInt("rounds"));
    }

    private HeadlessHost Start()
    {
        var host = new HeadlessHost();
        // Must be set before the first preference is used, because the path decides which file is
        // read.
        App.DataPath = _folder;
        return host;
    }

    private void Restart()
    {
        _host.Dispose();
        _host = Start();
    }
}
