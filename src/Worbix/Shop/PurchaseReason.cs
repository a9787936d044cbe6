/*
 * Numbers the reasons for spending or giving, and lists the outcomes that an order can report to
 * its callback.
 */
namespace Worbix.Shop;

/// <summary>Why something was bought or given. The names are tracked.</summary>
public enum PurchaseReason
{
    None,
    Shop,
    ShopWidget,
    /// <summary>
    /// The explicit numbers keep gaps at 3, 16 and 28. Other members count on from the one before,
    /// so LevelUp is 5, and inserting a name shifts those after it up to the next explicit number.
    /// </summary>
    AdRewardedVideo = 4,
    LevelUp,
    TournamentBoosterPopup,
    TournamentBonusEndTime,
    NewTournamentPopup,
    TournamentAccess,
    TeamplayBoosterPopup,
    SoloBoosterPopup,
    SoloUnlockBot,
    HighscoreAccess,
    TotaliserAccess,
    BuyCoinPack,
    PlayerStats = 17,
    SpecialOfferCampaign,
    NewPromotionCampaign,
    NewPromotionCampaignChapter,
    NewPromotionCampaignWeek,
    ClaimTournamentReward,
    NewTournamentRewards,
    BundleShopCell,
    EventsBoosterPopup,
    TournamentExtraTime,
    RequestEmail,
    TeamChipsVideoReward = 29,
    TeamplayDrawMatch,
    ChipsGainedFromRound,
    EventReward,
    EventExpiredRefund,
    DailyRewardedVideoPopup,
    EventBoosterRefund,
    NonPayersReward,
    BuyBundle,
    BuyEventTicket,
    LevelExperienceAdjust,
    PopupShop,
    TeamplayWager,
}

public enum PurchaseResult
{
    Success,
    NotEnoughCurrency,
    ServerException,
    IAPFailed,
}
