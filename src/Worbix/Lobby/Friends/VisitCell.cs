namespace Worbix.Lobby;

/// <summary>Leads to a friend's server or, from there, back home. Players who have never been on a friend's server don't see such a row.</summary>
internal sealed class VisitCell : TableCell
{
    /// <summary>In seconds.</summary>
    private const float TimeBetweenQuestions = 60;

    /// <summary>How many seconds a player may need to find this row and press it.</summary>
    private const float TimeToLeave = 5;

    private readonly Visit _visit;
    private readonly PlainLabel _note = Note();

    /// <summary>Whether another person waits for the player where this row leads. Null if no server there has answered. False until the first answer.</summary>
    private bool? _hasTurn = false;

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

    // While the game stands still, nobody can press the row. A tween doesn't count that time.
    protected override void OnStarted() => Tweens.Value(this, static () => 0, static _ => { }, 0, TimeToLeave).Then(ServerChoice.FinishStart);

    protected override void OnEnabled() => InvokeRepeating(Ask, 0, TimeBetweenQuestions);

    protected override void OnDisabled() => CancelInvoke(Ask);

    private void Ask() => AskAboutTurn().LogFailure();

    /// <summary>Asks whether another person waits for the player where this row leads.</summary>
    private async Task AskAboutTurn()
    {
        _hasTurn = await TurnQuestions.HasTurn(ServerChoice.FoldersBehind(_visit));
        if (this.IsAlive())
        {
            Show();
        }
    }

    private void Show() => _note.Text = Localize(
        ServerChoice.IsAway && Backend.IsCutOff ? "VISIT_NO_SERVER"
            : _hasTurn == true ? "YOUR TURN"
            : ServerChoice.IsAway ? "VISIT_HERE"
            : _hasTurn == false ? "VISIT_GAMES"
            : "VISIT_NO_SERVER",
        _visit.Friend);
}
