using System.Globalization;
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// The two kings beside a board: the owner's and that of this round's opponent. They live through the round with their
/// players, and after a lost fight the owner's king takes the shots. Boards that nobody looks at have none.
/// </summary>
public sealed class KingManager : Component
{
    private readonly Dictionary<int, SceneObject> kingDictPlayer = [];
    private readonly Dictionary<int, SceneObject> kingDictEnemy = [];
    private QMGameManager gameManager = null!;
    private SceneObject? modelKingPlayer;
    private SceneObject? modelKingEnemy;

    // Of the present round.
    private bool isCounted;
    private int shotsExpected;
    private int totalDamage;
    private bool hasSpoken;

    /// <summary>Where the kings stand. Set by whoever builds the scene; shots at the owner's king fly to the first.</summary>
    public Transform posKingPlayer { get; set; } = null!;

    public Transform posKingEnemy { get; set; } = null!;

    /// <summary>The kings shown, and their stars; none before the first, or for a king whom the table does not know.</summary>
    public ConfigKingRecord? kingRecordPlayer { get; private set; }

    public ConfigKingRecord? kingRecordEnemy { get; private set; }

    public int kingPlayerStar { get; private set; } = 1;

    public int kingEnemyStar { get; private set; } = 1;

    private Presentation Presentation => World.Get<Presentation>();

    public void Init(QMGameManager gameManager)
    {
        this.gameManager = gameManager;
        string filter = gameManager.MessageFilter;
        Listeners.AddLater(MessageType.OnFinishedRound, OnFinishedRound, filter);
        Listeners.AddLater(MessageType.OnPreparePhase, _ => OnPreparePhase(), filter);
        Listeners.AddLater(MessageType.OnChangeExp, _ => ShowAbovePlayerKing(QM_POOL.BUY_EXP, height: 0), filter);
        Listeners.AddLater(MessageType.OnChangeLevel, _ => OnChangeLevel(), filter);
        Listeners.AddLater(MessageType.OnKingBeingHit, OnKingBeingHit, filter);
    }

    public void LoadModelKingPlayer(int kingId, int kingStar)
    {
        HideModelKingPlayer();
        kingRecordPlayer = Find(kingId);

        if (kingRecordPlayer is null)
            return;

        kingPlayerStar = kingStar;
        modelKingPlayer = Show(kingRecordPlayer, kingDictPlayer, posKingPlayer, isOpposite: false);
    }

    /// <summary>An opponent whose king is unknown leaves the last one standing there, but that one casts nothing.</summary>
    public void LoadModelKingEnemy(int kingId, int kingStar)
    {
        kingRecordEnemy = Find(kingId);

        if (kingRecordEnemy is null)
            return;

        HideModelKingEnemy();
        kingEnemyStar = kingStar;
        modelKingEnemy = Show(kingRecordEnemy, kingDictEnemy, posKingEnemy, isOpposite: true);
    }

    public void HideModelKingPlayer() => HideAll(posKingPlayer);

    public void HideModelKingEnemy() => HideAll(posKingEnemy);

    /// <summary>The owner's king casts, the grander the more buffs he has.</summary>
    public void KingBuffVisual(int level)
    {
        if (HasPlayerKing())
            Cast(modelKingPlayer!, level);
    }

    /// <summary>The opponent's king shoots at the owner's king, who loses <paramref name="damage"/> hit points by it.</summary>
    public void DoShootToPlayerKing(int damage, float speed)
    {
        if (!modelKingEnemy.Exists())
        {
            World.Log.Error("[DoShootToPlayerKing] The enemy's king model is missing");
            return;
        }

        if (!HasPlayerKing())
            return;

        Cast(modelKingEnemy, level: 1);
        ToKingProjectile.Launch(gameManager, modelKingEnemy, modelKingPlayer!, speed, new(damage, isFromEnemyKing: true));
    }

    private static void HideAll(Transform place)
    {
        foreach (var king in place.Object.Children)
            king.Active = false;
    }

