using System.Numerics;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>The engine without a window. The caller moves the clock, the pointer and the keys, and can save pictures as PNG files.</summary>
public sealed class HeadlessHost : Host
{
    private readonly string _folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    /// <summary>The player's data lies in a new temporary folder, unless <see cref="App.DataPath"/> is set afterwards.</summary>
    public HeadlessHost(int pixelWidth = 540, int pixelHeight = 960)
    {
        // Code that ran before this host began may have cached data of another player.
        ForgetState();
        Screen.Resize(pixelWidth, pixelHeight);
        (App.DataPath, App.CachePath) = (_folder, Path.Combine(_folder, "Cache"));
    }

    /// <summary>Runs whole frames at 60 a second until the time is over.</summary>
    public void Advance(float seconds)
    {
        var end = Clock.Now + seconds;
        while (Clock.Now < end - 1e-6)
        {
            Frame(1 / 60f);
        }
    }

    public void Frame(float seconds = 1 / 60f)
    {
        Step(Clock.Now + seconds);
        EndFrame();
        // Everything that a test does between two frames counts as an action of the player. So popups open at once, as after a click.
        Attention.Act();
    }

    /// <summary>Resizes the window, as if the player had pulled at its edge.</summary>
    public void Resize(int pixelWidth, int pixelHeight) => Screen.Resize(pixelWidth, pixelHeight);

    /// <summary>Saves the current picture as a PNG file.</summary>
    public void SavePicture(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Layout.Run();
        using var picture = Renderer.Snapshot();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }

    /// <summary>Runs frames until a task outside the engine has ended, such as a request to a server.</summary>
    public void WaitFor(Task task)
    {
        for (var limit = Environment.TickCount64 + 30_000; !task.IsCompleted; Thread.Sleep(1))
        {
            if (Environment.TickCount64 > limit)
            {
                throw new TimeoutException("The awaited work didn't end in 30 seconds.");
            }
            Frame();
        }
        task.GetAwaiter().GetResult();
    }

    public T WaitFor<T>(Task<T> task)
    {
        WaitFor((Task)task);
        return task.Result;
    }

    /// <summary>Whether a click would reach the component: it is on the screen, and nothing lies above it.</summary>
    public static bool IsWithinReach(Component target) => Pointer.Reaches(target.Object);

    /// <summary>Runs frames until new screens and popups accept presses. They ignore presses until the player has had time to notice them.</summary>
    public void Look()
    {
        while (!Attention.IsComplete)
        {
            Frame();
        }
    }

    /// <summary>
    /// Waits until new screens and popups take presses. Then presses and releases the middle of the component within one frame. Like a calm player, it
    /// pauses before it clicks in the same place again.
    /// </summary>
    public void Click(Component target)
    {
        Look();
        while (Pointer.IsTooSoon(target.Box.WorldCentre))
        {
            Frame();
        }
        var pixel = Screen.WorldToPixel(target.Box.WorldCentre);
        Pointer.Press(pixel);
        Pointer.Release(pixel);
        Frame();
    }

    /// <summary>Drags from one place to another in a number of frames, and releases the mouse button. Places are in world units.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Pointer.Press(Screen.WorldToPixel(from));
        for (var i = 1; i <= frames; i++)
        {
            Pointer.Move(Screen.WorldToPixel(Vector2.Lerp(from, to, i / (float)frames)));
            Frame();
        }
        Pointer.Release(Screen.WorldToPixel(to));
        Frame();
    }

    public override void Dispose()
    {
        base.Dispose();
        (App.DataPath, App.CachePath) = ("", "");
        if (Directory.Exists(_folder))
        {
            Directory.Delete(_folder, recursive: true);
        }
    }
}
