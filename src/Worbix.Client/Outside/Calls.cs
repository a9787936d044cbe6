namespace Worbix.Client;

/// <summary>Detects phone calls on the player's device. A desktop has none.</summary>
public class Calls
{
    /// <summary>True if there was a phone call since the last <see cref="Forget"/>.</summary>
    public virtual bool HasInterrupted => false;

    public virtual void Forget()
    {
    }
}
