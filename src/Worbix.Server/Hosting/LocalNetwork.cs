using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Worbix.Server.Hosting;

/// <summary>Finds this machine's address in the local network.</summary>
internal static class LocalNetwork
{
    /// <summary>
    /// Null without a network. If there are several addresses, this returns the one with a router. Other addresses can belong to virtual machines.
    /// </summary>
    public static IPAddress? FindAddress() => (
        from card in NetworkInterface.GetAllNetworkInterfaces()
        where card is { OperationalStatus: OperationalStatus.Up, NetworkInterfaceType: not (NetworkInterfaceType.Loopback or NetworkInterfaceType.Tunnel) }
        let properties = card.GetIPProperties()
        from address in properties.UnicastAddresses
        where address.Address.AddressFamily == AddressFamily.InterNetwork
        orderby properties.GatewayAddresses.Any(static gateway => !gateway.Address.Equals(IPAddress.Any)) descending
        select address.Address).FirstOrDefault();
}
