namespace Worbix.Lobby;

/// <summary>Opens the running team game. Without such a game, begins a new game, if the player can pay the smallest bet.</summary>
public sealed class TeamPlayButton : BehaviourBase
{
    private readonly Button _button;

    public TeamPlayButton(Action clicked) => this.With(_button = Kit.PrimaryButton("", clicked, Icons.Play).Fill());

    public int m_minimumChips { get; init; } = BettingGroup.SmallestBet;

    public void OnWillShow()
    {
        var isRunning = TeamPlayHelper.HasActiveTeamGame();
        _button.IsInteractable = isRunning || Backend.Commerce.AvailableChips >= m_minimumChips;
        _button.Face.Text = Localize(isRunning ? "TUTORIAL_BUTTON_CONTINUE" : _button.IsInteractable ? "Play" : "TEAM_NOT_ENOUGH_CHIPS");
    }

    protected override void OnStarted()
    {
        Backend.Commerce.GetPersistedWalletData(CurrencyId.Chips)?.OnUpdated += OnWalletUpdated;
        OnWillShow();
    }

    protected override void OnDestroyed() => Backend.Commerce.GetPersistedWalletData(CurrencyId.Chips)?.OnUpdated -= OnWalletUpdated;

    private void OnWalletUpdated(WalletData wallet) => OnWillShow();
}
