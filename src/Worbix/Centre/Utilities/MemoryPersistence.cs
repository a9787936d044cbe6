namespace TovCenterTool;

/// <summary>Keeps answers until the program ends.</summary>
public class MemoryPersistence : Worbix.GameServer.MemoryPersistence
{
    public virtual void Clear() => ClearMemory();
}
