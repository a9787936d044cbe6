/*
 * Separates the centre from the classes in which the game keeps the player's data and groups. The
 * centre works with the two interfaces, and the two classes implement them by forwarding each call
 * to the data object they wrap.
 */
namespace Worbix.Help;

/// <summary>The data about the player that the help and privacy centre needs.</summary>
public interface ICorePlayerPersistedDataAdapter
{
    long GetUserId();

    string? GetUsername();

    string? GetEmail();
}

/// <summary>The groups that the server has put the player into.</summary>
public interface ISegmentationPersistedDataAdapter
{
    bool ContainsTag(string tag);

    bool AnyTagEndsWith(string tagEnd);

    void Set(List<string> tags);
}

public class CorePlayerPersistedDataAdapter(CoreSessionPlayerPersistedData data) : ICorePlayerPersistedDataAdapter
{
    /// <summary>
    /// Wraps a new data object. TovCenter starts with such an adapter and keeps it if the game
    /// passes none to Init.
    /// </summary>
    public CorePlayerPersistedDataAdapter() : this(new CoreSessionPlayerPersistedData())
    {
    }

    public long GetUserId() => data.GetUserId();

    public string? GetUsername() => data.GetUsername();

    public string? GetEmail() => data.GetEmail();
}

public sealed class SegmentationPersistedDataAdapter(SegmentationPersistedData data) : ISegmentationPersistedDataAdapter
{
    public SegmentationPersistedDataAdapter() : this(new SegmentationPersistedData())
    {
    }

    public bool ContainsTag(string tag) => data.ContainsTag(tag);

    public bool AnyTagEndsWith(string tagEnd) => data.AnyTagEndsWith(tagEnd);

    public void Set(List<string> tags) => data.Set(tags);
}
