using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>Stands on a scrolling list: pulled down far enough and let go, the list asks for news.</summary>
public sealed class PullToRefreshController : BehaviourBase
{
    public event Action? pullToRefreshActivated;

    public PullToRefreshCell pullToRefreshCell { get; set; } = null!;

    public bool IsRefreshing => pullToRefreshCell.refreshing;

    public void ResetRefresh() => pullToRefreshCell.refreshing = false;

    protected override void OnCreated() => Get<ScrollView>()!.DragFinished += OnEndDrag;

    private void OnEndDrag()
    {
        if (pullToRefreshCell.willRefresh)
        {
            pullToRefreshCell.refreshing = true;
            pullToRefreshActivated?.Invoke();
        }
    }
}

/// <summary>The row above the first one, which only shows while the list is pulled down or asks for news.</summary>
public sealed class PullToRefreshCell : BehaviourBase
{
    public const float originalHeight = 120;

    private const float refreshHeight = 0.75f * originalHeight;
    private const float rotationSpeed = 2;
    private const float animationDuration = 0.6f;
    private const float TurnDuration = 0.3f;

    private readonly Icon refreshArrow = Icon(Icons.Down);
    private readonly PlainLabel refreshText = Note();
    private bool refreshingAnimation;

    public PullToRefreshCell()
    {
        refreshText.Text = LocalizationManager.Localize("PULL_TO_REFRESH_LABEL_PULL");
        var row = Row(16, refreshArrow.Sized(48, 48), refreshText);
        row.Alignment = Alignment.Centre;
        row.StretchesAcross = false;
        this.Sized(height: originalHeight).With(row.AlongBottom(refreshHeight));
    }

    /// <summary>The list was let go to be refreshed, and the news aren't shown yet.</summary>
    public bool refreshing { get; set; }

    /// <summary>The list is pulled far enough.</summary>
    public bool willRefresh { get; private set; }

    private float Height
    {
        get => Get<LayoutItem>()!.PreferredHeight;
        set => this.Sized(height: value);
    }

    protected override void OnUpdate()
    {
        if (refreshingAnimation != refreshing)
        {
            refreshingAnimation = refreshing;
            Show(refreshing ? Icons.Reload : Icons.Down, refreshing ? "PULL_TO_REFRESH_LABEL_LOADING" : "PULL_TO_REFRESH_LABEL_PULL");
            Host.Current.Tweens.Kill(refreshArrow);
            refreshArrow.Box.Rotation = 0;
            Tweens.Value(this, () => Height, height => Height = height, refreshing ? originalHeight + refreshHeight : originalHeight, animationDuration)
                .With(Motion.Out);
        }
        if (refreshingAnimation)
        {
            refreshArrow.Box.Rotation -= 360 * rotationSpeed * Host.Current.Clock.Delta;
            willRefresh = false;
            return;
        }
        var isPulled = Object.Parent!.Box.Anchored.Y < -refreshHeight;
        if (isPulled != willRefresh)
        {
            willRefresh = isPulled;
            Show(Icons.Down, isPulled ? "PULL_TO_REFRESH_LABEL_RELEASE" : "PULL_TO_REFRESH_LABEL_PULL");
            Tweens.Value(refreshArrow, () => refreshArrow.Box.Rotation, angle => refreshArrow.Box.Rotation = angle, isPulled ? 180 : 0, TurnDuration)
                .With(Motion.Out);
        }
    }

    private void Show(Sprite arrow, string text) => (refreshArrow.Shape, refreshText.Text) = (arrow, LocalizationManager.Localize(text));
}
