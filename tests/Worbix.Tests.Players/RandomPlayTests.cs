using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using Worbix.Ads.CrossPromo;
using Worbix.Help;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;
using Worbix.Shop;
using Worbix.Words;

namespace Worbix.Tests;

/// <summary>
/// Presses buttons at random, and checks that every press has an effect. WORBIX_RANDOM_MINUTES makes the test longer, and saves pictures of all
/// faults in artifacts/random. WORBIX_RANDOM_SEED changes the presses and the language.
/// </summary>
public sealed class RandomPlayTests : RandomPlayer
{
    private static readonly string? Minutes = System.Environment.GetEnvironmentVariable("WORBIX_RANDOM_MINUTES");

    private static readonly int Seed = int.Parse(System.Environment.GetEnvironmentVariable("WORBIX_RANDOM_SEED") ?? "1", CultureInfo.InvariantCulture);

    /// <summary>The time that each answer of the server takes, in seconds.</summary>
    private double _delay;

    protected override string Where =>
        TovCenter.IsOpen ? $"centre {Host.Scenes.FindAll<AbstractViewWrapper>().LastOrDefault()?.GetType().Name}"
        : Host.Scenes.FindAll<MissedWords>().Any() ? "advertisement"
        : Locator.FindReference<CrossPromoApi>() is { IsShowing: true } ? "another game"
        : AlertViewManager.Instance is not { IsShowingAlert: true } && Host.Scenes.FindAll<ModalViewScript>().Any() ? "shop popup"
        : base.Where;

    protected override bool IsMeantToLast => Where is nameof(MainViewController) or nameof(GameController) or IntroScene.Name;

    [Theory]
    [InlineData("good")]
    [InlineData("slow")]
    [InlineData("absent")]
    public void Every_press_has_an_answer(string server)
    {
        Weather = new Weather(Seed)
        {
            IsAway = server == "absent" ? () => Host.Clock.Now % 90 > 60 : null,
        };
        _delay = server == "slow" ? 8 : 0;
        Folder = Minutes is null ? null : Path.Combine(FindNotes(), $"{server}-{Seed}");
        StartServer();
        Play(Seed, () => Minutes is null ? Actions < 60 : Played.TotalMinutes < double.Parse(Minutes, CultureInfo.InvariantCulture));
        Assert.True(Findings.Length == 0, $"{Actions} actions\n{Findings}");
    }

    protected override bool IsChosen(Component thing) =>
        base.IsChosen(thing) || (thing.GetInParents<BettingButton>() is not null && thing.Get<Card>() is { IsLive: true });

    private static string FindNotes([CallerFilePath] string source = "") =>
        Path.GetFullPath("../../artifacts/random", Path.GetDirectoryName(source)!);

    protected override void Open()
    {
        StartProgram();
        App.Language = LanguageInfo.All[Seed % LanguageInfo.All.Count].Code;
        Host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.ActiveChanged += GetOn;
        Host.Scenes.Load(IntroScene.Name);
    }

    /// <summary>
    /// The server is only slow in the game itself. Otherwise this player would never get there, because they press "Don't wait" at every login.
    /// With two of three seeds, the player gets a high level and some money, so that all parts of the game are open.
    /// </summary>
    private void GetOn(Scene scene)
    {
        Weather.LeastDelay = scene.Name == MainScene.Name ? _delay : 0;
        if (scene.Name == MainScene.Name && Seed % 3 != 0 && Backend.Player.corePlayerData.GetUserLevel() < 10)
        {
            GetOn().LogFailure();
        }
    }

    private static async Task GetOn()
    {
        CoreSessionPlayerPersistedData.Instance.Set((await Backend.Games.AddUserExperience(400))!.user!);
        await Backend.Commerce.RequestPurchaseProduct2(Backend.Commerce.CommerceData.GetProduct("AddOneChip")!, CurrencyId.Chips, 400);
        await Backend.Commerce.RequestPurchaseProduct2(Backend.Commerce.CommerceData.GetProduct("AddOneCoin")!, CurrencyId.Coin, 200);
    }

    /// <summary>Traces some real words with the mouse, and sometimes lets the time run out.</summary>
    protected override bool PlayRound(Random random)
    {
        var moves = GameResultData.Instance?.listAllMoves;
        if (!IsOn<GameController>() || moves is not { Count: > 0 }
            || Host.Scenes.Find<GameController>()!.GetInChildren<BoardController>() is not { BoardIsCreated: true, Picture: var board })
        {
            return false;
        }
        Do("trace some words");
        for (var words = random.Next(7); words > 0; words--)
        {
            var tiles = moves[random.Next(moves.Count)].Sequence;
            Host.Pointer.Press(Centre(tiles[0]));
            foreach (var tile in tiles)
            {
                Host.Pointer.Move(Centre(tile));
                Frame();
            }
            Host.Pointer.Release(Centre(tiles[^1]));
            Pass(0.2);
        }
        if (random.Next(2) == 0)
        {
            Do("wait for the end of the round");
            Pass(TimeController.Timer + 3, 0.1);
        }
        return true;

        Vector2 Centre(int tile)
        {
            var step = board.TileSide + board.Box.Width * 0.02f;
            return Host.Screen.WorldToPixel(board.Box.WorldCentre + new Vector2((tile % 4 - 1.5f) * step, (1.5f - tile / 4) * step));
        }
    }
}
