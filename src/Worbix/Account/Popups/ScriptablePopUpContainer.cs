namespace Worbix.Account;

/// <summary>What the game wants to say when the home screen opens, the most urgent first.</summary>
public sealed class ScriptablePopUpContainer(params IReadOnlyList<IPopUp> popups)
{
    public ScriptablePopUpContainer()
        : this(
            new PausePermissionPopUp(), new RequestEmailPopup(), new RateUsPopUp(), new NewTournamentPopUp(), new CampaignPopUp(),
            new SoloAnnouncementPopUp(), new NonPayersCoinRewardPopUp(), new StoreOfferPopUp(), new DailyRewardTutorialPopUp(), new FollowUsPopUp())
    {
    }

    /// <summary>Shows the first that is due. Those behind it aren't asked.</summary>
    public void DisplayCurrent() => popups.FirstOrDefault(static popup => popup.IsAvailable())?.Display();
}
