namespace Worbix.Ads;

/// <summary>The layout of all popups that offer a video: the reward, and whether a video is available now.</summary>
public sealed class RewardedVideoOffer : Component
{
    private readonly PlainLabel _title = Heading();
    private readonly RichLabel _reward = Paragraph(alignment: Alignment.Centre);
    private readonly Group _rewardGroup;
    private readonly Button _watch;

    /// <summary>Runs every second while the popup is visible, because a video may have become available.</summary>
    private readonly Action _refresh;

    public RewardedVideoOffer(Sprite picture, Action refresh, Action watch, Action close, params ReadOnlySpan<Component?> more)
    {
        _refresh = refresh;
        (_reward.Style, _reward.Colour) = (Styles.Score, Palette.Text);
        _watch = PrimaryButton(Localize("CLAIM_DOUBLE_XP"), watch, Icons.Words);
        var reward = Area(
            new Picture { Sprite = picture, KeepsAspect = true }.Centred(250, 180, y: 40),
            _reward.AlongBottom(84)).Sized(height: 290);
        _rewardGroup = reward.Object.Add(new Group());
        this.Fill().With(
            Scrim(close),
            Popup([
                Crest(Icons.Reward, Tone.Gold), _title, reward, Note(Localize("WATCH_VIDEO_FOR_CHIPS"), alignment: Alignment.Centre), .. more,
                Buttons(Button(Localize("Later"), close), _watch)]));
    }

    protected override void OnEnabled()
    {
        _refresh();
        InvokeRepeating(_refresh, 1, 1);
    }

    protected override void OnDisabled() => CancelInvoke(_refresh);

    /// <param name="amount">The amount, with the inline picture of its currency.</param>
    public void Show(bool canWatch, string title, string amount)
    {
        _title.Text = title;
        _reward.Text = Localize("DAILY_CLAIM_BUTTON", amount);
        _rewardGroup.Alpha = canWatch ? 1 : 0.55f;
        _watch.IsInteractable = canWatch;
    }
}
