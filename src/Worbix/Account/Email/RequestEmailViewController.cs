/*
 * Checks the typed address, stores it on the server, gives the reward if the player hasn't had it,
 * and then closes with the action from the config. Initialize must run for each opening, because
 * it sets the config, clears the field and refreshes the rewards. SetUserEmail goes through Store
 * and Reward, while Dismiss and the back button end the question without an address.
 */
using System.Net.Mail;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Asks for an email address, with which players can get back into their account. The first time there is a reward.</summary>
public sealed class RequestEmailViewController : ViewBase, IInitializeView<RequestEmailPopupConfig>
{
    private readonly TextField _emailInputField = Input(Localize("LOGIN_USER_PLACEHOLDER_EMAIL"));
    private readonly RequestEmailRewardsController _rewardsController = new();
    private readonly Button _confirm;
    private readonly Button _dismiss;
    private RequestEmailPopupConfig _popupConfig = RequestEmailPopupConfig.MainView;

    public RequestEmailViewController()
    {
        var title = Heading(Localize("REQUEST_EMAIL_TITLE"));
        title.Wraps = true;
        this.With(
            Scrim(),
            Popup(
                Crest(Icons.Mail, Tone.Accent),
                title,
                Paragraph(Localize("REQUEST_EMAIL_NOTE"), Alignment.UpperCentre),
                _rewardsController,
                Field(_emailInputField, Icons.Mail),
                Buttons(_dismiss = Button(clicked: Dismiss), _confirm = PrimaryButton(Localize("REQUEST_EMAIL_SAVE"), SetUserEmail))));
    }

    /// <summary>
    /// A missing product, or one without a config, gives zero amounts and no avatar, so Initialize
    /// hides the rewards.
    /// </summary>
    private static RequestEmailRewardsConfig Rewards =>
        Backend.Commerce.GetProductWithName(EmailRequesterManager.REWARD_ADD_EMAIL_PRODUCT_NAME)?.Config is { } config
            ? Json.Read<RequestEmailRewardsConfig>(config)!
            : new RequestEmailRewardsConfig(0, 0, null);

    /// <summary>
    /// A missing EmailRequesterManager gives null, which counts as rewarded here. Then no reward is
    /// shown or given.
    /// </summary>
    private static bool HasBeenRewarded => Locator.FindReference<EmailRequesterManager>()?.HasBeenRewarded() != false;

    public void Initialize(RequestEmailPopupConfig config)
    {
        _popupConfig = config;
        _emailInputField.Text = "";
        // In a logout, dismissing goes on with the logout, so the button says so.
        _dismiss.Face.Text = Localize(config == RequestEmailPopupConfig.LogoutAccount ? "Logout" : "Later");
        var rewards = Rewards;
        _rewardsController.SetActive(!HasBeenRewarded && rewards.CoinsAmount > 0);
        _rewardsController.Init(rewards);
    }

    public async void SetUserEmail()
    {
        // Spaces around the address are removed first, because VerifyEmailFormat accepts only text
        // that equals the parsed address.
        var email = _emailInputField.Text.Trim();
        if (!VerifyEmailFormat(email))
        {
            _emailInputField.Refuse();
            Tell("WRONG_EMAIL_FORMAT_POPUP", "EMAIL_IS_NOT_CORRECT_POPUP");
            return;
        }
        // Taken before the wait and asked after it, because the player can leave the popup while
        // the request runs. Then neither a message nor the next step may appear.
        var isHere = Stay();
        try
        {
            await _confirm.WaitFor(Store(email));
        }
        catch (SkylanceRequestException exception)
        {
            if (!isHere())
            {
                return;
            }
            if (exception.ServerMessage == ServerError.EMAIL_ALREADY_REGISTERED)
            {
                Tell("EMAIL_ALREADY_REGISTERED_POPUP", "EMAIL_ALREADY_REGISTERED_POPUP_CONTENT");
            }
            else
            {
                RectViewController.ShowConnectionErrorPopup();
            }
            return;
        }
        if (isHere())
        {
            Close(_popupConfig.OnMailEstablished);
        }
    }

    public void Dismiss() => Close(_popupConfig.OnDismiss);

    /// <summary>
    /// The back button goes to Leave and not to Dismiss, which would log the player out in the
    /// logout case.
    /// </summary>
    protected override void OnCreated() => Controller.OnBackPressed += Leave;

    /// <summary>True if the text is an email address and nothing else. An address with a name before it is refused.</summary>
    internal static bool VerifyEmailFormat(string text) =>
        !text.EndsWith('.') && MailAddress.TryCreate(text, out var address) && address.Address == text;

    private static async Task Store(string email)
    {
        // The address comes first: if the server refuses it, the exception skips the reward and
        // reaches SetUserEmail.
        await Backend.Player.UpdateUser(new() { ["email"] = email });
        if (!HasBeenRewarded)
        {
            await Reward(Rewards);
        }
    }

    /// <summary>The email address is already stored, so the popup closes even if the rewards fail.</summary>
    private static async Task Reward(RequestEmailRewardsConfig rewards)
    {
        // The last entry puts the product in the inventory that HasBeenRewarded looks at, so the
        // reward is given once. Entries with amount 0 are filtered out below: with 50 coins, 0
        // chips and no avatar, only the coins and this marker remain.
        Reward[] all =
        [
            new(PurchaseAssistant.ADD_ONE_COIN, rewards.CoinsAmount),
            new(PurchaseAssistant.ADD_ONE_CHIP, rewards.ChipsAmount),
            new(rewards.AvatarProductName ?? "", rewards.AvatarProductName is null ? 0 : 1),
            new(EmailRequesterManager.REWARD_ADD_EMAIL_PRODUCT_NAME, 1),
        ];
        await Locator.Get<Ledger>().Give(all.Where(static reward => reward.Amount > 0), PurchaseReason.RequestEmail, key: "RequestEmail");
    }

    /// <summary>If a logout has opened the popup, the back button cancels the logout.</summary>
    private void Leave()
    {
        if (_popupConfig == RequestEmailPopupConfig.LogoutAccount)
        {
            Navigation.Pop();
        }
        else
        {
            Dismiss();
        }
    }

    private void Close(Action goOn)
    {
        // This popup closes first, and the navigation gets the action afterwards, since it may
        // open the thanks popup.
        Navigation.Pop();
        Navigation.WhenFree(goOn);
    }

    private static void Tell(string title, string body) => RectViewController.ShowMessage(Localize(title), Localize(body));
}
