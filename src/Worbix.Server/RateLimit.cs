namespace Worbix.Server;

/// <summary>Limits how much each player or address can take of something, such as disk space. The counts restart at 0 after each period.</summary>
/// <param name="clock">Determines when a period is over.</param>
/// <param name="most">The limit. People who just play the game never reach it.</param>
/// <param name="period">The time after which the counts restart.</param>
internal sealed class RateLimit<T>(TimeProvider clock, long most, TimeSpan period)
    where T : notnull
{
    private readonly Dictionary<T, long> _taken = [];
    private DateTimeOffset _start;

    /// <returns>False if the amount would exceed the limit. It is then not counted.</returns>
    /// <param name="who">The player or address.</param>
    /// <param name="amount">How much is taken. Less than 0 gives something back.</param>
    public bool TryTake(T who, long amount = 1)
    {
        lock (_taken)
        {
            var now = clock.GetUtcNow();
            if (now < _start || now >= _start + period)
            {
                _start = now;
                _taken.Clear();
            }
            var taken = Math.Max(0, _taken.GetValueOrDefault(who) + amount);
            if (taken > most && amount > 0)
            {
                return false;
            }
            _taken[who] = taken;
            return true;
        }
    }

    /// <summary>Counts what has already been taken, even if it exceeds the limit. After that, nothing more can be taken.</summary>
    public void Add(T who, long amount)
    {
        lock (_taken)
        {
            _taken[who] = _taken.GetValueOrDefault(who) + amount;
        }
    }

    /// <inheritdoc cref="TryTake"/>
    /// <exception cref="RefusedException">The amount would exceed the limit.</exception>
    public void Take(T who)
    {
        if (!TryTake(who))
        {
            throw new RefusedException(ServerError.TOO_MANY_ATTEMPTS);
        }
    }
}
