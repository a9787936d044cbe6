namespace Worbix.Account;

/// <summary>Switches for the player's widgets: small displays for the round, such as a speedometer. At most two can be on.</summary>
public sealed class SettingsWidgetsController : BehaviourBase
{
    /// <summary>The features that are widgets, in the order of their switches.</summary>
    internal static readonly GameFeature[] All =
        [GameFeature.WidgetWordCount, GameFeature.WidgetSpeedometer1, GameFeature.WidgetGhostScore, GameFeature.WidgetEqualizerSpeedometer];

    private readonly Section _headerView = Kit.Section(Localize("STORE_SECTION_WIDGETS_HEADER").InCapitals());
    private readonly WidgetToggle[] _widgetToggles;

    public SettingsWidgetsController()
    {
        Object.Add(new Stack { Gap = Metrics.Gap });
        this.With(_headerView);
        _widgetToggles = Array.ConvertAll(All, static feature => new WidgetToggle(feature));
        foreach (var widget in _widgetToggles)
        {
            this.With(widget);
            widget.onToggleChanged += OnToggleChanged;
        }
    }

    protected override void OnCreated()
    {
        Locator.FindReference<Ledger>()?.Register<SwitchOn>(static bought => SwitchOnBought(bought.Product));
        SwitchOnOwned();
        Backend.Changed += SwitchOnOwned;
    }

    protected override void OnDestroyed() => Backend.Changed -= SwitchOnOwned;

    /// <summary>
    /// Puts widgets that the player has bought on another device into the two slots below the board. Only slots that were never used are filled. A
    /// slot that the player has emptied stays empty.
    /// </summary>
    internal static void SwitchOnOwned()
    {
        foreach (var widget in All.Where(static widget => Backend.Player.HasInventory(widget) && !WidgetToggle.IsOn(widget)))
        {
            if (!FilePersistantManager.HasWidgetSlot(1))
            {
                FilePersistantManager.SetWidgetSlot1($"{widget}");
            }
            else if (!FilePersistantManager.HasWidgetSlot(2))
            {
                FilePersistantManager.SetWidgetSlot2($"{widget}");
            }
        }
    }

    internal static void SwitchOnBought(string product) =>
        Array.ForEach(Array.FindAll(All, widget => $"{widget}" == product && !WidgetToggle.IsOn(widget)), WidgetToggle.SwitchOn);

    public void Refresh()
    {
        foreach (var widget in _widgetToggles)
        {
            widget.RefreshState();
            widget.SetActive(Backend.Player.HasInventory(widget.feature));
        }
        _headerView.SetActive(_widgetToggles.Any(static widget => widget.Object.IsActive));
        SetActive(_headerView.Object.IsActive);
    }

    /// <summary>Switching on a third widget switches another one off, so all switches are updated.</summary>
    private void OnToggleChanged() => Array.ForEach(_widgetToggles, static widget => widget.RefreshState());
}

/// <summary>Says which product to switch on after its payment, if it is a widget. Stored together with the payment.</summary>
internal sealed record SwitchOn(string Product);

/// <summary>Switches one widget below the board on or off.</summary>
public sealed class WidgetToggle : BehaviourBase
{
    private readonly Toggle _toggle;

    public WidgetToggle(GameFeature feature)
    {
        this.feature = feature;
        _toggle = Kit.Switch(changed: ToggleChanged);
        var info = Backend.Features.GetFeatureInfoForFeature(feature);
        this.Sized(height: 128).With(Kit.ListRow(
            new Avatar { Picture = info.icon },
            Kit.Name(Localize(info.title)),
            Kit.Note(Localize(info.subtitle)),
            _toggle).Fill());
    }

    public event Action? onToggleChanged;

    public GameFeature feature { get; }

    internal static bool IsOn(GameFeature feature) => FilePersistantManager.GetWidgetSlot1() == $"{feature}" || FilePersistantManager.GetWidgetSlot2() == $"{feature}";

    /// <summary>If two widgets are on, the new widget replaces the second widget.</summary>
    internal static void SwitchOn(GameFeature widget)
    {
        if (FilePersistantManager.GetWidgetSlot1().Length == 0)
        {
            FilePersistantManager.SetWidgetSlot1($"{widget}");
        }
        else
        {
            FilePersistantManager.SetWidgetSlot2($"{widget}");
        }
    }

    public void RefreshState() => _toggle.SetWithoutEvent(IsOn(feature));

    public void ToggleChanged(bool on)
    {
        var name = $"{feature}";
        if (!on)
        {
            // Also stores empty slots. Otherwise, SwitchOnOwned would treat them as never used, and switch the widget on again.
            FilePersistantManager.SetWidgetSlot1(Without(FilePersistantManager.GetWidgetSlot1()));
            FilePersistantManager.SetWidgetSlot2(Without(FilePersistantManager.GetWidgetSlot2()));
        }
        else if (!IsOn(feature))
        {
            SwitchOn(feature);
        }
        onToggleChanged?.Invoke();

        string Without(string widget) => widget == name ? "" : widget;
    }
}
