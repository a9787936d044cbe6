namespace Worbix;

/// <summary>The services outside the game that show something on the screen, such as the store. All others are in <see cref="Outside"/>.</summary>
public static class OutsideOnScreen
{
    private static Services _services = new();

    static OutsideOnScreen() => Host.Resetting += static () => _services = new Services();

    extension(Outside)
    {
        public static IAdNetwork AdNetwork { get => _services.AdNetwork; set => _services.AdNetwork = value; }

        public static Sharing Sharing { get => _services.Sharing; set => _services.Sharing = value; }

        public static SocialNetwork SocialNetwork { get => _services.SocialNetwork; set => _services.SocialNetwork = value; }

        public static IStore Store { get => _services.Store; set => _services.Store = value; }

        public static Support Support { get => _services.Support; set => _services.Support = value; }

        public static PictureFolder Wallpapers { get => _services.Wallpapers; set => _services.Wallpapers = value; }
    }

    private sealed class Services
    {
        public IAdNetwork AdNetwork { get; set; } = new HouseAds();
        public Sharing Sharing { get; set; } = new Sharing();
        public SocialNetwork SocialNetwork { get; set; } = new SocialNetwork();
        public IStore Store { get; set; } = new PlayStore();
        public Support Support { get; set; } = new Support();
        public PictureFolder Wallpapers { get; set; } = new PictureFolder();
    }
}
