using Worbix.Gallery;
using Worbix.Lobby;

namespace Worbix.Tests.Lobby;

public sealed class ChatScreenTests : GameTest
{
    private const long Day = 86_400_000;

    private string Rows => string.Join(' ', Host.Scenes.FindAll<ChatCellController>().OrderBy(cell => cell.Row).Select(Describe));

    [Fact]
    public void A_days_messages_are_grouped_by_who_wrote_them()
    {
        var chat = Open("Chat of a team");
        var team = Backend.Teams.Team!;
        var noon = new DateTimeOffset(WallClock.Today.AddDays(-1).AddHours(12)).ToUnixTimeMilliseconds();
        team.chatConversation!.messages = [Said(2, noon - Day), Said(2, noon), Said(2, noon), Said(90, noon), Said(1, noon), Said(1, noon)];
        team.chatConversation.formerMembers = [new WorbixUser { userId = 90, username = "Nadia" }];
        chat.SetTeamChat(team);
        chat.Open(team);
        Host.Advance(1);

        Assert.Equal("day Tobias:2 day 2 2! Nadia:90! 1 1!", Rows);
    }

    [Fact]
    public void A_message_is_there_at_once_and_goes_again_when_it_is_refused()
    {
        var chat = Open("Chat, empty");
        var services = new ScriptedServices(Host);
        var field = chat.GetInChildren<TextField>()!;
        field.Text = "  ";
        chat.SendChatMessage();
        Assert.Equal("", Rows);

        field.Text = "Hello";
        chat.SendChatMessage();
        Assert.Equal("day 1!", Rows);
        Host.Advance(0.1f);
        services.Server.Answer("no such game");
        Host.Advance(0.5f);
        Assert.Equal("", Rows);
    }

    [Fact]
    public void What_is_on_its_way_stands_in_the_chat_when_it_is_opened_again()
    {
        var chat = Open("Chat, empty");
        var services = new ScriptedServices(Host);
        Reopen();
        chat.GetInChildren<TextField>()!.Text = "Hello";
        chat.SendChatMessage();
        Assert.Equal(["77", "Hello"], Reopen(Said(77, 1)));

        Host.Advance(0.1f);
        services.Server.Answer(new Game { id = 77, status = "OK" });
        Host.Advance(0.1f);
        Assert.Equal(["77", "1"], Reopen(Said(77, 1), Said(1, 2)));

        IEnumerable<string> Reopen(params GameChatMessage[] messages)
        {
            var game = SampleGames.Game(77, "Tobias", 1, hours: 0);
            game.chatConversation = new GameChatConversation { messages = [.. messages] };
            chat.SetGameChat(game);
            return chat.ChatConversation.messages!.Select(static message => message.message!);
        }
    }

    [Fact]
    public void What_was_begun_for_one_player_is_never_sent_to_another()
    {
        var chat = Open("Chat, empty");
        var (tobias, nadia) = (SampleGames.Game(77, "Tobias", 1, hours: 0), SampleGames.Game(78, "Nadia", 1, hours: 0));
        chat.SetGameChat(tobias);
        var field = chat.GetInChildren<TextField>()!;
        field.Text = "Between you and me";
        chat.SetGameChat(tobias);
        Assert.Equal("Between you and me", field.Text);
        chat.SetGameChat(nadia);
        Assert.Equal("", field.Text);
        chat.SetGameChat(tobias);
        Assert.Equal("Between you and me", field.Text);
        field.Text = "";
        chat.SetGameChat(nadia);
        chat.SetGameChat(tobias);
        Assert.Equal("", field.Text);
    }

    [Fact]
    public void An_opponent_who_is_called_like_a_text_of_the_game_keeps_their_name()
    {
        var chat = Open("Chat, empty");
        chat.Open(SampleGames.Game(77, "TOTAL", 1, hours: 0));
        Assert.Equal("TOTAL", HeaderController.Instance!.m_title!.Text);
    }

    [Fact]
    public void A_player_who_comes_back_to_a_message_goes_on_writing()
    {
        var field = Open("Chat, empty").GetInChildren<TextField>()!;
        field.Focus();
        Host.Keyboard.Type("Good ");
        Host.Frame();
        field.Blur();
        field.Focus();
        Host.Keyboard.Type("luck");
        Host.Frame();
        Assert.Equal("Good luck", field.Text);
    }

