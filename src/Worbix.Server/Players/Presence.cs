using Worbix.Wire;

namespace Worbix.Server.Players;

/// <summary>Who is playing right now.</summary>
internal sealed class Presence(TimeProvider clock)
{
    /// <summary>Clients at play are heard of more often than this.</summary>
    private static readonly TimeSpan Absence = TimeSpan.FromMinutes(1);

    private readonly Dictionary<long, DateTimeOffset> _lastSeen = [];

    public void Note(long player) => _lastSeen[player] = clock.GetUtcNow();

    public bool IsAbout(long player) => _lastSeen.GetValueOrDefault(player) > clock.GetUtcNow() - Absence;

    public bool IsAnotherAbout(long player) => _lastSeen.Keys.Any(other => other != player && IsAbout(other));

    public UserStateResponse Update(long player, RequestUpdateOnlinePresence request)
    {
        Note(player);
        return new UserStateResponse { RequestedUserId = player };
    }
}
