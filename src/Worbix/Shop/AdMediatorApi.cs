namespace Worbix.Shop;

/// <summary>The way to advertisements, whoever delivers them.</summary>
public static class AdMediatorApi
{
    public static InterstitialAd Interstitial { get; } = new();
}

/// <summary>Full-screen advertisements between screens.</summary>
public sealed class InterstitialAd
{
    public event Action? OnAdDisplayed;

    public event Action? OnAdHidden;

    internal void Raise(bool isDisplayed) => (isDisplayed ? OnAdDisplayed : OnAdHidden)?.Invoke();
}