    [Fact]
    public void News_of_an_open_game_show_up_when_there_are_more_messages()
    {
        var chat = Open("Chat, empty");
        var services = new ScriptedServices(Host);
        var game = SampleGames.Game(77, "Tobias", 1, hours: 0);
        game.chatConversation = new GameChatConversation { messages = [Said(77, 1)] };
        chat.SetGameChat(game);
        Host.Advance(1);
        Assert.Equal("readGame", services.Server.TakeSent());
        services.Server.Answer(new Game { id = 77, status = "OK", chatConversation = new GameChatConversation { messages = [Said(77, 1), Said(77, 2)] } });
        Host.Advance(0.1f);
        Assert.Equal(2, Host.Scenes.FindAll<ChatCellController>().Count(cell => cell.cellKind == ChatController.CellKind.LeftCell));

        Assert.Equal("markChatRead", services.Server.TakeSent());
        services.Server.Answer(new Game { id = 77, status = "OK" });
        Host.Advance(60);
        Assert.Equal("readGame", services.Server.TakeSent());
        // If there are many messages, the server only sends the latest ones. The screen must then drop the older ones.
        services.Server.Answer(new Game { id = 77, status = "OK", chatConversation = new GameChatConversation { messages = [Said(77, 2), Said(77, 3)] } });
        Host.Advance(0.1f);
        Assert.Equal([2, 3], chat.ChatConversation.messages!.Select(static message => message.timeSent));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_team_message_that_arrives_after_a_logout_stays_unread(bool hasLoggedOut, int unread)
    {
        var chat = Open("Chat of a team");
        var team = Backend.Teams.Team!;
        team.chatConversation = new GameChatConversation
        {
            messages = [.. team.chatConversation!.messages!, Said(2, CommonHelper.ToUnixTime(WallClock.Now.AddMinutes(1)))],
        };
        if (hasLoggedOut)
        {
            chat.Object.DestroyNow();
        }
        Backend.Teams.RegisterTeamListener(static _ => { });
        Assert.Equal(unread, TeamPlayHelper.GetNumberOfUnreadChatMessages(team.chatConversation));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    public void Only_a_reader_of_the_latest_messages_is_taken_to_a_new_one_which_is_then_read(int row)
    {
        var chat = Open("Chat, empty");
        var services = new ScriptedServices(Host);
        var game = SampleGames.Game(77, "Tobias", 1, hours: 0);
        List<GameChatMessage> messages = [.. Enumerable.Range(1, 40).Select(static time => Said(77, time))];
        game.chatConversation = new GameChatConversation { messages = messages };
        chat.Open(game);
        Host.Advance(1);
        var table = chat.GetInChildren<TableView>()!;
        table.ScrollTo(row);
        var before = table.FirstVisibleRow;
        while (services.Server.TakeSent() != "readGame")
        {
            services.Server.Answer(new Game { id = 77, status = "OK" });
            Host.Advance(0.5f);
        }
        services.Server.Answer(new Game { id = 77, status = "OK", chatConversation = new GameChatConversation { messages = [.. messages, Said(77, 50)] } });
        Host.Advance(0.1f);
        Assert.Equal(41, chat.ChatConversation.messages!.Count);
        Assert.Equal(row == 0 ? before : before + 1, table.FirstVisibleRow);
        Assert.Equal(row == 0 ? "" : "markChatRead", services.Server.TakeSent());

        // A player who then looks at the new message, and leaves before the next refresh, has read it.
        table.ScrollTo(messages.Count + 2);
        Back();
        Assert.Equal(row == 0, services.Server.TakeSent().Contains("markChatRead"));
    }

    [Fact]
    public void The_latest_messages_stay_on_the_screen_in_a_lower_window()
    {
        var chat = Open("Chat, empty");
        _ = new ScriptedServices(Host);
        var game = SampleGames.Game(77, "Tobias", 1, hours: 0);
        game.chatConversation = new GameChatConversation { messages = [.. Enumerable.Range(1, 40).Select(static time => Said(77, time))] };
        chat.Open(game);
        Host.Advance(1);
        Host.Resize(360, 900);
        Host.Advance(0.5f);
        Host.Resize(1200, 500);
        Host.Frame();
        var table = chat.GetInChildren<TableView>()!;
        Assert.NotNull(table.VisibleCell(((ITableSource)chat).RowCount - 1));
    }

    [Theory]
    [InlineData(3, "ddd d MMM")]
    [InlineData(7, "ddd d MMM")]
    [InlineData(20, "dd MMM")]
    public void Days_of_the_last_week_have_names(int daysAgo, string format)
    {
        LocalizationManager.SetUpLocalizer("en");
        var day = WallClock.Today.AddDays(-daysAgo);
        Assert.Equal(
            day.ToString(format, System.Globalization.CultureInfo.InvariantCulture),
            ChatCellController.GetDaystampString(new DateTimeOffset(day.AddHours(9)).ToUnixTimeMilliseconds()));
    }

    private static GameChatMessage Said(long sender, long time) => new() { sender = sender, timeSent = time, message = $"{sender}" };

    /// <summary>For example "Tobias:2!": the shown name, the sender's id, and "!" if the sender's picture is beside the message.</summary>
    private static string Describe(ChatCellController cell)
    {
        if (cell.cellKind == ChatController.CellKind.DayStampCell)
        {
            return "day";
        }
        var labels = cell.Object.GetAllInChildren<Label>().ToArray();
        var name = labels.FirstOrDefault(label => label.Text is "Tobias" or "Nadia")?.Text;
        var sender = cell.cellKind == ChatController.CellKind.RightCell ? "1" : labels.First(label => label.Text is "2" or "90").Text;
        return (name is null ? "" : name + ":") + sender + (cell.GetInChildren<Avatar>() is { IsActiveAndEnabled: true } ? "!" : "");
    }

    private ChatController Open(string screen)
    {
        Open(SampleScreens.All[screen]());
        Host.Advance(1);
        return Host.Scenes.Find<ChatController>()!;
    }
}
