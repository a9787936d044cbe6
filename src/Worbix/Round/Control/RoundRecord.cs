using GameMode = Worbix.Round.AbstractGameController.GameMode;

namespace Worbix.Round;

/// <summary>
/// How a round is played, and its result so far. Every round has such a record, in every way to play. Experience, chips, achievements and personal
/// bests are calculated only from this record. <see cref="RoundKeeper"/> stores it until the server has it.
/// </summary>
public sealed class RoundRecord
{
    public long Player { get; set; }

    public GameMode Mode { get; set; }

    /// <summary>The id of the game or the team's game. 0 when there is none.</summary>
    public long GameId { get; set; }

    /// <summary>The number of the round in its game.</summary>
    public int Number { get; set; }

    /// <summary>The opponent's id. 0 when there is none.</summary>
    public long Opponent { get; set; }

    /// <summary>The id of the event's room. Null once the room has received the score. An event has a new room each day.</summary>
    public string? RoomId { get; set; }

    public DateTime EventEnd { get; set; } = DateTime.MaxValue;

    /// <summary>The chips that the player has paid for the round.</summary>
    public int Ticket { get; set; }

    /// <summary>The boosters that the round has used up.</summary>
    public BoosterSubtype Boosters { get; set; }

    /// <summary>The total strength of the boosters that the round has used up.</summary>
    public int BoosterPower { get; set; }

    public int Chips { get; set; }

    /// <summary>The words, points and times of the round.</summary>
    public GameRoundResult Result { get; set; } = new();

    /// <summary>
    /// Gives the player achievements, personal bests and chips for the round. Called before the round is handed in, so that nothing is lost if the program
    /// ends in between. The next start then calls this again, and the chips are paid only once.
    /// </summary>
    public void Reward()
    {
        Backend.States.UpdateProgress(progress => progress.Add(Result, Mode.Kind.IsCounted));
        if (Mode.Kind.IsCounted)
        {
            AchievementHelper.CheckAchievementsForRound(Result);
        }
        GameOverController.ClaimChips(this);
    }
}
