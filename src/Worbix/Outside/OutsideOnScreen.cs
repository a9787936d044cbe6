namespace Worbix;

/// <summary>The outside services whose desktop answer shows something.</summary>
public static class OutsideOnScreen
{
    private static Answers _answers = new();

    static OutsideOnScreen() => Host.Resetting += static () => _answers = new Answers();

    extension(Outside)
    {
        public static IAdNetwork AdNetwork { get => _answers.AdNetwork; set => _answers.AdNetwork = value; }

        public static ISharing Sharing { get => _answers.Sharing; set => _answers.Sharing = value; }

        public static ISocialNetwork SocialNetwork { get => _answers.SocialNetwork; set => _answers.SocialNetwork = value; }

        public static IStore Store { get => _answers.Store; set => _answers.Store = value; }

        public static ISupport Support { get => _answers.Support; set => _answers.Support = value; }

        public static IWallpapers Wallpapers { get => _answers.Wallpapers; set => _answers.Wallpapers = value; }
    }

    private sealed class Answers
    {
        public IAdNetwork AdNetwork { get; set; } = new HouseAds();

        public ISharing Sharing { get; set; } = new ClipboardSharing();

        public ISocialNetwork SocialNetwork { get; set; } = new DesktopSocialNetwork();

        public IStore Store { get; set; } = new PlayStore();

        public ISupport Support { get; set; } = new InGameSupport();

        public IWallpapers Wallpapers { get; set; } = new PictureFolder();
    }
}
