/*
 * Draws the offers that reward the player for watching a video. Both game over entries share
 * GameOver, which plays a sample round, opens the screen and then forces the state of the offer.
 * The chips entry changes the saved state before it opens its popup.
 */
using Worbix.Ads;
using Worbix.Round;

namespace Worbix.Gallery;

/// <summary>The screens that offer rewards for watching videos.</summary>
internal static class RewardsGallery
{
    [Gallery("Game over, more experience")]
    public static Component DoubleExperience() => GameOver(static offer => offer.SetAvailable());

    [Gallery("Game over, experience doubled")]
    public static Component DoubledExperience() => GameOver(static offer => offer.SetUsed());

    [Gallery("Chips for a video")]
    public static Component Chips() => SampleShop.Stage(static _ =>
    {
        // Moves the start of the refill one hour into the past, before the popup opens and can
        // read it.
        PrivateUserStatePersistedData.Instance.UpdateData(static state => state.ChipsRewards.m_AutoRefillStartTime = WallClock.Now.AddHours(-1));
        Locator.Get<InstantiatedViews>().OpenModalOnClick(ClaimRewardedChipsButtonController.Popup);
    });

    private static Component GameOver(Action<ExperienceRewardedVideoButton> show) => SampleShop.Stage(stage =>
    {
        SampleRound.Play();
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.EventMode;
        var gameOver = Locator.Get<GameOverController>();
        gameOver.Open();
        var offer = gameOver.GetInChildren<ExperienceRewardedVideoButton>(includeInactive: true)!;
        stage.Invoke(() =>
        {
            // Cancels the pending check first, so that it can't replace the state that show sets
            // next.
            offer.CancelInvoke(offer.CheckAvailability);
            show(offer);
        }, 0.3f);
    });
}
