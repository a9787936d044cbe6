namespace Worbix.Help;

/// <summary>Stores the answers of the help centre until the program ends.</summary>
public class MemoryPersistence : Worbix.Client.MemoryPersistence
{
    public virtual void Clear() => ClearMemory();
}
