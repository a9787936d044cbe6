namespace Worbix.Help;

/// <summary>Opens screens of the help and privacy centre for the gallery.</summary>
internal static class CentreSamples
{
    public static Component Show(Func<AbstractViewWrapper> screen) => Show(screen, static screen => screen.Open(WorbixTovCenter.GameLanguage));

    public static Component Show<T>(Func<T> screen, Action<T> open) where T : AbstractViewWrapper
    {
        var game = new Backdrop().Fill();
        game.Invoke(() =>
        {
            Host.Current.Scenes.Active.Add(new TovCenter());
            open(screen());
        }, 0);
        return game;
    }
}
