/*
 * Opens other games, or asks whether they can be opened, by passing each call to an
 * IPlatformUtils; a null id or scheme becomes an empty string, so the platform code isn't handed
 * null.
 */
namespace Worbix.Ads.CrossPromo;

public interface ICrossPromoUtils
{
    /// <param name="callback">Called with true if the game is installed, before it opens.</param>
    void TryOpenApplication(string? appIdOrScheme, Action<bool> callback);

    bool CanOpenApplication(string? appIdOrScheme);
}

public sealed class CrossPromoUtils(IPlatformUtils platformUtils) : ICrossPromoUtils
{
    public CrossPromoUtils()
        : this(Outside.OtherGames)
    {
    }

    public void TryOpenApplication(string? appIdOrScheme, Action<bool> callback) => platformUtils.TryOpenApplication(appIdOrScheme ?? "", callback);

    public bool CanOpenApplication(string? appIdOrScheme) => platformUtils.CanOpenApplication(appIdOrScheme ?? "");
}
