/*
 * Builds one row for both states and switches its look in UpdateVisuals. LockableController calls
 * that method with the lock state and the level. The row then raises OnVisualUpdate, which
 * TeamPlayCellController uses to replace the icon and the description.
 */
namespace Worbix.Lobby;

/// <summary>A way to play that is unlocked by the player's level. Until then, the row names that level.</summary>
public sealed class LockableCellController : BehaviourBase
{
    private readonly Slab _face;
    private readonly Icon _arrow = Chevron();
    private readonly Tag _locked = Tag(tone: Tone.Dark, icon: Icons.Locked);
    private readonly Action _clicked;

    public LockableCellController(Sprite icon, string title, string description, Action clicked)
    {
        (m_FeatureIcon.Picture, m_Description.Text, _clicked) = (icon, description, clicked);
        _face = WideModeCell(m_FeatureIcon, Name(title), m_Description, _arrow, _locked);
        this.Sized(height: 160).With(_face.Fill().OnClick(OnClick));
    }

    public event Action<bool>? OnVisualUpdate;

    internal Avatar m_FeatureIcon { get; } = new();

    internal PlainLabel m_Description { get; } = Note();

    public void OnClick() => _clicked();

    public void UpdateVisuals(bool isUnlocked, int levelForFeature)
    {
        // This is what stops presses on a locked row. OnClick runs the action without checking the
        // state.
        _face.Get<Button>()!.IsInteractable = isUnlocked;
        (_face.Tone, _face.Edge) = isUnlocked ? (Tone.Second, Metrics.ThickEdge) : (Tone.Disabled, 0);
        m_Description.Colour = isUnlocked ? Palette.Text : Palette.Text2;
        // UpdateVisuals runs repeatedly, so the group from an earlier call is used again.
        m_FeatureIcon.Object.GetOrAdd<Group>().Alpha = isUnlocked ? 1 : 0.5f;
        _arrow.SetActive(isUnlocked);
        _locked.SetActive(!isUnlocked);
        _locked.Text = Localize("RIBBON_TEXT_LONG", levelForFeature);
        // Raised last, so that handlers see the finished look and can change it.
        OnVisualUpdate?.Invoke(isUnlocked);
    }
}
