namespace Ads;

/// <summary>The strip along the lower edge of some screens.</summary>
public sealed class AdsBannerManager : IDisposable
{
    public void Initialise()
    {
    }

    public void Display(string placement)
    {
    }

    public void Hide()
    {
    }

    public void Dispose()
    {
    }
}
