/*
 * Opens a view when the button on the same object is clicked: a modal by the object's name,
 * otherwise by the object itself.
 */
namespace Worbix.Ui;

public sealed class OpenViewOnClick : ScreenBase
{
    public bool _isModal { get; init; }

    public required SceneObject _viewToOpen { get; init; }

    protected override void OnCreated() => Get<Button>()!.Clicked += Open;

    private void Open()
    {
        if (_isModal)
        {
            Views.OpenAndReturnModal(_viewToOpen.Name);
        }
        else
        {
            Views.OpenAndReturnView(_viewToOpen);
        }
    }
}
