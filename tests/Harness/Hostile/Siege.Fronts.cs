using System.Net;
using System.Text;
using Quellmark.BattleServer;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Web;

namespace Quellmark.Harness;

// Who sends what. The rates stay just within what the services allow each sender, so that the forgeries get in.
public sealed partial class Siege
{
    private readonly Front fromSeats = new("seats to the battle server");
    private readonly Front fromAccounts = new("accounts to the game server");
    private readonly Front fromWeb = new("web requests");
    private readonly Front fromStrangers = new("strangers to all ports");
    private readonly Front fromBattleServer = new("battle server to a client");
    private readonly Front fromGameServer = new("game server to a client");

    private MemoryTransport? stranger;

    public IReadOnlyList<Front> Fronts => [fromSeats, fromAccounts, fromWeb, fromStrangers, fromBattleServer, fromGameServer];

    private static byte[] Search => Intruder.Written(writer =>
    {
        writer.Put(MessageHeader.OnRequestResponse);
        writer.Put((int)RequestType.MATCHMAKING);
    });

    private long Sent => Fronts.Sum(front => front.Sent);

    private static byte[] FrameOf(IVNUMessageSender message) =>
        Intruder.Written(writer => BattleFrame.Write(writer, message, SenderType.BATTLE_CLIENT));

    /// <summary>An honest player's frame with a forger's id in the place of his, or it would be turned away for that alone.</summary>
    private static byte[] Signed(Said said, Intruder forger)
    {
        byte[] frame = [.. said.Frame];

        if (said.Id.Length > 0 && frame.AsSpan().IndexOf(Encoding.ASCII.GetBytes(said.Id)) is >= 0 and int at)
            Encoding.ASCII.GetBytes(forger.Id).CopyTo(frame, at);

        return frame;
    }

    private static byte[] GreetingAtTable(World battleServer, string playerId) =>
        Intruder.Written(writer => Array.ForEach([TicketOf(playerId, battleServer), playerId], writer.Put));

    private static string TicketOf(string playerId, World battleServer) =>
        DerivedSecret.Of(playerId, battleServer.Scene.Find<BattleServerConnector>()!.Options.secretKey);

    private byte[] Forge(byte[] real, Recording<Said> kin) => forger.Forge(real, () => kin.Pick(random).Frame);

    private void Fire(bool mayCheatsFall)
    {
        Repeat(24, () => Cheat(random.Pick(seated), mayCheatsFall));
        Repeat(10, () => Pester(customers[(int)(fromAccounts.Sent % customers.Count)]));
        Repeat(5, PostToWeb);
        Repeat(6, Knock);
        Repeat(3, LieToDot);
        Repeat(2, LieToEli);

        static void Repeat(int times, Action action)
        {
            for (int i = 0; i < times; i++)
                action();
        }
    }

    private void Cheat(Intruder cheat, bool mayFall)
    {
        byte[] real = random.Range(0, 2) == 0 ? FrameOf(OwnMove(SeatOf(cheat))) : Signed(toBattleServer.Pick(random), cheat);
        byte[] forged = Forge(real, toBattleServer);
        var id = (MessageFromBattleClient)FrameHead.Of(forged).Id;
        bool isFatal = id is MessageFromBattleClient.UserQuitMatch or MessageFromBattleClient.UserFinishedRound;

        // Nobody listens to a king who has gone, so he leaves that to the end.
        if (mayFall || !isFatal)
            fromSeats.Send(cheat.BattleServer!, cheat.Socket.Port, forged);
    }

    /// <summary>What his own client could say now. The recordings name other people's cards and pieces, and mostly end at that.</summary>
    private IVNUMessageSender OwnMove(QMGameManager seat)
    {
        var pieces = seat.OwnPieces;
        int card = seat.roundInfo.drawChesses.ElementAtOrDefault(random.Range(0, 5)), newId = random.Range(1, int.MaxValue);
        var (cell, place) = (new Cell(random.Range(0, 7), random.Range(0, 4)), (byte)random.Range(0, 8));

        if (pieces.Count == 0 || random.Range(0, 6) == 0)
            return new C2S_UserBuyAndPutChess(new() { pieceId = card, pieceInstanceId = newId, gridPoint = cell, indexSlot = place });

        var piece = random.Pick(pieces);
        int id = piece.Object.GetNetId();

        return random.Range(0, 16) switch
        {
            < 2 => new C2S_UserBuyChess(new() { pieceId = card, pieceInstanceId = newId }),
            < 7 => new C2S_PutPieceToBoard(new() { instanceId = id, gridPoint = cell }),
            < 9 => new C2S_PutPieceToPool(new() { instanceId = id, indexPlace = place }),
            < 11 => new C2S_SwapPieceToPool(new() { instanceId = id, indexPlace = place }),
            < 12 when seat.chessBoard.IsFull => C2S_UserSellChess.Of(piece),
            _ => new C2S_UpgradePiece(new()
            {
                pieceId = piece.Home.Id,
                pieceInstanceId = newId,
                star = piece.Home.Star + 1,
                piecesIdDestroy = [.. pieces.Where(copy => copy.Home.Id == piece.Home.Id).Select(copy => copy.Object.GetNetId())],
                gridPoint = cell,
                IndexPlace = place,
            }),
        };
    }

