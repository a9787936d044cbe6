using Worbix.Account;

namespace Worbix.Scenes;

/// <summary>The first picture that the player sees. It shows only the game's name, because all else takes longer to make.</summary>
public static class TitleScene
{
    public const string Name = "TitleScene";

    public static void Build(Scene scene)
    {
        OrientationHelper.InitOrientation();
        var screen = StillScreen(LoginViewController.Logo().WideHigher(LoginViewController.WideLift));
        screen.Glow = 620;
        scene.Add(new Layer().With(screen));
    }
}
