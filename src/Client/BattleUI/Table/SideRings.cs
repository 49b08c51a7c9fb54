using System.Numerics;
using System.Runtime.InteropServices;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.BattleUI;

/// <summary>Says whose a fighter is: a bright ring round the base of the board's own pieces, a dark red one round the others.</summary>
public sealed class SideRings(QMGameManager seat) : View
{
    private static readonly Model own = Marks.Saucer(new Paint(0x58E828, Glow: 0.45f), rim: new Paint(0x0E5A1C));

    // Its light rim is for arenas whose cells are red themselves.
    private static readonly Model other = Marks.Saucer(new Paint(0xB00C20, Glow: 0.2f), rim: new Paint(0xFFC8BC, Glow: 0.4f));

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
                places.Add(Matrix4x4.CreateTranslation(unit.Transform.Position));
        }

        drawing.AddMany(ring, CollectionsMarshal.AsSpan(places), new Look());
    }
}
