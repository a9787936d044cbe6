namespace Worbix.Client;

/// <summary>Plays the game's sounds. Every scene that has sounds needs this component.</summary>
public sealed class SoundPlayer : BehaviourBase
{
    private readonly Dictionary<string, int> _numbers = [];

    /// <summary>The component that started last. Until a component has started, this is an instance without sounds.</summary>
    public static SoundPlayer soundPlayerInstance { get; private set; } = new();

    public static IReadOnlyList<string> audioClips { get; } =
    [
        "startSound", "endSound", "errorSound", "repeatSound",
        "correctSound1", "correctSound2", "correctSound3",
        "clickSound1", "clickSound2", "clickSound3", "clickSound4", "clickSound5", "clickSound6", "clickSound7",
        "tickSound1", "tickSound2", "tileHit", "levelUp",
    ];

    protected override void OnStarted()
    {
        soundPlayerInstance = this;
        foreach (var clip in audioClips)
        {
            _numbers[clip] = AudioCenter.loadSound(clip);
        }

        // The sound may still be off because of the previous player's setting. So it must also be switched on here.
        if (FilePersistantManager.IsSoundOn())
        {
            UnMute();
        }
        else
        {
            Mute();
        }
    }

    public void PlayStartSound() => Play("startSound");

    /// <summary>Plays the sound for touching a tile. The more letters the word already has, the higher the sound.</summary>
    public void PlayClickSound(int clickNumber) => Play(clickNumber switch
    {
        0 => "clickSound1",
        1 => "clickSound2",
        2 => "clickSound3",
        3 => "clickSound4",
        4 => "clickSound5",
        5 => "clickSound6",
        _ => "clickSound7",
    });

    /// <summary>Plays the sound for a correct word. The number is 1 for a word with few points, and 3 for a word with many.</summary>
    public void PlayCorrectSound(int correctNumber) => Play("correctSound" + correctNumber);

    public void PlayRepeatSound() => Play("repeatSound");

    public void PlayErrorSound() => Play("errorSound");

    public void PlayEndSound() => Play("endSound");

    public void PlayTickSound1() => Play("tickSound1");

    public void PlayTickSound2() => Play("tickSound2");

    public void PlayTileHitSound() => Play("tileHit");

    public void PlayLevelUpSound() => Play("levelUp");

    public void Mute() => AudioCenter.Mute();

    public void UnMute() => AudioCenter.UnMute();

    private void Play(string clip)
    {
        if (_numbers.TryGetValue(clip, out var number))
        {
            AudioCenter.playSound(number);
        }
    }
}
