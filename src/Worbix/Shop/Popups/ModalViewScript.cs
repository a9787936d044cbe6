using System.Collections;

namespace Worbix.Shop;

/// <summary>A popup with a list of cells, such as offers or ways to invite friends. A setting can delay its close button.</summary>
public class ModalViewScript : BehaviourBase
{
    private const float LongestList = 1240;

    private float _closeAvailableAfter;

    public ModalViewScript()
    {
        titleLabel = Heading();
        closeButton = RoundButton(Icons.Close, CloseButton);
        parentContent = Column(16);
        var list = Scroll(parentContent);
        list.MaxHeight = LongestList;
        var close = closeButton.AtRight(32, 32, 68, 72);
        close.Object.Add(new LayoutItem { IsIgnored = true });
        // The padding on the right is the room for the close button. The same padding on the left keeps the title in the middle.
        var title = Row(0, titleLabel.Grow());
        title.Padding = new Insets(64, 0);
        this.Fill().With(Scrim(PressedBeside), WidePopup(title, list, close));
    }

    /// <summary>Raised when the player has closed the popup with its button.</summary>
    public event Action? OnClosed;

    public List<CellScript> cells { get; } = [];

    protected Label titleLabel { get; }

    protected LayoutGroup parentContent { get; }

    /// <summary>The main button, if the popup has one. The player can press this button as soon as they can close the popup.</summary>
    protected Button? gradientButton { get; init; }

    protected Button closeButton { get; }

    protected override void OnEnabled() => Object.FadeIn(Motion.Scrim);

    public virtual void Initialize(ModalNavigationController.PopupSetting setting)
    {
        gradientButton?.IsInteractable = false;
        closeButton.SetActive(false);
        SetHeaderTitle(setting.Title);
        foreach (var name in setting.CellConfigNames)
        {
            if (FetchCellConfigHelper.FetchConfig(name) is { } config)
            {
                AddCell(config);
            }
        }
        ArrangeNarrowCells();
        _closeAvailableAfter = setting.CloseAvailableAfter;
    }

    public virtual void SetHeaderTitle(string title) => titleLabel.Text = Localize(title);

    public CellScript AddCell(CellConfig config)
    {
        var cell = config.cellPrefab.Create(parentContent);
        cell.Initialize(config);
        cells.Add(cell);
        return cell;
    }

    /// <summary>Puts up to three narrow cells in a row, and makes the rows as equal as possible.</summary>
    private void ArrangeNarrowCells()
    {
        var narrow = cells.FindAll(static cell => cell is { IsNarrow: true, Object.IsActive: true });
        for (var rows = (narrow.Count + 2) / 3; rows > 0; rows--)
        {
            var row = Row(10).With([.. narrow.Take((narrow.Count + rows - 1) / rows)]);
            (row.Alignment, row.Padding, row.StretchesAcross) = (Alignment.Centre, new Insets(0, 24, 0, 0), false);
            parentContent.With(row);
            narrow.RemoveRange(0, (narrow.Count + rows - 1) / rows);
        }
    }

    protected override void OnStarted() => Run(AllowClosing());

    private IEnumerator AllowClosing()
    {
        if (_closeAvailableAfter > 0)
        {
            yield return Wait.Seconds(_closeAvailableAfter);
        }
        gradientButton?.IsInteractable = true;
        closeButton.SetActive(true);
    }

    public void CloseButton()
    {
        Guard.Raise(OnClosed);
        Locator.Get<ModalNavigationController>().Close(this);
    }

    /// <summary>A press beside the popup closes it, once the close button is visible.</summary>
    private void PressedBeside()
    {
        if (closeButton.IsActiveAndEnabled)
        {
            CloseButton();
        }
    }

    public void Dismiss()
    {
        Object.GetInChildren<Scrim>()!.Outlast(Object, Motion.Scrim);
        var group = Object.GetOrAdd<Group>();
        (group.IsInteractable, group.BlocksPointer) = (false, false);
        Object.KillTweens();
        Object.FadeTo(0, Motion.Scrim).Then(Object.Destroy);
    }
}
