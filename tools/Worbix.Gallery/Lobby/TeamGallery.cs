/*
 * Builds the team screens from an invented league of seven teams with four members each. Nearly
 * every entry goes through Opened, which calls Give to fill the services, makes the stage and,
 * after 0.4 seconds, runs the entry's own action on the controller that it needs. Since requests
 * get no answer offline, several actions call the controller's handler themselves, after a further
 * delay where the screen must open first. Teams and members are computed from their index, so the
 * same index gives the same person wherever it is used.
 */
using Worbix.Account;
using Worbix.Lobby;
using Worbix.Scenes;
using Worbix.Words;

namespace Worbix.Gallery;

/// <summary>The screens of team play. The sample player Juniper is the captain of the team "Inkwells".</summary>
internal static class TeamGallery
{
    /// <summary>
    /// This is an id, which is one more than the index: team 3 is at index 2 of TeamNames, and
    /// NewTeam and NewMember compare place + 1 or team + 1 with it.
    /// </summary>
    private const long OwnTeam = 3;
    /// <summary>
    /// The first four names are the player's own team in order, so the player must stay at index 0.
    /// Other teams take four names further along and wrap around at the end.
    /// </summary>
    private static readonly string[] Names = ["Juniper", "Tobias", "Anouk", "Professor Hoot", "Marlow", "Pip", "Ingrid", "Otis"];
    private static readonly string[] TeamNames = ["Paper Tigers", "Vowel Movement", "Inkwells", "The Consonants", "Lexicon Artists", "Quick Brown Foxes", "Alphabet Soup"];

    [Gallery("Team")]
    public static Component Team() => Opened<TeamViewController>(static team => team.Open());

    [Gallery("Team, free chips")]
    public static Component FreeChips() => ShortOfChips(minutes: 60);

    [Gallery("Team, free chips later")]
    public static Component FreeChipsLater() => ShortOfChips(minutes: 3);

    [Gallery("Team, league")]
    public static Component League() => Opened<TeamViewController>(static team =>
    {
        team.Open();
        // The delay counts from the opening, so that the top bar exists when its right button is
        // pressed. Without a top bar, nothing happens.
        team.Invoke(() => team.GetInChildren<TopBarButtonsController>()?.RightClicked(), 0.5f);
    });

    /// <summary>
    /// Index 3 is team 4, "The Consonants", the first one after the player's own team.
    /// </summary>
    [Gallery("Team, another one")]
    public static Component Info() =>
        Opened<TeamInfoViewController>(static popup => popup.Open(Backend.Teams.TeamLeague!.teams![3], mustShow: true));

    [Gallery("Team, member")]
    public static Component Member() =>
        Opened<TeamMemberInfoController>(static popup =>
        {
            // Only people can become captain, not bots.
            var member = Backend.Teams.Team!.members![3];
            // NewMember gave this member the id 4.
            member.user!.userId = 1004;
            popup.Open(member, hideMemberActions: false);
        });

    [Gallery("Team, settings")]
    public static Component Settings() => Opened<TeamSettingsController>(static settings => settings.Open());

    [Gallery("Team, new")]
    public static Component New() => Opened<TeamCreateViewController>(static form => form.Open(isEditMode: false));

    [Gallery("Team, changing it")]
    public static Component Edit() => Opened<TeamCreateViewController>(static form => form.Open(isEditMode: true));

    [Gallery("Team, shirts")]
    public static Component Shirts() => Opened<TeamSelectShirtController>(static shirts => shirts.Open(static _ => { }, worn: 1010));

    [Gallery("Team, explained")]
    public static Component Tutorial() => Opened<TeamStaticTutorialViewController>(static tutorial => tutorial.Open());

    [Gallery("Team, explained to the end")]
    public static Component TutorialEnd() => Opened<TeamStaticTutorialViewController>(static tutorial =>
    {
        tutorial.Open();
        // All delays count from the same moment, so each page needs a later one: page 1 turns
        // after 0.4 seconds, page 2 after 0.8. Count - 1 turns lead from the first page to the
        // last.
        for (var page = 1; page < TeamPlayPages.Count; page++)
        {
            tutorial.Invoke(tutorial.NextPage, 0.4f * page);
        }
    });

