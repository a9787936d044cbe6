namespace Worbix.Engine;

/// <summary>The functions of the desktop that the engine uses. This base class is for hosts without a desktop, such as tests.</summary>
internal class Desktop
{
    public virtual (string Language, string Country) Locale => ("en", "US");

    public virtual string Clipboard { get; set; } = "";

    public virtual bool Open(Uri link)
    {
        Log.Info($"Without a desktop there is nothing to open {link} with.");
        return false;
    }

    public virtual void AskForAttention() => Log.Info("Without a desktop there is no window that could call the player.");

    public virtual void Resize(int pixelWidth, int pixelHeight) => Host.Current.Screen.Resize(pixelWidth, pixelHeight);

    /// <summary>Null when there is no sound device.</summary>
    public virtual SoundDevice? OpenSound() => null;
}
