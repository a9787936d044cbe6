/*
 * Tests controls that react to the player's level or to a press: buttons that are blocked until a
 * feature opens, the background of a shop popup, and the info bubble. Each test puts the control
 * into a sample screen, presses it or reads its state, and checks which screen is shown
 * afterwards.
 */
using Worbix.Spare;

namespace Worbix.Tests.Ui;

public sealed class ControlTests : SampleGameTest
{
    /// <summary>Team play opens at level 2. Courses would open at level 4, but the highest level is 3, so they never open.</summary>
    [Theory]
    [InlineData(1, GameFeature.TeamPlay, "Level 2")]
    [InlineData(2, GameFeature.TeamPlay, null)]
    [InlineData(3, GameFeature.Course1, "Soon")]
    public void A_feature_opens_with_the_players_level(int level, GameFeature feature, string? ribbon)
    {
        Backend.Features.GameConfiguration = Json.Read<GameConfiguration>("""
            {
              "maxLevel": 3,
              "levels": [
                {"level": 1}, {"level": 2, "features": [{"name": "TeamPlay"}]}, {"level": 3}, {"level": 4, "features": [{"name": "Course1"}]}
              ]
            }
            """);
        // The configuration and the level are both in place before the update is announced, and
        // the controls are created only after that.
        Backend.Player.corePlayerData.SetUserProgress(new UserProgress { userExperienceLevel = level });
        Backend.Player.OnUpdateUserProgress();

        var (button, news) = (Kit.Button("Play"), new Area());
        this["Home"].With(button.With(new FeatureButtonBlocker { m_button = button, m_feature = feature }), news);
        button.Object.Add(new FeatureViewToggler { feature = feature, targetObject = news.Object });
        // A missing ribbon in the test data means that the feature is open, so one value decides
        // both whether the button can be pressed and which text it carries.
        Assert.Equal((ribbon is null, ribbon), (button.IsInteractable, button.GetInChildren<Tag>()?.Text));
        Assert.Equal(ribbon is null, news.Object.IsActive);
    }

    [Fact]
    public void A_press_beside_a_popup_of_the_shop_closes_it()
    {
        var background = new GradientBGScript();
        this["Offer"].With(background).Object.Add(new GradientBackgroundActivator { gradient = background });
        // The second round shows that the popup can be opened and closed again after it has been
        // closed once.
        for (var time = 0; time < 2; time++)
        {
            Push("Offer");
            Host.Click(background);
            Host.Advance(0.5f);
            Assert.Equal("/Home", Stack);
        }
    }

    [Theory]
    [InlineData(-400, 0)]
    [InlineData(60, 0.5f)]
    [InlineData(400, 1)]
    public void An_info_bubble_opens_towards_the_middle(float x, float pivot)
    {
        var info = Host.Scenes.Find<InfoPopupController>()!;
        info.Open("Chips are what a team bets on a game.", new(x, 300));
        Host.Advance(0.5f);
        var bubble = info.GetInChildren<Slab>()!.Box;
        // The pivot is the point of the bubble that stays at the place of the press. At -400 it is
        // the left edge, so the bubble grows to the right, at 400 it is the right edge.
        Assert.Equal(pivot, bubble.Pivot.X);
        // The sum is the distance of the outer edge from the middle. A bubble at 300 with a width
        // of 400 reaches 500 and is still inside.
        Assert.InRange(Math.Abs(bubble.WorldCentre.X) + bubble.Width / 2, 0, 540);

        Host.Click(info);
        Host.Advance(0.5f);
        // The click on the bubble must not lead away from the screen below it.
        Assert.Equal("Home", Shown);
    }
}
