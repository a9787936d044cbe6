/*
 * Checks the sound player by loading a scene that holds nothing else, and then reading the mute
 * state and the loaded clips. The stored sound setting takes effect when the scene is loaded, so a
 * test changes the setting first and calls LogIn afterwards.
 */
namespace Worbix.Tests.Client;

public sealed class SoundPlayerTests : GameTest
{
    public SoundPlayerTests() => Host.Scenes.Register("Main", static scene => scene.Add(new SoundPlayer()));

    [Fact]
    public void Switching_the_sound_on_is_heard_after_the_next_login()
    {
        FilePersistantManager.SetSoundOff();
        LogIn();
        Assert.True(Sounds.IsMuted);

        FilePersistantManager.SetSoundOn();
        LogIn();
        Assert.False(Sounds.IsMuted);
    }

    [Fact]
    public void Every_sound_of_the_game_has_its_clip()
    {
        var complaints = new List<string>();
        // The listener must be in place before the scene loads, or complaints made during loading
        // would be missed. It collects messages of every level, so any log line at all fails the
        // test.
        Log.Written += (_, message) => complaints.Add(message);

        LogIn();

        Assert.Empty(complaints);
        Assert.All(SoundPlayer.audioClips, static clip => Assert.NotEqual(0, AudioCenter.loadSound(clip)));
    }

    private void LogIn()
    {
        Host.Scenes.Load("Main");
        Host.Frame();
    }
}
