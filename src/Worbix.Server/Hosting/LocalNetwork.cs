using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Worbix.Server.Hosting;

internal static class LocalNetwork
{
    /// <summary>
    /// The machine's address, or null without a network. If there are several addresses, this prefers a network with a router, because the other
    /// networks can belong to virtual machines. Some VPNs pretend to have a router, so among such networks, those with addresses as homes have them come first.
    /// </summary>
    public static IPAddress? FindAddress() => (
        from card in NetworkInterface.GetAllNetworkInterfaces()
        where card is { OperationalStatus: OperationalStatus.Up, NetworkInterfaceType: not (NetworkInterfaceType.Loopback or NetworkInterfaceType.Tunnel) }
        let properties = card.GetIPProperties()
        from address in properties.UnicastAddresses
        where address.Address.AddressFamily == AddressFamily.InterNetwork
        orderby properties.GatewayAddresses.Any(static gateway => !gateway.Address.Equals(IPAddress.Any)) descending, PrivateAddresses.Contain(address.Address) descending
        select address.Address).FirstOrDefault();
}
