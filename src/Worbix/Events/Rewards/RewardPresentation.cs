/*
 * Turns a reward into a picture and texts for a stage, and puts won avatars on the player. Reveal
 * splits on the reward's type: an avatar comes with an offer to wear it, currency with its icon
 * and amount. Wearing is left to the caller's callback, which may call EquipAvatar at once or wait
 * for a payment.
 */
using System.Globalization;
using SkiaSharp;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Shows the rewards of events and bundles on a <see cref="RewardStage"/>.</summary>
internal static class RewardPresentation
{
    extension(RewardStage stage)
    {
        /// <param name="equip">If the reward is an avatar, called when the player chooses to wear it.</param>
        public void Reveal(Reward reward, RewardViewData texts, Action equip)
        {
            var type = EventUtils.RewardToType(reward);
            if (type == EventUtils.RewardType.Avatar)
            {
                stage.Show(Round(SpriteManager.GetRewardedAvatarByProductId(reward.Id)), Localize(texts.AvatarInfo), Localize(texts.AvatarDescription));
                stage.Offer(Localize("TOURNAMENT_INFO_USE_AVATAR_BUTTON"), () =>
                {
                    stage.Close(Localize("TOURNAMENT_INFO_USE_AVATAR_BUTTON"));
                    equip();
                });
                return;
            }
            // Whatever is neither an avatar nor chips is shown as coins.
            var (currency, picture) = type == EventUtils.RewardType.Chips ? (CurrencyId.Chips, InlineSprites.Chip) : (CurrencyId.Coin, InlineSprites.Coin);
            var icon = string.Format(CultureInfo.InvariantCulture, texts.CurrencyIconDataPath, (int)currency);
            // The type's name in capitals completes the translation key: with the shop texts,
            // Chips gives "TOURNAMENT_REWARDS_CURRENCY_EARNED_CHIPS_TIP".
            stage.Show(
                picture,
                Localize(texts.CurrencyInfo, $"{icon} {Numbers.Text(reward.Amount)}"),
                Localize(string.Format(CultureInfo.InvariantCulture, texts.CurrencyDescription, type.ToString().ToUpperInvariant())));
        }
    }

    /// <summary>Replaces the player's avatar with one that they have won.</summary>
    public static void EquipAvatar(string product)
    {
        // For an unknown product the player keeps the present avatar.
        if (!SpriteManager.TryGetAvatarIdByAvatarCommerceProductName(product, out var avatar))
        {
            Log.Error($"{product} is no avatar");
            return;
        }
        // The local player changes first, without waiting for the server. If the request fails,
        // that is logged and the local change stays.
        Backend.Player.corePlayerData.SetAvatarId(avatar);
        Backend.Player.RequestUpdateUser(new() { ["avatarId"] = avatar }).LogFailure();
    }

    /// <summary>
    /// The corner radius follows the drawn width: 30 at a width of 100, 60 at 200.
    /// </summary>
    public static Sprite Round(Sprite avatar) => new(avatar.Name, 100, 100, (canvas, size) =>
    {
        canvas.ClipCorners(SKRect.Create(size), size.Width * 0.3f);
        avatar.Draw(canvas, size);
    });
}
