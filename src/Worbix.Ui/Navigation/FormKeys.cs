namespace Worbix.Ui;

/// <summary>
/// Lets players use forms with only the keyboard. The cursor starts in the first field, and Enter presses the main button of a form or popup. But
/// Enter never buys anything, because a player could press it without reading the price.
/// </summary>
public sealed class FormKeys : BehaviourBase
{
    /// <summary>Puts the cursor into the first text field of a screen that has just opened.</summary>
    public static void Begin(SceneObject form)
    {
        // If the focused button can still be pressed, it keeps the focus.
        if (Host.Current.Keyboard.Focus is not Component focused || !Pointer.Reaches(focused.Object))
        {
            // A search field in a list doesn't get the cursor.
            form.GetAllInChildren<TextField>().FirstOrDefault(static field =>
                field.IsUsable && field.GetInParents<TableCell>() is null && Pointer.Reaches(field.Object))?.Focus();
        }
    }

    protected override void OnUpdate()
    {
        if (Host.Current.Keyboard.WasPressed(Key.Enter) && Host.Current.Keyboard.Focus is null or TextField)
        {
            PressMainButton();
        }
    }

    internal static void PressMainButton() => Host.Current.Scenes.FindAll<ButtonFace>()
        .LastOrDefault(static face => face is { Kind: ButtonKind.Primary, HasPrice: false } && Pointer.Reaches(face.Object) && IsInForm(face))
        ?.Get<Button>()?.Click();

    private static bool IsInForm(ButtonFace button)
    {
        for (var node = button.Object; node is not null; node = node.Parent)
        {
            if (node.Get<PageRow>() is not null)
            {
                return false;
            }
            if (node.Get<Slab>() is { Tone: var tone } && tone == Tone.Popup
                || node.Children.Any(static beside => beside.Get<PageRow>() is not null))
            {
                return true;
            }
            if (node.Get<RectViewController>() is { } view)
            {
                return view.Moment == Moment.Celebration || node.GetInChildren<TextField>(includeInactive: true) is not null;
            }
        }
        return false;
    }
}
