using System.Numerics;

namespace Worbix.Events;

/// <summary>A screen that shows one reward after another: a big picture, two lines, a button to go on, and a button to use the reward.</summary>
internal sealed class RewardStage : Component
{
    private readonly Area _icon;
    private readonly Picture _picture = new() { KeepsAspect = true };
    private readonly Picture _badge = new() { KeepsAspect = true };
    private readonly Tag _banner = new() { Tone = Tone.Gold, TextSize = 48, Side = SkiaSharp.SKTextAlign.Center };
    private readonly RichLabel _title = new() { Style = Styles.Heading, Colour = Palette.Text, Alignment = Alignment.UpperCentre, Wraps = true };
    private readonly RichLabel _note = Paragraph(alignment: Alignment.UpperCentre);
    private readonly Confetti _confetti = new Confetti().Fill();
    private readonly Button _action;
    private readonly Button _go;
    private Action? _actionClicked;

    public RewardStage(Action goOn) => this.Fill().With(StillScreen(
        new Light().At(-160, -70, 1400, 1400).WideLeft(top: 60, height: 1400, margin: -160),
        Heading(Localize("LEVELUP_CONGRATULATIONS")).AlongTop(80, 190, Metrics.Margin).WideRight(top: 600, height: 80, margin: Metrics.Margin),
        (_icon = Area(_picture.Fill(), _badge.At(330, 330, 200, 200), _banner.AlongBottom(80, -24))).At(290, 380, 500, 500).WideLeft(top: 510, height: 500, margin: 290),
        Column(16, _title, _note).AlongTop(300, 980, 96).WideRight(top: 720, height: 300, margin: 96),
        _confetti)
        .WithEdges(
            _action = Button(clicked: () => _actionClicked?.Invoke()).AlongBottom(128, 232, Metrics.Margin).WideLeft(),
            _go = PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), goOn).AlongBottom(152, 48, Metrics.Margin).WideLeft()));

    public string GoText { set => _go.Face.Text = value; }

    /// <param name="picture">A picture of the reward.</param>
    /// <param name="title">The name of the reward, or a sentence about it.</param>
    /// <param name="note">Explains what the player can do with the reward.</param>
    /// <param name="banner">A name below the picture.</param>
    /// <param name="badge">A smaller picture at the corner of the big one.</param>
    public void Show(Sprite picture, string title, string note, string banner = "", Sprite? badge = null)
    {
        (_picture.Sprite, _title.Text, _note.Text, _banner.Text, _badge.Sprite) = (picture, title, note, banner, badge);
        _badge.SetActive(badge is not null);
        _action.SetActive(false);
        Celebrate();
    }

    /// <summary>Shows a button for what the player can do with the reward.</summary>
    public void Offer(string text, Action clicked)
    {
        (_action.Face.Text, _action.IsInteractable, _actionClicked) = (text, true, clicked);
        _action.SetActive(true);
    }

    /// <summary>Disables the button that <see cref="Offer"/> has shown, and changes its text.</summary>
    public void Close(string text) => (_action.Face.Text, _action.IsInteractable) = (text, false);

    private void Celebrate()
    {
        _confetti.SetActive(false);
        _confetti.SetActive(true);
        _icon.Object.KillTweens();
        _icon.Box.Scale = Vector2.Zero;
        _icon.Object.ScaleTo(1, Motion.BigCount).With(Motion.Spring);
    }
}