    private void Pester(Intruder pest)
    {
        byte[] forged = Forge(Signed(toGameServer.Pick(random), pest), toGameServer);
        fromAccounts.Send(pest.GameServer, pest.Socket.Port, forged);
    }

    private void PostToWeb()
    {
        var (method, path, form) = toWeb.Pick(random);
        Dictionary<string, string> fields = new(form);

        if (fields.ContainsKey(BackEndWire.TicketField))
            fields[BackEndWire.TicketField] = random.Pick(customers).Ticket;

        // The body of a call, more often than its ticket
        string? field = fields.Count == 0 ? null
            : fields.ContainsKey(BackEndWire.BodyField) && random.Range(0, 8) > 0 ? BackEndWire.BodyField
            : random.Pick([.. fields.Keys]);

        if (field is null || random.Range(0, 16) == 0)
            path = forger.Forge(path, () => toWeb.Pick(random).Path);
        else
            fields[field] = forger.Forge(fields[field], () => toWeb.Pick(random).Form.Values.LastOrDefault(""));

        var from = random.Range(0, 4) == 0 ? IPAddress.Loopback : new IPAddress([192, 0, 2, (byte)random.Range(1, 40)]);
        var reply = evening.Services.Running.Web.Answer(new WebCall(method, path, fields, from, Deployment.Loopback));
        fromWeb.Sent++;
        fromWeb.Reached += reply.Status is HttpStatusCode.NotFound or HttpStatusCode.TooManyRequests ? 0 : 1;
    }

    /// <summary>He has only the door: datagrams, and greetings. The only true ticket that he knows is Cy's, who has no seat.</summary>
    private void Knock()
    {
        if (stranger is null)
        {
            (stranger = Simulation.Network.Join()).Start();
            stranger.Connected += peer => Faults.Add($"a stranger was let in at port {peer.Address.Port}");
        }

        var target = random.Pick([match.World, evening.Services.World, ada.World, cy.World]).Transport!;
        var kin = random.Pick([toBattleServer, toGameServer, toTable, toMenu, reports]);
        byte[] real = [.. kin.Pick(random).Frame];

        if (random.Range(0, 8) == 0)
        {
            string known = TicketOf(cy.Id, match.World);
            string[] words = random.Pick<string[]>(
            [
                [known, cy.Id], [known, ada.Id], [known, "bot_01"],
                [bea.Id, "ticket", Simulation.Deployment.KEY_CONNECTION], [Simulation.Deployment.KEY_SERVER_BATTLE],
            ]);

            stranger.Connect(Deployment.Loopback, target.Port, Forge(Intruder.Written(writer => Array.ForEach(words, writer.Put)), kin));
        }
        else
        {
            short kind = random.Pick([FrameHead.Of(real).Kind, MessageHeader.OnUnconnectedRequest, MessageHeader.OnUnconnectedMessage]);
            BitConverter.TryWriteBytes(real, kind);
            stranger.SendUnconnected(new IPEndPoint(IPAddress.Loopback, target.Port), Forge(real, kin));
        }

        fromStrangers.Sent++;
        fromStrangers.Reached += target.IsRunning ? 1 : 0;
    }

    private void LieToDot()
    {
        if (LinkTo(dot, match.World) is { } link)
            fromBattleServer.Send(link, ticket.port, Forge(toTable.Pick(random).Frame, toTable));
    }

    private void LieToEli()
    {
        if (LinkTo(eli, evening.Services.World) is not { } link || eli.Ask(() => VNPlayersManager.PlayerMe) is null)
            return;

        byte[] forged = Forge(toMenu.Pick(random).Frame, toMenu);

        // An answer is read only by who has asked; this one comes before the true one.
        if (FrameHead.Of(forged) is (MessageHeader.OnRequestResponse, int id) && requests.TryGetValue((RequestType)id, out var ask))
            eli.Do(ask);

        fromGameServer.Send(link, Simulation.Deployment.GamePort, forged);
    }

    private WebAnswer LieToEli(WebAnswer answer)
    {
        fromGameServer.Sent++;
        fromGameServer.Reached++;
        return answer with { Body = Encoding.UTF8.GetBytes(forger.Forge(answer.Text, () => answer.Text)) };
    }

    private static Peer? LinkTo(Player player, World server) =>
        server.Transport!.Peers.LastOrDefault(peer => peer.Address.Port == player.World.Transport!.Port);
}
