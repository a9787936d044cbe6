/*
 * Tests what the game still knows after a restart: preferences, sets of properties and launch
 * statistics, and also the clock that takes its time from the web. Restart ends the host and
 * starts another over the same folder, so what is read afterwards has to come from there. It
 * replaces the _host field, so a test must go through the field and not keep the old host.
 */
using System.Net;
using System.Net.Sockets;

namespace Worbix.Tests.Client;

public sealed class PersistenceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private HeadlessHost _host;

    public PersistenceTests() => _host = Start();

    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData(0L)]
    [InlineData(-1L)]
    [InlineData(0x1_8000_0000L)]
    [InlineData(1_700_000_000_000L)]
    [InlineData(long.MinValue)]
    public void A_64_bit_preference_comes_back_after_a_restart(long value)
    {
        Assert.False(Preferences.HasLong("moment"));
        Assert.Equal(value, Preferences.GetLong("moment", value));
        // Among the values, 0x1_8000_0000 needs more than 32 bits and has bit 31 set, so it would
        // change if its upper half were lost or its lower half were read as a signed number.
        Preferences.SetLong("moment", value);
        Restart();
        Assert.Equal(value, Preferences.GetLong("moment"));
    }

    [Fact]
    public void A_set_of_properties_comes_back_after_a_restart()
    {
        Assert.Null(Hobbies.Instance.Favourite);
        Hobbies.Instance.Favourite = "chess";
        Assert.True(Hobbies.Instance.Save());
        Restart();
        // The new host must also bring a new instance, whose Load reads the saved value.
        Assert.Equal("chess", Hobbies.Instance.Favourite);
    }

    [Fact]
    public void Launches_and_returns_are_counted_over_restarts()
    {
        var statistics = Launch();
        Assert.Equal((1, default), (statistics.LaunchCount, statistics.PreviousLaunchDate));
        var first = statistics.FirstLaunchDate;
        _host.SetFocus(false);
        // Losing and regaining the focus counts as one return, which must still be known after the
        // restart.
        _host.SetFocus(true);

        Restart();
        statistics = Launch();
        // The first launch is also the previous one now, so both dates are the same.
        Assert.Equal((2, 1, first, first), (statistics.LaunchCount, statistics.ResumeCount, statistics.FirstLaunchDate, statistics.PreviousLaunchDate));

        // Asks for the statistics first and then runs two frames, after which the loader must have
        // finished. It uses the current host, so it also works after Restart.
        ApplicationStatistics Launch()
        {
            var launched = ApplicationStatistics.Instance!;
            _host.Frame();
            _host.Frame();
            Assert.True(SystemLoader.Instance!.IsInitialised());
            return launched;
        }
    }

    [Fact]
    public void The_web_clock_goes_on_by_itself_and_falls_back_to_the_device()
    {
        // Port 0 lets the system choose a free port, so the test needs no outside server.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var clock = _host.Scenes.Active.Add(new NowProviderInternet { Address = $"http://{server.LocalEndpoint}/" });
        Assert.Equal(WallClock.Source.GetLocalNow(), clock.Now(), TimeSpan.FromMinutes(1));

        using (var connection = _host.WaitFor(server.AcceptTcpClientAsync()))
        {
            // The answer has no body: the time comes from the Date header. The year 1994 can't be
            // mistaken for the device's time.
            connection.GetStream().Write("HTTP/1.1 204 No Content\r\nDate: Tue, 15 Nov 1994 08:12:31 GMT\r\n\r\n"u8);
            // The answer arrives while frames run. The limit ends the wait if it never does, and
            // the comparison below then fails.
            for (var frame = 0; frame < 5000 && clock.Now().Year != 1994; frame++)
            {
                _host.Frame();
                Thread.Sleep(1);
            }
        }
        var answered = clock.Now();
        _host.Advance(90);
        Assert.Equal(answered.AddSeconds(90), clock.Now(), TimeSpan.FromSeconds(0.1));

        _host.SetFocus(false);
        // Without the focus the clock can't count on its frames, so it gives up the web's time and
        // returns the device's.
        Assert.Equal(WallClock.Source.GetLocalNow(), clock.Now(), TimeSpan.FromMinutes(1));
    }

    private void Restart()
    {
        _host.Dispose();
        _host = Start();
    }

    private HeadlessHost Start()
    {
        var host = new HeadlessHost();
        App.DataPath = _folder;
        return host;
    }

    /// <summary>
    /// Load and Save use the same key, "favourite", and a value that was never saved reads as null.
    /// </summary>
    private sealed class Hobbies : UserPropertiesBase<Hobbies>
    {
        public string? Favourite { get; set; }

        public override void Load() => Favourite = dataPersistence.Get<string>("favourite");

        public override bool Save() => dataPersistence.Put("favourite", Favourite);
    }
}
