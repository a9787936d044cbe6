using Worbix.Shop;

namespace Worbix.Spare;

/// <summary>Shows one of two texts, depending on the group the server has put the player in.</summary>
public sealed class ABTestText : BehaviourBase
{
    public required string m_ABTestTag { get; init; }

    /// <summary>The key of the text for players who have the tag <see cref="m_ABTestTag"/>.</summary>
    public required string m_TestKey { get; init; }

    public required string m_DefaultKey { get; init; }

    protected override void OnCreated() => Get<Label>()!.Text =
        Localize(Backend.Player.SegmentationData.ContainsTag(m_ABTestTag) ? m_TestKey : m_DefaultKey);
}

/// <summary>Opens a page outside the game, and closes its popup a moment later.</summary>
public sealed class OpenLinkScript : BehaviourBase
{
    private const float CloseAfter = 1;

    public required string link { get; init; }

    public void OpenLink()
    {
        App.OpenLink(link);
        Invoke(ClosePopup, CloseAfter);
    }

    private static void ClosePopup() => Locator.Get<ModalNavigationController>().Pop();
}
