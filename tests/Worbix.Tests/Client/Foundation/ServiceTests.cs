/*
 * Checks how the client deals with crash reports, push messages, remote settings and withheld
 * words. The crash and push tests put a fake service into Outside before they start the wrapper
 * that uses it, then compare what the fake or a callback has received. Settings go in through
 * Publish, which hands Backend.Settings one key at a time as if the server had sent it. The last
 * test uses no fake: it runs a scene that throws and reads the crash file from disk.
 */
using Worbix.Client.Notifications;
using Worbix.Scenes;

namespace Worbix.Tests.Client;

public sealed class ServiceTests : GameTest
{
    [Fact]
    public void Crash_reports_from_before_the_service_is_ready_are_replayed_in_order()
    {
        // Until FirebaseAppWrapper.Init the calls are only held back, which the empty list below
        // proves.
        var service = new Recorder();
        Outside.CrashReports = service;
        CrashlyticsWrapper.ListenForInit();
        CrashlyticsWrapper.Log("one");
        CrashlyticsWrapper.SetCustomKey("View", "Lobby");
        CrashlyticsWrapper.LogException(new InvalidOperationException("fault"));
        CrashlyticsWrapper.Log("two");
        CrashlyticsWrapper.SetCustomKey("View", "Round");
        CrashlyticsWrapper.SetUserId(42);
        Assert.Empty(service.Calls);

        FirebaseAppWrapper.Init();
        CrashlyticsWrapper.Log("three");

        // The replay is grouped by kind, not by time: messages first, then exceptions, the user
        // and the keys. So "two" comes before "fault" although it was logged after it, and of the
        // two values for View only the last, Round, is sent.
        Assert.Equal(["one", "two", "fault", "user 42", "View=Round", "three"], service.Calls);
    }

    [Fact]
    public void Withheld_words_are_found_by_language_whatever_their_case()
    {
        Publish("SimpleBlackList", """{ "blackLists": [["ink", "IRIS"], [], ["Ord"]] }""");
        var blackList = Host.Scenes.Active.Add(new SimpleBlackList());

        // The lists are found by index. List 1 is there but empty and index 3 is past the end, and
        // both count as having no list.
        Assert.Equal([true, false, true, false], Enumerable.Range(0, 4).Select(blackList.HasBlackList));
        Assert.True(blackList.IsBlackListed(0, "INK"));
        Assert.True(blackList.IsBlackListed(0, "IRIS"));
        Assert.False(blackList.IsBlackListed(2, "INK"));
    }

    [Fact]
    public void A_missing_or_zero_setting_gives_the_default_and_fails_without_one()
    {
        Assert.Equal(30, Read("limit"));
        // A stored zero is treated like a missing setting, so a caller that passes a default can't
        // receive 0 from the server.
        Publish("limit", "0");
        Assert.Equal(30, Read("limit"));
        Publish("limit", "45");
        Assert.Equal(45, Read("limit"));
        Assert.Equal(45, Backend.Settings.GetSetting<int>("limit"));
        // This value is a JSON string, which int.Parse can't read. The default replaces it instead
        // of an exception.
        Publish("limit", "\"many\"");
        Assert.Equal(30, Read("limit"));
        Assert.Throws<KeyNotFoundException>(() => Backend.Settings.GetSetting<int>("other"));

        static int Read(string key) => Backend.Settings.GetSetting(key, int.Parse, 30);
    }

    [Fact]
    public void Each_login_registers_the_newest_address_for_push_messages()
    {
        var service = new Pushes();
        Outside.PushMessages = service;
        var registered = new List<string>();
        var push = new SceneObject("Push");
        push.Add(new FirebaseMessaging());
        push.Add(new PushNotifications { RegisterPushId = registered.Add });
        // The components must be in the scene before the tokens and the login signal are sent,
        // because they are what passes a token on to RegisterPushId.
        Host.Scenes.Active.Add(push);
        FirebaseMessagingWrapper.Init();

        service.Send("first");
        service.Send("second");
        Assert.Empty(registered);
        SignalBroker.Default.Publish(new Signals.OnUserLogIn());
        service.Send("third");
        SignalBroker.Default.Publish(new Signals.OnUserLogIn());
        // "first" was replaced before anyone logged in, so it is left out. "third" must appear
        // exactly once, although it arrived between two logins.
        Assert.Equal(["second", "third"], registered);
    }

    [Fact]
    public void A_fault_in_a_screen_can_be_looked_up_afterwards()
    {
        Host.Scenes.Register("Main", static scene => scene.Add(new Faulty()));
        Main.MainMethod();
        CrashlyticsWrapper.SetCustomKey("View", "Lobby");
        Host.Scenes.Load("Main");
        Host.Advance(1);

        var report = File.ReadAllText(Path.Combine(App.DataPath, "crashes.log"));
        Assert.Contains("View: Lobby", report);
        // Split returns one piece more than the number of matches, so 2 means the message stands
        // in the file once, however many frames threw it.
        Assert.Equal(2, report.Split("no letters left").Length);
        Assert.Contains("no board", report);
        Assert.Contains("no settings", report);
    }

    private static void Publish(string key, string value) => Backend.Settings.Receive(
        new RemoteSettings { properties = [new SettingProperty { key = key, value = value }] });

    private sealed class Faulty : Component
    {
        protected override void OnCreated()
        {
            // The signal is published before the listener exists, and the test still expects "no
            // settings" in the report. "no board" is expected as well, so an exception in the
            // listener must not escape from Listen and end this method early.
            SignalBroker.Default.Publish(new Signals.OnUserLogIn());
            SignalBroker.Default.Listen<Signals.OnUserLogIn>(static _ => throw new InvalidOperationException("no settings"));
            throw new InvalidOperationException("no board");
        }

        protected override void OnUpdate() => throw new InvalidOperationException("no letters left");
    }

    private sealed class Pushes : PushMessages
    {
        public override event EventHandler<string>? TokenReceived;

        public void Send(string token) => TokenReceived?.Invoke(this, token);
    }

    /// <summary>
    /// Writes calls of all kinds into one list, so that a test can check their order across kinds.
    /// An exception is reduced to its message.
    /// </summary>
    private sealed class Recorder : CrashLog
    {
        public List<string> Calls { get; } = [];

        public override void Log(string message) => Calls.Add(message);

        public override void Record(Exception exception) => Calls.Add(exception.Message);

        public override void SetUserId(string userId) => Calls.Add($"user {userId}");

        public override void SetCustomKey(string key, string value) => Calls.Add($"{key}={value}");
    }
}