    [Gallery("Team, introduction")]
    public static Component Introduction() => Opened<TeamTutorialController>(static introduction => introduction.Open());

    [Gallery("Team, finding one")]
    public static Component Join() => Opened<TeamJoinViewController>(static join =>
    {
        join.Open();
        // Stands in for the answer to the search, with the league's seven teams as its result.
        join.TeamsListUpdated(new TeamResult { teams = Backend.Teams.TeamLeague!.teams });
    });

    [Gallery("Team, finding none")]
    public static Component JoinNone() => Opened<TeamJoinViewController>(static join =>
    {
        join.Open();
        join.TeamsListUpdated(null);
    });

    [Gallery("Chat of a team")]
    public static Component TeamChat() => Opened<ChatController>(static chat =>
    {
        var team = Backend.Teams.Team!;
        // Messages go from oldest to newest, and the senders are the user ids 1 to 4 of the own
        // team. The first three are about 25 hours old and the others at most an hour, so the chat
        // spans more than one day. The two wins in the text agree with NewTeam, where the teams
        // have won 19 and 17 games.
        team.chatConversation = new GameChatConversation
        {
            messages =
            [
                Message(2, 1500, "Who is up for a game tonight?"),
                Message(3, 1490, "Me! My chips are burning a hole in my pocket, and the Paper Tigers are only two wins ahead of us."),
                Message(3, 1489, "After supper?"),
                Message(1, 60, "Sorry, I fell asleep 😴"),
                Message(1, 59, "We still won two of three."),
                Message(4, 12, "Well done, everybody."),
            ],
        };
        chat.Open(team);
    });

    [Gallery("Chat, empty")]
    public static Component EmptyChat() => Opened<ChatController>(static chat => chat.Open(NewGame(4, 1.4)));

    [Gallery("Team, inviting")]
    public static Component Invite() => Opened<TeamInviteController>(static invite => invite.Open());

    [Gallery("Team, inviting friends")]
    public static Component InviteFriends() => Opened<TeamInviteFriendsController>(static friends =>
    {
        friends.Open(inviteWorbixFriends: true);
        // Each pair is a team's index and a member's index. The latter may exceed 3, since
        // NewMember computes people whom no team lists: (2, 5) is user 6, "Pip". The second list,
        // which is left empty, is a separate argument.
        friends.Invoke(() => friends.ShowWorbixFriends([.. new[] { (2, 1), (2, 5), (3, 1), (0, 7) }.Select(static friend => NewMember(friend.Item1, friend.Item2).user!)], []), 0.5f);
    });

    [Gallery("Team game, opponents")]
    public static Component Opponents() => Opened<ChooseOpponentController>(static chooser =>
    {
        chooser.Open();
        // The three opponents have falling odds, and NewGame derives their statistics from these,
        // so the bars differ from one to the next.
        chooser.Invoke(() => chooser.RequestTeamGameDone(new TeamResult { games = [NewGame(4, 2.3), NewGame(5, 1.8), NewGame(6, 1.4)] }), 0.5f);
    });

    [Gallery("Team game")]
    public static Component Game() => Playing((388, 402), (431, 405));

    [Gallery("Team game, alone")]
    public static Component GameAlone()
    {
        var game = Game();
        // Opened has already filled the services when Game returns, but the summary opens only 0.4
        // seconds later. The members removed in between are therefore gone when it is shown, and
        // only the player at index 0 remains. RemoveRange throws if the team has fewer than four
        // members.
        Backend.Teams.Team!.members!.RemoveRange(1, 3);
        return game;
    }

    /// <summary>
    /// Three rounds finish the game, here with 1331 to 1184.
    /// </summary>
    [Gallery("Team game, won")]
    public static Component Won() => Playing((388, 402), (431, 405), (512, 377));

    /// <summary>
    /// The opponent's rounds are the same as in the won game, but the player has only 931 points
    /// against 1184.
    /// </summary>
    [Gallery("Team game, lost")]
    public static Component Lost() => Playing((388, 402), (231, 405), (312, 377));

