/*
 * Opens single popups and tutorial pages on the stage from ProfileGallery.Stage. That method takes
 * two actions: the first prepares data before the stage is built, and the second opens the popup
 * shortly afterwards. Most entries need no data and pass an empty first action.
 */
using Worbix.Account;

namespace Worbix.Gallery;

/// <summary>Popups that appear without a press.</summary>
internal static class PopupGallery
{
    [Gallery("Rating")]
    public static Component Rating() => Rated(0);

    [Gallery("Rating, few stars")]
    public static Component FewStars() => Rated(2);

    [Gallery("Rating, many stars")]
    public static Component ManyStars() => Rated(4);

    /// <summary>
    /// The reward is put into the commerce data before the popup opens. The assignment replaces the
    /// whole list of products, so this is the only one left in it.
    /// </summary>
    [Gallery("Email wanted")]
    public static Component EmailWanted() => ProfileGallery.Stage(
        static _ => Backend.Commerce.CommerceData.UpdateData(static data => data.Products =
        [
            new ProductData { Name = "AddEmailReward", Config = """{"m_ChipsAmount":20,"m_CoinsAmount":50,"m_AvatarProductName":"AvatarPrize34"}""" },
        ]),
        static () => Locator.Get<InstantiatedViews>().OpenViewOnClick(typeof(RequestEmailViewController), RequestEmailPopupConfig.MainView));

    [Gallery("Email, thanks")]
    public static Component EmailThanks() => ProfileGallery.Stage(static _ => { }, static () =>
        Locator.Get<InstantiatedViews>().OpenViewOnClick(typeof(RequestEmailThanks), RequestEmailThanksPopupConfig.LogoutAccount));

    [Gallery("Follow us")]
    public static Component FollowUs() => ProfileGallery.Stage(static _ => { }, static () => Locator.Get<InstantiatedViews>().OpenViewOnClick(typeof(FollowUsView)));

    [Gallery("Advertising question")]
    public static Component AdvertisingQuestion() => ProfileGallery.Stage(static _ => { }, static () => new HouseConsent().ShowFirstLayer());

    [Gallery("For the planet")]
    public static Component ForThePlanet() => ProfileGallery.Stage(static _ => { }, static () => Locator.Get<InstantiatedViews>().OpenViewOnClick(typeof(DUVInfoView)));

    [Gallery("How to play")]
    public static Component HowToPlay() => Tutorial(0);

    [Gallery("How to play, marks")]
    public static Component Marks() => Tutorial(1);

    [Gallery("How to play, rounds")]
    public static Component Rounds() => Tutorial(2);

    [Gallery("Tutorial, levels")]
    public static Component Levels() => ProfileGallery.Stage(
        static _ => { }, static () => Locator.Get<TutorialController>().OpenView(isFirstTime: false, TutorialTopic.Levels));

    [Gallery("New name")]
    public static Component NewName() => ProfileGallery.Stage(static _ => { }, static () => Locator.Get<ChangeNamePopupController>().Open());

    [Gallery("First challenge")]
    public static Component FirstChallenge() => ProfileGallery.Stage(static _ => { }, static () => Locator.Get<NewChallengePopupController>().Open());

    /// <summary>
    /// Opens the tutorial and turns to the given page, counted from 0. Each turn has its own delay,
    /// 0.6 after the one before: page 2 calls NextPage at 0.6 and 1.2, and page 0 never calls it.
    /// </summary>
    private static Component Tutorial(int page) => ProfileGallery.Stage(static _ => { }, () =>
    {
        var tutorial = Locator.Get<TutorialController>();
        tutorial.OpenView(isFirstTime: false);
        for (var i = 1; i <= page; i++)
        {
            tutorial.Invoke(tutorial.NextPage, 0.6f * i);
        }
    });

    /// <summary>
    /// Opens the rating popup and then acts as if that many stars had been pressed. With 0 no press
    /// happens, so the popup stays as it opens.
    /// </summary>
    private static Component Rated(int stars) => ProfileGallery.Stage(static _ => { }, () =>
    {
        var rating = Locator.Get<RateUsController>();
        rating.Open();
        if (stars > 0)
        {
            rating.OnStarsClicked(stars);
        }
    });
}
