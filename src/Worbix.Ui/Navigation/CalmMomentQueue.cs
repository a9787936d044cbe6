namespace Worbix.Ui;

/// <summary>
/// Views and messages that wait for a calm moment, so as not to disturb the player. If they came during a round, they wait for the home screen. If the
/// player hasn't asked for them, they also wait until the player has stopped pressing.
/// </summary>
internal sealed class CalmMomentQueue(NavigationManager navigation)
{
    private readonly List<(Action Show, bool WaitsForHome, bool IsAskedFor)> _waiting = [];

    /// <summary>True if one of the waiting views would no longer disturb the player.</summary>
    public bool HasNext => FindNext() >= 0;

    private static Attention Attention => Host.Current.Attention;

    public void Add(Action show) => _waiting.Add((show, navigation.IsInRound, !navigation.IsInRound && Attention.IsAskedFor));

    /// <summary>Shows the first view that would no longer disturb the player, if there is one.</summary>
    public void ShowNext()
    {
        if (FindNext() is not (>= 0 and var index))
        {
            return;
        }
        var (show, _, isAskedFor) = _waiting[index];
        _waiting.RemoveAt(index);
        if (isAskedFor)
        {
            Attention.Act();
        }
        Guard.Raise(show);
    }

    private int FindNext() => _waiting.FindIndex(next =>
        (!next.WaitsForHome || navigation.ViewControllerStack.Count == 1) && (next.IsAskedFor || Attention.IsAtRest));
}
