/*
 * Checks that a player's files survive a restart and can still be opened when an older release
 * wrote them. Live gives a new player some of everything, and Look turns that into lines of text.
 * Return starts server and game again on the same folders and calls Look, and the two lists must
 * be equal. On request, Keep packs the folders into a zip with the expected lines, which
 * The_files_of_every_release_open later unpacks and compares. Game and server must both be closed
 * before their files are packed, replaced or read directly.
 */
using System.Globalization;
using System.IO.Compression;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using Worbix.Scenes;
using Worbix.Words;

namespace Worbix.Tests;

/// <summary>
/// The game must open the files that a player has from any earlier release, without losing anything. <c>Releases</c> contains such files. This
/// command adds those of the current version: <c>WORBIX_RELEASE=1.0.1 dotnet test tests/Worbix.Tests --filter ReleaseTests</c>
/// </summary>
public sealed class ReleaseTests : RealServer
{
    /// <summary>
    /// The test receives bare file names and adds the folder itself, so its name is the same on
    /// each machine.
    /// </summary>
    public static TheoryData<string> Releases => [.. Directory.GetFiles(Folder(), "*.zip").Select(static path => Path.GetFileName(path)).Order()];

    /// <summary>The folder with the files of the game and of its server.</summary>
    private string Home => Path.GetDirectoryName(ServerFolder)!;

    /// <summary>A text file in the release's folder. It says when the folder was made, and what the player had then.</summary>
    private string NoteFile => Path.Combine(Home, "player.txt");

    [Fact]
    public void At_the_next_start_everything_is_there()
    {
        Live();
        var belongings = Look();
        Host.Dispose();
        StopServer();
        // An empty variable counts as none, and then no release is written.
        if (System.Environment.GetEnvironmentVariable("WORBIX_RELEASE") is { Length: > 0 } release)
        {
            Keep(release, belongings);
        }
        Assert.Equal(belongings, Return());
    }

    [Theory]
    [MemberData(nameof(Releases))]
    public void The_files_of_every_release_open(string release)
    {
        // The columns of a fresh database are read first. Its folder must then go, because
        // ExtractToDirectory throws when a file already exists.
        var newFile = ReadTables();
        Directory.Delete(ServerFolder, recursive: true);
        ZipFile.ExtractToDirectory(Path.Combine(Folder(), release), Home);
        DeploymentSettings.Current = DeploymentSettings.Load(Path.Combine(ServerFolder, "deployment.json"));
        var note = File.ReadAllLines(NoteFile);
        // Moves the clock back to the moment when the release's files were made, which is the
        // first line of the note. The player then returns at the time they left, however old the
        // files are.
        Clock.Ahead = DateTimeOffset.Parse(note[0], CultureInfo.InvariantCulture) - WallClock.Source.GetUtcNow();
        var differences = ReadTables();
        // What remains are the names found in just one of the two files. From {a, b} and {a, c} it
        // leaves {b, c}, so a missing column and a surplus one are both reported.
        differences.SymmetricExceptWith(newFile);
        Assert.True(differences.Count == 0, $"Older files differ in {string.Join(", ", differences)}. A new table or column is a new step at the end of Schema.Steps.");
        // The first line is the time, and the rest is what Look gave when the files were made. So
        // the wording and order in Look are part of the stored releases, and a change there makes
        // them fail.
        Assert.Equal(note[1..], Return());
    }

