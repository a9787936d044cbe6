namespace Worbix.Lobby;

/// <summary>Stands in a list of players while there are none.</summary>
internal sealed class NobodyCell : TableCell
{
    public const float Height = 400;

    public NobodyCell(string tiles, string title, string note) => this.With(EmptyState(Localize(tiles), Localize(title), Localize(note)).AlongTop(208, 120));
}
