namespace Worbix.Lobby;

/// <summary>The people that the player can play with: friends on this server, friends from the social network, and earlier opponents.</summary>
public sealed class FriendsViewController : ScreenBase
{
    private const float FootHeight = 48 + Metrics.ButtonHeight + Metrics.Gap;

    private readonly Tabs _tabs;
    private readonly WorbixFriendsController _friends = new();
    private readonly IFriendsTab[] _viewToggles;
    private int _previousView;

    public FriendsViewController()
    {
        var opponents = new PreviousOpponentsController();
        var network = Outside.SocialNetwork.IsOffered ? new FacebookFriendsController() : null;
        _viewToggles = network is null ? [_friends, opponents] : [_friends, opponents, network];
        string[] titles = [Localize("LIST_FRIENDS_FRIENDS_TITLE"), Localize("FRIENDS_PREVIOUS"), Localize("FRIENDS_FACEBOOK")];
        _tabs = Tabs(ToggleView, titles[.._viewToggles.Length]);
        this.Fill().With(Screen(
            _tabs.AlongTop(104, 208, Metrics.Margin),
            _friends.Fill(top: 344, bottom: FootHeight),
            opponents.Fill(top: 344, bottom: FootHeight).Hidden(),
            network?.Fill(top: 344, bottom: FootHeight).Hidden(),
            new EndFade().AlongBottom(EndFade.Height, FootHeight),
            GameInvitation.ShareButton().AlongBottom(Metrics.ButtonHeight, 48, Metrics.Margin)));
    }

    public void Open() => Navigation.Push(Controller);

    /// <summary>
    /// Makes the sender of the invitation a friend, and opens the list of friends. If the player has just come to this server by the invitation, a game
    /// with the sender opens instead.
    /// </summary>
    public void OpenInvitation(string reference)
    {
        if (Navigation.IsActiveView(Controller))
        {
            ShowFriends();
        }
        else if (ServerChoice.Inviter != reference)
        {
            Open();
        }
        _friends.Accept(reference).LogFailure();
    }

    public void ToggleView(int index)
    {
        _viewToggles[_previousView].Clear();
        _previousView = index;
        ShowOnly((Component)_viewToggles[index], [.. _viewToggles.Cast<Component>()]);
        _viewToggles[index].Initialize();
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += ShowFriends;
        RefreshFrequency.Repeat(Controller, _friends.Refresh);
        GameInvitation.Follow(Controller);
    }

    private void ShowFriends()
    {
        _tabs.Selected = 0;
        ToggleView(0);
    }
}

/// <summary>A tab of the friends' screen. It is filled when it is shown, and cleared when another tab takes its place.</summary>
internal interface IFriendsTab
{
    void Initialize();

    void Clear() { }
}
