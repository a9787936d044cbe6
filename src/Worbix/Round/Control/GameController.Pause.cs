namespace Worbix.Round;

/// <summary>Pauses the round when the player returns after a phone call. Asks before the window closes during a round.</summary>
public sealed partial class GameController
{
    private void Pause()
    {
        if (!_isOver)
        {
            ResetMove();
            _boardController.UnselectAll();
            _word.ResetWordLabel();
            _boardContainer.SetActive(false);
            _pauseView.SetActive(true);
            _pauseView.Object.GetOrAdd<Group>().Alpha = 1;
        }
    }

    public void ResumeGameClicked()
    {
        _boardContainer.SetActive(true);
        _pauseView.Object.FadeTo(0, 0.25f).Then(() =>
        {
            TimeController.UnpauseTimer();
            _pauseView.SetActive(false);
        });
    }

    public bool MayClose() =>
        _isOver || !Navigation.IsPlaying || !currentGameMode.Kind.IsCounted || IsConfirmed(Localize("ROUND_CLOSE_AGAIN"));
}
