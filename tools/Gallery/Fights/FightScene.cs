using System.Numerics;
using Quellmark.Client.Audio;
using Quellmark.Client.BattleUI;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Gallery;

/// <summary>
/// Fights without a match, with everything that there is to see and hear on the world's stage: arena, kings, and words over the heads.
/// </summary>
public sealed class FightScene
{
    // Without a shop below, the player's king comes to the near side of the board, and all of it is seen from nearer.
    private static readonly (Vector3 Position, Quaternion Rotation) ownKing =
        (new(1, 0.4f, -5.4f), Arena.Facing(150, modelYaw: 0, modelPitch: 38));
    private static readonly Camera camera =
        new(Arena.Middle + new Vector3(0, 28, -30), Arena.Middle + new Vector3(0, 0, -1), 41) { Near = 10, Far = 100 };

    private const float SecondsBetween = 1.5f;

    private readonly World world;
    private readonly Stage stage;
    private KingManager? kings;

    public FightScene(World world)
    {
        this.world = world;
        stage = world.Get<Stage>();
        stage.Show(ArenaBook.Find(world.Random.Pick(ArenaBook.Names)) with { HasBench = false, OwnSeat = ownKing.Position });
        stage.Camera = camera;
        stage.ShadowBox = AsFarAsTheNearKing;
        Overhead = new Overhead(stage);
        world.Find<ClientPresentation>()!.Overhead = Overhead;
        AudioCassette.Instance.ChangeBattle();
        new BusListeners(world.Bus).Add(MessageType.OnKingClicked, (_, message) => TellName(((KingClickedComp)message.Sender!).Object));
    }

    /// <summary>Belongs below everything else on the page's canvas.</summary>
    public Overhead Overhead { get; }

    /// <summary>Sets up a fight between two armies and two kings.</summary>
    /// <param name="level">The player's, by which the kings know more or less.</param>
    public Fight Begin(IEnumerable<PiecesInfo> own, IEnumerable<PiecesInfo> other, int level) => new(world, own, other, seat =>
    {
        // What the last fight has left in the air is gone when the next one begins, even if time stands still.
        stage.Update(SecondsBetween);
        seat.Role = SeatRole.Own;
        seat.playerLevel = level;

        kings = seat.kingManager = seat.Object.Add<KingManager>();
        kings.posKingPlayer = Place("King", ownKing);
        kings.posKingEnemy = Place("Enemy king", Arena.EnemyKing);

        int[] two = [.. QMConfigManager.Tables.configKing.Records.Select(king => king.id)];
        world.Random.Shuffle(two);
        kings.LoadModelKingPlayer(two[0], kingStar: 1);
        kings.LoadModelKingEnemy(two[1], kingStar: 1);

        Transform Place(string name, (Vector3 Position, Quaternion Rotation) at)
        {
            var place = new SceneObject(world, name, seat.Object).Transform;
            place.LocalPosition = at.Position;
            place.LocalRotation = at.Rotation;
            place.LocalScale = new Vector3(Arena.KingScale);
            return place;
        }
    });

    /// <summary>Whoever presses a king learns his name.</summary>
    public bool Handle(in InputEvent input)
    {
        if (input is not { Kind: InputKind.PointerDown, Code: 0 } || kings is null)
            return false;

        var line = world.Display.RayAt(world.Display.Canvas.Pointer);
        var king = stage.Pick(line, figurine => figurine.Get<KingClickedComp>() is not null)?.Get<KingClickedComp>();
        king?.Press();
        return king is not null;
    }

    private static (Vector3 Low, Vector3 High) AsFarAsTheNearKing(Vector2 window)
    {
        var (low, high) = Arena.ShadowBox(window);
        return (low with { Z = low.Z - 4 }, high);
    }

    private void TellName(SceneObject king)
    {
        string name = world.Terms.Translate($"{king.Name.ToUpperInvariant()}_NAME");
        Overhead.Say(
            new FloatingText(name, FloatingType.OK, king.Get<FigurineView>()!.AboveHead, duration: 1.4f, alphaDelay: 1, fontSize: 44));
    }
}
