using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>Hears when a battle server takes back what a player has bought. As long as everything arrives it never has to.</summary>
public static class Revokes
{
    /// <param name="hear">Gets a sentence with the time.</param>
    public static void Watch(MemoryNetwork network, World battleServer, Action<string> hear) => network.Sending += (from, port, frame) =>
    {
        if (from == battleServer.Transport && BitConverter.ToInt16(frame) == MessageHeader.OnServerEmit
            && (MessageFromBattleServer)BitConverter.ToInt32(frame, sizeof(short)) is >= MessageFromBattleServer.RevokeBuyChess and var id)
            hear($"{network.Now:F2} the player behind port {port} hears {id}");
    };
}