    // A king shown again comes back as he was; none is built twice.
    private static SceneObject Show(ConfigKingRecord king, Dictionary<int, SceneObject> known, Transform place, bool isOpposite)
    {
        if (known.TryGetValue(king.id, out var model) && model.Exists())
        {
            model.Active = true;
            return model;
        }

        var body = Modeling.LoadTemplate(king.pathModel, place.Object.Tag, place.Object);
        var turn = (isOpposite ? body.LocalRotationOpposite : body.LocalRotation) * (MathF.PI / 180);
        body.Transform.LocalRotation = Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
        body.Object.Add<KingClickedComp>();
        return known[king.id] = body.Object;
    }

    private ConfigKingRecord? Find(int kingId)
    {
        var king = QMConfigManager.Tables.configKing.GetConfigById(kingId);

        if (king is null)
            World.Log.Info($"Config king id {kingId} not found !");

        return king;
    }

    private void OnChangeLevel()
    {
        ShowAbovePlayerKing(QM_POOL.KING_LEVEL_UP, height: 1.2f);
        Play("StartLevelUp");
    }

    private void OnPreparePhase()
    {
        isCounted = hasSpoken = false;
        totalDamage = 0;
        Play("StartIdle");
    }

    private void OnFinishedRound(BattleResult result)
    {
        // A battle server repeats what the player's own fight has said.
        if (hasSpoken || result == BattleResult.NONE)
            return;

        hasSpoken = true;
        Speak(result == BattleResult.WIN ? "Victory" : "Defeat");

        if (result == BattleResult.WIN)
        {
            Play("StartVictory");
            ShowAbovePlayerKing(QM_POOL.KING_VICTORY, height: 5.5f);
        }
    }

    /// <summary>
    /// A shot has reached the king. The player has lost his hit points already; here he sees how many. The units' shots are summed up until
    /// the last one has arrived, and the enemy king's shot has a number of its own.
    /// </summary>
    private void OnKingBeingHit(KingProjectileData shot)
    {
        if (!isCounted)
        {
            isCounted = true;
            shotsExpected = gameManager.piecesManager.listChessOnBoard.Count(IsShooter);
        }

        shotsExpected--;
        totalDamage += shot.damage;
        Play("StartBeingHit");

        if (shotsExpected >= 1 && !shot.isFromEnemyKing)
            return;

        StartRoutine(Wait.Seconds(0.5f).Then(() => Play("StartLose")));

        if (modelKingPlayer.Exists())
        {
            string damage = (shot.isFromEnemyKing ? shot.damage : totalDamage).ToString(CultureInfo.InvariantCulture);
            Presentation.AddFloatingText(damage, FloatingType.ERROR, modelKingPlayer.Transform.Position + Vector3.UnitY,
                duration: 2, alphaDelay: 5, fontSize: 58);
        }
    }

    // Mirror images live on after a won fight, but they have nothing to shoot with.
    private static bool IsShooter(AIController unit) =>
        unit.Exists() && unit.Object.Tag == GameTag.Enemy && !unit.Character.IsDied && !unit.Character.IsAMirror;

    private void Speak(string mood)
    {
        if (kingRecordPlayer is { } king)
            Presentation.PlayVoice($"King_{king.id}_{mood}", posKingPlayer.Position);
    }

    private void ShowAbovePlayerKing(string effect, float height)
    {
        if (modelKingPlayer.Exists())
            Presentation.ShowEffect(effect, modelKingPlayer.Transform.Position + new Vector3(0, height, 0), seconds: 2);
    }

    private void Cast(SceneObject king, int level)
    {
        Presentation.SetTrigger(king, "StartKingBuff");
        Presentation.SetInteger(king, "KingBuffLevel", level);
    }

    /// <summary>
    /// Lets the owner's king move, and drops what he was to show next but has not begun. Only a gained level and a lost fight are never
    /// dropped.
    /// </summary>
    private void Play(string trigger)
    {
        if (!HasPlayerKing())
            return;

        foreach (string waiting in (ReadOnlySpan<string>)["StartBeingHit", "StartIdle", "StartVictory", "StartKingBuff"])
            Presentation.ResetTrigger(modelKingPlayer!, waiting);

        Presentation.SetTrigger(modelKingPlayer!, trigger);
    }

    private bool HasPlayerKing()
    {
        if (modelKingPlayer.Exists())
            return true;

        World.Log.Error("The player's king model is missing");
        return false;
    }
}
