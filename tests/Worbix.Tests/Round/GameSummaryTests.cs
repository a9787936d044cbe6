/*
 * Exercises the summary of a game: its header, round cards, chat, popups, rematch button and the
 * word lists behind the cards. The constructor opens the sample game, and most tests change that
 * game in place and then ask the summary to show it again. Some pass a copy instead, to act as an
 * answer that brings news. What the player sees is checked through labels and buttons, after
 * enough simulated time for the screens to open.
 */
using System.Text.RegularExpressions;
using Worbix.Gallery;
using Worbix.Round;
using Worbix.Words;

namespace Worbix.Tests.Round;

public sealed class GameSummaryTests : GameTest
{
    private readonly ClassicGameSummaryController _summary;

    /// <summary>
    /// The test framework makes a new instance for each case, so each one starts from a freshly
    /// opened sample game.
    /// </summary>
    public GameSummaryTests()
    {
        Open(SampleScreens.All["Game"]());
        Host.Advance(0.5f);
        _summary = Host.Scenes.Find<ClassicGameSummaryController>()!;
    }

    [Fact]
    public void The_opponents_points_of_a_round_are_told_after_the_player_has_played_it()
    {
        var game = _summary.Game!;
        (game.rounds![2].player2Done, game.rounds[2].player2Score) = (true, 500);
        // The opponent's 500 points in the third round are stored but left out, since the player
        // has yet to play that round and would otherwise know the score to beat.
        Assert.Equal(game.rounds[0].player2Score + game.rounds[1].player2Score, _summary.CalculateOpponentScore());
        // The player is ahead in the first two rounds, so their avatar has the leader's frame.
        Assert.Equal([true, false], _summary.Object.GetAllInChildren<Avatar>().Select(static avatar => avatar.IsLeading));

        game.rounds[2].player1Done = true;
        Assert.Equal(game.rounds.Sum(round => round.player2Score), _summary.CalculateOpponentScore());
    }

    [Theory]
    [InlineData("Game")]
    [InlineData("Team game")]
    [InlineData("Campaign, game")]
    public void A_game_names_its_language_if_the_texts_have_another(string screen)
    {
        Open(SampleScreens.All[screen]());
        Host.Advance(0.5f);
        var summary = Host.Scenes.FindAll<BaseGameSummaryController>().Single();
        // The sample game is in the language of the texts, so no name is shown. Once it is French,
        // the header has to be set again to name it.
        Assert.False(Shows("English"));
        summary.Game!.language = (int)BoardConstants.Language.French;
        summary.SetHeaderData();
        Assert.True(Shows("French"));
    }

    [Fact]
    public void The_names_of_the_campaigns_rivals_fit_above_a_rounds_words()
    {
        Open(SampleScreens.All["Summary"]());
        Host.Advance(0.5f);
        var rival = Host.Scenes.Find<StatsController>()!.GetInChildren<PlayerDataController>()!;
        // The names come from the server's own settings, so a rival added there is tested without
        // a change here.
        var names = Regex.Matches(File.ReadAllText("assets/Server/settings.json"), "\"nameTag\": \"(CAMPAIGN_BOT_\\w+)\"").Select(static name => name.Groups[1].Value);
        // The query is lazy and handles one name at a time: IsCut switches the language, and the
        // select that follows localizes in that same language. Running all checks first would
        // report the names in the last language.
        var cut = from language in LanguageInfo.All
            from name in names
            where IsCut((int)language.Language, name)
            select $"{language.Language}: {LocalizationManager.Localize(name)}";
        Assert.Empty(cut);

        bool IsCut(int language, string name)
        {
            LocalizationManager.SetUpLocalizer(language);
            // The label is filled the way the screen does it, so the text is measured at the width
            // it has above the words.
            rival.SetBotAvatar("", "", LocalizationManager.Localize(name));
            return rival.Object.GetAllInChildren<Label>().Any(static label => label.IsCut);
        }
    }

    [Fact]
    public void What_the_opponent_writes_is_counted_while_one_looks_at_the_game()
    {
        // The message goes into a copy made through JSON. In the summary's own game it would
        // already be known before the callback and not count as new.
        var game = Json.Read<Game>(Json.Write(_summary.Game!))!;
        game.chatConversation = new GameChatConversation { messages = [new GameChatMessage { sender = game.Opponent!.userId, message = "Hello" }] };
        _summary.RefreshedGameSummaryViewCallback(game);
        Assert.Equal(1, _summary.GetInChildren<Badge>()!.Count);
    }

