using System.Numerics;
using System.Runtime.InteropServices;

namespace Worbix.Engine;

/// <summary>The mouse, used like one finger. Components can read its state in each frame, or listen to its events.</summary>
public sealed class Pointer
{
    /// <summary>In seconds. Turns of the wheel that follow each other faster than this are one movement of the hand, as on a touchpad.</summary>
    private const double PauseBetweenTurns = 0.15;

    private static readonly Vector2 Outside = new(-10_000);
    private readonly List<Signal> _signals = [];
    private readonly List<Vector2> _path = [];
    private readonly PointerRouter _router = new();
    private int _pictureSeen;

    /// <summary>When the wheel turned last.</summary>
    private double _turnedAt = double.NegativeInfinity;

    /// <summary>Where the pointer was when the player last moved it. A mouse on a table may tremble by itself.</summary>
    private Vector2 _movedTo;

    /// <summary>The latest place in the window, or null if the pointer hasn't been there yet.</summary>
    private Vector2? _pixel;

    /// <summary>In world units.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>
    /// The places that the pointer has passed since the last frame, in order, up to <see cref="Position"/>. A press starts a new path, and a release
    /// ends it. A fast swipe crosses several tiles in one frame.
    /// </summary>
    public ReadOnlySpan<Vector2> Path => CollectionsMarshal.AsSpan(_path);

    public bool IsDown { get; private set; }

    /// <summary>Whether the mouse button or finger went down since the last frame.</summary>
    public bool WasPressed { get; private set; }

    /// <summary>Whether the mouse button or finger was lifted since the last frame.</summary>
    public bool WasReleased { get; private set; }

    /// <summary>The object that took the last press; null when there was none.</summary>
    public SceneObject? PressedOn { get; private set; }

    /// <summary>How far, in world units, the pointer moves before a press becomes a drag.</summary>
    public float DragThreshold { get; set; } = 20;

    // The window, or a test, calls these methods. Places are in window pixels. The scene gets the events in the next frame. But a press that follows
    // a release waits for the frame after that, because a frame has room for one word only. After a slow frame, several words can arrive at once.
    // Leaving waits in the same way, so that the scene still finds the pointer where it was released.

    public void Move(Vector2 pixel) => _signals.Add(new Signal(Act.Move, pixel));

    /// <summary>The pointer is no longer over the game. If it was pressed, the press ends without a click.</summary>
    public void Leave() => _signals.Add(new Signal(Act.Leave, Outside));

    public void Press(Vector2 pixel) => _signals.Add(new Signal(Act.Press, pixel));

    public void Release(Vector2 pixel) => _signals.Add(new Signal(Act.Release, pixel));

    public void Turn(Vector2 pixel, Vector2 notches) => _signals.Add(new Signal(Act.Turn, pixel, notches));

    /// <summary>Whether a click on the middle of the object would reach it: it is on the screen, and nothing lies above it.</summary>
    public static bool Reaches(SceneObject target) =>
        HitTest.Find(target.Box.WorldCentre) is { } hit && (hit == target || hit.IsBelow(target));

    /// <summary>Scrolls the view under the pointer. If no view there can scroll in this direction, another view on the screen scrolls.</summary>
    internal void Turn(Vector2 notches, bool isNew)
    {
        if (_pixel is not null && _router.Turn(Position, notches, isNew))
        {
            return;
        }
        foreach (var layer in Host.Current.Renderer.FindLayers().ToArray())
        {
            if (layer.Object.GetAllInChildren<IScrolled>().FirstOrDefault(scrolled => CanTurn((Component)scrolled, notches)) is Component found)
            {
                _router.Turn(found.Box.WorldCentre, notches, isNew);
                return;
            }
        }
    }

    private static bool CanTurn(Component scrolled, Vector2 notches) =>
        scrolled is IScrolled { IsListening: true } listener && listener.WantsScroll(notches) && Reaches(scrolled.Object);

    /// <inheritdoc cref="PointerRouter.IsHolding"/>
    internal bool IsHolding => _router.IsHolding;

    /// <inheritdoc cref="PointerRouter.IsTooSoon"/>
    internal bool IsTooSoon(Vector2 position) => _router.IsTooSoon(position, Host.Current.Clock.Now);

    internal void Deliver()
    {
        // The object under a resting pointer can only change when the picture changes.
        var picture = Host.Current.Renderer.Changes;
        if (_pixel is { } pixel && _pictureSeen != picture)
        {
            _pictureSeen = picture;
            // After a change of the window's size, the same pixel is another place in the world.
            Position = Host.Current.Screen.PixelToWorld(pixel);
            _router.FollowScene(Position);
        }

        var done = 0;
        while (done < _signals.Count && !(WasReleased && _signals[done].Act is Act.Press or Act.Leave))
        {
            var signal = _signals[done++];
            _pixel = signal.Pixel;
            Position = Host.Current.Screen.PixelToWorld(signal.Pixel);
            var isPassing = signal.Act == Act.Move && done < _signals.Count && _signals[done].Act == Act.Move;
            Guard.Run((Pointer: this, signal, isPassing), static x => x.Pointer.Handle(x.signal, x.isPassing));
        }
        _signals.RemoveRange(0, done);
    }

    internal void EndFrame()
    {
        (WasPressed, WasReleased) = (false, false);
        _path.Clear();
    }

    private void Handle(Signal signal, bool isPassing)
    {
        switch (signal.Act)
        {
            case Act.Press when !IsDown:
                (IsDown, WasPressed) = (true, true);
                _path.Clear();
                _path.Add(Position);
                PressedOn = _router.Press(Position, signal.Time);
                break;
            case Act.Release when IsDown:
                (IsDown, WasReleased) = (false, true);
                _path.Add(Position);
                _router.Release(Position, DragThreshold);
                break;
            case Act.Turn:
                Host.Current.Attention.Touch();
                _router.Turn(Position, signal.Notches, signal.Time >= _turnedAt + PauseBetweenTurns);
                _turnedAt = Host.Current.Clock.Now;
                break;
            case Act.Leave:
                IsDown = false;
                _router.EndPress();
                _router.FollowScene(Position);
                break;
            case Act.Move:
                if (Vector2.Distance(Position, _movedTo) > DragThreshold)
                {
                    _movedTo = Position;
                    Host.Current.Attention.Touch();
                }
                if (IsDown || !WasReleased)
                {
                    _path.Add(Position);
                }
                if (!isPassing)
                {
                    _router.Move(Position, DragThreshold);
                }
                break;
        }
    }

    private enum Act
    {
        Move,
        Leave,
        Press,
        Release,
        Turn,
    }

    private readonly record struct Signal(Act Act, Vector2 Pixel, Vector2 Notches = default)
    {
        /// <summary>The time of the frame before it. The player may have acted right after that frame, even if the next one came late.</summary>
        public double Time { get; } = Host.Current.Clock.Now;
    }
}
