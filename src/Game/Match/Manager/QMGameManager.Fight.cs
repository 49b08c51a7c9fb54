using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// Every seat fights by itself, against a copy of its opponent's board.
public partial class QMGameManager
{
    private const float SecondsToSeeAnEmptySide = 1.5f;

    private readonly FightResult fight = new();

    // The units of both sides are ready for this round's fight.
    private bool isSetUp;

    /// <summary>How this round's fight ended, or that it has not.</summary>
    public BattleResult currBattleResult { get => fight.Counted; set => fight.Counted = value; }

    /// <summary>On a battle server: what counts for an absent player when the time is up. A fight that still runs is a draw.</summary>
    public BattleResult ResultAtTimeOut => fight.OfCopy == BattleResult.NONE ? BattleResult.DRAW : fight.OfCopy;

    /// <summary>
    /// On a battle server: what the player's client has said when it was told that the time is up, until all have answered.
    /// </summary>
    public (BattleResult Result, int HitPoints)? AnswerToTimeOut { get; set; }

    /// <summary>The units act: the battle has begun, and the fight on this board is not decided.</summary>
    public bool IsFighting => IsBattlePhase && fight.IsOpen && !isWaitingPhase && !isEndGame;

    /// <summary>The opponent's pieces, each where its owner sees it.</summary>
    public List<PiecesInfo> listEnemy { get; set; } = [];

    public List<PiecesInfo> listEnemyPiecesOnPool { get; } = [];

    /// <summary>The opponent's copy stands on the board; it comes once in a round.</summary>
    public bool IsOpponentSpawned { get; set; }

    /// <summary>Stands the opponent's copy on the far half. Who plays alone meets as many strangers as he has levels.</summary>
    public void SpawnEnemy()
    {
        if (IsOpponentSpawned)
            return;

        IsOpponentSpawned = true;

        if (IsOfflineMode && !SceneName.IsTutorialScene)
        {
            foreach (var stranger in CharacterData.GetRandomCharacters(playerLevel))
                Spawn(stranger, GameTag.Enemy, chessBoard.FindRandomEmptyEnemyGrid());

            return;
        }

        foreach (var piece in listEnemy)
            SpawnEnemy(piece);

        SpawnEnemyModelInPool(listEnemyPiecesOnPool);

        if (IsServer && IsBot && listEnemy.Count == 0)
            FinishFight(BattleResult.WIN);
    }

    public void SpawnEnemyModelInPool(IEnumerable<PiecesInfo> pieces) => enemyPool?.Show(pieces);

    public void HideEnemyModelInPool() => enemyPool?.Hide();

    /// <summary>The copy of an opponent's piece stands where its owner sees it from the other side.</summary>
    public AIController? SpawnEnemy(PiecesInfo piece) =>
        Spawn(CharacterData.TryCreate(piece.id, piece.star), GameTag.Enemy, ChessBoardHexagon.OppositeOf(piece.gridPoint));

    /// <summary>
    /// Puts a new unit of the shop on a cell, in the middle of a fight too. None comes back for an unknown unit or an
    /// occupied cell.
    /// </summary>
    public AIController? SpawnACharacter(int id, int star, string tag, Cell cell) => CallIn(CharacterData.TryCreate(id, star), tag, cell);

    /// <summary>The same for a summoned creature.</summary>
    public AIController? SpawnAMinion(int id, int star, string tag, Cell cell) => CallIn(SummonData.TryCreate(id, star), tag, cell);

    /// <summary>
    /// A unit that a skill calls into the fight, and that is gone after it. To a board that is only shown nobody comes by himself: the
    /// battle server says who is there.
    /// </summary>
    public AIController? CallGuest(CharacterData? definition, string tag, Cell cell)
    {
        if (IsBotViewBoard || CallIn(definition, tag, cell) is not { } guest)
            return null;

        BoardFight.Of(this).AddGuest(guest);
        return guest;
    }

