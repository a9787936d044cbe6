/*
 * Builds a popup from named cell configs and holds back its buttons for a set time. Initialize
 * disables them, sets the title, adds the cells and stores the delay; AllowClosing, run from
 * OnStarted, reads that delay and enables them. So Initialize must come before the start.
 * CloseButton leaves through the navigation controller that OnCreated found.
 */
using System.Collections;
using Worbix.Shop;

namespace Worbix.Ui;

/// <summary>A popup made of cells. It can be closed only after a while.</summary>
public class ModalViewScript : BehaviourBase
{
    private PurchaseAssistant m_PurchaseAssistant = null!;
    private ModalNavigationController m_ModalNavigationController = null!;
    private float closeAvailableAfter;

    /// <summary>The player closed the popup with its button.</summary>
    public event Action? OnClosed;

    protected Label? titleLabel { get; init; }

    protected Area parentContent { get; init; } = new();

    protected Button? gradientButton { get; init; }

    protected Button? closeButton { get; init; }

    public List<CellScript> cells { get; } = [];

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_PurchaseAssistant);
        Locator.LocateFirst(out m_ModalNavigationController);
    }

    public virtual void Initialize(ModalNavigationController.PopupSetting setting)
    {
        gradientButton?.IsInteractable = false;
        closeButton?.SetActive(false);
        SetHeaderTitle(setting.Title);
        foreach (var name in setting.CellConfigNames)
        {
            // A name without a config is passed over, and the other cells still appear.
            if (FetchCellConfigHelper.FetchConfig(name) is { } config)
            {
                AddCell(config);
            }
        }
        closeAvailableAfter = setting.CloseAvailableAfter;
    }

    public virtual void SetHeaderTitle(string title) => titleLabel?.Text = LocalizationManager.Localize(title).ToUpperInvariant();

    /// <summary>Adds a cell before the container's last child, which stays last.</summary>
    public CellScript AddCell(CellConfig config)
    {
        var cell = config.cellPrefab.Create(parentContent);
        cell.Initialize(config);
        // The new cell is already among the children. With two children, the last one and the new
        // cell, the index is 0; with three it is 1. Max covers an empty container, where the count
        // of 1 would give -1.
        cell.Object.SiblingIndex = Math.Max(0, parentContent.Object.Children.Count - 2);
        cells.Add(cell);
        return cell;
    }

    protected override void OnStarted() => Run(AllowClosing());

    private IEnumerator AllowClosing()
    {
        // With 0 or less the buttons are enabled without any wait.
        if (closeAvailableAfter > 0)
        {
            yield return Wait.Seconds(closeAvailableAfter);
        }
        gradientButton?.IsInteractable = true;
        closeButton?.SetActive(true);
    }

    public void CloseButton()
    {
        // Listeners hear of it before the order is removed and the popup is popped.
        OnClosed?.Invoke();
        m_PurchaseAssistant.RemoveLastPurchaseOrderMade();
        m_ModalNavigationController.Pop();
    }

    /// <summary>
    /// Destroys the object only: unlike CloseButton, it raises no OnClosed and leaves purchase
    /// order and navigation alone.
    /// </summary>
    public void Dismiss() => Object.DestroyNow();
}
