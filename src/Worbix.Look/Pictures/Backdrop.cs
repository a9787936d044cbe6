using System.Numerics;

namespace Worbix.Look;

/// <summary>The ground of every screen: deep green, lighter where the eye goes first.</summary>
public sealed class Backdrop : Graphic, IScrolled
{
    private const float Radius = 1450;

    /// <summary>Beyond this width the light becomes an oval.</summary>
    private const float WidestRound = 1600;
    private static readonly SKPoint Centre = new(0, 560);
    private static readonly SKPaint Ground = new()
    {
        IsDither = true,
        Shader = SKShader.CreateRadialGradient(
            Centre, Radius, [Palette.Ground, Palette.GroundMiddle, Palette.GroundEdge], [0, 0.48f, 1], SKShaderTileMode.Clamp),
    };

    private static readonly Backdrop Plain = new();

    protected override bool IsCostly => true;

    /// <summary>Most screens have the same ground, so a new one finds it painted.</summary>
    protected override Graphic Twin => Glow > 0 ? this : Plain;

    /// <summary>A light behind a big number or the game's name, this far from the top. 0: none.</summary>
    public float Glow { get; set => Set(ref field, value); }

    /// <summary>The wheel moves a screen's only list from anywhere, such as from beside its column.</summary>
    bool IScrolled.WantsScroll(Vector2 notches) => FindList(notches) is not null;

    void IScrolled.Scrolled(PointerEvent pointer) => FindList(pointer.Scroll)?.Scrolled(pointer);

    private IScrolled? FindList(Vector2 notches) =>
        Object.GetAllInChildren<ScrollView>().Where(list => ((IScrolled)list).WantsScroll(notches)).ToArray() is [var only] ? only : null;

    protected override void OnCreated()
    {
        foreach (var list in Object.GetAllInChildren<ScrollView>(includeInactive: true))
        {
            // One on a card ends at the card's edge.
            if (list.IsVertical && list.Content?.Parent == list.Object && list.GetInParents<Surface>() is null)
            {
                var head = new ScrolledFade().AlongTop(EndFade.Height).Hidden();
                list.With(head);
                list.Scrolled += _ => head.SetActive(list.Content?.Box.Anchored.Y > 1);
            }
        }
    }

    protected override void OnEnabled() => Host.Current.Attention.Appear();

    /// <summary>What shows a piece of it shows another one now, even if its own size is the same.</summary>
    protected override void OnResized()
    {
        foreach (var fade in Object.GetAllInChildren<GroundFade>(includeInactive: true))
        {
            fade.Invalidate();
        }
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        PaintGround(canvas, size);
        if (Glow > 0)
        {
            canvas.Glow(new SKPoint(size.Width / 2, Glow), 700, Palette.Glow.WithAlpha(84));
        }
    }

    internal static void PaintGround(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.Translate(size.Width / 2, 0);
        var stretch = MathF.Max(1, size.Width / WidestRound);
        canvas.Scale(stretch, 1);
        canvas.DrawRect(SKRect.Create(-size.Width / 2 / stretch, 0, size.Width / stretch, size.Height), Ground);
        canvas.Restore();
    }
}

/// <summary>The ground once more, over what fades into it instead of ending at an edge.</summary>
public abstract class GroundFade : Graphic
{
    protected override bool IsCostly => true;

    /// <summary>Where it covers what lies below.</summary>
    protected abstract SKShader Cover(SKSize size);

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (GetInParents<Backdrop>()?.Box is not { } ground)
        {
            return;
        }
        var middle = ground.WorldToLocal(Box.WorldCentre);
        var area = SKRect.Create(size);
        using var fade = Cover(size);
        using var mask = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstIn };
        canvas.SaveLayer(area, null);
        canvas.Save();
        canvas.Translate(size.Width / 2 - (middle.X - ground.Min.X), size.Height / 2 - (ground.Max.Y - middle.Y));
        Backdrop.PaintGround(canvas, new SKSize(ground.Width, ground.Height));
        canvas.Restore();
        // Also the pixels that the area only begins on.
        canvas.DrawPaint(mask);
        canvas.Restore();
    }
}

