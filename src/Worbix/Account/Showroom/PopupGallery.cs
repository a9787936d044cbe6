/*
 * Builds gallery previews of the rating and email popups. Each preview gives the shared stage
 * helper two callbacks: the first prepares the offline data, and the second opens the popup once
 * the main scene exists. The rating previews share one helper and differ only in the number of
 * stars it clicks.
 */
using SkylanceApi;
using Worbix.Look;
using Worbix.Services;
using Worbix.Ui;

namespace Worbix.Account;

/// <summary>What the game has to say of its own accord.</summary>
internal static class PopupGallery
{
    [Gallery("Rating")]
    public static Component Rating() => Rated(0);

    [Gallery("Rating, few stars")]
    public static Component FewStars() => Rated(2);

    [Gallery("Rating, many stars")]
    public static Component ManyStars() => Rated(4);

    /// <summary>
    /// The product list is replaced before the popup opens, so the popup can find a reward of 20
    /// chips, 50 coins and an avatar.
    /// </summary>
    [Gallery("Email wanted")]
    public static Component EmailWanted() => ProfileGallery.Stage(
        static _ => CommerceMethodsExtended.Instance.CommerceData.UpdateData(static data => data.Products =
        [
            new ProductData { Name = "AddEmailReward", Config = """{"m_ChipsAmount":20,"m_CoinsAmount":50,"m_AvatarProductName":"AvatarPrize34"}""" },
        ]),
        static () => ProfileGallery.Find<InstantiatedViews>().OpenViewOnClick(typeof(RequestEmailViewController), RequestEmailPopupConfig.MainView));

    [Gallery("Email, thanks")]
    public static Component EmailThanks() => ProfileGallery.Stage(static _ => { }, static () =>
        ProfileGallery.Find<InstantiatedViews>().OpenViewOnClick(typeof(RequestEmailThanks), RequestEmailThanksPopupConfig.LogoutAccount));

    private static Component Rated(int stars) => ProfileGallery.Stage(static _ => { }, () =>
    {
        var rating = ProfileGallery.Find<RateUsController>();
        rating.Open();
        // Zero means that no star is clicked, which leaves the popup as it first opens.
        if (stars > 0)
        {
            rating.OnStarsClicked(stars);
        }
    });
}