    [Gallery("Team league, over")]
    public static Component Reward() => Opened<TeamRewardPopup>(static popup => popup.Open(OldLeague()));

    [Gallery("Team league, reward")]
    public static Component OwnReward() => Opened<TeamRewardPopup>(static popup =>
    {
        popup.Open(OldLeague());
        popup.Invoke(popup.ContinueFromTeamRanking, 0.8f);
    });

    [Gallery("Team league, promotion")]
    public static Component Promotion() => Opened<TeamPromoteDemotePopup>(static popup =>
    {
        // The popup gets its league before it opens.
        popup.SetupWithTeamLeague(OldLeague());
        popup.Open();
    });

    /// <summary>
    /// Opens the summary of a game in which the given rounds are complete. There can be at most
    /// three, as NewGame makes three rounds. The game's round is an index, so it stays at 2 when
    /// all three are played, and only then is the state FINISHED.
    /// </summary>
    private static Component Playing(params (int Own, int Other)[] scores) => Opened<TeamGameSummaryController>(summary =>
    {
        var game = NewGame(4, 1.4);
        game.betAmount = 100;
        for (var i = 0; i < scores.Length; i++)
        {
            // The number of words follows from the score by integer division: 388 points give the
            // player 25 words, and 402 give the opponent 25 too.
            var round = game.rounds![i];
            (round.player1Done, round.player2Done, round.player1Score, round.player2Score) = (true, true, scores[i].Own, scores[i].Other);
            (round.player1Moves, round.player2Moves) = (Moves(scores[i].Own / 15), Moves(scores[i].Other / 16));
        }
        (game.round, game.state) = (Math.Min(scores.Length, 2), (int)(scores.Length == 3 ? GameState.FINISHED : GameState.RUNNING));
        (game.player1Score, game.player2Score) = (scores.Sum(static round => round.Own), scores.Sum(static round => round.Other));
        // Set before the summary opens, so that it finds the boosters tutorial already marked as
        // played.
        FilePersistantManager.SetKeyOnValue("NewTeamplayBoostersTutorialPlayed");
        summary.Game = game;
        summary.Open();
    });

    /// <summary>A league that has ended, with coins for all members.</summary>
    private static TeamLeague OldLeague()
    {
        var league = NewLeague();
        // Division 1 instead of 2, for the league and its teams. The player's own details from
        // Give still say 2.
        league.division = 1;
        foreach (var team in league.teams!)
        {
            team.division = 1;
            // The reward equals the member's score, so the four members of a team get 310, 225,
            // 140 and 55.
            team.members!.ForEach(static member => member.reward = new CommercePrice { currency = 1, amount = member.stats!.score });
        }
        return league;
    }

    /// <summary>
    /// The factor is a long, so that the age in milliseconds can't overflow an int.
    /// </summary>
    private static GameChatMessage Message(long sender, int minutesAgo, string text) => new()
    {
        sender = sender, message = text, timeSent = CommonHelper.GetCurrentUnixTimeInMilliSeconds() - 60_000L * minutesAgo,
    };

    /// <summary>
    /// Repeats one and the same move, as the callers only choose how many there are.
    /// </summary>
    private static string Moves(int count) =>
        GameHelper.EncodeMoves([.. Enumerable.Repeat(new GameRoundMove { Sequence = [0, 1, 2], Word = "TEA" }, count)]);

    /// <summary>
    /// The team is an index, not a team id: 4 stands for team 5. The opponent is that team's member
    /// at index 1. Higher odds raise all three statistics: odds of 1.4 give a speed of 0.28, and
    /// odds of 2.3 give 0.46.
    /// </summary>
    private static TeamGame NewGame(int team, double odds) => new()
    {
        id = team,
        cacheTimestamp = "1",
        odds = odds,
        state = (int)GameState.RUNNING,
        player1User = NewMember(2, 0).user,
        player2User = NewMember(team, 1).user,
        rounds = [.. Enumerable.Range(0, 3).Select(static round => new GameRound { round = round })],
        statistics = new UserStatistic { speed = 0.2 * odds, accuracy = 0.3 * odds, creativity = 0.25 * odds },
    };

