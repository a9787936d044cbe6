namespace Worbix.Ui;

/// <summary>A title between the rows of a list. It can have a button that clears the rows below.</summary>
public sealed class HeaderCellController : TableCell
{
    private readonly Picture _header = new Picture().Fill().Hidden();
    private readonly Section _title = Kit.Section("").Fill(Metrics.Margin, 0, Metrics.Margin, 0);

    public HeaderCellController()
    {
        clearAllGamesButton = Kit.Link(Localize("CLEAR_ALL"));
        this.With(_header, _title, clearAllGamesButton.AtRight(20, -8, clearAllGamesButton.Face.PreferredWidth, Metrics.Pressable).Hidden());
    }

    public Button clearAllGamesButton { get; }

    /// <summary>The number of rows below this title. If this is null, no number is shown.</summary>
    public int? Count { set => _title.Count = value; }

    public bool m_TextToUpper { get; init; } = true;

    /// <param name="headerColourSprite">The background of the title. If this is null, the present background stays.</param>
    public void SetTitle(string title, Sprite? headerColourSprite, bool hasClearAllGames)
    {
        var text = Localize(title);
        _title.Text = m_TextToUpper ? text.InCapitals() : text;
        clearAllGamesButton.SetActive(hasClearAllGames);
        if (headerColourSprite is not null)
        {
            _header.Sprite = headerColourSprite;
            _header.SetActive(true);
        }
    }
}
