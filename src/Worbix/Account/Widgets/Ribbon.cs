namespace Worbix.Account;

/// <summary>A small tag that praises an offer.</summary>
public sealed class Ribbon : BehaviourBase
{
    private readonly Tag _ribbonLabel = Tag();

    public Ribbon()
    {
        _ribbonLabel.Side = SkiaSharp.SKTextAlign.Center;
        this.With(_ribbonLabel.Fill());
    }

    /// <param name="tag">The text's key.</param>
    /// <param name="isSpecialOffer">True for an offer that ends soon. The tag then has a brighter colour.</param>
    public void Show(string tag, bool isSpecialOffer)
    {
        _ribbonLabel.Tone = isSpecialOffer ? Tone.Accent : Tone.Dark;
        _ribbonLabel.Text = Localize(tag);
        this.SetActive(true);
    }

    public void Hide() => this.SetActive(false);
}
