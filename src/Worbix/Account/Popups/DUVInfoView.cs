namespace Worbix.Account;

/// <summary>Describes a campaign for the planet, and leads to its page.</summary>
public sealed class DUVInfoView : ViewBase
{
    public DUVInfoView() => this.Fill().With(
        Scrim(Close),
        Popup(
            Crest(Icons.Like, Tone.Good),
            Heading(Localize("PLAYING FOR THE PLANET")).Sized(height: 84),
            Paragraph(Localize("DUV_NOTE"), Alignment.UpperCentre),
            Buttons(Button(Localize("Later"), Close), PrimaryButton(Localize("DUV_OPEN"), OpenWebSite))));

    /// <summary>The campaign's page.</summary>
    public string url { get; init; } = "https://example.com/planet";

    public void OpenWebSite() => Links.Open(url);

    public void Close() => Navigation.PopToRoot();
}
