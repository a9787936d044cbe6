namespace Ads;

/// <summary>Keeps count of what the player does between advertisements.</summary>
public sealed class AdsManager : BehaviourBase
{
    public AdsInterstitialManager AdsInterstitialManager { get; } = new();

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
