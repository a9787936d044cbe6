/*
 * Builds a scene's layers and sorts its views into them. The constructor stacks the layers first,
 * then registers InstantiatedViews with the screen and modal layers, and only then runs Place on
 * each view. Place either shows a view in a layer or hides it in _registry. ConnectDashboard is
 * handed over as the Prepare callback of InstantiatedViews.
 */
using Worbix.Lobby;
using Worbix.Round;

namespace Worbix.Scenes;

/// <summary>The layers of a scene, from the bottom up: ground, screens, header, modals, and "PopupCanvas" with the popups and alerts.</summary>
internal sealed class Stage : Component
{
    private readonly Area _screens = Area().Fill();
    private readonly Area _screensOverHeader = Area().Fill();
    private readonly Area _modals = Area().Fill().Named("ModalCanvas");
    private readonly Area _registry = Area().Fill();

    static Stage()
    {
        AvatarImage.PictureSource = FacebookTools.FetchProfilePicture;
        Worbix.Look.Loading.Localize = LocalizationManager.Localize;
    }

    public Stage(IReadOnlyList<ViewData> views, HeaderController? header = null)
    {
        this.Fill().With(
            new Backdrop().Fill().Named("SafeArea"),
            Area(_screens, Area(header).DownTheMiddle(), _screensOverHeader).Fill().Named("MainCanvas"),
            _modals,
            new PressGuard().Fill(),
            Popups,
            _registry);
        Object.Add<FormKeys>();
        _registry.Object.Add(new InstantiatedViews
        {
            m_MainCanvasTransform = _screens.Object, m_ModalCanvasTransform = _modals.Object, Prepare = ConnectDashboard,
        });
        // ToArray makes Place run now for each view, in list order. A lazy Select would build
        // nothing until it was read.
        var placed = views.Select(Place).ToArray();
        // The first entry of the list decides the root, so the order of the views matters. An
        // empty list gives null.
        Root = placed is [var first, ..] ? first.Get<RectViewController>() : null;
    }

    /// <summary>The screen that is shown first.</summary>
    public RectViewController? Root { get; }

    public Area Popups { get; } = Area().Fill().Named("PopupCanvas");

    private static void ConnectDashboard(SceneObject view)
    {
        if (view.Get<DashboardEventHandler>() is { } handler && Locator.FindReference<DashboardController>() is { } dashboard)
        {
            handler.AddModeEventListener(dashboard.SetMode);
        }
    }

    /// <summary>Adds the view to its layer. Views that <see cref="InstantiatedViews"/> opens later wait in <see cref="_registry"/>.</summary>
    private Component Place(ViewData data)
    {
        var view = data.Build();
        // A name, or one of these two base types, is enough to keep a view waiting. It returns
        // before its labels are localized here.
        if (data.Name is not null || view is ViewBase or ViewPartBase)
        {
            _registry.With(view.Hidden());
            return view;
        }
        LocalizationManager.LocalizeLabelsInView(view.Object);
        // IsModal is tested first, so a modal view that also hides the header still goes to
        // _modals.
        var layer = data.IsModal ? _modals : data.HidesHeader ? _screensOverHeader : _screens;
        layer.With(view);
        return view;
    }
}