    /// <summary>
    /// Gets both sides ready for the fight: units first, then what races, classes and kings give them. A set-up of the
    /// units after this would undo it.
    /// </summary>
    /// <param name="isUnderWay">The fight has begun elsewhere, and goes on here.</param>
    public void PrepareFight(bool isUnderWay = false)
    {
        SetUnitsUp();
        StartBuffs(isUnderWay);
    }

    /// <summary>
    /// The fight on this board is decided. For a client that is the result of its round. A battle server waits for what the
    /// player's client reports, and uses its own result only when no client will.
    /// </summary>
    public void FinishFight(BattleResult result)
    {
        if (!fight.IsOpen || isEndGame)
            return;

        if (IsServer && isInitted)
        {
            fight.DecideCopy(result);
            BoardFight.Of(this).EndWork();
            ReportForAbsentPlayer();
        }
        else
        {
            Post(MessageType.OnFinishedRound, result);
        }
    }

    private void ReportForAbsentPlayer()
    {
        if (IsUnattended)
            World.Bus.Post(MessageFilter, MessageType.OnFinishedRound, fight.Report(), Coordinator);
    }

    private void SetUnitsUp()
    {
        isSetUp = true;
        piecesManager.InitOnBattlePhase();
        chessBoard.InitOnBattlePhase();
    }

    private void StartBuffs(bool isUnderWay = false)
    {
        buffList.StartBuff(isUnderWay);
        kingBuff.StartBuff();
    }

    private void OnBattlePhase()
    {
        gamePhase = GamePhase.BATTLE;

        if (IsOfflineMode)
            CooldownGamePhase();

        if (!IsFighting)
            return;

        if (isInitted && !IsBotViewBoard)
        {
            // The ticks of READY would have done this, but none has arrived.
            if (!isSetUp)
            {
                LetOpponentIn();
                PrepareFight();
            }

            DelayShowResultInBattlePhase();
        }

        piecesManager.DrawTurns();

        // What runs every frame may have been cleared since the last fight: every unit on the board joins it again.
        foreach (var unit in piecesManager.listChessOnBoard)
        {
            if (!unit.Exists() || !unit.aIBehavior.Exists())
                continue;

            if (unit.characterBTBaked.Exists())
                unit.characterBTBaked.JoinFrames();
            else
                unit.characterBTBaked = unit.Object.Add<CharacterBTBaked>();
        }
    }

    // A fight ends when the last unit of a side dies. With an empty side nobody will, so it has to be ended here.
    private void DelayShowResultInBattlePhase()
    {
        var result = (HasUnits(GameTag.Player), HasUnits(GameTag.Enemy)) switch
        {
            (true, true) => BattleResult.NONE,
            (true, false) => BattleResult.WIN,
            (false, true) => BattleResult.LOSE,
            (false, false) => BattleResult.DRAW,
        };

        if (result == BattleResult.NONE)
            return;

        if (IsServer)
        {
            FinishFight(result);
            return;
        }

        WaitTimeFor(SecondsToSeeAnEmptySide, () =>
        {
            if (!IsFighting)
                return;

            Screen?.ShowCountdown(timeBattle);
            FinishFight(result);
        });

        bool HasUnits(string side) => piecesManager.listChessOnBoard.Exists(unit => unit.Exists() && unit.Object.Tag == side);
    }

    /// <summary>The opponent's copy stands there when the fight begins; whoever comes by himself is heard.</summary>
    private AIController? CallIn(CharacterData? definition, string tag, Cell cell)
    {
        var unit = Spawn(definition, tag, cell);

        if (unit is not null)
            Shown?.Play3D("SFX_Piece_Down", unit.Transform.Position);

        return unit;
    }

    private AIController? Spawn(CharacterData? definition, string tag, Cell cell)
    {
        if (definition is null || !chessBoard.IsFreeGrid(cell))
            return null;

        var unit = CreatePiece(definition, tag);
        unit.Init(this, definition);
        chessBoard.SpawnPlayerToBoard(unit.Object, cell, isPlayer: tag == GameTag.Player);
        piecesManager.listChessOnBoard.Add(unit);
        Post(MessageType.OnAChessCreated, unit);
        return unit;
    }
}
