/*
 * Shows booster buttons and two popups about boosters, each on a stage from SampleShop. The
 * actions run on that stage and reach the shared manager and views through Locator.
 */
using Worbix.Round;

namespace Worbix.Gallery;

/// <summary>Boosters on the screens before a round, and the popups about them.</summary>
internal static class BoosterGallery
{
    [Gallery("Boosters")]
    public static Component Buttons() => SampleShop.Stage(static stage =>
    {
        // The manager must know its boosters before the buttons are made, because CreateAll
        // receives only the placement. Activating extra time beforehand lets the screen show one
        // active booster beside one that isn't.
        Locator.Get<TieredBoosterManager>().UpdateCurrentBoosters(
            BoosterPlacement.Events, BoosterSubtype.TimeExtension_L0 | BoosterSubtype.TimeExtension_L1 | BoosterSubtype.BonusTile_L2);
        TieredBoosterManager.Activate("CampaignBoostExtraTime");
        var screen = Screen(
            Row(Metrics.Gap, TieredBoosterButton.CreateAll(BoosterPlacement.Events)).At(48, 300, 984, 396),
            Row(Metrics.Gap,
                new BoosterABButton(Icons.Time, "More time") { boosterName = "CampaignBoostExtraTime" },
                new BoosterABButton(Icons.Points, "Bonus tile") { boosterName = "CampaignBoostExtraBonus" }).At(48, 760, 984, 160));
        stage.With(screen);
    });

    [Gallery("Boosters, explained")]
    public static Component Tutorial() => SampleShop.Stage(static _ =>
    {
        Locator.Get<InstantiatedViews>().OpenModalOnClick(BoostersTutorialPopup.Tournament);
    });

    [Gallery("Extra time")]
    public static Component ExtraTime() => SampleShop.Stage(static _ =>
    {
        Locator.Get<TournamentExtraTimePopup>().Open();
    });
}
