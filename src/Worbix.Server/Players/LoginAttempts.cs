using System.Net;

namespace Worbix.Server.Players;

/// <summary>A rate limit for wrong passwords, so that nobody can try them all. Each address is counted for itself: nobody can shut the owner out.</summary>
internal sealed class LoginAttempts(TimeProvider clock)
{
    private const int Most = 10;

    private static readonly TimeSpan Rest = TimeSpan.FromMinutes(10);

    private readonly Dictionary<(IPAddress?, long), (int Count, DateTimeOffset Last)> _attempts = [];

    /// <summary>Call this before the password is checked: that takes a while, in which more of them could be tried.</summary>
    public void Add(IPAddress? address, long player)
    {
        lock (_attempts)
        {
            var now = clock.GetUtcNow();
            var (count, last) = _attempts.GetValueOrDefault((address, player));
            if (now >= last + Rest)
            {
                count = 0;
            }
            _attempts[(address, player)] = count < Most ? (count + 1, now) : throw new RefusedException(ServerError.TOO_MANY_ATTEMPTS);
        }
    }

    public void Forgive(IPAddress? address, long player)
    {
        lock (_attempts)
        {
            _attempts.Remove((address, player));
        }
    }

    public void ForgetAll()
    {
        lock (_attempts)
        {
            _attempts.Clear();
        }
    }
}
