using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>For a developer who wants to know where a game server and its battle servers stand.</summary>
public sealed class TestRequest() : VNUBaseRequest(RequestType.TEST);

public sealed class TestResponse : VNUBaseReceiveResponse
{
    public string externalIP = "";
    public List<string>? listServers;

    public override void Read(ByteReader reader) =>
        (externalIP, listServers) = (reader.GetString(), reader.Left > 0 ? reader.GetStringList() : null);

    public override void Execute()
    {
        var log = World.Current.Log;
        log.Info("externalIP: " + externalIP);

        if (listServers is null)
            log.Warning("List Battle Server Empty");
        else
            log.Info(string.Join('\n', ["ListServer:", .. listServers]));
    }
}
