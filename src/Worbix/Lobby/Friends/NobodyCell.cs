namespace Worbix.Lobby;

/// <summary>Explains in an empty list of players why it is empty.</summary>
internal sealed class NobodyCell : TableCell
{
    public const float Height = 400;

    public NobodyCell(string tiles, string title, string note) => this.With(EmptyState(Localize(tiles), Localize(title), Localize(note)).AlongTop(208, 120));
}
