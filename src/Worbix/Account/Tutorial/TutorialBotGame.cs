using Newtonsoft.Json;
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>How long the first round lasts, in seconds.</summary>
public sealed record FTUERoundTimeSetting(
    [property: JsonProperty("m_Enabled")] bool Enabled,
    [property: JsonProperty("m_RoundTime")] int RoundTime);

/// <summary>The first game: one round against an invented opponent. The game isn't stored on the server.</summary>
public sealed class TutorialBotGame
{
    private const string RoundTimeKey = "FTUERoundTime";
    internal const long BotUserId = 9307919911;

    public void CreateBotGame(string botName, int avatarID, GameController gameController) =>
        gameController.OpenView(CreateGame(botName, avatarID), AbstractGameController.GameMode.Tutorial);

    public Game CreateGame(string botName, int avatarID)
    {
        if (Backend.Settings.GetSetting<FTUERoundTimeSetting?>(RoundTimeKey, Json.Read<FTUERoundTimeSetting>, null) is { Enabled: true } setting)
        {
            Preferences.SetInt(RoundTimeKey, setting.RoundTime);
        }
        return new Game
        {
            language = FilePersistantManager.GetCurrentLanguage(),
            player2User = new WorbixUser { userId = BotUserId, username = botName, avatarId = avatarID },
            rounds = [new GameRound { player2Done = true, player2Moves = "" }],
        };
    }

    /// <summary>Chooses the opponent's score at the end of the round. If the player has won, the home screen will show it.</summary>
    public static void Settle(GameResultData result)
    {
        var (own, other) = (result.totalScore, SoloBotUtils.GetBotScore(result.totalScore, 0, 0, 1, 0));
        result.botProgress = new BotProgress { PlayerScore = own, BotScore = other };
        if (own > other && result.game?.Opponent is { } beaten)
        {
            new FirstWin(beaten.username ?? "", beaten.avatarId, own, other).Keep();
        }
    }
}
