using Quellmark.Game.Core;

namespace Quellmark.Game.Account;

/// <summary>What the player can pay with; none of it falls below 0.</summary>
public sealed class PlayerCurrency
{
    public event Action<int>? coinChanged;

    public event Action<int>? gemChanged;

    public event Action<int>? crownChanged;

    public event Action<int>? crownFillChanged;

    public int Gold { get; set => Counter.Change(ref field, Math.Max(value, 0), coinChanged); }

    public int Gem { get; set => Report(GameVirtualCurrencyName.GEM, Counter.Change(ref field, Math.Max(value, 0), gemChanged)); }

    public int Crown { get; set => Report(GameVirtualCurrencyName.CROWN, Counter.Change(ref field, Math.Max(value, 0), crownChanged)); }

    /// <summary>How many crowns matches can still bring before the next refill.</summary>
    public int CrownFill { get; set => Counter.Change(ref field, Math.Max(value, 0), crownFillChanged); }

    public override string ToString() => $"<color=green>Currencies: Gem={Gem}, Crown={Crown}, CrownFill={CrownFill}</color>";

    private static void Report(string currency, int earned)
    {
        if (earned > 0)
            QMAnalytic.EarnVirtualCurrency(currency, earned);
    }
}
