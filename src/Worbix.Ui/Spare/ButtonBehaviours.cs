/*
 * Two behaviours that change a control's look with its state: one shifts the contents of a pressed
 * button, the other swaps a toggle's sprite. Both subscribe to StateChanged on start, so the
 * button or toggle must be on the same object by then.
 */
using System.Numerics;

namespace Worbix.Ui;

/// <summary>Moves the text and picture on a button down a little while the button is pressed. The game's usual buttons do this themselves.</summary>
public sealed class BobbingButton : BehaviourBase
{
    private Label? _text;
    private Picture? _buttonImage;

    public int bobAmount { get; init; } = 2;

    protected override void OnStarted()
    {
        // Only direct children are searched, and the first match wins. Without a label the field
        // stays null and Bob skips it.
        _text = Object.Children.Select(static child => child.Get<Label>()).FirstOrDefault(static found => found is not null);
        _buttonImage = Object.Children.Select(static child => child.Get<Picture>()).FirstOrDefault(static found => found is not null);
        Get<Button>()!.StateChanged += Bob;
    }

    private void Bob(ButtonState state)
    {
        var shift = new Vector2(0, state == ButtonState.Pressed ? -bobAmount : 0);
        _text?.Box.PictureShift = shift;
        _buttonImage?.Box.PictureShift = shift;
    }
}

public sealed class SpriteSwapToggle : BehaviourBase
{
    private Sprite? _usual;

    public required Sprite selectedSprite { get; init; }

    protected override void OnStarted()
    {
        // Read before the first Show, which may replace the sprite.
        _usual = Get<Picture>()!.Sprite;
        var toggle = Get<Toggle>()!;
        toggle.StateChanged += Show;
        Show(toggle.IsOn);
    }

    private void Show(bool isOn) => Get<Picture>()!.Sprite = isOn ? selectedSprite : _usual;
}