    [Fact]
    public void The_last_words_of_an_opponent_who_gave_up_can_be_read()
    {
        // A finished game in which one side has 0 points is treated as given up by that side.
        var game = _summary.Game!;
        (game.state, game.player1Score, game.player2Score) = ((int)GameState.FINISHED, 300, 0);
        game.chatConversation = new GameChatConversation { messages = [new GameChatMessage { sender = game.Opponent!.userId, message = "Must go!" }] };
        _summary.RefreshedGameSummaryViewCallback(game);
        Host.Advance(1);
        // The popup about the end lies on top and must be closed before the chat can be reached.
        Press("Close", "Chat");
        Assert.True(Shows("Must go!"));

        Back();
        Host.Advance(2);
        // Coming back from the chat must not announce the end of the game a second time.
        Assert.False(Shows("Close"));
    }

    [Fact]
    public void A_rematch_is_not_offered_again_while_it_is_being_asked_for()
    {
        var game = _summary.Game!;
        (game.state, game.player1Score, game.player2Score) = ((int)GameState.FINISHED, 900, 800);
        _summary.RefreshedGameSummaryViewCallback(game);
        Press("Close", "Rematch", "Rematch");
        // The request has had no answer yet, so the game still looks finished and without a
        // rematch. Showing it again in this state must not bring the button back.
        _summary.RefreshedGameSummaryViewCallback(game);
        Assert.False(OffersRematch());
    }

    /// <summary>
    /// The same rematch is put into a different list each time, and the list alone decides the
    /// text: asked for by the player, asked for by the opponent, or accepted and ready to play.
    /// </summary>
    [Theory]
    [InlineData(GameListType.REQUESTS, "Invited")]
    [InlineData(GameListType.INVITES, "Anouk challenges you!")]
    [InlineData(GameListType.GAMES, "Play")]
    public void After_a_game_the_button_says_how_far_the_rematch_is(string list, string button)
    {
        var game = _summary.Game!;
        (game.state, game.player1Score, game.player2Score) = ((int)GameState.FINISHED, 900, 800);
        // A copy keeps both players, and the next id makes it a game of its own.
        var rematch = Json.Read<Game>(Json.Write(game))!;
        (rematch.id, rematch.state) = (game.id + 1, (int)GameState.REQUEST);
        SampleGames.Put(list, [rematch]);
        _summary.SetViewData();
        Assert.True(Shows(button));
    }

    [Fact]
    public void A_rematch_is_not_offered_again_to_players_who_look_at_a_given_up_game_once_more()
    {
        var game = _summary.Game!;
        (game.state, game.player1Score, game.player2Score) = ((int)GameState.FINISHED, 300, 0);
        _summary.RefreshedGameSummaryViewCallback(game);
        Host.Advance(1);
        Assert.True(OffersRematch());
        Press("Rematch");
        Host.Advance(1);
        // Asking for the rematch closes the summary, so the game has to be opened anew below.
        Assert.False(IsOn<ClassicGameSummaryController>());

        _summary.Open(game);
        Host.Advance(2);
        Assert.True(Shows("Your opponent gave up"));
        // The end is told again on the second visit, but the request already made still counts.
        Assert.False(OffersRematch());
    }

    [Fact]
    public void A_finished_game_is_announced_once_to_each_player_whatever_other_games_are_called()
    {
        // The remembered list is already full with the ids 100 to 199. The game's id 10 is part of
        // "100" and "110", so a search in the plain text would wrongly take it for announced.
        Preferences.SetText("playedGamesIDs", string.Join('_', Enumerable.Range(100, 100)));
        var game = _summary.Game!;
        (game.id, game.state) = (10, (int)GameState.FINISHED);
        // The call also remembers the announcement, which is why the same question gets another
        // answer the second time.
        Assert.True(_summary.CheckWonOrLostGames());
        Assert.False(_summary.CheckWonOrLostGames());

        // Now the opponent is logged in on the same machine.
        CoreSessionPlayerPersistedData.Instance.Set(new WorbixUser { userId = 77 });
        Assert.True(_summary.CheckWonOrLostGames());
        Assert.False(_summary.CheckWonOrLostGames());
        // The list keeps its length of 100, so new entries push others out.
        Assert.Equal(100, Preferences.GetText("playedGamesIDs").Split('_').Length);

        // A logout deletes the device's preferences. The account still stores that the end of the game was announced.
        Preferences.DeleteAll();
        Assert.False(_summary.CheckWonOrLostGames());
    }

    /// <summary>
    /// The two rows with 0 points expect the texts for giving up: 300 to 0 says "The game is
    /// yours." and not that the words were worth more.
    /// </summary>
    [Theory]
    [InlineData(500, 400, "You won", "Your words were worth more.")]
    [InlineData(400, 500, "You lost", "Your opponent scored more.*")]
    [InlineData(400, 400, "It's a draw", "You and your opponent have the same score.")]
    [InlineData(300, 0, "You won", "The game is yours.")]
    [InlineData(0, 300, "You lost", "Your opponent wins this game.")]
    public void A_popup_and_then_the_header_tell_how_a_game_ended(int own, int opponents, string header, string popup)
    {
        var game = _summary.Game!;
        (game.state, game.player1Score, game.player2Score) = ((int)GameState.FINISHED, own, opponents);
        _summary.RefreshedGameSummaryViewCallback(game);
        Host.Advance(1);
        Assert.True(Shows(header));
        Assert.True(Shows(popup));
    }

