/*
 * Splits pull-to-refresh between a controller, which starts a refresh, and a row, which measures
 * the pull and draws the state. On each update the row compares the list's offset with a threshold
 * and stores the result in willRefresh. When a drag ends, the controller reads that flag, sets
 * refreshing and raises its event. The row sees the change on its next update and animates it. The
 * refresh goes on until ResetRefresh is called, so whoever handles the event has to call it when
 * the new data is shown.
 */
namespace Worbix.Lobby;

/// <summary>Refreshes a scrolling list when the player pulls it down far enough and lets go.</summary>
public sealed class PullToRefreshController : BehaviourBase
{
    public event Action? pullToRefreshActivated;

    /// <summary>
    /// Starts as null in spite of its type, so it must be set before a drag ends or IsRefreshing is
    /// read.
    /// </summary>
    public PullToRefreshCell pullToRefreshCell { get; set; } = null!;

    public bool IsRefreshing => pullToRefreshCell.refreshing;

    public void ResetRefresh() => pullToRefreshCell.refreshing = false;

    protected override void OnCreated()
    {
        var list = Get<ScrollView>()!;
        list.IsPullable = true;
        list.DragFinished += OnEndDrag;
    }

    private void OnEndDrag()
    {
        if (pullToRefreshCell.willRefresh)
        {
            // Set before the event is raised. A handler that calls ResetRefresh at once would
            // otherwise have its reset overwritten.
            pullToRefreshCell.refreshing = true;
            pullToRefreshActivated?.Invoke();
        }
    }
}

/// <summary>The row above the first row of the list. It is visible only while the list is pulled down or refreshed.</summary>
public sealed class PullToRefreshCell : BehaviourBase
{
    public const float originalHeight = 120;

    /// <summary>
    /// 0.75 * 120 = 90. This is both the distance that the list must be pulled and the height that
    /// the row gains during a refresh.
    /// </summary>
    private const float RefreshHeight = 0.75f * originalHeight;
    private const float RotationSpeed = 2;
    private const float AnimationDuration = 0.6f;
    private const float TurnDuration = 0.3f;

    private readonly Icon _refreshArrow = Icon(Icons.Down);
    private readonly PlainLabel _refreshText = Note();
    private bool _refreshingAnimation;

    public PullToRefreshCell()
    {
        _refreshText.Text = Localize("PULL_TO_REFRESH_LABEL_PULL");
        var row = Row(16, _refreshArrow.Sized(48, 48), _refreshText);
        row.Alignment = Alignment.Centre;
        row.StretchesAcross = false;
        this.Sized(height: originalHeight).With(row.AlongBottom(RefreshHeight));
    }

    /// <summary>True from the moment when the player lets go until the refreshed list is shown.</summary>
    public bool refreshing { get; set; }

    /// <summary>True if the list is pulled far enough to be refreshed.</summary>
    public bool willRefresh { get; private set; }

    private float Height
    {
        get => Get<LayoutItem>()!.PreferredHeight;
        set => this.Sized(height: value);
    }

    protected override void OnUpdate()
    {
        // The copy of the last drawn state makes this block run once per change, not on each
        // update.
        if (_refreshingAnimation != refreshing)
        {
            _refreshingAnimation = refreshing;
            Show(refreshing ? Icons.Reload : Icons.Down, refreshing ? "PULL_TO_REFRESH_LABEL_LOADING" : "PULL_TO_REFRESH_LABEL_PULL");
            // A half turn from the code below may still be running, and it would go on writing the
            // rotation that is set here.
            Host.Current.Tweens.Kill(_refreshArrow);
            _refreshArrow.Box.Rotation = 0;
            // Grows the row from 120 to 120 + 90 = 210 for the refresh, and back to 120
            // afterwards.
            Tweens.Value(this, () => Height, height => Height = height, refreshing ? originalHeight + RefreshHeight : originalHeight, AnimationDuration)
                .With(Motion.Out);
        }
        if (_refreshingAnimation)
        {
            _refreshArrow.Box.Rotation -= 360 * RotationSpeed * Host.Current.Clock.Delta;
            // A drag that ends during the refresh then starts no second one. Afterwards, the pull
            // is measured afresh.
            willRefresh = false;
            return;
        }
        // Pulling down makes the offset negative: -100 is far enough, but exactly -90 isn't.
        var isPulled = Object.Parent!.Box.Anchored.Y < -RefreshHeight;
        if (isPulled != willRefresh)
        {
            willRefresh = isPulled;
            Show(Icons.Down, isPulled ? "PULL_TO_REFRESH_LABEL_RELEASE" : "PULL_TO_REFRESH_LABEL_PULL");
            Tweens.Value(_refreshArrow, () => _refreshArrow.Box.Rotation, angle => _refreshArrow.Box.Rotation = angle, isPulled ? 180 : 0, TurnDuration)
                .With(Motion.Out);
        }
    }

    private void Show(Sprite arrow, string text) => (_refreshArrow.Shape, _refreshText.Text) = (arrow, Localize(text));
}
