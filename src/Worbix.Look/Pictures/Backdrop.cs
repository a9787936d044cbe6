using System.Numerics;

namespace Worbix.Look;

/// <summary>The background of every screen. It is deep green, and lighter in the upper middle.</summary>
public sealed class Backdrop : Graphic, IScrolled
{
    private const float Radius = 1450;

    /// <summary>On wider screens, the light is an oval instead of a circle.</summary>
    private const float WidestRound = 1600;
    private static readonly SKPoint Centre = new(0, 560);
    private static readonly SKPaint Ground = new()
    {
        IsDither = true,
        Shader = SKShader.CreateRadialGradient(
            Centre, Radius, [Palette.Ground, Palette.GroundMiddle, Palette.GroundEdge], [0, 0.48f, 1], SKShaderTileMode.Clamp),
    };

    private static readonly Dictionary<float, Backdrop> Shared = [];

    protected override bool IsCostly => true;

    /// <summary>Backgrounds with the same glow look the same. So they share a single background, which is painted only once.</summary>
    protected override Graphic Twin => Shared.GetValueOrDefault(Glow) ?? (Shared[Glow] = new Backdrop { Glow = Glow });

    /// <summary>Adds a light behind a big number or the game's name, at this distance from the top of the screen. 0 means no light.</summary>
    public float Glow { get; set => Set(ref field, value); }

    /// <summary>If a screen has only one list, the wheel moves it from anywhere on the screen.</summary>
    bool IScrolled.WantsScroll(Vector2 notches) => FindList(notches) is not null;

    void IScrolled.Scrolled(PointerEvent pointer) => FindList(pointer.Scroll)?.Scrolled(pointer);

    private IScrolled? FindList(Vector2 notches) =>
        Object.GetAllInChildren<ScrollView>().Where(list => ((IScrolled)list).WantsScroll(notches)).ToArray() is [var only] ? only : null;

    protected override void OnCreated()
    {
        foreach (var list in Object.GetAllInChildren<ScrollView>(includeInactive: true))
        {
            // A list on a card ends at the card's edge, and needs no fade.
            if (list.IsVertical && list.Content?.Parent == list.Object && list.GetInParents<Surface>() is null)
            {
                var head = new ScrolledFade().AlongTop(EndFade.Height).Hidden();
                list.With(head);
                list.Scrolled += _ => head.SetActive(list.Content?.Box.Anchored.Y > 1);
            }
        }
    }

    protected override void OnEnabled() => Host.Current.Attention.Appear();

    /// <summary>After a resize, the fades at the ends of lists must be painted again, because they show parts of this background.</summary>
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

/// <summary>Paints the background over the end of a list, more and more strongly. So the list fades out instead of ending at an edge.</summary>
public abstract class GroundFade : Graphic
{
    protected override bool IsCostly => true;

    /// <summary>How strongly the fade hides the list at each place. Black hides the list fully, and transparent doesn't hide it.</summary>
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
        // Filling only the area would leave a thin line along its edge, where pixels lie only partly in the area.
        canvas.DrawPaint(mask);
        canvas.Restore();
    }
}

/// <summary>Fades the upper end of a list.</summary>
public sealed class HeadFade : GroundFade
{
    protected override SKShader Cover(SKSize size) => SKShader.CreateLinearGradient(
        default, new SKPoint(0, size.Height), [SKColors.Black, SKColors.Black, SKColors.Transparent], [0, 0.5f, 1], SKShaderTileMode.Clamp);
}

/// <summary>Fades the upper end of a list while the list is scrolled down.</summary>
public sealed class ScrolledFade : GroundFade
{
    protected override SKShader Cover(SKSize size) => SKShader.CreateLinearGradient(
        default, new SKPoint(0, size.Height), [SKColors.Black, SKColors.Transparent], SKShaderTileMode.Clamp);
}

/// <summary>Fades the lower end of a list that is above another part of the screen.</summary>
public sealed class EndFade : GroundFade
{
    public const float Height = Metrics.SectionGap;

    protected override SKShader Cover(SKSize size) => SKShader.CreateLinearGradient(
        default, new SKPoint(0, size.Height), [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
}

/// <summary>Fades both ends of a strip that moves sideways. An upright window has no fade, since the strip ends at the window's edges.</summary>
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

/// <summary>The lower end of a screen, where a list fades out behind the main button.</summary>
public sealed class FootFade : GroundFade
{
    private const float Fade = 148;

    protected override SKShader Cover(SKSize size) => SKShader.CreateLinearGradient(
        default, new SKPoint(0, Fade), [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
}

/// <summary>Darkens the screen behind a popup.</summary>
public sealed class Scrim : Graphic
{
    /// <summary>In seconds. A player who presses every half second then goes on with the third press.</summary>
    private const double TimeToSee = 1.2;

    /// <summary>The shade of the last popup, which stays for a moment after the popup has closed.</summary>
    private static Scrim? _rest;

    private float _strength;
    private double _appearedAt;

    static Scrim() => Host.Resetting += static () => _rest = null;

    public Scrim() => TakesPointer = true;

    /// <summary>Whether the player has had time to see what the popup says.</summary>
    internal bool IsSeen => Host.Current.Clock.Now > _appearedAt + TimeToSee;

    protected override void OnEnabled()
    {
        Host.Current.Attention.Appear();
        Appear();
    }

    /// <summary>Darkens the screen. Also called when a popup opens again while it is closing.</summary>
    public void Appear()
    {
        _appearedAt = Host.Current.Clock.Now;
        FadeFrom(_strength, to: 1);
        if (_rest.IsAlive())
        {
            _rest!.Leave(after: 0);
        }
    }

    /// <summary>Keeps the screen dark until the popup has closed, and a little longer, because another popup may open right after.</summary>
    /// <param name="seconds">The time until the popup has closed.</param>
    public void Outlast(SceneObject popup, float seconds)
    {
        _rest = popup.Parent!.AddChild(new Scrim { TakesPointer = false }.Fill());
        _rest.Object.SiblingIndex = popup.SiblingIndex;
        _rest._strength = _strength;
        _rest.Leave(seconds);
        FadeFrom(0, to: 0);
    }

    /// <summary>The shade fades slowly at first, because the next popup may need a moment to open.</summary>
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
