using GameMode = Worbix.Round.AbstractGameController.GameMode;

namespace Worbix.Round;

/// <summary>
/// How a round is played and what has come of it so far. Every round has one, in every way to play. Experience, chips, awards and
/// personal bests follow from it alone, and <see cref="RoundKeeper"/> keeps it until the server has it.
/// </summary>
public sealed class RoundRecord
{
    public long Player { get; set; }

    public GameMode Mode { get; set; }

    /// <summary>Of the game, the team's game or the tournament.</summary>
    public long GameId { get; set; }

    /// <summary>Which of the game's rounds it is.</summary>
    public int Number { get; set; }

    /// <summary>0: nobody.</summary>
    public long Opponent { get; set; }

    /// <summary>The event's. Events of other days have rooms of their own.</summary>
    public string? RoomId { get; set; }

    /// <summary>In UTC.</summary>
    public DateTime EventEnd { get; set; } = DateTime.MaxValue;

    /// <summary>The chips that the player has paid for it.</summary>
    public int Ticket { get; set; }

    /// <summary>Those that it has used up.</summary>
    public BoosterSubtype Boosters { get; set; }

    /// <summary>The strength of the boosters that the player has spent on it.</summary>
    public int BoosterPower { get; set; }

    /// <summary>Those that the player gets for it.</summary>
    public int Chips { get; set; }

    /// <summary>Words, points and times.</summary>
    public GameRoundResult Result { get; set; } = new();

    /// <summary>Gives the player what the round has earned him beside its points and experience: once, when it is handed in.</summary>
    public void Reward()
    {
        Backend.States.UpdateProgress(progress => progress.Add(Result, Mode.Kind.IsCounted));
        if (Mode.Kind.IsCounted)
        {
            AchievementHelper.CheckAchievementsForRound(Result);
        }
        GameOverController.ClaimChips(Chips, Mode);
    }
}
