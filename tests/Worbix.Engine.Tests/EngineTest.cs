namespace Worbix.Engine.Tests;

/// <summary>An engine without a window, which begins and ends with each test.</summary>
public abstract class EngineTest(int width = 540, int height = 960) : IDisposable
{
    protected HeadlessHost Host { get; } = new(width, height);

    public void Dispose()
    {
        Host.Dispose();
        GC.SuppressFinalize(this);
    }
}
