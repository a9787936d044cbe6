/*
 * Checks that each login screen keeps its full number of buttons inside the window in wide, tall
 * and nearly square shapes. One host is resized while the screen stays open, so the layout has to
 * adapt and not just start out right.
 */
using Worbix.Gallery;

namespace Worbix.Tests.Account;

public sealed class LoginScreenTests
{
    [Theory]
    [InlineData("Login", 4)]
    [InlineData("Login, with an account", 3)]
    [InlineData("Login, forgotten password", 2)]
    [InlineData("Login, new account", 2)]
    [InlineData("Update needed", 1)]
    public void All_buttons_are_on_the_screen_however_the_window_is_shaped(string name, int buttons)
    {
        using var host = new HeadlessHost(1600, 900);
        OrientationHelper.SetRotationSetting(ScreenRotationSetting.AutoRotate);
        var layer = host.Scenes.Active.Add(new Layer()).With(SampleScreens.All[name]());
        host.Advance(2);
        Check();
        host.Resize(1080, 1920);
        Check();
        host.Resize(1024, 768);
        Check();

        void Check()
        {
            // The layout needs some frames to follow a new window size before the boxes are
            // measured.
            host.Advance(0.1f);
            var half = host.Screen.Size / 2;
            var shown = layer.Object.GetAllInChildren<Button>().Select(static button => button.Box).ToArray();
            Assert.Equal(buttons, shown.Length);
            // World positions count from the middle of the screen. At a width of 1600, a button
            // 200 wide may have its centre at most 700 from the middle.
            Assert.All(shown, box => Assert.True(
                MathF.Abs(box.WorldCentre.X) + box.Width / 2 <= half.X && MathF.Abs(box.WorldCentre.Y) + box.Height / 2 <= half.Y,
                $"{box.WorldCentre} {box.Size}"));
        }
    }
}
