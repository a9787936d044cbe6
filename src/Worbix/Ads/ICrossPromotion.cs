using Worbix.Ads.CrossPromo;

namespace Worbix.Ads;

/// <summary>Full-screen invitations to the maker's other games. They are shown in preference to advertisements.</summary>
public interface ICrossPromotion
{
    bool Initialised { get; }

    bool IsInterstitialReady(AdPlacement placement);

    Task<CrossPromoResult> ShowInterstitial(AdPlacement placement);
}
