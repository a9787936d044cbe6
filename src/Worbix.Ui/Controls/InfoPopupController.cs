using System.Numerics;
using SkiaSharp;
using static Worbix.Engine.Ui;

namespace Worbix.Ui;

/// <summary>A bubble that points at a part of the screen and explains it. A press anywhere closes the bubble.</summary>
public sealed class InfoPopupController : ScreenBase
{
    private const float Width = 660;

    /// <summary>If the bubble points at a place within this distance of the screen's vertical centre line, it is centred below the place.</summary>
    private const float MiddleBand = 100;

    private const float PaddingTop = 40;
    private const float PaddingSide = 76;

    private readonly Label _description = new PlainLabel { Style = Styles.Body, Colour = Palette.Text2, Wraps = true };
    private readonly Slab _bubbleRectTransform = new() { Tone = Tone.Popup, Corner = Metrics.CardCorner };
    private readonly Pointer _pointer = new Pointer().Centred(64, 40);
    private Vector2 _pointingPosition;

    public InfoPopupController()
    {
        _bubbleRectTransform.Object.Add(new Stack { Padding = new Insets(44, 32, 44, 40) });
        _bubbleRectTransform.Object.Add<FitContent>();
        this.With(
            Area().Fill().OnClick(ConfirmClicked),
            _bubbleRectTransform.With(_description).Centred(Width, 200),
            _pointer);
    }

    public void Open(string descriptionText, Vector2 pointingPosition)
    {
        SetUpView(descriptionText, pointingPosition);
        Navigation.Push(Controller);
    }

    public void SetUpView(string descriptionText, Vector2 position)
    {
        _pointingPosition = position;
        _description.DoEmojiText(descriptionText);
    }

    public void ConfirmClicked() => Navigation.Pop();

    protected override void OnCreated() => Controller.OnWillShow += PlaceBubble;

    /// <summary>The bubble opens towards the middle of the screen.</summary>
    private void PlaceBubble()
    {
        var side = _pointingPosition.X < -MiddleBand ? 0 : _pointingPosition.X > MiddleBand ? 1 : 0.5f;
        _bubbleRectTransform.Box.Pivot = new Vector2(side, 1);
        _bubbleRectTransform.Box.World = _pointingPosition + new Vector2((side * 2 - 1) * PaddingSide, -PaddingTop);
        _pointer.Box.World = _pointingPosition + new Vector2(0, -PaddingTop / 2 + 2);
    }

    /// <summary>The bubble's pointed end.</summary>
    private sealed class Pointer : Graphic
    {
        protected override void Paint(SKCanvas canvas, SKSize size)
        {
            using var tip = new SKPathBuilder();
            tip.AddPoly([new(size.Width / 2, 0), new(size.Width, size.Height), new(0, size.Height)], close: true);
            using var path = tip.Detach();
            canvas.Fill(path, Tone.Popup.Top);
        }
    }
}

/// <summary>A button that explains the part of the screen beside it.</summary>
public sealed class InfoPopupButton : BehaviourBase
{
    public InfoPopupButton() => this.Sized(72, 76).With(Kit.RoundButton(Icons.Info, Open).Fill());

    /// <summary>The translation key of the explanation.</summary>
    public string message { get; init; } = "";

    private void Open() => Locator.Get<InfoPopupController>().Open(Localize(message), Box.WorldCentre - new Vector2(0, Box.Height / 2));
}
