/*
 * Passes on the app's online state, read afresh each time.
 */
namespace Worbix.Foundation;

public static class ConnectivityHelper
{
    public static bool HasInternetConnection => App.IsOnline;
}
