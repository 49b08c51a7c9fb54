using Quellmark.BattleServer;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

// Listens at the programs' ports: to record what is honest, and to count the forgeries that get as far as a handler.
public sealed partial class Siege
{
    private readonly Recording<Said> toBattleServer = new(), toGameServer = new(), toTable = new(), toMenu = new(), reports = new();
    private readonly Recording<(string Method, string Path, IReadOnlyDictionary<string, string> Form)> toWeb = new();

    private static void Note(Recording<Said> recording, ReadOnlySpan<byte> frame, string speaker = "") =>
        recording.Add(FrameHead.Of(frame), new Said(frame.ToArray(), speaker));

    private bool IsHonest(Peer client) => Array.Exists([ada, bea, cy], player => player.World.Transport!.Port == client.Address.Port);

    /// <summary>The honest have logged in by now: who could repeat their logins would simply be them.</summary>
    private void Record()
    {
        var (services, gamePort) = (evening.Services.Running, Simulation.Deployment.GamePort);

        services.World.Transport!.Received += (from, frame) =>
        {
            if (IsHonest(from))
                Note(toGameServer, frame, from.Tag as string ?? "");
            else if (from.Address.Port == ticket?.port)
                Note(reports, frame);
        };

        foreach (var player in (Player[])[ada, cy])
        {
            player.World.Transport!.Received += (from, frame) =>
            {
                // Most chores can be done once, and a refusal has no body to forge.
                if (FrameHead.Of(frame).Kind != MessageHeader.OnRequestResponse || frame[FrameHead.Length..] is [0, 0, 0, 0, ..])
                    Note(from.Address.Port == gamePort ? toMenu : toTable, frame);
            };
        }

        Simulation.Serve(services.World, Simulation.Deployment.WebAddress + "/", request =>
        {
            var (path, form) = (new Uri(request.Address).AbsolutePath, request.Form ?? new Dictionary<string, string>());
            var answer = services.Web.Answer(request);

            if (Sent == 0 || form.GetValueOrDefault("session") == $"{ticket.sessionId}")
                toWeb.Add(path, (request.Method, path, form));

            // Of those who have logged in, he alone ever does so again.
            bool isElis = Sent > 0 && (path.EndsWith(BackEndCalls.Login.Name, StringComparison.Ordinal)
                || form.GetValueOrDefault(BackEndWire.TicketField) == eli.Ask(() => VNNetClient.Instance?.SessionTicket ?? "?"));

            return isElis && random.Range(0, 2) == 0 ? LieToEli(answer) : answer;
        });

        // A request has been dealt with when its answer is none of those that the dispatcher gives by itself.
        foreach (var pest in customers)
        {
            pest.Socket.Received += (_, frame) => fromAccounts.Reached +=
                FrameHead.Of(frame).Kind == MessageHeader.OnRequestResponse && (ErrorCode)BitConverter.ToInt32(frame[FrameHead.Length..])
                    is not (ErrorCode.FAILED or ErrorCode.WRONG_TYPE_REQUEST_HANDLER or ErrorCode.REQUEST_UNCONNECTED) ? 1 : 0;
        }
    }

    private void RecordTable(World server)
    {
        server.Transport!.Received += (from, frame) =>
        {
            if (from.Tag is PlayerLink link && IsHonest(from))
                Note(toBattleServer, frame, link.PlayerId);
        };

        fromSeats.CountAt(server.Transport, (from, head) => head.Kind == MessageHeader.OnPeerSendMessage
            && Enum.IsDefined((MessageFromBattleClient)head.Id)
            && match.GetUserManagerByID((from.Tag as PlayerLink)?.PlayerId) is { isEndGame: false });

        fromBattleServer.CountAt(dot.World.Transport!, (_, head) => head.Kind == MessageHeader.OnServerEmit
            && Enum.IsDefined((MessageFromBattleServer)head.Id) && QMBattleClient.Instance is { Sync.IsResuming: false });

        CountAtEli();
    }

    private void CountAtEli() => fromGameServer.CountAt(eli.World.Transport!, (_, head) => head.IsChat || head.Kind switch
    {
        MessageHeader.OnRequestResponse => requests.ContainsKey((RequestType)head.Id),
        MessageHeader.OnServerEmit => Enum.IsDefined((MessageFromServerAPI)head.Id),
        _ => false,
    });

    /// <param name="Id">Of the player who has said it; empty for a server.</param>
    private sealed record Said(byte[] Frame, string Id);
}
