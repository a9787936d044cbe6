namespace Worbix.Client;

/// <summary>Phone calls on the device that runs the game.</summary>
public interface ICalls
{
    /// <summary>A call has come in since the last <see cref="Forget"/>.</summary>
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
