using Worbix.Gallery;
using Worbix.Lobby;

namespace Worbix.Tests.Lobby;

public sealed class FriendsTests() : HomeTest("Friends")
{
    /// <summary>Each player, with the text of the button beside them.</summary>
    private string Players => string.Join(", ", Host.Scenes.FindAll<UserCellController>()
        .OrderBy(cell => cell.Row)
        .Select(cell => $"{cell.GetInChildren<PlainLabel>()!.Text}: {cell.GetInChildren<ButtonFace>()!.Text}"));

    [Fact]
    public void A_found_player_can_be_added_and_goes_with_the_next_search()
    {
        var friends = Backend.Friends.GetMyWxFriendsFromCache(FilePersistantManager.GetCurrentLanguage())!;
        var services = new ScriptedServices(Host);
        services.Cache.PutCacheEntry(friends);
        SampleGames.Put(GameListType.REQUESTS, SampleGames.Game(17, "Ingrid", 2, hours: 1));
        Search("Nadia", new WorbixUser { userId = 40, username = "Nadia" });
        Assert.StartsWith("Nadia: Add, Ingrid: Invited, Sofia: Play", Players);

        Search("Sofia", new WorbixUser { userId = 21, username = "Sofia" });
        Search("me", new WorbixUser { userId = 1, username = "Juniper" });
        Assert.StartsWith("Nadia: Add, Ingrid", Players);

        Search("Emil", new WorbixUser { userId = 41, username = "Emil" });
        Assert.StartsWith("Emil: Add, Ingrid", Players);

        void Search(string name, WorbixUser found)
        {
            var field = Find<SearchFieldCellController>();
            field.inputField.Text = name;
            field.OnFinishedTyping();
            Host.Advance(0.1f);
            found.status = "OK";
            services.Server.Answer(found);
            Host.Advance(0.1f);
        }
    }

    [Fact]
    public void A_search_without_a_result_says_so_and_names_the_way_to_friends_on_other_computers()
    {
        var services = new ScriptedServices(Host);
        var field = Find<SearchFieldCellController>();
        field.inputField.Text = "Nobody";
        Host.Click(field.GetInChildren<ButtonFace>()!);
        Host.Advance(0.1f);
        services.Server.Answer("user_not_found");
        Host.Advance(0.5f);
        Assert.Contains(
            "No player is called Nobody. You can reach friends on other computers with “Invite”.", Host.Scenes.FindAll<Label>().Select(label => label.Text));
        Assert.StartsWith("Ingrid: Invited, Sofia: Play", Players);
    }

    [Fact]
    public void Opponents_are_listed_once_and_blocked_ones_not_challenged()
    {
        Backend.Player.corePlayerData.Set(new WorbixSessionUser { userId = 1, username = "Juniper", blockedUsers = [21] });
        var services = new ScriptedServices(Host);
        services.Cache.DoCache(new OpponentStatsList { opponentStatistics = [Met(21, "Sofia"), Met(30, "Emil")] });
        Find<Tabs>().Select(1);
        Host.Advance(0.1f);
        services.Server.Answer(new OpponentStatsList { opponentStatistics = [Met(30, "Emil"), Met(31, "Nadia")], status = "OK" });
        Host.Advance(0.1f);
        Assert.Equal("Sofia: Blocked, Emil: Play, Nadia: Play", Players);

        static OpponentStats Met(long id, string name) => new() { opponent = new WorbixUser { userId = id, username = name } };
    }

    [Fact]
    public void An_empty_list_of_opponents_names_the_language_that_was_chosen_last()
    {
        var services = new ScriptedServices(Host);
        foreach (var (language, name) in new[] { (0, "English"), (2, "Dutch") })
        {
            FilePersistantManager.SetLanguage(language);
            Find<Tabs>().Select(0);
            Find<Tabs>().Select(1);
            Host.Advance(0.1f);
            services.Server.Answer(new OpponentStatsList { opponentStatistics = [], status = "OK" });
            Host.Advance(0.1f);
            Assert.Equal([$"No opponents yet · {name}"], Host.Scenes.FindAll<Label>().Select(static label => label.Text).Where(static text => text.StartsWith("No opp")));
        }
    }

