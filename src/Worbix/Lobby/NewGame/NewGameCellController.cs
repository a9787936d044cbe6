/*
 * Builds a row without a locked state and passes its presses to the action given to the
 * constructor.
 */
namespace Worbix.Lobby;

public sealed class NewGameCellController : BehaviourBase
{
    private readonly Action _clicked;

    public NewGameCellController(Sprite icon, Tone tone, string title, string description, Action clicked)
    {
        _clicked = clicked;
        this.Sized(height: 160).With(WideModeCell(Icon(icon, tone), Name(title), Note(description), Chevron()).Fill().OnClick(OnClick));
    }

    public void OnClick() => _clicked();
}
