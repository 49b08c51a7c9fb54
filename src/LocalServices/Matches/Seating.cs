using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Matches;

/// <summary>Writes the ticket of a match: the players as their accounts have them, and bots of their own standing beside them.</summary>
internal static class Seating
{
    /// <summary>The bots play badly on purpose while nobody at the table is above this rank.</summary>
    private const UserRank BeginnerRank = UserRank.PAWN_I;

    public static BattleServerConnectionInfoPacket Ticket(int matchId, List<Account> players, GameRandom dice)
    {
        var names = QMConfigManager.Tables.configListBot.Records.ToList();
        dice.Shuffle(names);
        List<Account> seats = [.. players];

        foreach (var name in names.Take(GameConst.Seats - players.Count))
            seats.Add(Bot(name, dice.Pick(players), seats, dice));

        return new BattleServerConnectionInfoPacket
        {
            sessionId = matchId,
            easyMode = players.TrueForAll(player => player[STAT_RANK] <= (int)BeginnerRank),
            userPFIDs = Column(seat => seat.Id),
            usernames = Column(seat => seat.Name),
            userKings = Column(seat => seat[STAT_KING_EQUIPPED]),
            userLevels = Column(seat => (ushort)seat[STAT_LEVEL]),
            userRanks = Column(seat => (ushort)seat[STAT_RANK]),
            userArenas = Column(seat => seat[STAT_ARENA_EQUIPPED]),
            userAvatars = Column(seat => seat[STAT_AVATAR_EQUIPPED]),
            userAvatarFrames = Column(seat => seat[STAT_AVATAR_FRAME_EQUIPPED]),
            userSRRPieces = players.Index().ToDictionary(seat => seat.Index, seat => Ultimates(seat.Item)),
            vips = Column(_ => false),
            equippedKingStar = Column(seat => QMKingStarClient.FindStar(seat.KingStars, seat[STAT_KING_EQUIPPED])),
        };

        T[] Column<T>(Func<Account, T> value) => [.. seats.Select(value)];
    }

    private static Account Bot(ConfigListBotRecord name, Account peer, List<Account> seated, GameRandom dice)
    {
        // In an upright window a face is all by which a player finds himself among the eight.
        var faces = Catalog.Of(CLASS_AVATAR).Where(face => !seated.Exists(seat => seat[STAT_AVATAR_EQUIPPED] == face.Number)).ToArray();

        return new Account
        {
            Id = name.id,
            Name = name.displayName,
            [STAT_LEVEL] = Math.Clamp(peer[STAT_LEVEL] + dice.Range(-2, 3), 1, QMConfigManager.Tables.configAccountLevel.Records.Count),
            [STAT_RANK] = Math.Clamp(peer[STAT_RANK] + dice.Range(-1, 2), 0, (int)UserRank.QUEEN),
            [STAT_KING_EQUIPPED] = Catalog.OfBot(CLASS_KING, dice).Number,
            [STAT_ARENA_EQUIPPED] = Catalog.OfBot(CLASS_ARENA, dice).Number,
            [STAT_AVATAR_EQUIPPED] = faces.Length > 0 ? dice.Pick(faces).Number : Catalog.OfBot(CLASS_AVATAR, dice).Number,
        };
    }

    private static Dictionary<int, int> Ultimates(Account player) => QMConfigManager.Tables.configSSR.Records
        .Where(item => player.Holds(item.catalogItemId) > 0)
        .ToDictionary(item => item.unitId, item => player.Holds(item.catalogItemId));
}
