using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>
/// The copies that all players of a match share. Every shop is drawn from them; what was shown and not bought comes back,
/// and so does what is sold.
/// </summary>
public sealed partial class ChessPool : ManualSingletonMono<ChessPool>
{
    /// <summary>How many cards a shop has.</summary>
    public const int ShopSize = 5;

    /// <summary>Stands in a shop where there was nothing left to draw.</summary>
    public const int NoCard = -1;

    /// <summary>The unit that stands in for any copy. It has a chance of its own and is in no stock.</summary>
    public const int IO = 59;

    /// <summary>Unit ids lie below this; it is the length of an avoid list.</summary>
    public const int UnitIds = 100;

    // What a card can show, also the units that are in no stock.
    private readonly HashSet<int> known = [];

    public ChessPoolData Data { get; private set; } = new();

    /// <summary>The units that can be drawn by their level, in the order of the table.</summary>
    public OrderedDictionary<int, List<int>> ChessListByLevel { get; } = [];

    public Dictionary<int, int> LevelByChess { get; } = [];

    /// <summary>The stock by level: one entry for every copy that is left.</summary>
    public OrderedDictionary<int, List<int>> pool { get; } = [];

    /// <summary>The pool of the scene. There is one; it is full when the call returns.</summary>
    public static ChessPool Create(World world)
    {
        using var _ = world.Enter();
        return Instance ?? new SceneObject(world, nameof(ChessPool)).Add<ChessPool>();
    }

    /// <summary>Fills the stock anew, by other numbers.</summary>
    public void CreatePool(ChessPoolData data)
    {
        Data = data;
        pool.Clear();

        foreach (var (level, ids) in ChessListByLevel)
            pool[level] = [.. ids.SelectMany(id => Enumerable.Repeat(id, GetChessCountByLevel(level)))];
    }

    /// <summary>How many copies a match has of each unit of a level.</summary>
    public int GetChessCountByLevel(int level) => Math.Max(0, Data.ChessDistributionByLevel.GetValueOrDefault(level) * Data.ChessEmitCount);

    /// <summary>How many copies of a unit are in the stock now.</summary>
    public int CountOf(int id) => LevelByChess.TryGetValue(id, out int level) ? pool[level].Count(copy => copy == id) : 0;

    /// <summary>Takes copies back. What never came from the stock does not go there: everybody could draw it then.</summary>
    public void AddAChessToChessPool(int id, int copies = 1)
    {
        if (LevelByChess.TryGetValue(id, out int level) && GetChessCountByLevel(level) > 0)
            pool[level].AddRange(Enumerable.Repeat(id, copies));
    }

    /// <summary>Takes one copy of a unit out. False when there is none left; what is in no stock never runs out.</summary>
    public bool TryTake(int id) =>
        !LevelByChess.TryGetValue(id, out int level) || GetChessCountByLevel(level) == 0 || pool[level].Remove(id);

    protected override void OnCreated()
    {
        LoadConfig();
        CreatePool(LoadChance());
        Listeners.Add(MessageType.OnReleaseChessSucces, sale => ReleasePiece(sale.Chess));
        Listeners.Add(MessageType.OnReroll, ReRoll);
    }

    private static ChessPoolData LoadChance() => QMResourceManager.LoadFromResourceText<ChessPoolData>(nameof(ChessPoolData)) ?? new();

    private void LoadConfig()
    {
        foreach (var unit in QMConfigManager.Tables.configUnitData.Records)
        {
            // One without numbers could not even be shown on a card.
            if (CharacterData.TryCreate(unit.id, star: 1) is null)
                continue;

            known.Add(unit.id);

            if (unit.isLock == 1 || !LevelByChess.TryAdd(unit.id, unit.level))
                continue;

            ChessListByLevel.TryAdd(unit.level, []);
            ChessListByLevel[unit.level].Add(unit.id);
        }
    }

    private void ReleasePiece(AIController piece) => AddAChessToChessPool(piece.Home.Id, piece.Copies);

    // The tutorial deals its shops itself.
    private void ReRoll(RerollRequest request, Message message)
    {
        if (SceneName.IsTutorialScene)
            return;

        var seat = message.Sender as QMGameManager;
        int[] cards = DrawChessPieces(
            request.kingLevel, request.count, request.drawnedChess, request.ssrInfo,
            seat?.IgnoredBuyingChessIds, seat?.GetChessThreeStarIds());
        World.Bus.Post(this, MessageType.OnSendReRollData, new RerollData(cards), seat?.MessageFilter);
    }

    /// <summary>The special-rare units that a player owns, and the weight of his chance to be offered one.</summary>
    public sealed record SSRInfo(int Chance, int[] SSROwned)
    {
        public static SSRInfo DefaultInfo { get; } = new(350, [57, 58]);

        public static SSRInfo None { get; } = new(0, []);
    }

    /// <summary>Asks for a new shop in place of the cards that are left.</summary>
    public sealed record RerollRequest(int[]? drawnedChess, int kingLevel, int count, SSRInfo ssrInfo);

    /// <summary>A new shop, and the gold after paying for it; -1 leaves the gold as it is.</summary>
    public sealed record RerollData(int[] Pieces, int newGold = -1);
}
