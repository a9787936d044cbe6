namespace Worbix.Account;

/// <summary>Invites the player to a campaign for the environment, and links to its website.</summary>
public sealed class DUVInfoView : ViewBase
{
    public DUVInfoView() => this.Fill().With(
        Scrim(Close),
        Popup(
            Crest(Icons.Like, Tone.Good),
            Heading(Localize("PLAYING FOR THE PLANET")).Sized(height: 84),
            Paragraph(Localize("DUV_NOTE"), Alignment.UpperCentre),
            Buttons(Button(Localize("Later"), Close), PrimaryButton(Localize("DUV_OPEN"), OpenWebSite))));

    public string url { get; init; } = "https://example.com/planet";

    public void OpenWebSite() => Links.Open(url);

    public void Close() => Navigation.PopToRoot();
}
