using Worbix.Scenes;
using Worbix.Shop;
using Worbix.Spare;

namespace Worbix.Gallery;

/// <summary>Every kind of alert and popup over the start screen.</summary>
internal static class AlertGallery
{
    [Gallery("Alert, message")]
    public static Component Message() => Showing(static alerts => alerts.Show(alerts.ConfirmationPopupTemplate, new MessageChoiceAlertData
    {
        IsWarning = true,
        titleText = "Give up this game?",
        bodyText = "Anouk will win, and your 820 points will not count towards the tournament.",
        confirmButtonText = "Give up",
        cancelButtonText = "Keep playing",
    }));

    [Gallery("Alert, one button")]
    public static Component SingleButton() => Showing(static _ => RectViewController.ShowConnectionErrorPopup());

    [Gallery("Alert, three choices")]
    public static Component ThreeChoices() => Showing(static alerts => alerts.Show(
        new Template<AlertViewNew>(static () => new MultipleChoiceAlertView()),
        new MultipleChoiceAlertData
        {
            titleText = "That name is taken",
            descriptionText = "How about one of these?",
            choice1Text = "Juniper12",
            choice2Text = "JuniperTree",
            choice3Text = "Juniper_W",
            cancelButtonText = "Try another",
        }));

    [Gallery("Alert, list of choices")]
    public static Component ManyChoices() => Showing(static alerts => alerts.Show(
        new Template<AlertViewNew>(static () => new MultipleChoiceAlertViewGeneric()),
        new MultipleChoiceAlertDataGeneric
        {
            TitleText = "Welcome back",
            DescriptionText = "Who is playing?",
            Choices = ["Juniper", "Anouk", "Tobias", "Professor Hoot", "Marlow", "Pip", "Wilhelmina", "Mira", "Otto"],
            CancelButtonText = "Somebody else",
        }));

    [Gallery("Alert, won")]
    public static Component Won() => Result(GameResult.Won);

    [Gallery("Alert, lost")]
    public static Component Lost() => Result(GameResult.Lost);

    [Gallery("Alert, draw")]
    public static Component Draw() => Result(GameResult.Draw);

    [Gallery("Alert, resigned")]
    public static Component Resigned() => Result(GameResult.PlayerResigned);

    [Gallery("Alert, opponent resigned")]
    public static Component OpponentResigned() => Result(GameResult.OpponentResigned);

    [Gallery("Popup, invitations")]
    public static Component Invitations() => Showing(static _ =>
    {
        FetchCellConfigHelper.Register("Anybody", new CellConfig
        {
            description1 = "Anybody you like",
            description2 = "Send a message with a link to the game",
            icon = Icons.Share,
            cellPrefab = new(static () => new InviteFriendToWorbixCellScript()),
        });
        FetchCellConfigHelper.Register("Friends", new CellConfig
        {
            description1 = "Your friends",
            description2 = "Choose among those who play already",
            icon = Icons.Friends,
            cellPrefab = new(static () => new WorbixInviteFriendsCellScript()),
        });
        var popups = Locator.Get<ModalNavigationController>();
        popups.CreateCellView(new CellListConfig { title = "TEAM_INVITE_WORBIX_FRIENDS_TITLE", cellConfigName = ["Friends", "Anybody"] });
    });

    /// <summary>Opens the result so late that its confetti is still falling when the picture is taken.</summary>
    private static Component Result(GameResult result) =>
        Showing(_ => RectViewController.ShowPopup(new GameResultAlertData
        {
            GameResult = result, OnConfirm = static () => { }, OnNewGame = static () => { },
        }), delay: 2);

    private static Component Showing(Action<AlertViewManager> show, float delay = 0.1f)
    {
        LocalizationManager.Init();
        OfflineServices.Start();
        var stage = MainScene.Stage();
        stage.Invoke(() => show(AlertViewManager.Instance!), delay);
        return stage;
    }
}
