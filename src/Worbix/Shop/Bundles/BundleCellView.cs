/*
 * Draws one bundle with its rewards, price button, extra value and remaining time, and reports the
 * course of a purchase to its screen. The constructor builds the parts once; Initialize fills them
 * from the bundle and must run before anything else is asked of the cell. The buy button does the
 * buying and calls back twice, when claiming starts and when it finishes. Both calls, the timer's
 * end and the closing of the reward view reach the screen through the one callback given to
 * Initialize.
 */
using Worbix.Account;
using Worbix.Events;

namespace Worbix.Shop;

/// <summary>The reasons why a <see cref="BundleCellView"/> calls back its screen.</summary>
public enum BundleCellViewState
{
    /// <summary>
    /// The offer's time is up. This report carries the bundle, so the screen can tell which one has
    /// ended.
    /// </summary>
    TimerEnd,

    /// <summary>The player has paid, but hasn't received the rewards yet.</summary>
    PurchaseStarted,

    /// <summary>The player has received the rewards, or the purchase has failed. The <see cref="PurchaseBundleResult"/> says which.</summary>
    PurchaseConfirmed,

    /// <summary>The player has seen all rewards.</summary>
    PurchaseFinished,
}

/// <summary>Offers a bundle. Avatars are shown large, everything else is listed beside a picture.</summary>
public sealed class BundleCellView : ViewPartBase, IInitializeViewPart<ProductBundle, Action<BundleCellViewState, PurchaseBundleResult>, string>
{
    public const float Height = 346;
    public const float SmallWidth = 312;

    private readonly Picture _background = new();
    private readonly Picture _icon = new() { KeepsAspect = true };
    private readonly Slab _frame = new() { Edge = Metrics.ThickEdge };
    private readonly PlainLabel _title = Heading("", Alignment.Left);
    private readonly Tag _discountText = Tag("", Tone.Gold, Icons.Reward);
    private readonly Stack _productBlockHolder = Column(8);
    private readonly BuyBundleViewPart _buyButton = new();
    private readonly OfferTimerLabel _timer = new() { IsNarrow = true };
    /// <summary>
    /// Null until Initialize; a report before that goes nowhere.
    /// </summary>
    private Action<BundleCellViewState, PurchaseBundleResult>? _onBundleCellStateUpdate;

    public BundleCellView()
    {
        _productBlockHolder.Alignment = Alignment.UpperLeft;
        _title.SmallestSize = Styles.Name.Size;
        (_discountText.Side, _timer.Side) = (SkiaSharp.SKTextAlign.Right, SkiaSharp.SKTextAlign.Right);
        var content = Area(
            _background.Fill(),
            _icon,
            _title,
            _productBlockHolder,
            _timer.AtRight(28, 104, 400, 48),
            _buyButton.AtRight(28, 184, 250, 120));
        content.Object.Add(new Clip { Corner = Metrics.CardCorner });
        // The tag lies beside the clipped content, not in it, because it is 46 high and starts at
        // -23: its upper half stands out above the card and would be cut off inside.
        this.Sized(height: Height).With(
            _frame.With(content.Fill(bottom: Metrics.ThickEdge)).Fill(),
            _discountText.AlongTop(46, -23, margin: 32));
        // Subscribed here and not in Initialize, so that a second Initialize doesn't make the
        // timer report twice. The lambda reads ProductBundle when the timer ends, and so names the
        // current bundle.
        _timer.OnTimerEnd += () => Report(BundleCellViewState.TimerEnd, ProductBundle);
    }

    public ProductBundle ProductBundle { get; private set; } = null!;

    /// <summary>True for a small cell, which shows only an avatar with its price, and is <see cref="SmallWidth"/> wide.</summary>
    public bool IsSmall { get; init; }

    /// <inheritdoc cref="BuyBundleViewPart.IsPrimary"/>
    public bool IsPrimary
    {
        init => _buyButton.IsPrimary = value;
    }

    /// <param name="context">The name of the screen, for tracking.</param>
    public void Initialize(ProductBundle productBundle, Action<BundleCellViewState, PurchaseBundleResult> onBundleCellStateUpdate, string context)
    {
        (ProductBundle, _onBundleCellStateUpdate) = (productBundle, onBundleCellStateUpdate);
        // Needs ProductBundle, which is set just above: Draw and the steps after it read the
        // property and not the parameter.
        Draw(StoreUtils.GetProductVisualConfig(productBundle.VisualConfig));
        ShowExtraValue();
        _buyButton.Initialize(productBundle, OnClaimingStarted, OnClaimingFinished, context);
        SetUpTimer();
    }

    /// <summary>The bundle's price, in coins or in real money.</summary>
    public static decimal GetProductBundlePrice(ProductBundle bundle, WorbixIAPManager iapManager) => bundle.PaymentType == PaymentType.Virtual
        ? bundle.CurrencyPrice
        : iapManager.GetIAPProductWithID(bundle.InAppProductId)?.LocalizedPrice ?? 0;

