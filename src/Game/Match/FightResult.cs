using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>
/// How a seat's fight of this round has ended. On a battle server its own copy of the fight may be over before the client's is.
/// </summary>
internal sealed class FightResult
{
    private bool isCopyDecided;

    /// <summary>What counts, or that the fight goes on.</summary>
    public BattleResult Counted
    {
        get;
        set
        {
            field = value;
            OfCopy = BattleResult.NONE;
            isCopyDecided &= value != BattleResult.NONE;
        }
    } = BattleResult.NONE;

    /// <summary>How the server's copy has ended, until that is reported or the client's result counts.</summary>
    public BattleResult OfCopy { get; private set; } = BattleResult.NONE;

    /// <summary>The fight on this board goes on.</summary>
    public bool IsOpen => Counted == BattleResult.NONE && !isCopyDecided;

    public void DecideCopy(BattleResult result) => (isCopyDecided, OfCopy) = (true, result);

    /// <summary>Hands over the copy's result, once, when nobody else will tell how the fight has ended.</summary>
    public BattleResult Report()
    {
        var result = OfCopy;
        OfCopy = BattleResult.NONE;
        return result;
    }
}
