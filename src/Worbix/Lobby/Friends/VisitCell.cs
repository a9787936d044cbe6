namespace Worbix.Lobby;

/// <summary>Leads to a friend's server or, from there, back home. Players who have never been on a friend's server don't see such a row.</summary>
internal sealed class VisitCell : TableCell
{
    private readonly Visit _visit;
    private readonly PlainLabel _note = Note();

    /// <param name="visit">One of <see cref="ServerChoice.Visits"/>.</param>
    public VisitCell(Visit visit)
    {
        _visit = visit;
        var (text, icon) = Visits.WayBack(visit);
        this.With(ListRow(Icon(icon, Tone.Sky), Name(text), _note, Chevron()).AlongTop(128, 0, Metrics.Margin).OnClick(() => Visits.GoBack(visit)));
        this.Sized(height: UserCellController.Height);
        this.FollowChanges(Show);
        Show();
    }

    private void Show() => _note.Text = string.Format(
        Localize(ServerChoice.IsAway
            ? Backend.IsCutOff ? "VISIT_NO_SERVER" : "VISIT_HERE"
            : _visit.HasTurn ? "YOUR TURN" : "VISIT_GAMES"),
        _visit.Friend);
}
