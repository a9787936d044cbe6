/*
 * Checks small helpers that need no server: parsing of game names and locales, the email check,
 * the read-only dictionary, placing of copies and keyed routines. The last two need a scene, so
 * they create a HeadlessHost of their own and dispose of it at the end.
 */
using System.Collections;

namespace Worbix.Tests.Client;

public sealed class UtilityTests
{
    /// <summary>
    /// Blanks are dropped and case is ignored, but an abbreviation isn't recognised. Text that
    /// matches no game, and null, give Unknown instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("tarvelion 2", "Tarvelion2")]
    [InlineData("worbix", "Worbix")]
    [InlineData("WBX", "Unknown")]
    [InlineData("unknown", "Unknown")]
    [InlineData("", "Unknown")]
    [InlineData(null, "Unknown")]
    public void Game_names_are_read_whatever_their_case_and_blanks(string? text, string game) =>
        Assert.Equal(game, GameId.ParseGameIdString(text).ToString());

    /// <summary>
    /// Only the part before the hyphen or underscore counts, and "nb" is read as "no". A language
    /// that isn't supported, such as "ja", falls back to "en", as do empty text and null.
    /// </summary>
    [Theory]
    [InlineData("en-GB", "en")]
    [InlineData("nb-NO", "no")]
    [InlineData("NB", "no")]
    [InlineData("pt_BR", "pt")]
    [InlineData("DEFAULT", "default")]
    [InlineData("ja", "en")]
    [InlineData("", "en")]
    [InlineData(null, "en")]
    public void Locales_are_read_by_their_language(string? text, string language) =>
        Assert.Equal(language, Locale.Parse(text).ToString());

    [Fact]
    public async Task A_long_mistyped_address_is_refused_at_once()
    {
        Assert.True("anna.b+c@mail.example.com".IsValidEmail());
        Assert.False("anna@example".IsValidEmail());
        // In a .NET pattern "$" also matches before a final line break, so a check that ends with
        // it would accept this address.
        Assert.False("anna@example.com\n".IsValidEmail());

        // The long run of letters can only fail at its last character. A pattern that backtracks
        // would try a huge number of ways to split the run, and WaitAsync turns such a delay into
        // a TimeoutException.
        var typed = "anna@a." + new string('a', 5000) + "!";
        Assert.False(await Task.Run(typed.IsValidEmail).WaitAsync(TimeSpan.FromSeconds(5)));
    }

    [Fact]
    public void A_read_only_dictionary_shows_changes_and_refuses_them()
    {
        var words = new Dictionary<string, int>();
        IDictionary<string, int> view = new ReadOnlyDictionary<string, int>(words);
        // The word is added after the view was made. Finding it through the view shows that the
        // view reads the dictionary itself and not a copy.
        words["ink"] = 3;
        Assert.Equal(3, view["ink"]);

        var pair = KeyValuePair.Create("ink", 3);
        // Removing the exact pair that is stored must fail too, and so must adding it again.
        Action[] changes = [() => view["ink"] = 4, () => view.Add("iris", 4), () => view.Add(pair), () => view.Remove("ink"), () => view.Remove(pair), view.Clear];
        Assert.All(changes, change => Assert.Equal("This dictionary is read-only", Assert.Throws<NotSupportedException>(change).Message));
        Assert.Equal(3, Assert.Single(words).Value);
    }

    [Fact]
    public void A_copy_stands_where_it_is_wanted_whatever_its_parent_does()
    {
        using var host = new HeadlessHost();
        var parent = host.Scenes.Active.Add(new SceneObject { Box = { Anchored = new(100, 50), Rotation = 90, Scale = new(2) } });
        var copy = SpawningHelper.InstantiatePrefab(new Template<Component>(static () => new PlainLabel()), parent, new(30, 40), 10);

        Assert.Equal(30, copy.Box.World.X, 1e-3);
        Assert.Equal(40, copy.Box.World.Y, 1e-3);
        // Box.Rotation is relative to the parent: the wanted 10 degrees less the parent's 90 give
        // -80. The position is checked in world coordinates, where the parent's offset, turn and
        // scale must have been cancelled out.
        Assert.Equal(-80, copy.Box.Rotation);
    }

    [Fact]
    public void A_key_runs_one_routine_and_nothing_runs_after_the_runner_is_gone()
    {
        using var host = new HeadlessHost();
        var steps = new List<string>();
        RoutineRunner.Run(Steps("a"), "key");
        host.Frame();
        RoutineRunner.Run(Steps("b"), "key");
        // Counted only after "b" has taken over the key, so the two frames that follow must not
        // add another "a".
        var before = steps.Count(step => step == "a");
        host.Frame();
        host.Frame();
        Assert.Equal(before, steps.Count(step => step == "a"));
        Assert.Contains("b", steps);
        Assert.True(RoutineRunner.IsRunning("key"));

        // Destroying the runner's object ends its routines. A later Run returns null and doesn't
        // create a new runner.
        host.Scenes.FindByTag(RoutineRunner.GoTag)!.DestroyNow();
        Assert.Null(RoutineRunner.Run(Steps("c")));
        Assert.False(RoutineRunner.IsRunning("key"));

        // Never ends by itself, so a routine stops only because its key was taken over or its
        // runner was destroyed.
        IEnumerator Steps(string name)
        {
            while (true)
            {
                steps.Add(name);
                yield return null;
            }
        }
    }
}
