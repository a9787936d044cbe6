using Worbix.Ads;

namespace Worbix.Scenes;

/// <summary>A scene's description of one of its screens or popups.</summary>
internal sealed record ViewData(Func<Component> Create)
{
    /// <summary>Lies over the view below it, which stays.</summary>
    public bool IsModal { get; init; }

    /// <summary>Comes back when the player returns from the screen above it.</summary>
    public bool IsKept { get; init; } = true;

    public bool ClosesWithBack { get; init; } = true;

    public ViewFramerate Framerate { get; init; } = ViewFramerate.Medium;

    /// <summary>The header's title, as a key. Without one the header shows the player's level and purse.</summary>
    public string Title { get; init; } = "";

    public HeaderButtonOption[] Buttons { get; init; } = [];

    /// <summary>Draws its own upper edge, and covers the header with it.</summary>
    public bool HidesHeader { get; init; }

    public Moment Moment { get; init; }

    /// <summary>Fades in without moving, because the screen below looks much the same.</summary>
    public bool OnlyFades { get; init; }

    /// <summary>Has room for an advertisement along its lower edge.</summary>
    public AdPlacement Banner { get; init; }

    /// <summary>Holds banners off while it is shown.</summary>
    public bool HidesBanner { get; init; }

    /// <summary>An advertisement may follow when the player leaves it.</summary>
    public bool ShowsAdOnBack { get; init; }

    /// <summary>Opened under this name through <see cref="InstantiatedViews"/>.</summary>
    public string? Name { get; init; }

    /// <summary>Builds the view with everything that the navigation needs on its object.</summary>
    public Component Build()
    {
        var view = Create().Fill();
        view.Object.Add(new RectViewController
        {
            isModal = IsModal,
            shouldKeepInHistory = IsKept,
            closeWithAndroidBackButton = ClosesWithBack,
            targetFramerate = Framerate,
            HeaderTitle = Title,
            HeaderButtons = Buttons,
            CoversHeader = HidesHeader,
            Moment = Moment,
        });
        if (Banner != AdPlacement.NONE)
        {
            view.Object.Add(new AdsBannerController { m_bannerPlacement = $"{Banner}" });
        }
        if (HidesBanner)
        {
            view.Object.Add<BannerBlocker>();
        }
        if (ShowsAdOnBack)
        {
            view.Object.Add<ShowAdOnBack>();
        }
        if (IsModal)
        {
            view.Object.Add(new Group { Alpha = 0 });
            view.Object.Add(new FadeInActivator { fadeDuration = Worbix.Look.Motion.Scrim });
        }
        else
        {
            view.Object.Add<WorbixCustomActivator>(OnlyFades ? new WorbixFadeActivator() : new WorbixSlideAnimationActivator());
        }
        return Name is null ? view : view.Named(Name);
    }
}
