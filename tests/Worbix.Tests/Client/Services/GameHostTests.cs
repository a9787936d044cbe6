/*
 * Shows that a SkylanceGameHost placed in a scene works as a separate backend, with its own server
 * address, modules and login, and leaves the global one uninitialized.
 */
namespace Worbix.Tests.Client;

public sealed class GameHostTests : RealServer
{
    [Fact]
    public void A_scene_can_stand_up_a_backend_of_its_own()
    {
        StartServer();
        Host = new HeadlessHost();
        var backend = Host.Scenes.Active.Add(new SkylanceGameHost { ApiUrl = Server.Address });
        Assert.False(SkylanceGameHost.IsInitialized());
        backend.Setup(locale: null);

        Wait(backend.Get<UserMethodsExtended>()!.Requests.Register(new SessionUser { password = "hash", deviceId = "device" }, "", true));
        Wait(() => backend.Get<CommonMethodsExtended>()!.TimeStamp > 0);
        // Without a locale the host falls back to en_US.
        Assert.Equal(("en_US", false), (backend.QueueExecutor!.Locale, backend.QueueExecutor.IsLoggedOut));

        backend.Logout(false, false, false, false);
        Assert.True(backend.QueueExecutor.IsLoggedOut);
        // Asking for a module that the host doesn't have gives null, not an exception.
        Assert.Null(backend.Get<LogoutDummyMethods>());
    }
}
