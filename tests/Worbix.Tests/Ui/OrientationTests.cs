/*
 * Checks when a window changes between the upright and the wide layout, and where the parts of a
 * screen stand in each. The tests switch the layout by the saved setting, the window's size or the
 * server's offer, and then read the boxes of small areas built for the purpose. Sizes read back
 * are layout units and not window pixels: the starting window of 1600 by 1200 measures 2560 by
 * 1920 units upright and 2160 by 1620 wide.
 */
using System.Numerics;

namespace Worbix.Tests.Ui;

public sealed class OrientationTests() : GameTest(1600, 1200)
{
    [Fact]
    public void A_wide_window_keeps_the_upright_layout_until_the_player_wants_another()
    {
        var scaled = Host.Scenes.Active.Add(new Layer()).Object.AddChild(new Area());
        scaled.Object.Add(new ResponsiveScale { m_landscapeScale = 2 });
        var moved = scaled.Object.AddChild(new Area());
        // The first position counts in the wide layout and the second in the upright one, so X
        // reads 70 and later 30.
        moved.Object.Add(new ResponsiveRectTransform { m_anchorPos = new(new Vector2(70, 0), new Vector2(30, 0)) });
        Assert.Equal(new Vector2(2560, 1920), Host.Screen.Size);

        OrientationHelper.FollowWindowAtFirst();
        Assert.True(OrientationHelper.IsLandscape && OrientationHelper.IsTablet);
        // The shape stays 4 to 3, but 1200 pixels of height now hold 1620 units instead of 1920,
        // so each unit is drawn larger.
        Assert.Equal(new Vector2(2160, 1620), Host.Screen.Size);
        Assert.Equal((new Vector2(2), 70), (scaled.Box.Scale, moved.Box.Anchored.X));
        Assert.Equal("AutoRotate", Preferences.GetText("RotationSetting"));

        // Half of a Full HD monitor has room for two columns. A smaller window of the same shape doesn't.
        Host.Resize(900, 960);
        Assert.True(OrientationHelper.IsLandscape);
        Host.Resize(750, 800);
        Assert.False(OrientationHelper.IsLandscape);
        Host.Resize(1600, 1200);

        OrientationHelper.SetRotationSetting(ScreenRotationSetting.PortraitOnly);
        // The first call stored AutoRotate because the player had chosen nothing yet. This one
        // finds a choice and must leave it alone.
        OrientationHelper.FollowWindowAtFirst();
        Assert.Equal(new Vector2(2560, 1920), Host.Screen.Size);
        Assert.Equal((Vector2.One, 30), (scaled.Box.Scale, moved.Box.Anchored.X));
    }

    [Fact]
    public void A_screen_uses_both_columns_of_a_wide_window_and_goes_back_to_one()
    {
        var choice = new Area().AlongTop(400, 200).WideLeft(top: 200, margin: 48);
        var shown = new Area().Fill(top: 600).WideRight(top: 200, height: 900);
        var other = new Area().AlongTop(100);
        var layer = Host.Scenes.Active.Add(new Layer()).With(Kit.Screen(choice, shown, other));
        // Upright, a part is 1080 units wide and stands in the middle of the 2560: (2560 - 1080) /
        // 2 = 740.
        Assert.Equal(("740 1820", "740 1820"), (Sides(choice), Sides(other)));

        OrientationHelper.SetRotationSetting(ScreenRotationSetting.AutoRotate);
        // Each column takes half of the 2160 units. The margin of 48 on both sides narrows the
        // left one to 48 to 1032. A part without a column stays 1080 wide in the middle, from 540
        // to 1620.
        Assert.Equal(("48 1032", "1080 2160", "540 1620"), (Sides(choice), Sides(shown), Sides(other)));
        // The left column reaches from its top at 200 down to the bottom: 1620 - 200 = 1420. The
        // right one has its height given.
        Assert.Equal((1420, 900), (choice.Box.Height, shown.Box.Height));

        Host.Resize(1080, 1920);
        // Back in one column, the first part has its own height of 400 again, and the second fills
        // what lies below 600: 1920 - 600 = 1320.
        Assert.Equal(("0 1080", "0 1080", 400, 1320), (Sides(choice), Sides(shown), choice.Box.Height, shown.Box.Height));

        string Sides(Component part)
        {
            // World positions count from the middle of the layer, so half its width is added to
            // count from its left edge. For the left column that is 1080 - 540 - 492 = 48.
            var left = layer.Box.Width / 2 + part.Box.WorldCentre.X - part.Box.Width / 2;
            return $"{left} {left + part.Box.Width}";
        }
    }

