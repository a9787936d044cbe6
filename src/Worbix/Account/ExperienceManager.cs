/*
 * Every change follows one path: the points are added to the local player data at once, a new
 * level is stored there through Rise, and the same amount is then sent to the server. The event
 * and the caller's callback wait for the server's answer, so both run later than the local change.
 * The methods that only read take their values straight from the backend's player.
 */
using Worbix.Wire;
using static Worbix.Account.LevelUpController;

namespace Worbix.Account;

/// <summary>Changes the player's experience outside of games, and raises an event when this leads to a new level.</summary>
public sealed class ExperienceManager : BehaviourBase
{
    /// <summary>
    /// Set when the local level rises, and cleared by the first answer from the server after that.
    /// </summary>
    private bool _leveledUp;

    /// <summary>Raised once the server has stored the new level.</summary>
    public event Action<LevelUpMode>? OnUserLeveledUp;

    public GameLevelConfiguration GetCurrentUserLevel() => Backend.Player.GetCurrentLevel();

    public int GetTotalExperience() => Backend.Player.Experience;

    public int GetRemainingXpToNextLevel() => GetCurrentUserLevel().maximumExperience - GetTotalExperience();

    public bool WillLevelUp(int amount) => Backend.Player.WillLevelUp(amount);

    public int AdjustDeltaExperience(int experienceGained) => Backend.Player.AdjustDeltaExperience(experienceGained);

    public void AddExperience(int amount, Action<SessionUserAndWallet>? onResponse, LevelUpMode mode)
    {
        var added = AdjustDeltaExperience(amount);
        // Nothing is sent if no points remain after the adjustment, so onResponse isn't called
        // either.
        if (added <= 0)
        {
            return;
        }
        // Must be asked before the points are added, or they would count twice.
        var rises = WillLevelUp(added);
        Backend.Player.corePlayerData.AddUserExperience(added);
        if (rises)
        {
            // One call raises the level by one, however large the amount is.
            Rise(Backend.Player.corePlayerData.GetUserLevel() + 1);
        }
        SendDataToServer(added, onResponse, mode).LogFailure();
    }

    public void RemoveExperience(int amount, Action<SessionUserAndWallet>? onResponse)
    {
        // Only the points go down. The stored level stays, which LevelExperienceAdjuster relies
        // on.
        Backend.Player.corePlayerData.AddUserExperience(-amount);
        SendDataToServer(-amount, onResponse, LevelUpMode.Normal).LogFailure();
    }

    /// <summary>Raises the player to a level that they had lost. If their level is already as high or higher, nothing changes.</summary>
    public void LevelUpToSpecificLevel(int level)
    {
        var target = Backend.Player.GetSpecificLevel(level);
        if (GetCurrentUserLevel().level >= target.level)
        {
            return;
        }
        // Ends one point above the level's minimum: with a minimum of 500 and a total of 420, 81
        // points are added, which makes 501.
        var added = target.minimumExperience - GetTotalExperience() + 1;
        Backend.Player.corePlayerData.AddUserExperience(added);
        Rise(target.level);
        SendDataToServer(added, null, LevelUpMode.LevelRestore).LogFailure();
    }

    private void Rise(int level)
    {
        Backend.Player.corePlayerData.SetUserLevel(level);
        _leveledUp = true;
    }

    private async Task SendDataToServer(int amount, Action<SessionUserAndWallet>? onResponse, LevelUpMode mode)
    {
        if (await Backend.Games.AddUserExperience(amount) is not { } answer)
        {
            return;
        }
        Backend.Player.TakeProgress((answer.user as WorbixSessionUser)?.userProgress);
        if (_leveledUp)
        {
            // Cleared before the event, so that a handler that changes experience again doesn't
            // raise it twice for one level.
            _leveledUp = false;
            OnUserLeveledUp?.Invoke(mode);
        }
        onResponse?.Invoke(answer);
    }
}