    /// <summary>
    /// Lays out the normal cell first and then, for a small one, moves the parts to their other
    /// places. IsSmall is fixed at construction, so a cell never has to change back.
    /// </summary>
    private void Draw(ProductVisualConfig config)
    {
        (_background.Sprite, _icon.Sprite, _frame.Tone) =
            (config.Background, config.Icon, Tone.Second with { Edge = config.FrameColor, TopLight = 0 });
        (_title.Text, _title.Colour) = (Localize(ProductBundle.Name), config.TitleColor);
        _timer.SetTextColor(config.TitleColor);
        _timer.SetBackgroundColor(config.TimerBackgroundColor);

        var showsAvatars = ProductBundle.IsAvatarBundle();
        // Beside the picture, the text starts at 290: the picture begins at 28 and is 234 wide,
        // which ends at 262, and 28 more are left as a gap. Avatars have no picture beside them,
        // so they start further left.
        var left = showsAvatars ? 36 : 290;
        _icon.At(28, 60, 234, 210).SetActive(!showsAvatars);
        _title.Fill(left, 24, 28, Height - 96);
        _productBlockHolder.IsHorizontal = showsAvatars;
        _productBlockHolder.Fill(left, 104, 28);
        // Initialize may run again for another bundle; without this, the earlier rewards would
        // stay in the list.
        _productBlockHolder.Clear();
        foreach (var reward in ProductBundle.Products)
        {
            _productBlockHolder.With(showsAvatars ? DrawAvatar(reward) : DrawBlock(reward, config));
        }
        if (IsSmall)
        {
            _title.SetActive(false);
            // The margin centres an avatar 188 wide in the cell: (312 - 188) / 2 = 62 on each
            // side.
            _productBlockHolder.AlongTop(188, 24, margin: (SmallWidth - 188) / 2);
            _buyButton.AlongBottom(96, 18, margin: 24);
            _timer.AlongTop(48, 170, margin: 24);
        }
    }

    private static Avatar DrawAvatar(Reward reward) => new Avatar { Picture = SpriteManager.GetRewardedAvatarByProductId(reward.Id) }.Sized(188, 188);

    private static RewardedProductBlock DrawBlock(Reward reward, ProductVisualConfig config)
    {
        var block = new RewardedProductBlock();
        block.Initialize(reward, showRewardName: true);
        block.SetBackgroundColor(config.ProductBlockBackgroundColor);
        return block;
    }

    /// <summary>A bundle with an avatar promises no percentage, because nobody can say what an avatar is worth to the player.</summary>
    private void ShowExtraValue()
    {
        // A single avatar among other rewards is enough to leave out the percentage.
        if (ProductBundle.Products.Any(static reward => SpriteManager.IsAvatarProduct(reward.Id)))
        {
            return;
        }
        var store = Locator.Get<WorbixIAPManager>();
        // Sets the rewards against the price. For real money, the price is 0 if the store doesn't
        // know the product.
        var percent = BundleExtraValue.Calculate(
            GetProductBundlePrice(ProductBundle, store), ProductBundle.PaymentType, ProductBundle.Products, store, Backend.Commerce);
        // Zero or less gives an empty text, so the tag never announces a loss.
        _discountText.Text = percent > 0 ? $"+{Percent(percent)}" : "";
    }

    /// <summary>
    /// Picks where the remaining time comes from: the helper for a non-payer bundle, otherwise the
    /// schedule. A bundle of the second kind must have a Scheduling, since it is read without a
    /// null check.
    /// </summary>
    private void SetUpTimer()
    {
        if (NonPayerBundleHelper.IsNonPayer(ProductBundle))
        {
            NonPayerBundleHelper.TryGetTimeRemaining(ProductBundle.Id, out var remaining);
            _timer.Show(remaining);
        }
        else if (ProductBundle.Scheduling!.GetNextEnd(WallClock.UtcNow) is { } end)
        {
            // The timer takes a duration, not a moment: an end at 12:00 seen at 11:30 shows 30
            // minutes.
            _timer.Show(end - WallClock.UtcNow);
        }
        else
        {
            // The schedule names no next end, so there is nothing to count down to.
            _timer.Hide();
        }
    }

    /// <summary>
    /// Reports the start before opening the reward view, whose callback reports PurchaseFinished,
    /// so the screen hears these two in that order. PurchaseConfirmed comes separately, from
    /// OnClaimingFinished; nothing here settles whether it is before or after PurchaseFinished.
    /// </summary>
    private void OnClaimingStarted()
    {
        Report(BundleCellViewState.PurchaseStarted);
        Views.OpenViewOnClick<IReadOnlyList<Reward>, RewardViewData, Action?, string>(
            typeof(RewardView), ProductBundle.Products, RewardViewDataUtils.GetRewardViewData("RewardViewDataShop"),
            () => Report(BundleCellViewState.PurchaseFinished), "");
    }

    /// <summary>The cell may be gone by now; the purchase still counts.</summary>
    private void OnClaimingFinished(PurchaseBundleResult purchaseResult)
    {
        if (!purchaseResult.IsSuccessful)
        {
            Debug.LogError($"Failed to purchase {ProductBundle.Id} bundle.");
        }
        // Sent after a failure as well, with the button's own result, so the screen has to look at
        // the result and not just at the state.
        _onBundleCellStateUpdate?.Invoke(BundleCellViewState.PurchaseConfirmed, purchaseResult);
    }

    /// <summary>
    /// For the states other than PurchaseConfirmed. The result is only a filler made with false,
    /// and says nothing about success; the bundle in it is null unless the caller gives one, as the
    /// timer does.
    /// </summary>
    private void Report(BundleCellViewState state, ProductBundle? bundle = null) =>
        _onBundleCellStateUpdate?.Invoke(state, new PurchaseBundleResult(false, bundle));
}
