/*
 * Draws a booster in a high or a low layout, which the constructor chooses. Initialize must come
 * first: it selects the pictures and makes the setter that ResetValues and UpdateState use.
 * UpdateState turns the player's booster flags into a level index, from 0 to 2 or below 0 for
 * none, and derives the picture, text, frame and price from it.
 */
namespace Worbix.Round;

/// <summary>Shows a booster: the level that the player has, the effect of this level, and the price of the next level.</summary>
public sealed class TieredBoostersPanelController : BehaviourBase, IInitializeViewPart<BoosterType, TieredBoosterVisualMapping>
{
    /// <summary>The height of the picture on a low panel.</summary>
    private const float LowPicture = 136;

    private readonly Card _card;
    private readonly Icon _checkMark = Icon(Icons.Check, Tone.Good);
    private readonly PlainLabel _titleText = Text("", Styles.Count, Alignment.Centre);
    private readonly PlainLabel _timeAddedText = Note("", Alignment.Centre);
    private readonly Tag _maxPower = Tag(Localize("BOOSTER_MAX"), Tone.Gold, Icons.Level, 32);
    private readonly Area _picture = Area();
    private readonly bool _isLow;

    /// <summary>
    /// Null until Initialize has run, because its kind depends on the booster's type.
    /// </summary>
    private ATieredBoosterIconSetter _mainImageSetter = null!;
    private BoosterType _boosterType;
    private ProductData?[] _products = [];
    private BoosterMap[] _boosterMap = [];

    public TieredBoostersPanelController(Action buy, bool isLow = false)
    {
        _maxPower.Side = SkiaSharp.SKTextAlign.Center;
        (_checkMark.IsRound, m_BuyButton, _isLow) = (true, PriceButton(0, buy), isLow);
        if (isLow)
        {
            _maxPower.Icon = null;
            // The check mark isn't part of the low layout. The button and the tag for the highest
            // level share one place in both layouts, and SetPriceText shows one of them.
            this.Fill().With(_card = Card(
                _picture.At(20, 18, LowPicture, 80),
                m_BuyButton.AtRight(16, 18, 132, 80),
                _maxPower.AtRight(16, 18, 132, 80),
                _titleText.AlongTop(44, 138, margin: 12),
                _timeAddedText.AlongTop(40, 180, margin: 12)).Fill());
            return;
        }
        this.Fill().With(_card = Card(
            _picture.AlongTop(104, 40, margin: 16),
            _titleText.AlongTop(48, 160, margin: 12),
            _timeAddedText.AlongTop(44, 208, margin: 12),
            m_BuyButton.AlongBottom(88, 16, margin: 20),
            _maxPower.AlongBottom(88, 16, margin: 20),
            _checkMark.AtRight(14, 14, 44, 44)).Fill());
    }

    /// <summary>The level of the player's booster, counted from 1. 0 if the player has none.</summary>
    public int BoosterPower { get; private set; }

    internal Button m_BuyButton { get; }

    private TieredBoosterManager BoosterManager => field ??= Locator.Get<TieredBoosterManager>();

    public void Initialize(BoosterType boosterType, TieredBoosterVisualMapping boosterVisualMapper)
    {
        _boosterType = boosterType;
        _titleText.Text = BoosterInfo.Of(boosterType).Name;
        _products = BoosterManager.GetProductsByBoosterType(boosterType);
        _boosterMap = [.. boosterVisualMapper.BoosterMaps.Where(map => map.BoosterType == boosterType)];
        if (boosterType == BoosterType.BonusTile)
        {
            // Pictures are looked up by level, so they must stand in the order of the levels. For
            // the order W, T, D, the result is these three pictures, and V is left out. A mark
            // without a picture throws an exception.
            _boosterMap = [.. BoosterManager.GetBonusTileBoosterOrder().Select(mark => _boosterMap.First(map => map.Name == $"{mark}"))];
        }
        // The bonus setter needs a width because it shows up to three marks side by side. Three
        // marks in 244 are (244 + 8) / 3 - 8 = 76 wide, and in 136 they are 40 wide.
        _mainImageSetter = boosterType == BoosterType.BonusTile ? new TieredBonusBoosterIconSetter(_isLow ? Alignment.Left : Alignment.Centre) { Room = _isLow ? LowPicture : 244 } : new TieredBoosterIconSetter();
        _picture.With(boosterType == BoosterType.BonusTile ? _mainImageSetter.Fill() : _isLow ? _mainImageSetter.At(0, 0, 80, 80) : _mainImageSetter.Centred(104, 104));
        _mainImageSetter.Init(_boosterMap);
        ResetValues();
    }

