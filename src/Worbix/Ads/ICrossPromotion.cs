using Worbix.Ads.CrossPromo;

namespace Worbix.Ads;

/// <summary>Full-screen invitations to the maker's other games, which go before advertisements.</summary>
public interface ICrossPromotion
{
    bool Initialised { get; }

    bool IsInterstitialReady(AdPlacement placement);

    Task<CrossPromoResult> ShowInterstitial(AdPlacement placement);
}
