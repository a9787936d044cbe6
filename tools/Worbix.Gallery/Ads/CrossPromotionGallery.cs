/*
 * Draws the advertisements for other games. The two campaign entries build an Interstitial
 * directly in Show, with texts of their own. The popup and the rows run on a stage from SampleShop
 * and take their games from SisterGames.Configs.
 */
using Worbix.Ads.CrossPromo;

namespace Worbix.Gallery;

/// <summary>The places where the game advertises other games.</summary>
internal static class CrossPromotionGallery
{
    [Gallery("Other games, campaign")]
    public static Component Pravell() => Show(SisterGames.PravellPicture, SisterGames.PravellIcon, "Pravell", "Crosswords small enough for a short break, with a new one waiting every day.");

    [Gallery("Other games, campaign without pictures")]
    public static Component Nothing() => Show(null, null, "Sundrabeck", "Lay words across the river, and see who can walk on them.");

    [Gallery("Other games, popup")]
    public static Component Popup() => SampleShop.Stage(static _ =>
    {
        var views = Locator.Get<InstantiatedViews>();
        // The modal is found by the name of its type and filled after it has opened. Index 1 takes
        // the second configuration, so the list needs at least two.
        views.OpenAndReturnModal(nameof(CrossPromotionPopup)).Get<CrossPromotionPopup>()!.Initialize(SisterGames.Configs.CrossPromotionConfigs[1]);
    });

    [Gallery("Other games, rows")]
    public static Component Rows() => SampleShop.Stage(static stage =>
    {
        var rows = Column(0).AlongTop(900, 400);
        stage.With(Kit.Screen(rows));
        foreach (var config in SisterGames.Configs.CrossPromotionConfigs)
        {
            var cell = new CrossPromotionCell();
            rows.With(cell);
            cell.Initialize(config);
        }
        var button = new CrossPromotionButton();
        rows.With(button);
        button.Initialize(null);
        // Comes after Initialize, so the button is switched on whatever Initialize did with the
        // null.
        button.SetActive(true);
    });

    private static Component Show(Sprite? picture, Sprite? icon, string title, string description)
    {
        LocalizationManager.Init();
        var unit = new Interstitial().Fill();
        unit.SetupForShowing(
            new TaskCompletionSource<CrossPromoResult>(), new AssetData(Locale.English, title, description, "Have a look"), null, null, new CrossPromoUtils());
        // A null picture or icon keeps the sprite that the image has after SetupForShowing, so
        // these two lines must follow that call.
        unit.GetCreativeImage().Sprite = picture ?? unit.GetCreativeImage().Sprite;
        unit.GetOverlayImage().Sprite = icon ?? unit.GetOverlayImage().Sprite;
        return unit;
    }
}
