using Worbix.Account;
using Worbix.Client.Rooms;
using Worbix.Events;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;
using Reward = Worbix.Client.Rooms.Reward;

namespace Worbix.Shop;

/// <summary>What happens to a bundle while it is on the screen.</summary>
public enum BundleCellViewState
{
    TimerEnd,

    /// <summary>The player has paid, and sees what he gets.</summary>
    PurchaseStarted,

    /// <summary>The rewards were given, or something went wrong.</summary>
    PurchaseConfirmed,

    /// <summary>The player has seen all of it.</summary>
    PurchaseFinished,
}

/// <summary>Offers a bundle. Avatars are shown large, everything else is listed beside a picture.</summary>
public sealed class BundleCellView : ViewPartBase, IInitializeViewPart<ProductBundle, Action<BundleCellViewState, PurchaseBundleResult>, string>
{
    public const float Height = 346;

    private readonly Picture m_Background = new();
    private readonly Picture m_Icon = new() { KeepsAspect = true };
    private readonly Slab m_Frame = new() { Edge = Metrics.ThickEdge };
    private readonly PlainLabel m_Title = Heading("", Alignment.Left);
    private readonly Tag m_DiscountText = Tag("", Tone.Gold, Icons.Reward);
    private readonly Stack m_ProductBlockHolder = Column(8);
    private readonly BuyBundleViewPart m_BuyButton = new();
    private readonly OfferTimerLabel m_Timer = new() { IsNarrow = true };
    private Action<BundleCellViewState, PurchaseBundleResult>? m_OnBundleCellStateUpdate;

    public BundleCellView()
    {
        m_ProductBlockHolder.Alignment = Alignment.UpperLeft;
        (m_DiscountText.Side, m_Timer.Side) = (SkiaSharp.SKTextAlign.Right, SkiaSharp.SKTextAlign.Right);
        var content = Area(
            m_Background.Fill(),
            m_Icon,
            m_Title,
            m_ProductBlockHolder,
            m_Timer.AtRight(28, 104, 400, 48),
            m_BuyButton.AtRight(28, 184, 250, 120));
        content.Object.Add(new Clip { Corner = Metrics.CardCorner });
        this.Sized(height: Height).With(
            m_Frame.With(content.Fill(bottom: Metrics.ThickEdge)).Fill(),
            m_DiscountText.AlongTop(46, -23, margin: 32));
        m_Timer.OnTimerEnd += () => Report(BundleCellViewState.TimerEnd, ProductBundle);
    }

    public ProductBundle ProductBundle { get; private set; } = null!;

    /// <inheritdoc cref="BuyBundleViewPart.IsPrimary"/>
    public bool IsPrimary
    {
        init => m_BuyButton.IsPrimary = value;
    }

    /// <param name="context">Names the place, for tracking.</param>
    public void Initialize(ProductBundle productBundle, Action<BundleCellViewState, PurchaseBundleResult> onBundleCellStateUpdate, string context)
    {
        (ProductBundle, m_OnBundleCellStateUpdate) = (productBundle, onBundleCellStateUpdate);
        Draw(StoreUtils.GetProductVisualConfig(productBundle.VisualConfig));
        ShowExtraValue();
        m_BuyButton.Initialize(productBundle, OnClaimingStarted, OnClaimingFinished, context);
        SetUpTimer();
    }

    /// <summary>In coins or in the player's money.</summary>
    public static decimal GetProductBundlePrice(ProductBundle bundle, WorbixIAPManager iapManager) => bundle.PaymentType == PaymentType.Virtual
        ? bundle.CurrencyPrice
        : iapManager.GetIAPProductWithID(bundle.InAppProductId)?.LocalizedPrice ?? 0;

    private void Draw(ProductVisualConfig config)
    {
        (m_Background.Sprite, m_Icon.Sprite, m_Frame.Tone) =
            (config.Background, config.Icon, Tone.Second with { Edge = config.FrameColor, TopLight = 0 });
        (m_Title.Text, m_Title.Colour) = (Localize(ProductBundle.Name), config.TitleColor);
        m_Timer.SetTextColor(config.TitleColor);
        m_Timer.SetBackgroundColor(config.TimerBackgroundColor);

        var showsAvatars = ProductBundle.IsAvatarBundle();
        var left = showsAvatars ? 36 : 290;
        m_Icon.At(28, 60, 234, 210).SetActive(!showsAvatars);
        m_Title.Fill(left, 24, 28, Height - 96);
        m_ProductBlockHolder.IsHorizontal = showsAvatars;
        m_ProductBlockHolder.Fill(left, 104, 28);
        m_ProductBlockHolder.Clear();
        foreach (var reward in ProductBundle.Products)
        {
            m_ProductBlockHolder.With(showsAvatars ? DrawAvatar(reward) : DrawBlock(reward, config));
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

    private void ShowExtraValue()
    {
        Locator.LocateFirst(out WorbixIAPManager store);
        var percent = BundleExtraValue.Calculate(
            GetProductBundlePrice(ProductBundle, store), ProductBundle.PaymentType, ProductBundle.Products, store, CommerceMethodsExtended.Instance);
        m_DiscountText.Text = percent > 0 ? $"+{percent}%" : "";
    }

    private void SetUpTimer()
    {
        if (NonPayerBundleHelper.IsNonPayer(ProductBundle))
        {
            NonPayerBundleHelper.TryGetTimeRemaining(ProductBundle.Id, out var remaining);
            m_Timer.Show(remaining);
        }
        else if (ProductBundle.Scheduling!.GetNextEnd(DateTimeOffset.UtcNow) is { } end)
        {
            m_Timer.Show(end - DateTimeOffset.UtcNow);
        }
        else
        {
            m_Timer.Hide();
        }
    }

    private void OnClaimingStarted()
    {
        Report(BundleCellViewState.PurchaseStarted);
        Locator.LocateFirst(out InstantiatedViews views);
        views.GetNavigationManager().WhenFree(() => views.OpenViewOnClick<IReadOnlyList<Reward>, RewardViewData, Action?, string>(
            typeof(RewardView), ProductBundle.Products, RewardViewDataUtils.GetRewardViewData("RewardViewDataShop"),
            () => Report(BundleCellViewState.PurchaseFinished), ""));
    }

    /// <summary>The cell may be gone by now; the purchase counts all the same.</summary>
    private void OnClaimingFinished(PurchaseBundleResult purchaseResult)
    {
        if (!purchaseResult.IsSuccessful)
        {
            Debug.LogError($"Failed to purchase {ProductBundle.Id} bundle.");
        }
        m_OnBundleCellStateUpdate?.Invoke(BundleCellViewState.PurchaseConfirmed, purchaseResult);
    }

    private void Report(BundleCellViewState state, ProductBundle? bundle = null) =>
        m_OnBundleCellStateUpdate?.Invoke(state, new PurchaseBundleResult(false, bundle));
}
