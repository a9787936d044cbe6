using System.Net.NetworkInformation;

namespace Worbix.Client;

public static class ConnectivityHelper
{
    /// <summary>The device is in some network. Whether a server answers there is another matter.</summary>
    public static bool HasInternetConnection => NetworkInterface.GetIsNetworkAvailable();
}