    [Fact]
    public void Rounds_that_nobody_played_are_nobodys_turn_once_the_game_is_over()
    {
        // Rounds count from 0, so this is the third one, replaced by a round that neither player
        // has played. While the game runs it waits for the player; once finished, the same empty
        // round must not.
        var game = _summary.Game!;
        (game.round, game.rounds![2]) = (2, new GameRound { round = 2 });
        _summary.SetViewData();
        Assert.True(Shows("Your turn"));

        game.state = (int)GameState.FINISHED;
        _summary.SetViewData();
        Assert.False(Shows("Your turn"));
    }

    /// <summary>
    /// In the sample the round with index 1 has been played and the one with index 2 has not.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Only_a_played_round_shows_its_words(int round, bool opens)
    {
        _summary.GotoStatsView(round);
        Host.Advance(1);
        Assert.Equal(opens, Host.Scenes.Find<StatsController>()!.IsActiveAndEnabled);
    }

    [Fact]
    public void The_card_that_says_your_turn_begins_the_round_and_those_to_come_take_no_press()
    {
        // The second round becomes the current one by being open for the player, and the third is
        // emptied so that it lies ahead.
        var game = _summary.Game!;
        (game.round, game.rounds![1].player1Done) = (1, false);
        game.rounds[2] = new GameRound { round = 2 };
        _summary.SetViewData();
        var cards = Host.Scenes.FindAll<RoundController>().Select(static round => round.GetInChildren<Button>()!).ToArray();
        // The first card leads to its words and the second starts the round. Only the third has
        // nothing to open.
        Assert.Equal([true, true, false], cards.Select(static card => card.IsInteractable));

        Host.Click(cards[1]);
        Host.Advance(1);
        Assert.True(IsOn<GameController>());
    }

    [Fact]
    public void Words_show_what_they_earned_on_each_players_own_bonus_tiles()
    {
        var round = _summary.Game!.rounds![1];
        // One bonus for each of the board's 16 tiles, given to the player alone.
        round.player1Bonus = [.. Enumerable.Repeat("T", 16)];
        _summary.GotoStatsView(1);
        Host.Advance(1);

        var words = Host.Scenes.Find<StatsTableViewController>()!;
        // The round's stored score was earned with other bonuses, so the words now add up to more.
        // The opponent's words must still match their stored score, which fails if the player's
        // tiles are applied to both.
        Assert.True(words.myMoves.Sum(move => move.TotalScore) > round.player1Score);
        Assert.Equal(round.player2Score, words.opponentMoves.Sum(move => move.TotalScore));

        // Above the words, each player has their own points.
        var sides = Host.Scenes.Find<StatsController>()!.Object.GetAllInChildren<PlayerDataController>()
            .Select(static side => side.Object.GetAllInChildren<PlainLabel>().ElementAt(1).Text);
        // The header shows the stored scores, not the sums of the words, so the new bonuses don't
        // change it.
        Assert.Equal([Numbers.Text(round.player1Score), Numbers.Text(round.player2Score)], sides);
    }

    [Fact]
    public void Only_words_that_the_player_has_not_found_are_shown_as_missed()
    {
        // The player is given just the words of more than four letters, which leaves the shorter
        // ones to be missed.
        _summary.Game!.rounds![1].player1Moves = GameHelper.EncodeMoves([.. GameResultData.Instance!.listAllMoves.Where(static move => move.Word.Length > 4)]);
        _summary.GotoStatsView(1);
        Host.Advance(1);
        var missed = new MissedWords { Ended = static () => { }, Closed = static () => { } }.Fill();
        Open(missed);
        // The missed words come and go, so the labels are collected every second over 20 seconds.
        var shown = new HashSet<string>();
        for (var seconds = 0; seconds < 20; seconds++)
        {
            Host.Advance(1);
            shown.UnionWith(missed.Object.GetAllInChildren<PlainLabel>().Select(static label => label.Text));
        }
        // Proves that the show ran to its end. Without this, an empty set of labels would pass the
        // next check.
        Assert.Contains("The reward is yours", shown);
        Assert.Empty(shown.Intersect(Host.Scenes.Find<StatsTableViewController>()!.myMoves.Select(static move => move.Word)));
    }

    /// <summary>
    /// The text alone isn't enough: the face must be visible and its button must take a press.
    /// </summary>
    private bool OffersRematch() => Host.Scenes.FindAll<ButtonFace>()
        .Any(static face => face is { Text: "Rematch", IsActiveAndEnabled: true } && face.Object.GetInParents<Button>()!.IsInteractable);
}