/// <summary>The head of a list.</summary>
public sealed class HeadFade : GroundFade
{
    protected override SKShader Cover(SKSize size) => SKShader.CreateLinearGradient(
        default, new SKPoint(0, size.Height), [SKColors.Black, SKColors.Black, SKColors.Transparent], [0, 0.5f, 1], SKShaderTileMode.Clamp);
}

/// <summary>The head of a list whose first rows are gone: the others fade below what stands above it.</summary>
public sealed class ScrolledFade : GroundFade
{
    protected override SKShader Cover(SKSize size) => SKShader.CreateLinearGradient(
        default, new SKPoint(0, size.Height), [SKColors.Black, SKColors.Transparent], SKShaderTileMode.Clamp);
}

/// <summary>The end of a list that stands above something else.</summary>
public sealed class EndFade : GroundFade
{
    public const float Height = Metrics.SectionGap;

    protected override SKShader Cover(SKSize size) => SKShader.CreateLinearGradient(
        default, new SKPoint(0, size.Height), [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
}

/// <summary>Both ends of a strip that moves sideways. In a window that is no broader, it comes and goes at the window's own edges.</summary>
public sealed class SideFade : GroundFade
{
    private const float Width = Metrics.Margin;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (GetInParents<Backdrop>()?.Box.Width > Screen.Reference.X + 1)
        {
            base.Paint(canvas, size);
        }
    }

    protected override SKShader Cover(SKSize size) => SKShader.CreateLinearGradient(
        default, new SKPoint(size.Width, 0), [SKColors.Black, SKColors.Transparent, SKColors.Transparent, SKColors.Black],
        [0, Width / size.Width, 1 - Width / size.Width, 1], SKShaderTileMode.Clamp);
}

/// <summary>The foot of a screen, where a list fades away below its main button, right across the window.</summary>
public sealed class FootFade : Graphic
{
    private const float Fade = 148;
    private const float Overlap = 4;
    private const float Beyond = 6000;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        canvas.Fill(new SKRect(-Beyond, 0, size.Width + Beyond, Fade), 0, Palette.GroundFoot.WithAlpha(0), Palette.GroundFoot);
        // Where both ended on the same edge, between two pixels, a line of the list would shine through.
        canvas.Fill(new SKRect(-Beyond, Fade - Overlap, size.Width + Beyond, size.Height), 0, Palette.GroundFoot);
    }
}

/// <summary>Darkens the screen behind a popup.</summary>
public sealed class Scrim : Graphic
{
    /// <summary>What the last popup left behind.</summary>
    private static Scrim? _rest;

    private float _strength;

    static Scrim() => Host.Resetting += static () => _rest = null;

    public Scrim() => TakesPointer = true;

    protected override void OnEnabled()
    {
        Host.Current.Attention.Appear();
        Appear();
    }

    /// <summary>Also for a popup that is called back while it leaves.</summary>
    public void Appear()
    {
        FadeFrom(_strength, to: 1);
        if (_rest.IsAlive())
        {
            _rest!.Leave(after: 0);
        }
    }

    /// <summary>Another popup may follow: the screen only lightens once this one has left.</summary>
    /// <param name="seconds">Until it has left.</param>
    public void Outlast(SceneObject popup, float seconds)
    {
        _rest = popup.Parent!.AddChild(new Scrim { TakesPointer = false }.Fill());
        _rest.Object.SiblingIndex = popup.SiblingIndex;
        _rest._strength = _strength;
        _rest.Leave(seconds);
        FadeFrom(0, to: 0);
    }

    /// <summary>Hardly at first: the next popup may need a moment to come.</summary>
    private void Leave(float after) => FadeFrom(_strength, to: 0).After(after).With(Eases.InCubic).Then(Object.Destroy);

    protected override void OnDisabled() => _strength = 0;

    protected override void Paint(SKCanvas canvas, SKSize size) =>
        canvas.Fill(SKRect.Create(size), 0, Palette.Scrim.WithAlpha((byte)(Palette.Scrim.Alpha * _strength)));

    private Tween FadeFrom(float strength, float to)
    {
        Host.Current.Tweens.Kill(this);
        Set(ref _strength, strength);
        return Tweens.Value(this, () => _strength, value => Set(ref _strength, value), to, Motion.Scrim);
    }
}
