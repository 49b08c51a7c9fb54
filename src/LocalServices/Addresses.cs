using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.LocalServices;

/// <summary>The addresses of this machine, and what its neighbours do with them.</summary>
internal static class Addresses
{
    /// <exception cref="CannotRunException">Nobody can listen there: the address is another machine's.</exception>
    public static void RequireOwn(IPAddress listen)
    {
        try
        {
            using var probe = new UdpClient(new IPEndPoint(listen, 0));
        }
        catch (SocketException failure)
        {
            throw new CannotRunException(
                $"This machine does not have the address {listen}; --listen 0.0.0.0 takes all that it has.", failure);
        }
    }

    /// <summary>The options with which a friend plays here, once for each address under which he may find this machine.</summary>
    public static IEnumerable<string> OptionsForFriends(Deployment deployment)
    {
        int port = deployment.WebPort;
        string ports = port == new Deployment().WebPort ? ""
            : deployment == deployment.OnPortsFrom(port) ? $" --ports {port}"
            : $" --web-port {port}";

        return from card in NetworkInterface.GetAllNetworkInterfaces()
               where card.OperationalStatus != OperationalStatus.Down
               from own in card.GetIPProperties().UnicastAddresses
               where own.Address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(own.Address)
               where deployment.Listen.Equals(IPAddress.Any) || deployment.Listen.Equals(own.Address)
               select $"--server {own.Address}{ports}";
    }
}
