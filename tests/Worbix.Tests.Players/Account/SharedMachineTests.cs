/*
 * Walks through the title screen at random, with a server behind a connection that delays and
 * loses things, and checks who ends up in the game. Each step presses a button, goes back or, once
 * in the game, logs out or kills the program. _expected carries the name of the player who should
 * come in from the step that chose them to Meet, which compares it. The seed fixes both the walk
 * and the weather.
 */
using Worbix.Account;
using Worbix.Scenes;

namespace Worbix.Tests.Account;

/// <summary>Several people use the same machine one after another, on a bad connection, and press any button of the title screen.</summary>
public sealed class SharedMachineTests : TitleTest
{
    /// <summary>
    /// Choices leaves these buttons out, so the walk can't end by quitting.
    /// </summary>
    private static readonly string[] Others = ["Read the terms", "Forgot your password?", "Quit"];
    /// <summary>
    /// A button whose text is not in this list is taken for the name of a player. A new button on
    /// the title screen must be added here or above.
    /// </summary>
    private static readonly string[] Steps = ["OK", "Cancel", "Don't wait", "Try again", "Choose my own", "Log in", "Create account", "Play as guest", "Log in with Facebook"];

    private readonly HashSet<string> _players = [];
    private readonly List<string> _trail = [];
    /// <summary>
    /// Null means that any player may come in, as for guests.
    /// </summary>
    private string? _expected;

    private bool IsInGame => Host.Scenes.Active.Name == MainScene.Name;

    private IEnumerable<(string Text, Button Button)> Choices =>
        from button in Host.Scenes.FindAll<Button>()
        where button.IsInteractable && HeadlessHost.IsWithinReach(button) && button.Face.Text.Length > 0 && !Others.Contains(button.Face.Text)
        select (button.Face.Text, button);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Each_player_comes_in_with_nothing_of_the_others_and_the_title_always_has_a_way_on(int seed)
    {
        var random = new Random(seed);
        Weather = new Weather(seed) { Mishaps = 0.2, LongestDelay = 30 };
        StartServer();
        StartGame();
        // Runs at least 150 steps and then on until somebody is in the game. From step 150 the
        // weather is fair, so another 150 steps without getting in mean a dead end.
        for (var step = 0; step < 150 || !IsInGame; step++)
        {
            Assert.True(step < 300, $"There is no way in: {Trail}");
            Weather.IsFair = step >= 150;
            if (IsInGame)
            {
                Meet();
                if (random.Next(3) == 0)
                {
                    // After a kill, the same player must come back, while after a logout nobody in
                    // particular is expected.
                    _expected = Backend.Player.corePlayerData.GetUsername();
                    KillProgram();
                    StartGame();
                }
                else
                {
                    _expected = null;
                    Wait(SettingsAccountController.LogOut());
                }
            }
            else if (random.Next(8) == 0)
            {
                Back();
            }
            else if (Choices.ToArray() is [_, ..] choices)
            {
                Choose(choices[random.Next(choices.Length)], random);
            }
            // Waits at least 0.7 seconds, because nobody presses a button while a popup closes.
            Host.Advance(random.Next(3) switch { 0 => 0.7f, 1 => 3, _ => 8 });
        }
    }

    private string Trail => string.Join(", ", _trail.TakeLast(30));

    private void Choose((string Text, Button Button) choice, Random random)
    {
        var (text, button) = choice;
        if (Host.Scenes.FindAll<TextField>().Any(static field => field.Placeholder == "Password") && text is "Log in" or "Create account")
        {
            // The password field tells the form from the title button of the same name. New names
            // are unique because the trail grows with each press.
            _expected = text == "Log in" && _players.Count > 0 ? _players.ElementAt(random.Next(_players.Count)) : $"New{_trail.Count}";
            Fill("Name", _expected);
            Fill("Password", "12345");
        }
        else if (text is "Play as guest" or "Log in with Facebook")
        {
            _expected = null;
        }
        else if (!Steps.Contains(text))
        {
            _expected = text;
        }
        _trail.Add(text);
        Host.Click(button);
    }

    private void Meet()
    {
        // Waits until all late answers have arrived. Those for other players must not change anything.
        Host.Advance(35);
        var name = Backend.Player.corePlayerData.GetUsername()!;
        _trail.Add($"{name} is in");
        Assert.True(_expected is null || _expected == name, $"Not {_expected}: {Trail}");
        // The introduction serves as the mark of a player. Each gets one under their own name when
        // first met, and nobody else may find it.
        Assert.All(_players, player => Assert.True(player == name || !UserStateMethodsExtended.IsIntroduced(player), $"{name} has what is {player}'s: {Trail}"));
        if (_players.Add(name))
        {
            Backend.States.IntroduceOnce(name);
        }
    }
}
