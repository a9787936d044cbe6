using System.Reflection;

namespace Worbix.Developer;

/// <summary>All screens that can be drawn without playing up to them, so that a person can look at them side by side.</summary>
public static class Gallery
{
    private static readonly (int ShortSide, int LongSide)[] Sizes = [(360, 640), (540, 960), (1080, 1920)];

    /// <summary>Every method marked with a <see cref="GalleryAttribute"/>, by its name.</summary>
    public static IReadOnlyDictionary<string, Func<Component>> Screens { get; } = Assembly.GetExecutingAssembly().GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Select(method => (Method: method, Entry: method.GetCustomAttribute<GalleryAttribute>()))
        .Where(found => found.Entry is not null)
        .ToDictionary(found => found.Entry!.Name, found => found.Method.CreateDelegate<Func<Component>>());

    /// <summary>Saves pictures of all screens, or of those whose name begins with <paramref name="start"/>, in every size.</summary>
    /// <param name="withLongTexts">Shows what becomes of them in a wordier language.</param>
    /// <param name="language">A two-letter code. English without one.</param>
    public static void Draw(string folder, string start = "", bool withLongTexts = false, string language = "")
    {
        LongTexts.AreShown = withLongTexts;
        foreach (var (name, build) in Screens.Where(screen => screen.Key.StartsWith(start, StringComparison.OrdinalIgnoreCase)))
        {
            var isLandscape = build.Method.GetCustomAttribute<GalleryAttribute>()!.IsLandscape;
            foreach (var (shortSide, longSide) in Sizes)
            {
                var (width, height) = isLandscape ? (longSide, shortSide) : (shortSide, longSide);
                Draw(build, language, width, height, Path.Combine(folder, $"{name} {width}x{height}.png"));
            }
        }
    }

    private static void Draw(Func<Component> build, string language, int width, int height, string path)
    {
        using var host = new HeadlessHost(width, height);
        App.Language = language;
        LocalizationManager.Init();
        host.Screen.Orientations = width > height ? ScreenOrientations.Landscape : ScreenOrientations.Portrait;
        InlineSprites.Install();
        host.Scenes.Register("Gallery", scene => scene.Add(new Layer().With(build())));
        host.Scenes.Load("Gallery");
        // Long enough for screens to arrive and numbers to count up.
        host.Advance(3.5f);
        host.SavePicture(path);
    }
}
