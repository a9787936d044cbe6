namespace Worbix;

/// <summary>The outside services whose desktop answer shows something.</summary>
public static class OutsideOnScreen
{
    private static Answers s_answers = new();

    static OutsideOnScreen() => Host.Resetting += static () => s_answers = new Answers();

    extension(Outside)
    {
        public static IAdNetwork AdNetwork { get => s_answers.AdNetwork; set => s_answers.AdNetwork = value; }

        public static ISharing Sharing { get => s_answers.Sharing; set => s_answers.Sharing = value; }

        public static ISocialNetwork SocialNetwork { get => s_answers.SocialNetwork; set => s_answers.SocialNetwork = value; }

        public static IStore Store { get => s_answers.Store; set => s_answers.Store = value; }

        public static ISupport Support { get => s_answers.Support; set => s_answers.Support = value; }

        public static IWallpapers Wallpapers { get => s_answers.Wallpapers; set => s_answers.Wallpapers = value; }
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
