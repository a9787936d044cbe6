namespace Worbix.Ui;

/// <summary>A row with only a text, for example "There is nothing here yet".</summary>
public sealed class EmptyCellController : TableCell
{
    private readonly PlainLabel _title = Kit.Note(alignment: Alignment.Centre).Fill(Metrics.Margin, 0, Metrics.Margin, 0);

    public EmptyCellController()
    {
        _title.Wraps = true;
        this.With(_title);
    }

    public void SetText(string key) => _title.Text = Localize(key);
}
