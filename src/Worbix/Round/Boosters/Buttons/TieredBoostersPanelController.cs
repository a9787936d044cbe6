using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Round;

/// <summary>Shows a kind of booster: the level that the player has, what it does, and what the next one costs.</summary>
public sealed class TieredBoostersPanelController : BehaviourBase, IInitializeViewPart<BoosterType, TieredBoosterVisualMapping>
{
    private readonly Card _card;
    private readonly Icon m_CheckMark = Icon(Icons.Check, Tone.Good);
    private readonly PlainLabel m_TitleText = Text("", Styles.Count, Alignment.Centre);
    private readonly PlainLabel m_TimeAddedText = Note("", Alignment.Centre);
    private readonly Tag m_MaxPower = Tag(Localize("BOOSTER_MAX"), Tone.Gold, Icons.Level, 32);
    private readonly Area _picture = Area();

    private ATieredBoosterIconSetter m_MainImageSetter = null!;
    private TieredBoosterManager m_BoosterManager = null!;
    private BoosterType m_BoosterType;
    private ProductData?[] m_Products = [];
    private BoosterMap[] _boosterMap = [];

    public TieredBoostersPanelController(Action buy)
    {
        m_MaxPower.Side = SkiaSharp.SKTextAlign.Center;
        (m_CheckMark.IsRound, m_BuyButton) = (true, PriceButton(0, buy));
        this.Fill().With(_card = Card(
            _picture.AlongTop(104, 40, margin: 16),
            m_TitleText.AlongTop(48, 160, margin: 12),
            m_TimeAddedText.AlongTop(44, 208, margin: 12),
            m_BuyButton.AlongBottom(88, 16, margin: 20),
            m_MaxPower.AlongBottom(88, 16, margin: 20),
            m_CheckMark.AtRight(14, 14, 44, 44)).Fill());
    }

    /// <summary>0 for no booster, else its level counted from 1.</summary>
    public int BoosterPower { get; private set; }

    internal Button m_BuyButton { get; }

    public void Initialize(BoosterType boosterType, TieredBoosterVisualMapping boosterVisualMapper)
    {
        Locator.LocateFirst(out m_BoosterManager);
        m_BoosterType = boosterType;
        var title = $"BOOSTER_{boosterType}";
        m_TitleText.Text = Localize(title);
        m_Products = m_BoosterManager.GetProductsByBoosterType(boosterType);
        _boosterMap = [.. boosterVisualMapper.BoosterMaps.Where(map => map.BoosterType == boosterType)];
        if (boosterType == BoosterType.BonusTile)
        {
            _boosterMap = [.. m_BoosterManager.GetBonusTileBoosterOrder().Select(mark => _boosterMap.First(map => map.Name == $"{mark}"))];
        }
        m_MainImageSetter = boosterType == BoosterType.BonusTile ? new TieredBonusBoosterIconSetter() : new TieredBoosterIconSetter();
        _picture.With(boosterType == BoosterType.BonusTile ? m_MainImageSetter.Fill() : m_MainImageSetter.Centred(104, 104));
        m_MainImageSetter.Init(_boosterMap);
        ResetValues();
    }

    public void ResetValues()
    {
        m_CheckMark.SetActive(false);
        SetBackgroundActive(0);
        m_MainImageSetter.SetIcon(GetSpriteFromBoosterMap(0), 0);
        m_TitleText.Colour = Palette.Text;
    }

    public void UpdateState(BoosterSubtype currentBoosters)
    {
        m_Products = m_BoosterManager.GetProductsByBoosterType(m_BoosterType);
        var level = m_BoosterManager.GetAvailableTopIndexForBoosterSubtype(m_BoosterType, currentBoosters);
        if (level >= 0)
        {
            m_MainImageSetter.SetIcon(GetSpriteFromBoosterMap(level), level);
            SetBackgroundActive(level);
        }
        m_TimeAddedText.Text = Describe(Math.Max(level, 0));
        AnimateActivation(level);
        m_TitleText.Colour = level == 2 ? Palette.Gold : Palette.Text;
        SetPriceText(m_BoosterManager.GetNextBoosterByType(m_BoosterType, currentBoosters) is { } next
            ? m_BoosterManager.GetProductDataByUniqueBoosterValue(next, m_Products)
            : null);
        SetAnimationStateMachine(level + 1);
    }

    public Sprite? GetSpriteFromBoosterMap(int index) => _boosterMap.Length == 0 ? null : _boosterMap[Math.Min(index, _boosterMap.Length - 1)].Sprite;

    /// <summary>The highest level is framed in gold.</summary>
    public void SetBackgroundActive(int index) => _card.IsLeading = index == 2;

    /// <summary>The booster that the player has just got shows itself.</summary>
    public void AnimateActivation(int index)
    {
        if (index < 0)
        {
            return;
        }
        m_CheckMark.SetActive(true);
        _picture.Object.KillTweens();
        _picture.Box.Scale = new System.Numerics.Vector2(1.3f);
        _picture.Object.ScaleTo(1, 0.3f).With(Motion.Spring);
    }

    /// <param name="product">The next level; null when there is none.</param>
    public void SetPriceText(ProductData? product)
    {
        m_BuyButton.SetActive(product is not null);
        m_MaxPower.SetActive(product is null);
        m_BuyButton.Face.Price = (int?)product?.Prices.FirstOrDefault()?.Amount;
    }

    public void SetAnimationStateMachine(int boosterPower) => BoosterPower = boosterPower;

    private string Describe(int level) => m_BoosterType switch
    {
        BoosterType.TimeExtension => string.Format(Localize("BOOSTER_SECONDS"), m_BoosterManager.BoosterLevels.TimeBooster[level]),
        BoosterType.BonusTile => Localize("BOOSTER_MARKS"),
        _ => string.Format(Localize("BOOSTER_WORDS"), m_BoosterManager.BoosterLevels.ExtraWordBooster[level].maxMoves),
    };
}
