namespace Worbix.Client;

public sealed class StartNewChatParameter
{
    public List<long> Recipients { get; set; } = [];

    public string? FirstMessage { get; set; }

    public bool FirstMessageAsSystemMessage { get; set; }

    /// <summary>True to use an existing thread with the same members, if there is one.</summary>
    public bool TryFindExistingChatThread { get; set; }

    public string? Type { get; set; }
}
