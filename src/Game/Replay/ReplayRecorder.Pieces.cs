using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Replay;

// The board only says where a piece is now. Whether that makes a spawn or one of the four jumps follows from where the replay has
// it, so no way of buying, merging, swapping or resuming can be forgotten.
public partial class ReplayRecorder
{
    private readonly OrderedDictionary<BaseCharacter, Known> pieces = [];

    internal void NoteOnBoard(SceneObject piece, Cell cell) => Note(piece, cell, slot: null);

    internal void NoteOnBench(SceneObject piece, int slot) => Note(piece, BoardGeometryHexagon.EMPTY_GRID, slot);

    /// <summary>The piece is back in its formation, with fresh numbers.</summary>
    internal void NoteReset(BaseCharacter unit, Cell cell)
    {
        if (!pieces.TryGetValue(unit, out var known))
            return;

        RecordAnAction(ReplayDataDefine.ResetPositionData, new ResetPositionData(known.Id, cell.X, cell.Y));
        (known.Cell, known.Slot, known.HP, known.Mana, known.HasFallen) = (cell, null, null, null, false);
        NoteNumbers(unit);
    }

    /// <summary>The piece has died in the body that it had last.</summary>
    internal void NoteFall(BaseCharacter unit)
    {
        if (!pieces.TryGetValue(unit, out var known))
            return;

        known.HasFallen = true;
        RecordAnAction(ReplayDataDefine.DieData, new DieData(known.Id));
    }

    /// <summary>The piece has another body. To a replay that is another piece under the same number.</summary>
    internal void NoteForm(BaseCharacter unit, CharacterData form)
    {
        if (!pieces.TryGetValue(unit, out var known))
            return;

        RecordAnAction(ReplayDataDefine.SellCharacterData, new SellCharacterData(known.Id));
        Spawn(unit, form, known);

        if (known.HasFallen)
            RecordAnAction(ReplayDataDefine.DieData, new DieData(known.Id));
    }

    /// <summary>Records hit points and mana, as far as the replay has others.</summary>
    internal void NoteNumbers(BaseCharacter unit)
    {
        if (!pieces.TryGetValue(unit, out var known))
            return;

        var (hp, mana) = (unit.totalAttr.currentHP, unit.totalAttr.currentMana);

        if (known.HP != hp)
            RecordAnAction(ReplayDataDefine.SetHPData, new SetHPData(known.Id, hp));

        if (known.Mana != mana)
            RecordAnAction(ReplayDataDefine.SetManaData, new SetManaData(known.Id, mana));

        (known.HP, known.Mana) = (hp, mana);
    }

    /// <summary>Once a frame: synergies, gifts and set-ups change the numbers without a word.</summary>
    internal void CatchUp()
    {
        foreach (var unit in pieces.Keys)
            NoteNumbers(unit);
    }

    /// <summary>An effect that plays at a place of the world.</summary>
    public void NoteEffect(EffectData dat, SceneObject effect, Vector3 position)
    {
        var offset = position - BoardGeometryHexagon.PointFromGrid(new Cell(0, 0), ownerGameManager.chessBoard.Transform.Position);

        RecordAnAction(ReplayDataDefine.PlayEffectData, new PlayEffectData(
            dat.Id, dat.AssetPath, dat.Duration, dat.ScaleSize, dat.SFX, dat.SFXDelay, effect.GetNetId(), offset.X, offset.Y, offset.Z));
    }

    private void Note(SceneObject piece, Cell cell, int? slot)
    {
        if (!IsRecording || piece.Get<BaseCharacter>() is not { Data: { } definition } unit)
            return;

        if (!pieces.TryGetValue(unit, out var known))
        {
            pieces[unit] = known = new Known(piece.GetNetId()) { Cell = cell, Slot = slot };
            unit.OnCharacterDestroy += NoteLeaving;
            Spawn(unit, definition, known);
            return;
        }

        var (id, from) = (known.Id, known.Cell);

        switch (known.Slot, slot)
        {
            case (int old, int next) when old != next:
                RecordAnAction(ReplayDataDefine.JumpOnBenchData, new JumpOnBenchData(id, old, next));
                break;

            case (int old, null):
                RecordAnAction(ReplayDataDefine.JumpFromBenchToTableData, new JumpFromBenchToTableData(id, old, cell.X, cell.Y));
                break;

            case (null, int next):
                RecordAnAction(ReplayDataDefine.JumpFromTableToBenchData, new JumpFromTableToBenchData(id, from.X, from.Y, next));
                break;

            case (null, null) when from != cell:
                RecordAnAction(ReplayDataDefine.JumpOnTableData,
                    new JumpOnTableData(id, from.X, from.Y, cell.X, cell.Y, ownerGameManager.IsFighting));
                break;
        }

        (known.Cell, known.Slot) = (cell, slot);
    }

    private void Spawn(BaseCharacter unit, CharacterData form, Known known)
    {
        if (known.Slot is { } slot)
            RecordAnAction(ReplayDataDefine.SpawnOnBenchData, new SpawnOnBenchData(form.Id, form.Star, slot, known.Id));
        else
            RecordAnAction(ReplayDataDefine.SpawnOnBoardData, new SpawnOnBoardData(
                unit.Object.Tag != GameTag.Enemy, form is not SummonData, form.Id, form.Star, known.Cell.X, known.Cell.Y, known.Id));

        (known.HP, known.Mana) = (null, null);
    }

    private void NoteLeaving(BaseCharacter unit)
    {
        if (pieces.Remove(unit, out var known))
            RecordAnAction(ReplayDataDefine.SellCharacterData, new SellCharacterData(known.Id));
    }

    /// <summary>A piece as the replay has it so far: on a slot of the bench, or else on a cell.</summary>
    private sealed record Known(int Id)
    {
        public Cell Cell { get; set; }

        public int? Slot { get; set; }

        public int? HP { get; set; }

        public int? Mana { get; set; }

        public bool HasFallen { get; set; }
    }
}
