using System.Numerics;
using Worbix.Engine;
using Worbix.Ui;

namespace Worbix.Tests.Ui;

public sealed class OrientationTests : IDisposable
{
    private readonly HeadlessHost _host = new(1600, 1200);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_wide_window_keeps_the_upright_layout_until_the_player_wants_another()
    {
        var scaled = _host.Scenes.Active.Add(new Layer()).Object.AddChild(new Area());
        scaled.Object.Add(new ResponsiveScale { m_landscapeScale = 2 });
        var moved = scaled.Object.AddChild(new Area());
        moved.Object.Add(new ResponsiveRectTransform { m_anchorPos = new(new Vector2(70, 0), new Vector2(30, 0)) });
        Assert.Equal(new Vector2(1080, 1920), _host.Screen.Size);

        OrientationHelper.SetRotationSetting(ScreenRotationSetting.AutoRotate);
        Assert.True(OrientationHelper.IsLandscape && OrientationHelper.IsTablet);
        Assert.Equal(new Vector2(1920, 1440), _host.Screen.Size);
        Assert.Equal((new Vector2(2), 70), (scaled.Box.Scale, moved.Box.Anchored.X));
        Assert.Equal("AutoRotate", Preferences.GetText("RotationSetting"));

        OrientationHelper.SetRotationSetting(ScreenRotationSetting.PortraitOnly);
        Assert.Equal(new Vector2(1080, 1920), _host.Screen.Size);
        Assert.Equal((Vector2.One, 30), (scaled.Box.Scale, moved.Box.Anchored.X));
    }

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
        _host.Scenes.Active.Add(new Layer()).With(grid);
        grid.Object.Add<ResponsiveGrid>().Init(2, 3);
        Assert.Equal(2, grid.Columns);
        grid.Get<ResponsiveGrid>()!.SetLayout(isLandscape: true);
        Assert.Equal(304, grid.CellSize.X, tolerance: 0.01f);
    }

    [Theory]
    [InlineData(800, 750)]
    [InlineData(1000, 800)]
    [InlineData(2000, 864)]
    public void A_panel_keeps_its_margins_within_limits(float room, float size) =>
        Assert.Equal(size, RectTransformUtils.ClampRectSideSizeWithMargin(room, 864, 750, 0.1f), tolerance: 0.01f);
}
