/*
 * Creates its shop cell lazily, the first time the feature is found locked, and from then on only
 * fills, shows or hides it. Both OnWillShow and a completed purchase go through UpdateState, so
 * the lock is checked afresh each time. The cell is visible only while the feature is locked and
 * no caller has forced it to hide.
 */
using Worbix.Account;

namespace Worbix.Shop;

/// <summary>Offers a feature on the screen that needs it, such as more avatars. The offer disappears when the player has the feature.</summary>
public sealed class FloatingStoreCellToggler : BehaviourBase
{
    private ShopCellController? _cellController;
    private bool _forceHidden;

    public required GameFeature feature { get; init; }

    public bool IsLocked() => !Backend.Features.IsFeatureUnlocked(feature);

    public void UpdateState()
    {
        if (IsLocked())
        {
            EnsureShopCell().SetCell(feature);
        }
        SetForceHide(_forceHidden);
    }

    public void SetForceHide(bool set)
    {
        // Stored even when there is no cell yet, so that a cell created later by UpdateState
        // respects it.
        _forceHidden = set;
        _cellController?.SetActive(!set && IsLocked());
    }

    public void OnWillShow() => UpdateState();

    private ShopCellController EnsureShopCell()
    {
        if (_cellController is null)
        {
            _cellController = new ShopCellController().Fill();
            _cellController.SetAsFloating();
            _cellController.buyButton.OnProductPurchased += OnProductPurchased;
            this.With(_cellController);
        }
        return _cellController;
    }

    private void OnProductPurchased(ProductData product)
    {
        UpdateState();
        this.GetInParents<SelectAvatarController>()?.FeatureUnlocked(feature);
    }
}
