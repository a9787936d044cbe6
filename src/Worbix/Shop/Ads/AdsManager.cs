namespace Ads;

/// <summary>Keeps count of what the player does between advertisements.</summary>
public sealed class AdsManager : BehaviourBase
{
    public AdsInterstitialManager AdsInterstitialManager { get; } = new();

    public AdsRewardedVideoManager AdsRewardedVideoManager { get; } = new();

    public void RoundPlayed()
    {
    }

    public void HideBanner()
    {
    }
}

/// <summary>Full-screen advertisements.</summary>
public sealed class AdsInterstitialManager
{
    public void Load()
    {
    }
}

/// <summary>Videos that the player watches for a reward.</summary>
public sealed class AdsRewardedVideoManager
{
    /// <summary>Whether a video can be shown now.</summary>
    public bool Available(string placement) => false;
}
