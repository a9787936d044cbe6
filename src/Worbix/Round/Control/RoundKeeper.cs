using Worbix.Account;
using Worbix.Client.Rooms;
using Worbix.Events;
using GameMode = Worbix.Round.AbstractGameController.GameMode;

namespace Worbix.Round;

/// <summary>
/// Keeps the running round on the device, word by word. If the game ends in the middle of a round, the next start hands in the words that were
/// found. So no word is lost, and nobody plays the same board twice.
/// </summary>
public sealed class RoundKeeper : BehaviourBase
{
    private readonly KeptRounds _rounds = new();
    private RoundRecord? _running;

    private static long Player => Backend.Player.GetUserId();

    /// <summary>Rounds of a mode that only a newer version of the game has wait for that version.</summary>
    private IEnumerable<RoundRecord> LeftRounds => _rounds.GetOrCreateNew().Where(round =>
        round != _running && round.Player == Player && RoundKind.All.ContainsKey(round.Mode));

    /// <summary>Stores the round from its beginning, in case the game is closed before the end of the round.</summary>
    public void Begin(RoundRecord round)
    {
        round.Player = Player;
        _running = round;
        _rounds.UpdateData(rounds => rounds.Add(round));
    }

    /// <summary>Stores the words that were found so far, and the chips for them. Called after each word.</summary>
    public void Update(GameRoundResult result, int chips)
    {
        if (_running is { } round)
        {
            (round.Result, round.Chips) = (result, chips);
            if (result is not { HelpersWords: > 0, Time: not null })
            {
                // The round counts for the day of the player's last word. Words that a team member finds after its end don't change this time.
                result.Time = CommonHelper.GetCurrentUnixTimeInMilliSeconds();
            }
            _rounds.SaveMeanwhile();
        }
    }

    /// <summary>True if the player has already played the game's current round, but the server doesn't have the result yet.</summary>
    public bool Has(Game game) => LeftRounds.Any(round => round.Mode.Kind.HasServerGame && round.GameId == game.id && round.Number == game.CurrentRound.round);

    /// <summary>Called when the event's room has received the score, so that the score isn't sent to the room again.</summary>
    public void Settle()
    {
        if (_running is { } round)
        {
            Settle(round);
        }
    }

    /// <summary>Called when the event has ended before the running round did. The player gets back what the round has cost.</summary>
    public void GiveBack()
    {
        if (_running is { } round)
        {
            GiveBack(round);
            End();
        }
    }

    /// <summary>Called when the running round has been handed in. Deletes the stored round, so that it isn't handed in again.</summary>
    public void End()
    {
        if (_running is { } round)
        {
            _running = null;
            Forget(round);
        }
    }

    /// <summary>Called when the round's screen closes. A round that wasn't handed in yet is handed in now.</summary>
    public void Leave()
    {
        if (_running is not null)
        {
            _running = null;
            HandInLeftRounds();
        }
    }

    /// <summary>Sends a result with the request of its game mode. The request is kept until the server has answered, even after a restart.</summary>
    internal static Task Send(RoundRecord round, Game? game)
    {
        var result = round.Result;
        switch (round.Mode)
        {
            case GameMode.NormalGame or GameMode.CampaignGameMode:
                return Backend.Games.RoundDone(game!, result);
            case GameMode.TournamentMode:
                return Backend.Tournaments.PlayTournamentRound(result);
            case GameMode.TeamPlayMode:
                return Backend.Teams.PlayTeamplayRound(result);
            case GameMode.EventMode:
                Locator.FindReference<ExperienceManager>()?.AddExperience(result.Experience, null, LevelUpController.LevelUpMode.Normal);
                break;
        }
        return Task.CompletedTask;
    }

    protected override void OnStarted() => HandInLeftRounds();

    private void HandInLeftRounds()
    {
        foreach (var round in LeftRounds.Where(static round => round.RoomId is null).ToArray())
        {
            HandInToGame(round).LogFailure();
        }
        foreach (var round in LeftRounds.Where(static round => round.EventEnd <= CommonHelper.GetCurrentServerTime()).ToArray())
        {
            GiveBack(round);
            RectViewController.ShowMessage(Localize("EVENT_ENDED"), Localize("ROUND_TOO_LATE"));
            Forget(round);
        }
        if (LeftRounds.Any() && Locator.FindReference<EventBackendBehaviour>() is { } events)
        {
            events.Refresh(answer =>
            {
                if (!answer.HasError() && this.IsAlive())
                {
                    HandInToEvents(events, events.GetAllEvents());
                }
            });
        }
    }

