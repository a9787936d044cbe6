namespace Worbix.Account;

/// <summary>The popups that may open together with the home screen, the most urgent first.</summary>
public sealed class ScriptablePopUpContainer(params IReadOnlyList<IPopUp> popups) : IPopUpContainer
{
    public ScriptablePopUpContainer()
        : this(
            new PausePermissionPopUp(), new RequestEmailPopup(), new RateUsPopUp(), new NewTournamentPopUp(), new CampaignPopUp(),
            new SoloAnnouncementPopUp(), new NonPayersCoinRewardPopUp(), new StoreOfferPopUp(), new DailyRewardTutorialPopUp(), new FollowUsPopUp())
    {
    }

    public void DisplayCurrent() => popups.FirstOrDefault(IsAvailable)?.Display();

    /// <summary>If a popup fails, for example because its setting can't be read, the next popups are still checked.</summary>
    private static bool IsAvailable(IPopUp popup)
    {
        var isAvailable = false;
        Guard.Run(popup, asked => isAvailable = asked.IsAvailable());
        return isAvailable;
    }
}