    /// <summary>
    /// The compiler fills in the path of this source file, so the folder is found beside the source
    /// and not beside the built tests. Call it without an argument.
    /// </summary>
    private static string Folder([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "Releases");

    private void Keep(string release, List<string> belongings)
    {
        // The address belongs to the server of this run and would mean nothing in a stored
        // release.
        DeploymentSettings.Current.Address = null;
        DeploymentSettings.Current.Save(Path.Combine(ServerFolder, "deployment.json"));
        // The format "O" keeps the full precision and the offset, so that the time can be parsed
        // again without loss.
        File.WriteAllLines(NoteFile, [$"{Clock.GetUtcNow():O}", .. belongings]);
        // The release's folder doesn't need the downloaded pictures, because the game can download them again.
        Directory.Delete(Path.Combine(Home, "game", "Assets"), recursive: true);
        // Without the base directory the entries begin at the folders inside Home, and unpacking
        // into another Home puts them in the right place. An existing zip of that name makes this
        // throw, so a stored release isn't overwritten.
        ZipFile.CreateFromDirectory(Home, Path.Combine(Folder(), release + ".zip"), CompressionLevel.SmallestSize, includeBaseDirectory: false);
    }

    private void Live()
    {
        StartServer();
        Open();
        Press("Play as guest", "OK");
        Wait(() => Host.Scenes.Active.Name == MainScene.Name);
        Wait(Backend.Player.UpdateUserName("Juniper"));
        CoreSessionPlayerPersistedData.Instance.Set(Wait(Backend.Games.AddUserExperience(1000))!.user!);
        FilePersistantManager.SetSoundOff();
        // The products have to be there before something can be bought.
        Wait(() => Backend.Commerce.CommerceData.HasProducts);
        Wait(Buy("WidgetWordCount"));
        Wait(Backend.Teams.CreateTeam(new Team { name = "Wordsmiths" }));
        Wait(Backend.Teams.SendTeamChatMessage(Backend.Teams.Team!.teamId, "Anybody there?"));

        for (var i = 0; i < 2; i++)
        {
            Wait(Backend.Games.RequestRandomOpponent(0));
        }
        // The first game gets a full round, the second is resigned. The round's moves come from
        // solving the very board that the server sent, so the score fits that board.
        var games = Wait(Backend.Games.GetAllGameLists()).Games;
        var record = games[0].CurrentRound.board!;
        var (board, moves) = (new Board(), new List<GameRoundMove>());
        board.GenerateBoard(0, record.bonus, record.board, record.words, blackList: null);
        new Solver().FindAllWords(board, new HashSet<string>(), moves);
        Wait(Backend.Games.RoundDone(games[0], new GameRoundResult { Moves = moves, Score = moves.Sum(static move => move.TotalScore), Experience = 10 }));
        Backend.Games.ResignGame(games[1].id);
        Wait(Backend.Tournaments.PlayTournamentRound(new GameRoundResult { Score = 300, BestWord = "CAT" }));
        // Resigning is not waited for above. The queue of requests has to be empty, or the game
        // could be closed before the server knows of it.
        Wait(() => Skylance.Instance!.QueueExecutor.GetRequestsOut() == 0);
    }

    private List<string> Return()
    {
        StartServer();
        Open();
        // No button is pressed here. Reaching the main scene shows that the stored login still
        // works.
        Wait(() => Host.Scenes.Active.Name == MainScene.Name);
        return Look();
    }

    /// <summary>Starts the server once, and reads the names of all columns and indexes in its file.</summary>
    private HashSet<string> ReadTables()
    {
        // Starting brings the database file up to the current schema, and stopping releases it for
        // the query below.
        StartServer();
        StopServer();
        // Without pooling, the connection lets go of the file when it is disposed, so that the
        // folder can be deleted afterwards.
        using var file = new SqliteConnection($"Data Source={Path.Combine(ServerFolder, "worbix.db")};Pooling=False");
        file.Open();
        using var query = file.CreateCommand();
        // A table t with columns a and b gives "t.a" and "t.b". An index has no rows in
        // table_info, but the left join keeps it, and concat_ws leaves out the null, so its name
        // stands alone.
        query.CommandText = "SELECT group_concat(concat_ws('.', t.name, c.name)) FROM sqlite_schema t LEFT JOIN pragma_table_info(t.name) c";
        return [.. ((string)query.ExecuteScalar()!).Split(',')];
    }

    private void Open()
    {
        StartProgram();
        WallClock.Source = Clock;
        Host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(IntroScene.Name);
    }

    /// <summary>Everything that the player has, as the game shows it.</summary>
    private List<string> Look()
    {
        // The balances are fetched first, because the coins, chips and items below are read from
        // what the game holds locally.
        Wait(Backend.Commerce.RequestGetAllBalancesBatch());
        var lists = Wait(Backend.Games.GetAllGameLists());
        var team = Wait(Backend.Teams.ReadMyTeam())!;
        var player = CoreSessionPlayerPersistedData.Instance;
        // The owned items are sorted, so their order doesn't matter. Games and chat messages keep
        // the order they came in, and a change of it fails the comparison.
        return
        [
            $"{player.GetUsername()}, {player.GetUserExperience()} XP, {Backend.Commerce.AvailableCoins} coins, {Backend.Commerce.AvailableChips} chips",
            $"sound {FilePersistantManager.IsSoundOn()}",
            .. Backend.Commerce.InventoryData.GetItems().Select(static item => $"owns {item.Quantity} {item.Name}").Order(),
            .. lists.Games.Select(static game => $"plays with {game.Opponent!.username}, has {game.MyScore}"),
            .. lists.FinishedGames.Select(static game => $"played with {game.Opponent!.username}: {game.MyScore} to {game.OpponentScore}"),
            $"team {team.name}: {string.Join(", ", team.chatConversation!.messages!.Select(static message => message.message))}",
            $"tournament {TournamentHelper.GetMyWeeklyTournamentParticipant()?.stats?.score}",
        ];
    }
}