    [Fact]
    public void Rows_join_another_list_in_a_wide_window_and_come_back_to_their_places()
    {
        var (first, row, next, last, side) = (new Area(), new Area(), new Area(), new Area(), new Area());
        var list = new Area().With(first, row.AlongTop(80, 20).WideIn(side), next.WideIn(side), last);
        Host.Scenes.Active.Add(new Layer()).With(list, side.WideOnly());
        Assert.False(side.Object.IsActive);

        OrientationHelper.SetRotationSetting(ScreenRotationSetting.AutoRotate);
        Assert.Equal([row.Object, next.Object], side.Object.Children);
        // Changes the row's placement while it is in the other list. Its height of 80 and its
        // offset of 20 must return all the same, so they can't be taken from the row as it stands
        // when it moves back.
        row.Centred(10, 10);

        OrientationHelper.SetRotationSetting(ScreenRotationSetting.PortraitOnly);
        Assert.Equal([first.Object, row.Object, next.Object, last.Object], list.Object.Children);
        Assert.Equal((80, new Vector2(0, -20)), (row.Box.Height, row.Box.Anchored));
    }

    [Fact]
    public void Without_the_servers_offer_screens_stand_upright_and_the_choice_waits()
    {
        OrientationHelper.SetRotationSetting(ScreenRotationSetting.AutoRotate);
        Offer(isEnabled: false);
        Assert.False(OrientationHelper.IsLandscape);
        // The offer only suspends the choice. If it overwrote the stored setting, the wide layout
        // couldn't return once the server offers it again.
        Assert.Equal(ScreenRotationSetting.AutoRotate, OrientationHelper.GetRotationSetting());

        OrientationHelper.InitOrientation();
        Offer(isEnabled: true);
        Assert.True(OrientationHelper.IsLandscape);

        static void Offer(bool isEnabled)
        {
            // The window's aspect of about 1.33 lies well within 0 to 4, so isEnabled alone
            // decides.
            var offer = Json.Write(new LandscapeModeSettings(isEnabled, minimumAspect: 0, maximumAspect: 4));
            Backend.Settings.Receive(new RemoteSettings { properties = [new SettingProperty { key = "LandscapeMode", value = offer }] });
            OrientationHelper.FollowOffer();
        }
    }

    /// <summary>
    /// Parsing an enum in .NET accepts any number in range, even one without a name. "7" therefore
    /// checks that a stored value is known and not merely readable.
    /// </summary>
    [Theory]
    [InlineData("", ScreenRotationSetting.PortraitOnly)]
    [InlineData("7", ScreenRotationSetting.PortraitOnly)]
    [InlineData("LandscapeOnly", ScreenRotationSetting.LandscapeOnly)]
    public void Only_a_known_choice_is_taken_over(string stored, ScreenRotationSetting setting)
    {
        Preferences.SetText("RotationSetting", stored);
        Assert.Equal(setting, OrientationHelper.GetRotationSetting());
    }

    [Fact]
    public void The_columns_of_a_grid_share_its_width()
    {
        var grid = new Grid { Gap = new Vector2(20), Padding = new Insets(10, 0, 10, 0) }.Centred(1000, 400);
        Open(grid);
        grid.Object.Add<ResponsiveGrid>().Init(2, 3);
        Assert.Equal(2, grid.Columns);
        grid.Get<ResponsiveGrid>()!.SetLayout(isLandscape: true);
        Assert.Equal(304, grid.CellSize.X, tolerance: 0.01f);
    }

    /// <summary>
    /// The margin of 0.1 is taken off on both sides, which leaves 80 percent. From 1000 that is
    /// 800, within the limits. From 800 it is 640, raised to 750, and from 2000 it is 1600, cut to
    /// 864.
    /// </summary>
    [Theory]
    [InlineData(800, 750)]
    [InlineData(1000, 800)]
    [InlineData(2000, 864)]
    public void A_panel_keeps_its_margins_within_limits(float room, float size) =>
        Assert.Equal(size, RectTransformUtils.ClampRectSideSizeWithMargin(room, 864, 750, 0.1f), tolerance: 0.01f);
}
