using Worbix.Ads;

namespace Worbix.Scenes;

/// <summary>A screen or popup of a scene: how it is created, and how it behaves.</summary>
internal sealed record ViewData(Func<Component> Create)
{
    /// <summary>True if the view covers the view below it only partly, and that view stays visible.</summary>
    public bool IsModal { get; init; }

    /// <summary>True if the view is shown again when the player returns from the screen above it.</summary>
    public bool IsKept { get; init; } = true;

    public bool ClosesWithBack { get; init; } = true;

    /// <summary>The key of the header's title. Without a title, the header shows the player's level and purse.</summary>
    public string Title { get; init; } = "";

    public HeaderButtonOption[] Buttons { get; init; } = [];

    /// <summary>True if the view draws its own upper edge, which covers the header.</summary>
    public bool HidesHeader { get; init; }

    public Moment Moment { get; init; }

    /// <summary>True if the view fades in without moving, because the screen below looks much the same.</summary>
    public bool OnlyFades { get; init; }

    /// <summary>The placement of the advertisement along the lower edge, if the view has room for one.</summary>
    public AdPlacement Banner { get; init; }

    public bool HidesBanner { get; init; }

    /// <summary>True if an advertisement may follow when the player leaves the view.</summary>
    public bool ShowsAdOnBack { get; init; }

    /// <summary>The name under which <see cref="InstantiatedViews"/> opens the view.</summary>
    public string? Name { get; init; }

    /// <summary>Builds the view, and adds the components that the navigation needs.</summary>
    public Component Build()
    {
        var view = Create().Fill();
        view.Object.Add(new RectViewController
        {
            isModal = IsModal,
            shouldKeepInHistory = IsKept,
            closeWithAndroidBackButton = ClosesWithBack,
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
            view.Object.Add(new FadeInActivator { fadeDuration = Motion.Scrim });
        }
        else
        {
            view.Object.Add<WorbixCustomActivator>(OnlyFades ? new WorbixFadeActivator() : new WorbixSlideAnimationActivator());
        }
        return Name is null ? view : view.Named(Name);
    }
}
