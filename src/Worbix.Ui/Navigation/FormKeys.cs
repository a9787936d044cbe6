namespace Worbix.Ui;

/// <summary>
/// A hand on the keyboard can stay there: a form's first field has the cursor, and Enter presses the main button of a form or a popup,
/// or the one that leads on. It never pays: who hurries on with it would buy what he hasn't read.
/// </summary>
public sealed class FormKeys : BehaviourBase
{
    /// <summary>For every form, as soon as it has come.</summary>
    public static void Begin(SceneObject form)
    {
        // The button that led here may still have the focus.
        if (Host.Current.Keyboard.Focus is not Component focused || !Pointer.Reaches(focused.Object))
        {
            // A list that can be searched is no form.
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

    internal static void PressMainButton() => FindMainButton()?.Click();

    private static Button? FindMainButton() => Host.Current.Scenes.FindAll<ButtonFace>()
        .LastOrDefault(static face => face is { Kind: ButtonKind.Primary, Price: null } && Pointer.Reaches(face.Object) && IsInForm(face))?.Get<Button>();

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
