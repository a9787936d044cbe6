using Worbix.Ads.CrossPromo;

namespace Worbix.Ads;

/// <summary>Full-screen invitations to the maker's other games. If one is available, it replaces an advertisement.</summary>
public interface ICrossPromotion
{
    bool Initialised { get; }

    bool IsInterstitialReady(AdPlacement placement);

    Task<CrossPromoResult> ShowInterstitial(AdPlacement placement);
}