    /// <summary>
    /// Goes back to the look of a booster that isn't owned, with the picture of the lowest level.
    /// The effect, the price and BoosterPower keep their values until UpdateState.
    /// </summary>
    public void ResetValues()
    {
        _checkMark.SetActive(false);
        SetBackgroundActive(0);
        _mainImageSetter.SetIcon(GetSpriteFromBoosterMap(0), 0);
        _titleText.Colour = Palette.Text;
    }

    public void UpdateState(BoosterSubtype currentBoosters)
    {
        _products = BoosterManager.GetProductsByBoosterType(_boosterType);
        var level = BoosterManager.GetAvailableTopIndexForBoosterSubtype(_boosterType, currentBoosters);
        if (level >= 0)
        {
            _mainImageSetter.SetIcon(GetSpriteFromBoosterMap(level), level);
            SetBackgroundActive(level);
        }
        // Without a booster, the text describes the first level, so the player reads what a
        // purchase would bring: 20 seconds for the time booster with the default values.
        _timeAddedText.Text = BoosterInfo.Of(_boosterType).Describe(Math.Max(level, 0), BoosterManager.BoosterLevels);
        AnimateActivation(level);
        _titleText.Colour = level == 2 ? Palette.Gold : Palette.Text;
        // Without a next level, null is passed on, and the tag takes the place of the button.
        SetPriceText(BoosterManager.GetNextBoosterByType(_boosterType, currentBoosters) is { } next
            ? BoosterManager.GetProductDataByUniqueBoosterValue(next, _products)
            : null);
        // The index counts from 0 and the power from 1, so index 2 becomes power 3, and no booster
        // becomes 0.
        SetAnimationStateMachine(level + 1);
    }

    /// <summary>
    /// A booster with a single picture uses it for all levels, because the index is limited to the
    /// last picture. Null is returned only for an empty list.
    /// </summary>
    public Sprite? GetSpriteFromBoosterMap(int index) => _boosterMap.Length == 0 ? null : _boosterMap[Math.Min(index, _boosterMap.Length - 1)].Sprite;

    /// <summary>The highest level is framed in gold.</summary>
    public void SetBackgroundActive(int index) => _card.IsLeading = index == 2;

    /// <summary>Marks the booster as owned, and animates its picture.</summary>
    public void AnimateActivation(int index)
    {
        if (index < 0)
        {
            return;
        }
        _checkMark.SetActive(true);
        // An earlier animation may still be running and would change the scale along with the new
        // one.
        _picture.Object.KillTweens();
        _picture.Box.Scale = new System.Numerics.Vector2(1.3f);
        _picture.Object.ScaleTo(1, 0.3f).With(Motion.Spring);
    }

    /// <param name="product">The product that raises the booster to its next level. Null if the booster has the highest level.</param>
    public void SetPriceText(ProductData? product)
    {
        m_BuyButton.SetActive(product is not null);
        _maxPower.SetActive(product is null);
        m_BuyButton.Face.Price = (int?)product?.Prices.FirstOrDefault()?.Amount;
    }

    public void SetAnimationStateMachine(int boosterPower) => BoosterPower = boosterPower;
}
