namespace Worbix.Help;

/// <summary>Keeps answers until the program ends.</summary>
public class MemoryPersistence : Worbix.Client.MemoryPersistence
{
    public virtual void Clear() => ClearMemory();
}
