using Quellmark.Game.Units;

namespace Quellmark.Game.Buffs;

/// <summary>
/// A buff that adds to the live numbers of its target. A transformation replaces those numbers as a whole: the buff
/// takes its share back before and adds it to the new ones, so that it counts exactly once in either form and its end
/// leaves no trace.
/// </summary>
public abstract class BaseBuffChangeAttribute : BaseBuffExecutioner
{
    private bool hasActed;
    private bool isAdded;

    protected CharacterAttribute Live => targetUnit.totalAttr;

    /// <summary>The numbers of the definition, of which most percentages are taken.</summary>
    protected CharacterAttribute Origin => targetUnit.Data!.attribute;

    /// <summary>
    /// Adds once more at every start. Only the last time is taken back at the end: a unit that grows at every interval
    /// keeps what it has grown.
    /// </summary>
    public override void StartBuff()
    {
        hasActed = isAdded = true;
        Add();
    }

    /// <summary>Changes the live numbers, and remembers by how much.</summary>
    protected abstract void Add();

    /// <summary>Takes back what <see cref="Add"/> has remembered.</summary>
    protected abstract void TakeBack();

    protected override void RemoveBuff() => TakeBackOnce();

    protected override void Follow(bool begins)
    {
        base.Follow(begins);
        Connect(ref targetUnit.OnChangingTotalAttr, TakeBackOnce, begins);
        Connect(ref targetUnit.OnChangedTotalAttr, AddToNewForm, begins);
    }

    private void TakeBackOnce()
    {
        if (!isAdded)
            return;

        isAdded = false;
        TakeBack();
    }

    private void AddToNewForm(CharacterAttribute live)
    {
        if (!IsRunning || !hasActed || isAdded)
            return;

        isAdded = true;
        Add();
    }
}
