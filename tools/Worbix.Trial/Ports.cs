using System.Net;
using System.Net.Sockets;

namespace Worbix.Trial;

/// <summary>
/// Addresses on this computer for servers that may be off for a while. Nobody else gets their ports meanwhile: these ports are lower than those that a
/// system gives to programs by itself, and each test program that runs has a hundred of its own.
/// </summary>
public static class Ports
{
    private const int Count = 100;

    /// <summary>Listens at the first of the hundred ports until the program ends. This tells the other test programs that they are taken.</summary>
    private static readonly TcpListener First = Take();

    private static int _last;

    /// <summary>An address at which no server is on.</summary>
    public static string FindAddress() => $"http://127.0.0.1:{((IPEndPoint)First.LocalEndpoint).Port + 1 + _last++ % (Count - 1)}";

    private static TcpListener Take()
    {
        for (var port = 20_000;; port += Count)
        {
            try
            {
                var listener = new TcpListener(IPAddress.Loopback, port);
                listener.Start();
                return listener;
            }
            catch (SocketException)
            {
                // Another test program has these ports.
            }
        }
    }
}