    [Fact]
    public void An_invited_player_is_marked_at_once_and_not_when_the_server_refuses()
    {
        var services = new ScriptedServices(Host);
        SampleGames.Put(GameListType.REQUESTS, SampleGames.Game(17, "Ingrid", 2, hours: 1));
        Host.Click(Host.Scenes.FindAll<UserCellController>().Single(cell => cell.Row == 3).GetInChildren<ButtonFace>()!);
        Host.Advance(0.5f);
        Press("Invite");
        Assert.StartsWith("Ingrid: Invited, Sofia: Invited, Björn: Play", Players);

        Host.Advance(0.1f);
        services.Server.Answer("user_not_found");
        Host.Advance(0.1f);
        Assert.StartsWith("Ingrid: Invited, Sofia: Play, Björn: Play", Players);
    }

    [Fact]
    public void Friends_from_elsewhere_are_asked_to_play()
    {
        var services = new ScriptedServices(Host);
        Find<Tabs>().Select(2);
        ShowFriends();
        Assert.Equal("Wren: Play, Milo F.: Invite, Ines D.: Invite", Rows());

        Find<SearchFriendsCellScript>().inputField.Text = "MIL";
        Assert.Equal("Milo F.: Invite", Rows());
        Host.Advance(0.1f);
        Host.Click(Host.Scenes.Find<InviteFriendsCell>()!.GetInChildren<ButtonFace>()!);
        Host.Advance(0.1f);
        Find<SearchFriendsCellScript>().inputField.Text = "";
        Assert.Equal("Wren: Play, Milo F.: Invited, Ines D.: Invite", Rows());

        Host.Click(Host.Scenes.Find<UserCellController>()!.GetInChildren<ButtonFace>()!);
        Host.Advance(0.5f);
        Press("Invite");
        ShowFriends();
        Assert.StartsWith("Wren: Invited", Rows());

        // Wren's row still says "Invited". When the server answers that Wren has already replied, the row must offer "Play" again.
        Host.Advance(0.1f);
        services.Server.Answer(new Game { id = 77, status = "OK" });
        Host.Advance(0.1f);
        ShowFriends();
        Assert.Equal("Wren: Play, Milo F.: Invited, Ines D.: Invite", Rows());

        Backend.Player.corePlayerData.Set(new WorbixSessionUser { userId = 1, username = "Juniper", blockedUsers = [51] });
        ShowFriends();
        Assert.StartsWith("Wren: Blocked", Rows());

        void ShowFriends() => Find<FacebookFriendsController>().ShowFriends(
            [new() { userId = 51, username = "Wren", facebookId = "wren" }], [new("Milo F.", "milo", null), new("Ines D.", "ines", null)]);

        string Rows() => string.Join(", ", Host.Scenes.FindAll<TableCell>()
            .Where(cell => cell is UserCellController or InviteFriendsCell).OrderBy(cell => cell.Row)
            .Select(cell => $"{cell.GetInChildren<PlainLabel>()!.Text}: {cell.GetInChildren<ButtonFace>()!.Text}"));
    }

    [Fact]
    public void Taking_back_the_last_invitation_leads_home()
    {
        Find<ViewNavigationManager>().PopToRoot();
        Host.Advance(1);
        var invited = Find<InvitedListController>();
        invited.Open();
        Host.Advance(1);
        Assert.Equal("Ingrid: Remove, Otis: Remove", Players);

        invited.RemoveCell(0);
        Assert.Equal("Otis: Remove", Players);

        // After a visit to a player's details, the list is still the same.
        Find<Worbix.Account.PlayerDetailControllerV2>().Open(new WxUserWrapper(new WorbixUser { userId = 40, username = "Otis" }));
        Host.Advance(1);
        Back();
        Assert.Equal("Otis: Remove", Players);

        invited.RemoveCell(0);
        Host.Advance(1);
        Assert.Equal(nameof(MainViewController), TopScreen);
        Assert.DoesNotContain("Invitations", Rows);
    }
}
