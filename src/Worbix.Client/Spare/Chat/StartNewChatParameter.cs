namespace Worbix.Client;

public sealed class StartNewChatParameter
{
    public List<long> Recipients { get; set; } = [];

    public string? FirstMessage { get; set; }

    public bool FirstMessageAsSystemMessage { get; set; }

    /// <summary>Whether to continue a thread of the same members, if there is one.</summary>
    public bool TryFindExistingChatThread { get; set; }

    public string? Type { get; set; }
}
