using System.Numerics;
using System.Runtime.InteropServices;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Says whose a fighter is: a green ring round the board's own pieces, a red one round the others. It stays on the ground under one who
/// jumps or drops, so that it also tells where he lands. His base has the same colour, for a crowd hides most rings.
/// </summary>
public sealed class SideRings(QMGameManager seat) : View
{
    private static readonly Paint ownPaint = new(0x28C048, Glow: 0.2f), otherPaint = new(0xB81A30, Glow: 0.2f);
    private static readonly Model own = Marks.RimmedRing(ownPaint), other = Marks.RimmedRing(otherPaint);

    private readonly List<Matrix4x4> places = [];

    /// <summary>The colour of the side that has this tag, and how much of it.</summary>
    internal static Vector4 LiveryOf(string side, float share) => new((side == GameTag.Enemy ? otherPaint : ownPaint).Color, share);

    public override void AddTo(Drawing drawing)
    {
        if (!seat.IsBoardBusy)
            return;

        Add(drawing, own, GameTag.Player);
        Add(drawing, other, GameTag.Enemy);
    }

    private void Add(Drawing drawing, Model ring, string side)
    {
        places.Clear();

        foreach (var unit in seat.piecesManager.listChessOnBoard)
        {
            if (unit.Exists() && unit.IsActive && unit.Object.Tag == side && !unit.Character.IsDied)
                places.Add(Matrix4x4.CreateTranslation(unit.Transform.Position with { Y = Transform.Position.Y }));
        }

        drawing.AddMany(ring, CollectionsMarshal.AsSpan(places), new Look());
    }
}