    private async Task HandInToGame(RoundRecord round)
    {
        var game = round.Mode.Kind.HasServerGame ? await FindGame(round) : null;
        if (!this.IsAlive() || !LeftRounds.Contains(round))
        {
            return;
        }
        if (!round.Mode.Kind.HasServerGame || IsOpen(round, game))
        {
            HandIn(round, game);
        }
        Forget(round);
    }

    /// <summary>
    /// Finds the round's game. If the device's copy doesn't wait for the round, the server is asked: the program may have ended after the round was
    /// added to the copy, but before it was sent. Without a connection, this throws, and the round is kept.
    /// </summary>
    private static async Task<Game?> FindGame(RoundRecord round)
    {
        try
        {
            if (round.Mode != GameMode.TeamPlayMode)
            {
                return Backend.Games.GetGameFromCache(round.GameId) is { } game && IsOpen(round, game) ? game : await Backend.Games.GetGame(round.GameId);
            }
            if (!IsOpen(round, Backend.Teams.TeamGame) && TeamPlayHelper.IsInTeam())
            {
                await Backend.Teams.ReadMyTeam();
            }
            return Backend.Teams.TeamGame;
        }
        catch (SkylanceRequestException exception) when (exception.ServerMessage is not null)
        {
            return null;
        }
    }

    /// <summary>Whether the game still waits for this round. It may have gone on or ended on another device.</summary>
    private static bool IsOpen(RoundRecord round, Game? game) =>
        game?.id == round.GameId && game.CurrentRound is { MeDone: false } current && current.round == round.Number;

    /// <summary>
    /// Hands in rounds of events that were interrupted when the game was closed. If the server hasn't sent the event's room yet, the round is kept
    /// until the next start of the game.
    /// </summary>
    private void HandInToEvents(EventBackendBehaviour events, List<EventRoom> rooms)
    {
        foreach (var round in LeftRounds.ToArray())
        {
            if (rooms.Find(room => room.GetRoomId() == round.RoomId) is { } room && EventUtils.TryFindEvent(room, EventScheduler.GetAllEvents(), out var data))
            {
                events.UpdatePlayerState(room, GameController.Settle(data, room, round.Result.Score, round.BoosterPower));
                Settle(round);
                HandInToGame(round).LogFailure();
            }
        }
    }

    /// <summary>Gives back the chips and boosters of a round that can't count any more.</summary>
    private static void GiveBack(RoundRecord round)
    {
        if (round.Ticket > 0)
        {
            Locator.FindReference<Ledger>()?.Give(PurchaseAssistant.ADD_ONE_CHIP, round.Ticket, PurchaseReason.EventExpiredRefund);
        }
        Backend.States.AddBoosters(BoosterPlacement.Events, round.Boosters);
    }

    private static void HandIn(RoundRecord round, Game? game)
    {
        round.Result.Experience = Backend.Player.AdjustDeltaExperience(round.Result.Experience);
        // Tells the player about a new level. In events, the method Send already does this.
        if (round.Mode != GameMode.EventMode && round.Result.Experience > 0 && Backend.Player.WillLevelUp(round.Result.Experience + 1))
        {
            var level = Backend.Player.GetCurrentLevel().level + 1;
            ViewNavigationManager.InTurn(() => Locator.FindReference<LevelUpController>()?.ForceOpen(level));
        }
        round.Reward();
        Send(round, game).LogFailure();
    }

    private void Settle(RoundRecord round) => _rounds.UpdateData(_ => round.RoomId = null);

    private void Forget(RoundRecord round) => _rounds.UpdateData(rounds => rounds.Remove(round));
}

public sealed class KeptRounds() : SkylancePersistedData<List<RoundRecord>>(Skylance.KeptRounds)
{
    public void Forget(long player) => UpdateData(rounds => rounds.RemoveAll(round => round.Player == player));
}