    /// <summary>
    /// Runs after Give, so the 12 chips replace its 120. The two screens differ only in how long
    /// ago the automatic refill began.
    /// </summary>
    private static Component ShortOfChips(int minutes) => Opened<TeamViewController>(team =>
    {
        Backend.Commerce.GetPersistedWalletData(SkylanceConfig.CurrencyId.Chips)!.SetAmount(12);
        PrivateUserStatePersistedData.Instance.UpdateData(state => state.ChipsRewards.m_AutoRefillStartTime = WallClock.Source.GetLocalNow().AddMinutes(-minutes));
        team.Open();
    });

    /// <summary>
    /// Give must come before the stage, so that the screens find their data when they are made. The
    /// controller is looked up only when the delay is over, not while the stage is being built.
    /// </summary>
    private static Component Opened<T>(Action<T> open) where T : Component
    {
        Give();
        var stage = MainScene.Stage();
        stage.Invoke(() => open(Locator.Get<T>()), 0.4f);
        return stage;
    }

    private static void Give()
    {
        LocalizationManager.Init();
        var cache = OfflineServices.Start();
        Backend.Player.corePlayerData.Set(new WorbixSessionUser
        {
            userId = 1, username = Names[0], avatarId = 0, teamDetails = new TeamDetails { teamId = OwnTeam, name = TeamNames[2], icon = 1014, division = 2 },
        });
        HeaderGallery.GiveProgress();
        SampleShop.Fill();
        Backend.Commerce.GetPersistedWalletData(SkylanceConfig.CurrencyId.Chips)!.SetAmount(120);
        // The league and the own team must be in the cache before OnLogin, as the services read
        // the server's last answers from there. Index 2 has to match the team details of the
        // player above.
        var league = NewLeague();
        cache.DoCache(league);
        cache.DoCache(league.teams![2]);
        Backend.Teams.OnLogin(new LoginResult(1, Names[0], LoginType.Tessary));
    }

    /// <summary>
    /// Began two days before the present time, so the league looks the same on whatever day it is
    /// drawn.
    /// </summary>
    private static TeamLeague NewLeague() => new()
    {
        division = 2,
        startDate = CommonHelper.GetCurrentUnixTimeInMilliSeconds() - 2 * 86_400_000,
        teams = [.. TeamNames.Select(static (_, place) => NewTeam(place))],
    };

    /// <summary>
    /// Figures fall with the place but stay consistent: wins and losses add up to the 31 games
    /// played. The own team, at place 2, has 706 points from 17 wins and 14 losses.
    /// </summary>
    private static Team NewTeam(int place) => new()
    {
        teamId = place + 1,
        name = TeamNames[place],
        icon = 1012 + place,
        division = 2,
        captainId = place + 1 == OwnTeam ? 1 : 100,
        leagueId = 5,
        privacy = 1,
        description = "We play after supper. New members are welcome, whatever their level.",
        stats = new LeagueStats { score = 940 - 117 * place, position = place + 1, played = 31, won = 19 - place, lost = 12 + place },
        members = [.. Enumerable.Range(0, 4).Select(member => NewMember(place, member))],
    };

    /// <summary>
    /// Members of the own team have the ids 1 to 4, and others count from 100: member 1 of the team
    /// at index 4 is user 141. That member's name has the index (1 + 6) % 8 = 7, "Otis". Each
    /// further member has 85 points less, and games won and lost add up to those played.
    /// </summary>
    private static TeamMember NewMember(int team, int member) => new()
    {
        user = new WorbixUser
        {
            userId = team + 1 == OwnTeam ? member + 1 : 100 + 10 * team + member,
            username = Names[(member + (team == 2 ? 0 : team + 2)) % Names.Length],
            avatarId = (team + 1 == OwnTeam ? 0 : team) + member,
            userProgress = new UserProgress { userExperienceLevel = 12 + 3 * member },
            teamDetails = new TeamDetails { teamId = team + 1, name = TeamNames[team], icon = 1012 + team, division = 2 },
        },
        stats = new LeagueStats { score = 310 - 85 * member, played = 12 - member, won = 8 - member, lost = 4 },
        memberStatistics = new UserStatistic { speed = 0.82, accuracy = 0.64, creativity = 0.45 },
    };
}
