using System.Net;
using Worbix.Wire;

namespace Worbix.Server.Players;

/// <summary>
/// Counts tries to guess a password, so that nobody can go through them all. Each address is counted for itself: nobody can shut the
/// owner out.
/// </summary>
internal sealed class Guesses(TimeProvider clock)
{
    private const int Most = 10;

    private static readonly TimeSpan Rest = TimeSpan.FromMinutes(10);

    private readonly Dictionary<(IPAddress?, long), (int Count, DateTimeOffset Last)> _guesses = [];

    /// <summary>Comes before the password is checked, since that takes time in which others could be tried.</summary>
    public void Add(IPAddress? address, long player)
    {
        lock (_guesses)
        {
            var now = clock.GetUtcNow();
            var (count, last) = _guesses.GetValueOrDefault((address, player));
            if (now >= last + Rest)
            {
                count = 0;
            }
            _guesses[(address, player)] = count < Most ? (count + 1, now) : throw new RefusedException(ServerError.TOO_MANY_ATTEMPTS);
        }
    }

    public void Forgive(IPAddress? address, long player)
    {
        lock (_guesses)
        {
            _guesses.Remove((address, player));
        }
    }

    public void ForgetAll()
    {
        lock (_guesses)
        {
            _guesses.Clear();
        }
    }
}
