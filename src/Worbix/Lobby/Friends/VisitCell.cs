namespace Worbix.Lobby;

/// <summary>Switches between the player's own server and a friend's. Players who have never been on a friend's server don't see this row.</summary>
internal sealed class VisitCell : TableCell
{
    private readonly PlainLabel _note = Note();

    public VisitCell()
    {
        var (text, icon) = Visits.WayBack;
        this.With(ListRow(Icon(icon, Tone.Sky), Name(text), _note, Chevron()).AlongTop(128, 0, Metrics.Margin).OnClick(Visits.GoBack));
        this.Sized(height: UserCellController.Height);
        this.FollowChanges(Show);
        Show();
    }

    private void Show() => _note.Text = string.Format(
        Localize(ServerChoice.IsAway
            ? Backend.IsCutOff ? "VISIT_NO_SERVER" : "VISIT_HERE"
            : ServerChoice.HasTurnThere ? "YOUR TURN" : "VISIT_GAMES"),
        ServerChoice.Friend);
}
