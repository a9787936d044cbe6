namespace Worbix.Look;

/// <summary>
/// A surface that sinks while its button is pressed or busy. It also shows hovering, keyboard focus, and that the button is disabled. When the button
/// is busy for a long time, a note beside it explains the wait.
/// </summary>
public abstract class Pressable : Surface
{
    private const float LeftEdge = 2;

    /// <summary>A button disabled by a press keeps its colour for this many seconds. Most such buttons soon disappear or are enabled again.</summary>
    private const float Patience = 0.4f;

    private Button? _button;
    private float _press;
    private Tween? _moving;
    private bool _isAnswering;
    private double _worksSince = double.PositiveInfinity;
    private int _secondsInSight;
    private SceneObject? _explanation;

    /// <summary>Whether the button looks disabled. If a press has disabled the button, it keeps its colour for a moment.</summary>
    protected bool IsDisabled => _button is { IsUsable: false, IsWaiting: false } && !_isAnswering;

    /// <summary>Seconds since the button began to look busy. Below 0 while the button isn't busy.</summary>
    private protected float Work => (float)(Host.Current.Clock.Now - _worksSince);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Get<Button>() is not { } button)
        {
            return;
        }
        _button = button;
        TakesPointer = true;
        button.StateChanged += Follow;
    }

    protected override void OnEnabled()
    {
        if (_button is { IsWaiting: true })
        {
            ShowWork(true);
        }
    }

    /// <summary>If the answer to a press takes long, a note explains this. The note belongs to another object, so it is removed here.</summary>
    protected override void OnDisabled()
    {
        if (_button is { IsWaiting: true })
        {
            ShowWork(false);
        }
    }

    private void Follow(ButtonState state)
    {
        var isDown = state is ButtonState.Pressed or ButtonState.Waiting;
        ShowWork(state == ButtonState.Waiting && IsActiveAndEnabled);
        _moving?.Kill();
        CancelInvoke(LoseColour);
        _isAnswering = state == ButtonState.Disabled && _press > 0 && IsActiveAndEnabled;
        if (_isAnswering)
        {
            Invoke(LoseColour, Patience);
        }
        if (!IsActiveAndEnabled)
        {
            Sink(0);
            return;
        }
        _moving = Tweens.Value(this, () => _press, Sink, isDown ? 1 : 0, isDown ? Motion.PressDown : Motion.PressUp)
            .With(isDown ? Motion.Out : Motion.Spring);
        Invalidate();
    }

    private void ShowWork(bool isWorking)
    {
        CancelInvoke(Move);
        CancelInvoke(Explain);
        _secondsInSight = 0;
        _explanation?.Destroy();
        _explanation = null;
        _worksSince = isWorking ? Host.Current.Clock.Now + Loading.Patience : double.PositiveInfinity;
        ShowWork();
        if (isWorking)
        {
            InvokeRepeating(Move, Loading.Patience, 1 / 30f);
            InvokeRepeating(Explain, 1, 1);
        }
    }

    private void Move()
    {
        ShowWork();
        Invalidate();
    }

    /// <summary>Buttons with texts override this method to hide the texts while the button is busy, and to show them again afterwards.</summary>
    private protected virtual void ShowWork() { }

    /// <summary>Tells the player why the button is still busy, unless something covers the button, such as a window for a payment.</summary>
    private void Explain()
    {
        _secondsInSight = Pointer.Reaches(Object) ? _secondsInSight + 1 : 0;
        if (_secondsInSight == 0)
        {
            _explanation?.Destroy();
            _explanation = null;
        }
        else if (_secondsInSight == Loading.Long)
        {
            _explanation = LongWait.Explain(Box);
        }
    }

    private void LoseColour()
    {
        _isAnswering = false;
        Invalidate();
    }

    public void Sink(float press)
    {
        _press = press;
        ContentShift = new SKPoint(0, Drop);
        Invalidate();
    }

    /// <summary>The height of the visible lower edge while the button isn't pressed.</summary>
    private protected virtual float EdgeHeight => 0;

    /// <summary>Draws the raised shape of a button or card, and the effects of the pointer and the keyboard focus.</summary>
    /// <returns>The area for the content.</returns>
    private protected SKRect PaintThick(SKCanvas canvas, SKSize size, Tone tone, float corner)
    {
        var edge = EdgeHeight;
        var drop = Drop;
        var whole = new SKRect(0, drop, size.Width, size.Height);
        var face = new SKRect(0, drop, size.Width, size.Height - edge + drop);

        if (HasShadow(tone))
        {
            PaintShadow(canvas, size, corner, edge);
        }
        canvas.Fill(whole, corner, tone.Edge);
        canvas.Fill(face, corner, _press > 0.5f ? tone.Face : tone.Top, _press > 0.5f ? Brush.Mix(tone.Face, tone.Edge, 0.12f) : tone.Face);
        PaintTouch(canvas, face, corner);
        if (_press < 0.5f && tone.TopLight > 0)
        {
            canvas.TopLight(face, corner, 3, tone.TopLight, MathF.Min(size.Height / 2, corner * 1.4f));
        }
        PaintFocus(canvas, SKRect.Create(size), corner);
        return face;
    }

    /// <summary>Lightens the surface while the pointer is on it or the button is busy.</summary>
    private protected void PaintTouch(SKCanvas canvas, SKRect face, float corner)
    {
        if (Work >= 0)
        {
            var light = (byte)(20 + 16 * MathF.Sin(Work * 5));
            canvas.Fill(face, corner, IsOnIvory ? Palette.Ink.WithAlpha(light) : SKColors.White.WithAlpha(light));
        }
        else if (_button is { State: ButtonState.Hovered or ButtonState.Pressed } button && (EdgeHeight == 0 || button.State == ButtonState.Hovered))
        {
            canvas.Fill(face, corner, IsOnIvory && EdgeHeight == 0 ? Palette.Ink.WithAlpha(14) : Brush.White(0.07f));
        }
    }

    /// <summary>How far the button has sunk.</summary>
    private float Drop => _press * MathF.Max(0, EdgeHeight - LeftEdge);

    private bool HasShadow(Tone tone) => !IsOnIvory || tone == Tone.Accent;

    private void PaintShadow(SKCanvas canvas, SKSize size, float corner, float edge)
    {
        if (IsOnIvory)
        {
            canvas.Shadow(SKRect.Create(6, edge, size.Width - 12, size.Height), corner, 8, Palette.ShadowOnIvory.WithAlpha(77));
        }
        else
        {
            canvas.Shadow(SKRect.Create(4, edge + 8, size.Width - 8, size.Height), corner, 12, Palette.Shadow.WithAlpha(97));
        }
    }
}
