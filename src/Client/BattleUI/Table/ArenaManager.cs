using System.Numerics;
using Quellmark.Client.Audio;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;

namespace Quellmark.Client.BattleUI;

/// <summary>The arena around one seat's board, and the places that its kings and the opponent's bench have in it.</summary>
public sealed class ArenaManager(MainGameUI screen, QMGameManager gameManager) : Component
{
    // The board comes first: at their full size the kings would take a fifth of an upright window.
    private const float SeatScale = 0.68f;

    // A stage keeps the meshes of an arena for as long as somebody keeps the arena.
    private readonly Dictionary<(string Name, Vector3 Seat), Arena> arenaDictPlayer = [];
    private string name = "";
    private Arena? shown;

    public void LoadModelMapPlayer(int arenaId)
    {
        name = QMConfigManager.Tables.configArena.GetConfigOrFirst(arenaId).pathModel;

        if (gameManager.isInitted && screen.ShownSeat == gameManager)
            Show();
    }

    /// <summary>The stage has one arena at a time; this makes it this seat's.</summary>
    internal void Show()
    {
        var (stage, seat) = (World.Display.Stage, screen.Arrangement!.OwnKing);

        if (!arenaDictPlayer.TryGetValue((name, seat), out var arena))
            arenaDictPlayer[(name, seat)] = arena = ArenaBook.Find(name) with { OwnSeat = seat, SeatScale = SeatScale };

        Enthrone(gameManager.kingManager!.posKingPlayer, seat, Arena.Facing(165, modelYaw: 0, modelPitch: 25));

        if (arena == shown && stage.Origin == Transform.Position)
            return;

        stage.Origin = Transform.Position;
        AudioManager.Instance.Mixer.Listener = Transform.Position + Arena.Middle;
        stage.ShadowBox = ShadowBox;
        stage.Show(shown = arena);
    }

    protected override void Created()
    {
        Enthrone(gameManager.kingManager!.posKingEnemy, Arena.EnemyKing.Position, Arena.EnemyKing.Rotation);

        // The opponent's spare pieces wait in a small row beside their king, clear of those who fight.
        foreach (var (index, slot) in gameManager.enemyPool!.Object.Children.Index())
            slot.Transform.LocalPosition = new Vector3(8.1f - 1.35f * index, 0, 14.7f);

        Object.Add(new SideRings(gameManager));
    }

    private static void Enthrone(Transform place, Vector3 position, Quaternion rotation) =>
        (place.LocalPosition, place.LocalRotation, place.LocalScale) = (position, rotation, new Vector3(Arena.KingScale * SeatScale));

    private static (Vector3 Low, Vector3 High) ShadowBox(Vector2 window)
    {
        var (low, high) = Arena.ShadowBox(window);
        return (low with { Z = Math.Min(low.Z, -8.5f) }, high);
    }
}
