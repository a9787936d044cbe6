using System.IO.Enumeration;
using System.Reflection;

namespace Worbix.Gallery;

/// <summary>All screens that can be drawn without playing the game, so that people can compare them.</summary>
public static class SampleScreens
{
    private static readonly (int Width, int Height)[] Sizes = [(360, 640), (540, 960), (1080, 1920), (1600, 900), (1024, 768), (900, 960)];

    /// <summary>Every method marked with a <see cref="GalleryAttribute"/>, by its name.</summary>
    public static IReadOnlyDictionary<string, Func<Component>> All { get; } = typeof(SampleScreens).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Select(method => (Method: method, Entry: method.GetCustomAttribute<GalleryAttribute>()))
        .Where(found => found.Entry is not null)
        .ToDictionary(found => found.Entry!.Name, found => WithShowcase(found.Method.CreateDelegate<Func<Component>>()));

    /// <summary>Saves pictures of all screens in every size, and writes to the console which texts are cut in them.</summary>
    /// <param name="choice">The beginning of the pictures' names: "Home" for the home screen, "*1600x900" for all screens in one size.</param>
    /// <param name="withLongTexts">Makes all texts longer, as in languages with longer words.</param>
    /// <param name="language">A two-letter code. English without one.</param>
    public static void Draw(string folder, string choice = "", bool withLongTexts = false, string language = "")
    {
        LongTexts.AreShown = withLongTexts;
        foreach (var (name, build) in All)
        {
            foreach (var (width, height) in Sizes)
            {
                var picture = $"{name} {width}x{height}.png";
                if (FileSystemName.MatchesSimpleExpression($"{choice}*", picture))
                {
                    Draw(build, language, width, height, Path.Combine(folder, picture));
                }
            }
        }
    }

    private static Func<Component> WithShowcase(Func<Component> build) => () =>
    {
        Outside.IsShowcase = true;
        return build();
    };

    private static void Draw(Func<Component> build, string language, int width, int height, string path)
    {
        using var host = new HeadlessHost(width, height);
        App.Language = language;
        LocalizationManager.Init();
        host.Screen.Orientations = ScreenOrientations.Both;
        InlineSprites.Install();
        host.Scenes.Register("Gallery", scene => scene.Add(new Layer().With(build())));
        host.Scenes.Load("Gallery");
        // After this time, the screen's animations have ended.
        host.Advance(3.5f);
        var cut = new HashSet<string>();
        // Labels know whether they are cut. Buttons, tabs and tags cut their texts while they are drawn.
        Lettering.Cut += Add;
        host.SavePicture(path);
        Lettering.Cut -= Add;
        cut.UnionWith(host.Scenes.FindAll<Label>().Where(static label => label is { IsActiveAndEnabled: true, Box.Width: > 0, IsCut: true }).Select(static label => label.Text));
        foreach (var text in cut)
        {
            Console.WriteLine($"{Path.GetFileName(path)} cuts “{text}”");
        }

        void Add(string text) => cut.Add(text);
    }
}
