/*
 * Tells the player how a game against a campaign bot ended. ShowWin, ShowLoss and ShowDraw all
 * fill the popup through Show, which displays the prize card, share button and avatar button only
 * after a win. ShowWin then adds the prize text and the share data, and starts FetchPrizes to
 * bring the player's inventory up to date.
 */
using Worbix.Account;
using Worbix.Wire;

namespace Worbix.Events;

/// <summary>Shows the result of a campaign's game, and the player's prize.</summary>
public sealed class CampaignWonLosePopup : ViewBase
{
    private readonly Avatar _avatar = new();
    private readonly PlainLabel _title = Heading();
    private readonly RichLabel _text = Paragraph(alignment: Alignment.Centre);
    private readonly Area _winPopup;
    private readonly RichLabel _prizeText = new() { Style = Styles.Count, Colour = Palette.Text, Alignment = Alignment.Centre };
    private readonly CampaignShareButton _shareButton;
    private readonly Button _change;

    public CampaignWonLosePopup()
    {
        var share = Button(Localize("CHRISTMAS_GAME_RESULT_TELL_YOUR_FRIENDS"), icon: Icons.Share);
        _shareButton = share.Object.Add<CampaignShareButton>();
        _change = Button(Localize("CAMPAIGN_CHANGE_AVATAR"), ChangeAvatar);
        _winPopup = Area(Card(_prizeText.Fill()).AlongTop(96), share.AlongTop(Metrics.ButtonHeight, 120)).Sized(height: 248);
        this.With(Scrim(), Popup(
            Area(_avatar.Centred(220, 220)).Sized(height: 240), _title.Sized(height: 76), _text, _winPopup,
            Buttons(_change, PrimaryButton(Localize("OK"), ClosePopup))));
    }

    public void ShowWin(BotData bot)
    {
        Show(bot, "CAMPAIGN_WON_TITLE", "CAMPAIGN_WON_TEXT", hasWon: true);
        _prizeText.Text = CampaignPrices.DescribePrize(bot);
        _shareButton.SetupWithBotComplete(bot, nameof(CampaignWonLosePopup));
        // Not awaited, so the popup does not wait for the server; a failure is only logged.
        FetchPrizes(bot.Prizes).LogFailure();
    }

    public void ShowLoss(BotData bot) => Show(bot, "CAMPAIGN_LOST_TITLE", "CAMPAIGN_LOST_TEXT", hasWon: false);

    public void ShowDraw(BotData bot) => Show(bot, "IT'S A DRAW", "CAMPAIGN_DRAW_TEXT", hasWon: false);

    public void ChangeAvatar()
    {
        Tracking.TrackChangeAvatarButton(nameof(CampaignWonLosePopup));
        // The popup is taken away first, and the account view opens once navigation is free.
        Navigation.Pop();
        Navigation.WhenFree(() => Views.OpenViewOnClick(SettingsMobileController.AccountView));
    }

    public void ClosePopup() => Navigation.Pop();

    private void Show(BotData bot, string title, string text, bool hasWon)
    {
        _avatar.Picture = SpriteManager.GetAvatarFromId(bot.AvatarId);
        _avatar.IsLeading = hasWon;
        (_title.Text, _text.Text) = (Localize(title), Localize(text, Localize(bot.NameTag)));
        // Set for each result, so a loss shown after a win hides the prize again.
        _winPopup.SetActive(hasWon);
        _change.SetActive(hasWon);
    }

    /// <summary>The server has already given the prizes to the player. Adding the avatars here, too, lets the player wear them at once.</summary>
    private static async Task FetchPrizes(List<string> avatars)
    {
        // Avatars the player already has are skipped, so that they are not added a second time.
        foreach (var avatar in avatars.Where(static avatar => !Backend.Player.HasInventory(avatar)))
        {
            WxCoreUserWrapper.Default.AddItemToInventory(new Item { name = avatar, count = 1 });
        }
        // Runs even if nothing was added, and comes after the local additions.
        await Backend.Player.ReadAgain();
    }
}
