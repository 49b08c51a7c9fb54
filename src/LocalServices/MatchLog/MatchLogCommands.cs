/*
 * Turns web calls under the match log's path into reads and changes of the MatchLogBook, and
 * answers in JSON. Open registers one handler; Answer checks the key and the caller's machine,
 * then goes by the call's name. Create has to come first for a match, since NoteStandings and
 * Reward only change lines that it has laid down through Book.Begin. Both answer NOT_FOUND when
 * the match does not run or a line is missing.
 */
using System.Text.Json;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Storage;
using Quellmark.LocalServices.Web;
using static Quellmark.Game.Account.PFConstants;
using static Quellmark.Game.NetClient.MatchLogRequest;

namespace Quellmark.LocalServices.MatchLog;

/// <summary>
/// The match log's web side. Every client has its key, so the key is enough for reading; writing is for this machine alone, and only
/// into matches that run.
/// </summary>
internal sealed class MatchLogCommands(Services services, Func<int, bool> isRunning)
{
    private MatchLogBook Book => services.MatchLog;

    public void Open() => services.Web.Post(WebPaths.MatchLog + "/*", call => WebReply.Json(Answer(call)));

    private static string Refusal(ErrorCode why) => MatchLogJson.Write(new HttpResponseBase { error = (int)why });

    private static string Done(bool isFound) => Refusal(isFound ? ErrorCode.OK : ErrorCode.NOT_FOUND);

    /// <summary>
    /// Text that is no number, or one too large for an int, becomes 0 rather than an error.
    /// </summary>
    private static int Number(string text) => int.TryParse(text, out int number) ? number : 0;

    private string Answer(WebCall call)
    {
        bool isWriting = call.Name is URL_CREATE or URL_UPDATE_ROUND or URL_UPDATE_DIED or URL_UPDATE_END_BATTLE or URL_UPDATE_REWARD;

        if (!Secrets.AreEqual(call["key"], services.Deployment.MatchLogKey) || isWriting && !call.IsFromThisMachine)
            return Refusal(ErrorCode.NOT_AUTHORIZED);

        try
        {
            return call.Name switch
            {
                URL_CREATE => Create(MatchLogJson.Read<BattleServerConnectionInfoPacket>(call["info"])),
                URL_UPDATE_ROUND or URL_UPDATE_DIED or URL_UPDATE_END_BATTLE => Done(NoteStandings(call, Number(call["session"]))),
                URL_UPDATE_REWARD => Done(Reward(call, Number(call["session"]))),
                URL_FETCH_LOGS => MatchLogJson.Write(new FetchBattleLogsResponse { board = MatchLogJson.Write(Book.BoardOf(call["id"])) }),
                URL_FETCH_MATCH => Fetch(Number(call["id"])),
                URL_FETCH_NEWEST_MATCH => Fetch(NewestOf(call["id"], Number(call["room"]))),
                _ => Refusal(ErrorCode.WRONG_TYPE_REQUEST_HANDLER),
            };
        }
        catch (JsonException)
        {
            return Refusal(ErrorCode.InvalidParams);
        }
    }

    private string Create(BattleServerConnectionInfoPacket info)
    {
        // Begin deletes whatever lines the number has, so without this check a late call could
        // wipe the log of a finished match.
        if (!isRunning(info.sessionId))
            return Refusal(ErrorCode.NOT_FOUND);

        // Seats are numbered before Begin drops the empty ones, so the ids keep their gaps: with
        // seat 1 empty in match 7, the lines are 7.0, 7.2 and so on. A list shorter than that of
        // the players yields null or 0.
        Book.Begin(info.sessionId, (info.userPFIDs ?? []).Select((playerId, seat) => new BattleLogPacket
        {
            id = $"{info.sessionId}.{seat}",
            matchInfoID = $"{info.sessionId}",
            session = info.sessionId,
            createTime = (long)(services.Now - DateTime.UnixEpoch).TotalSeconds,
            running = true,
            playfabID = playerId,
            displayName = info.usernames?.ElementAtOrDefault(seat),
            clanName = "",
            avatar = info.userAvatars?.ElementAtOrDefault(seat) ?? 0,
            avatarFrame = info.userAvatarFrames?.ElementAtOrDefault(seat) ?? 0,
            leagueIcon = info.userRanks?.ElementAtOrDefault(seat) ?? 0,
            kingAvatar = info.userKings?.ElementAtOrDefault(seat) ?? 0,
            rankPoint = services.Accounts.Find(playerId ?? "")?[STAT_RANK_POINT] ?? 0,
            chessPies = [],
            chessStars = [],
        }));

        return MatchLogJson.Write(new MakeMatchInfo2ESResponse { matchInfoID = $"{info.sessionId}" });
    }

    private bool NoteStandings(WebCall call, int matchId)
    {
        string[] players = MatchLogJson.Read<string[]>(call["userPFIDs"]);
        // The columns are read and measured before the first line changes, so a list of the wrong
        // length alters nothing, and the indexes below stay in range.
        int[] ranks = Column<int>("rank"), won = Column<int>("listWinRound"), rounds = Column<int>("listRound");
        int[][] pieces = Column<int[]>("listChess"), stars = Column<int[]>("listStarOfChess");

        return isRunning(matchId) && players.Index().All(seat => Book.Change(matchId, seat.Item, Number(call["matchLength"]), line =>
        {
            // A round's report leaves the line running. The other two give it its place and so end
            // it; Place passes over a line that has ended, so a player who died 6th stays 6th when
            // the end is reported.
            if (call.Name != URL_UPDATE_ROUND)
                Book.Place(line, ranks[seat.Index]);

            (line.winRound, line.totalRound) = (won[seat.Index], rounds[seat.Index]);
            (line.chessPies, line.chessStars) = (pieces[seat.Index]?.ToList(), stars[seat.Index]?.ToList());
        }));

        T[] Column<T>(string field) =>
            MatchLogJson.Read<T[]>(call[field]) is var column && column.Length == players.Length ? column : throw new JsonException(field);
    }

    /// <summary>
    /// Change keeps the greater length, so 0 seconds leaves the stored one as it is. The points are
    /// overwritten, but the rank counts only if the line was still running.
    /// </summary>
    private bool Reward(WebCall call, int matchId) => isRunning(matchId) && Book.Change(matchId, call["playfabID"], seconds: 0, line =>
    {
        Book.Place(line, Number(call["rank"]));
        (line.rankPoint, line.changeBalancePoint) = (Number(call["rankPoint"]), Number(call["changeBalancePoint"]));
    });

    /// <summary>A client that has started anew knows no match, and still has its result to show.</summary>
    private int NewestOf(string playerId, int room) =>
        Book.Find(room)?.logs!.Exists(line => line.playfabID == playerId) == true ? room : Book.NewestOf(playerId);

    /// <summary>
    /// The match is JSON within JSON: a text field of the answer, to be parsed a second time.
    /// </summary>
    private string Fetch(int matchId) =>
        Book.Find(matchId) is { } match
            ? MatchLogJson.Write(new FetchMatch2ESResponse { match = MatchLogJson.Write(match) })
            : Refusal(ErrorCode.NOT_FOUND);
}
