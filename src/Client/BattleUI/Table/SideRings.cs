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
/// jumps or drops, so that it also tells where he lands.
/// </summary>
public sealed class SideRings(QMGameManager seat) : View
{
    private static readonly Model own = Marks.RimmedRing(new Paint(0x2E9A48, Glow: 0.2f));
    private static readonly Model other = Marks.RimmedRing(new Paint(0x98142A, Glow: 0.2f));

    private readonly List<Matrix4x4> places = [];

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
