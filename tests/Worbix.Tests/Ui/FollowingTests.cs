using Worbix.Gallery;

namespace Worbix.Tests.Ui;

public sealed class FollowingTests : GameTest
{
    /// <summary>
    /// A screen hears of every change, even if it doesn't show what has changed. In this case, nothing on it may move, so that the player can
    /// continue to read.
    /// </summary>
    [Theory]
    [InlineData("Home")]
    [InlineData("Avatars that are prizes")]
    [InlineData("Campaign, chapters")]
    [InlineData("Campaign, a chapter")]
    [InlineData("Campaign, game")]
    [InlineData("Event, standings")]
    [InlineData("Event, over")]
    [InlineData("Tournament, week")]
    [InlineData("Tournament, over")]
    [InlineData("Profile, ranking")]
    [InlineData("Shop")]
    public void A_screen_stays_as_it_is_when_something_else_has_changed(string screen)
    {
        Open(SampleScreens.All[screen]());
        Host.Advance(3.5f);
        foreach (var list in Host.Scenes.FindAll<ScrollView>())
        {
            list.NormalisedPosition = new(0.5f);
        }
        Host.Advance(1);
        var before = DescribeTexts();

        Backend.RaiseChanged();
        Host.Frame();
        Assert.Equal(before, DescribeTexts());
        Host.Advance(0.2f);
        Assert.Equal(before, DescribeTexts());
    }

    /// <summary>Each text with its place, and how visible it is.</summary>
    private string DescribeTexts() => string.Join('\n', Host.Scenes.FindAll<Label>().Where(static label => label.IsActiveAndEnabled).Select(static label =>
        $"{label.Text} {label.Box.WorldCentre.X:0} {label.Box.WorldCentre.Y:0} {label.Object.GetInParents<Group>()?.Alpha:0.0}").Order());
}
