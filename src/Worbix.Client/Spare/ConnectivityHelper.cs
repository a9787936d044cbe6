using System.Net.NetworkInformation;

namespace Worbix.Client;

public static class ConnectivityHelper
{
    /// <summary>True if the device is connected to a network. This doesn't mean that a server can be reached.</summary>
    public static bool HasInternetConnection => NetworkInterface.GetIsNetworkAvailable();
}
