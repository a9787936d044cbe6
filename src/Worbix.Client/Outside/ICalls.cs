namespace Worbix.Client;

/// <summary>Detects phone calls on the player's device.</summary>
public interface ICalls
{
    /// <summary>True if there was a phone call since the last <see cref="Forget"/>.</summary>
    bool HasInterrupted { get; }

    void Forget();
}

public sealed class NoCalls : ICalls
{
    public bool HasInterrupted => false;

    public void Forget()
    {
    }
}
