using System.Net;

namespace Worbix.Wire;

/// <summary>Addresses that only lead to computers in the same network, such as 192.168.1.20. Most homes use them behind their router.</summary>
public static class PrivateAddresses
{
    private static readonly IPNetwork[] Networks = Array.ConvertAll(
        ["0.0.0.0/8", "10.0.0.0/8", "100.64.0.0/10", "169.254.0.0/16", "172.16.0.0/12", "192.0.0.0/24", "192.168.0.0/16"],
        static text => IPNetwork.Parse(text));

    public static bool Contain(IPAddress address) => Array.Exists(Networks, network => network.Contains(address));
}
