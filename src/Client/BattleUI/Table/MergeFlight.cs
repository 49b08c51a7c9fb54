using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Three become one: the likeness of a copy rises, circles with the others, and dives into the merged piece. It stays until that can be
/// seen.
/// </summary>
public sealed class MergeFlight(Vector3 from, AIController merged, float angle, float seconds) : Component, IUpdate
{
    private const float Height = 2.2f, Radius = 1.3f;

    private float age;

    public static void Begin(List<AIController> copies, AIController merged, float seconds)
    {
        foreach (var (index, copy) in copies.Index())
        {
            if (!copy.Exists())
                continue;

            var likeness = Likeness.Of(copy);
            likeness.Object.Add(new MergeFlight(copy.Transform.Position, merged, index * MathF.Tau / copies.Count, seconds));
        }
    }

    public void Update()
    {
        float t = Math.Min(1, (age += World.Clock.RealDeltaTime) / seconds);

        if (!merged.Exists() || merged.IsActive)
        {
            Object.Destroy();
            return;
        }

        float gathered = Ease.OutCubic(Math.Min(1, t * 2)), dived = Ease.InCubic(Math.Max(0, t * 2.5f - 1.5f));
        float turned = angle + 6 * t * t;

        // A little towards the middle, or half of the dance over an outer place would be beside the window.
        float inwards = 0.22f * (merged.gameManager.Transform.Position.X + Arena.Middle.X - merged.Transform.Position.X);
        var circle = new Vector3(inwards + MathF.Cos(turned) * Radius, Height, MathF.Sin(turned) * Radius);

        // Over the bench the dance is small, flat and near to the player: the neighbours stand close, and the board begins right behind.
        bool isOnBench = merged.indexPlace != AIController.NotOnBench;

        if (isOnBench)
            circle = circle * new Vector3(0.6f, 0.7f, 0.3f) - Vector3.UnitZ;

        Transform.Position = Vector3.Lerp(from, merged.Transform.Position + circle * (1 - dived), gathered);
        Transform.Scale = new Vector3(Bearing.OnBoard * (1 - 0.2f * gathered));
        Get<FigurineView>()!.Look = new Look { Tint = new Vector4(1.6f, 1.35f, 0.8f, 0.85f * t) };
    }
}
