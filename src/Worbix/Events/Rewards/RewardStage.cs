/*
 * Builds the screen for a single reward and refills it for each further one. It keeps no list: the
 * owner passes one callback for the main button and one for the equip button, and calls Reveal
 * with the next reward. Reveal sets the picture and texts, shows the parts that suit the reward's
 * type and has Celebrate restart the animation. The equip button stays until HideUse or until a
 * reward that is no avatar.
 */
using System.Globalization;
using System.Numerics;
using Worbix.Look;
using Worbix.Ui;
using static SkylanceApi.SkylanceConfig;
using static Worbix.Engine.Ui;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>Where rewards are revealed, one after the other.</summary>
internal sealed class RewardStage : BehaviourBase
{
    private readonly Avatar _avatar = new Avatar().Fill();
    private readonly Picture _currency = new Picture().Fill();
    private readonly Area _picture;
    private readonly RichLabel _text = Paragraph(alignment: Alignment.Centre);
    private readonly RichLabel _tip = Paragraph(alignment: Alignment.UpperCentre);
    private readonly Confetti _confetti = new Confetti().Fill();
    private readonly Button _use;

    /// <param name="next">Shows the next one, or ends.</param>
    /// <param name="use">Puts an avatar on.</param>
    public RewardStage(Action next, Action use)
    {
        (_text.Style, _text.Colour) = (Styles.Heading, Palette.Text);
        // The avatar and the currency picture fill the same area, so Reveal must keep one of them
        // hidden.
        var screen = Screen(
            _picture = Area(_avatar, _currency).Centred(380, 380, y: 190),
            _text.AlongTop(160, 1010, Metrics.Margin),
            _tip.AlongTop(120, 1176, 96),
            _confetti,
            Foot(PrimaryButton(Localize("TOURNAMENT_CLAIM_PRICE_BUTTON"), next)),
            _use = Button(Localize("TOURNAMENT_REWARDS_EQUIP_BUTTON"), use, Icons.Person).AlongBottom(128, 236, 240));
        screen.Glow = 770;
        this.Fill().With(screen);
    }

    public void Reveal(Reward reward, RewardViewData texts)
    {
        var type = EventUtils.RewardToType(reward);
        var isAvatar = type == EventUtils.RewardType.Avatar;
        if (isAvatar)
        {
            _avatar.Picture = SpriteManager.GetRewardedAvatarByProductId(reward.Id);
            (_text.Text, _tip.Text) = (Localize(texts.AvatarInfo), Localize(texts.AvatarDescription));
        }
        else
        {
            // Any type but Avatar and Chips falls to coins here.
            var (currency, picture) = type == EventUtils.RewardType.Chips ? (CurrencyId.Chips, InlineSprites.Chip) : (CurrencyId.Coin, InlineSprites.Coin);
            _currency.Sprite = picture;
            // Two patterns are filled, one inside the other: the currency's number goes into the
            // icon's markup, then icon and amount together replace {0} in the translated text.
            _text.Text = string.Format(
                CultureInfo.InvariantCulture, Localize(texts.CurrencyInfo),
                $"{string.Format(CultureInfo.InvariantCulture, texts.CurrencyIconDataPath, (int)currency)} {Numbers.Text(reward.Amount)}");
            // Here the pattern is filled before translating, because {0} is part of the key: Coins
            // turns "..._EARNED_{0}_TIP" into "..._EARNED_COINS_TIP".
            _tip.Text = Localize(string.Format(CultureInfo.InvariantCulture, texts.CurrencyDescription, type.ToString().ToUpperInvariant()));
        }
        // All three are set each time, since the stage still shows the previous reward. When chips
        // follow an avatar, the avatar and its button must disappear.
        _avatar.SetActive(isAvatar);
        _currency.SetActive(!isAvatar);
        _use.SetActive(isAvatar);
        Celebrate();
    }

    /// <summary>
    /// Lasts until Reveal shows the next avatar, which brings the button back.
    /// </summary>
    public void HideUse() => _use.SetActive(false);

    private void Celebrate()
    {
        // Confetti may still be active from the previous reward. Switching it off first makes the
        // activation a real change, so that it starts anew.
        _confetti.SetActive(false);
        _confetti.SetActive(true);
        // A quick player may go on while the last picture is still growing. That tween must end
        // before the scale is reset, or both would change the scale at once.
        _picture.Object.KillTweens();
        _picture.Box.Scale = Vector2.Zero;
        _picture.Object.ScaleTo(1, Motion.BigCount).With(Motion.Spring);
    }
}
