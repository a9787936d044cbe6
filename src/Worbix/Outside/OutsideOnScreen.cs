/*
 * Adds static properties to Outside that read and replace the services in one shared Services
 * object. Each access asks OnePerGame for that object again, so a replacement takes effect at the
 * next read, but code that kept the old service goes on using it.
 */
namespace Worbix;

/// <summary>The services outside the game that show something on the screen, such as the store. All others are in <see cref="Outside"/>.</summary>
public static class OutsideOnScreen
{
    private static Services Current => OnePerGame<Services>.Instance;

    extension(Outside)
    {
        public static IAdNetwork AdNetwork { get => Current.AdNetwork; set => Current.AdNetwork = value; }

        public static Sharing Sharing { get => Current.Sharing; set => Current.Sharing = value; }

        public static SocialNetwork SocialNetwork { get => Current.SocialNetwork; set => Current.SocialNetwork = value; }

        public static IStore Store { get => Current.Store; set => Current.Store = value; }

        public static Support Support { get => Current.Support; set => Current.Support = value; }

        public static PictureFolder Wallpapers { get => Current.Wallpapers; set => Current.Wallpapers = value; }
    }

    /// <summary>
    /// Holds the defaults, which stay until a setter replaces them, as Showcase does with Store. A
    /// new service needs a property here and one in the extension above.
    /// </summary>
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
