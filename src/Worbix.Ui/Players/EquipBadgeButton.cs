namespace Worbix.Ui;

/// <summary>A button with a badge, and how often the player has won it. On their own page, players can press the button to wear the badge.</summary>
public sealed class EquipBadgeButton : BehaviourBase
{
    private readonly Card _outline = new Card { Corner = Metrics.CellCorner }.Fill();
    private readonly Picture _image = new Picture { KeepsAspect = true }.Fill(14, 14, 14, 14);
    private readonly Badge _count = new Badge().AtRight(-12, -12, 58, 58);
    private readonly Group _fade;
    private readonly Button _button;
    private string _productId = "";
    private Action<string>? _buttonCallback;

    public EquipBadgeButton()
    {
        _fade = _image.Object.Add<Group>();
        _button = _outline.Object.Add<Button>();
        _button.Clicked += SelectBadge;
        this.With(_outline.With(_image, _count));
    }

    public void SetupWithBadgeData(BadgeData data, Action<string> callback) =>
        (_productId, _image.Sprite, _buttonCallback) = (data.productId, data.icon, callback);

    public void UpdateWithItems(IEnumerable<InventoryItemData> items, bool isPlayer)
    {
        var count = items.LastOrDefault(item => item.Name == _productId)?.Quantity ?? 0;
        _count.Count = count;
        _fade.Alpha = count > 0 ? 1 : 0.3f;
        _button.IsInteractable = isPlayer && count > 0;
        UpdateOutline(isPlayer);
    }

    /// <summary>Marks the badge that the player wears.</summary>
    public void UpdateOutline(bool active) => _outline.IsLive = active && PublicUserStatePersistedData.Instance.GetBadgeProductId() == _productId;

    public void SelectBadge()
    {
        _buttonCallback?.Invoke(_productId);
        _outline.IsLive = !_outline.IsLive;
    }
}
