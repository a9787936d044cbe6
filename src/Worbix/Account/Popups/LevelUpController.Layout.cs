/*
 * Lays out the level-up screen and plays its animation. AddCard and ClearCards fill and empty the
 * row of cards, HideUntilCelebrated makes the star, the cards and the button invisible, and
 * Celebrate brings them back in turn. The cards must be added before the last two run, because
 * both work through _featureCards, and the button's delay depends on the number of cards.
 */
using System.Numerics;

namespace Worbix.Account;

public sealed partial class LevelUpController
{
    /// <summary>The cards appear one after the other, with this many seconds between them.</summary>
    private const float CardDelay = 0.25f;

    private readonly LevelStar _star = new();
    private readonly PlainLabel _levelText = Heading();
    private readonly RichLabel _levelDescriptionText = Paragraph(alignment: Alignment.UpperCentre);
    private readonly Stack _cards = Row(Metrics.Gap);
    /// <summary>
    /// The cards in the row, in the order in which they appear. AddCard puts a card in both the row
    /// and this list, and ClearCards destroys the objects before it empties the list.
    /// </summary>
    private readonly List<LevelUpFeatureCardController> _featureCards = [];
    private readonly Confetti _confetti = new Confetti().Fill();
    private readonly Button _continue;

    public LevelUpController()
    {
        _cards.Alignment = Alignment.Centre;
        _cards.StretchesAcross = false;
        this.With(StillScreen(
            new Light().At(-160, -94, 1400, 1400).WideLeft(top: 60, height: 1400, margin: -160),
            Title(Localize("LEVELUP_CONGRATULATIONS")).AlongTop(76, 120, Metrics.Margin).WideRight(top: 400, height: 76, margin: Metrics.Margin),
            _star.At(170, 236, 740, 740).WideLeft(top: 360, height: 800, margin: 140),
            _levelText.AlongTop(80, 980, Metrics.Margin).WideRight(top: 484, height: 80, margin: Metrics.Margin),
            _levelDescriptionText.AlongTop(110, 1068, 96).WideRight(top: 580, height: 110, margin: 96),
            _cards.AlongTop(380, 1196, Metrics.Margin).WideRight(top: 740, height: 380, margin: Metrics.Margin),
            _confetti)
            .WithEdges(Foot(_continue = PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), OnContinuePressed)).WideLeft()));
    }

    private LevelUpFeatureCardController AddCard()
    {
        var card = new LevelUpFeatureCardController().Sized(304, 360);
        _cards.With(card);
        _featureCards.Add(card);
        return card;
    }

    private void ClearCards()
    {
        _featureCards.ForEach(static card => card.Object.DestroyNow());
        _featureCards.Clear();
    }

    private void HideUntilCelebrated()
    {
        _confetti.SetActive(false);
        foreach (var part in _featureCards.Prepend<Component>(_star))
        {
            // A tween left over from an earlier celebration would overwrite the scale that is set
            // next.
            part.Object.KillTweens();
            part.Box.Scale = Vector2.Zero;
        }
        _continue.Object.KillTweens();
        // The button is hidden by its alpha and not by its scale, because Celebrate fades it in.
        _continue.Object.GetOrAdd<Group>().Alpha = 0;
    }

    /// <summary>
    /// The star turns into its place. Then the cards appear one by one, each with a sound. The button comes last, so that players who press quickly also
    /// see what the level brings.
    /// </summary>
    private void Celebrate()
    {
        SoundPlayer.soundPlayerInstance.PlayLevelUpSound();
        // Switching the confetti off first makes sure that switching it on is a real change, even
        // if it is still active from before.
        _confetti.SetActive(false);
        _confetti.SetActive(true);
        Appear(_star, 0);
        // Must come after Appear, which kills the tweens of the star and would stop the turn. The
        // star starts 72 degrees off and turns back to 0.
        _star.Box.Rotation = -72;
        _star.Object.RotateTo(0, Motion.BigCount).With(Motion.Spring);
        for (var i = 0; i < _featureCards.Count; i++)
        {
            // The first card waits until the star's turn is over, after Motion.BigCount. The next
            // ones follow 0.25 and 0.5 seconds later.
            Appear(_featureCards[i], Motion.BigCount + i * CardDelay).Then(SoundPlayer.soundPlayerInstance.PlayTileHitSound);
        }
        // Continues the same count: with three cards, the button starts to fade in 0.75 seconds
        // after the first card starts.
        _continue.Object.FadeIn(Motion.Screen).After(Motion.BigCount + _featureCards.Count * CardDelay);
    }

    /// <summary>
    /// Grows a part from nothing to full size after the delay. The scale is set to zero at once, so
    /// the part stays invisible while it waits. Growing takes half of Motion.BigCount, so the star
    /// has its full size halfway through its turn. The tween is returned so that the caller can add
    /// to it, as Celebrate does with the sound.
    /// </summary>
    private static Tween Appear(Component part, float delay)
    {
        part.Object.KillTweens();
        part.Box.Scale = Vector2.Zero;
        return part.Object.ScaleTo(1, Motion.BigCount / 2).After(delay).With(Motion.Spring);
    }
}

/// <summary>
/// One card on the level-up screen, with a picture above a short text. It is empty until one of the
/// two setup methods fills it, with either a new feature or a reward.
/// </summary>
public sealed class LevelUpFeatureCardController : BehaviourBase
{
    private readonly Avatar _icon = new Avatar().Centred(168, 168, y: 54);
    private readonly PlainLabel _title = Text("", Styles.Count, Alignment.Centre).AlongBottom(104, 16, 16);

    public LevelUpFeatureCardController()
    {
        _title.Wraps = true;
        this.With(Card(_icon, _title).Fill());
    }

    public void SetupWithFeature(GameFeature feature)
    {
        // The title in the feature's info is a localization key, so it is translated here.
        var info = Backend.Features.GetFeatureInfoForFeature(feature);
        (_icon.Picture, _title.Text) = (info.icon, Localize(info.title));
    }

    public void SetupWithReward(GameRewardDefinition reward)
    {
        // A reward without a price gives null here and gets the same icon as currencies that
        // aren't listed, that of RefillInk. Its text below is then "+" and the number 0.
        _icon.Picture = (CurrencyId?)reward.price?.currency switch
        {
            CurrencyId.Coin => InlineSprites.Coin,
            CurrencyId.Chips => InlineSprites.Chip,
            _ => Backend.Features.GetFeatureInfoForFeature(GameFeature.RefillInk).icon,
        };
        _title.Text = $"+{Numbers.Text(reward.price?.amount ?? 0)}";
    }
}
