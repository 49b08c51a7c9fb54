using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>What stands at the feet of the board's king: his hit points and his owner's name.</summary>
public sealed class KingPlate : Column
{
    public KingPlate(MainGameUI screen)
    {
        (Width, Align, IgnoresPointer) = (160, Anchor.Top, true);
        Habits.Add(new UILink3DSceneObject(Feet) { Raised = 28, StaysInside = true });

        var healthFillBar = new HealthBar(() => screen.ShownSeat.playerHP, height: 38, owner: () => screen.View.ShownId);
        var number = Theme.Number with { Size = 32, Drop = 0 };
        healthFillBar.Add(new Label(() => $"{screen.ShownSeat.playerHP}%") { Name = "HP", Style = number });
        Add(healthFillBar);

        // An upright window has no room below him, and tells the player's name in its list.
        Add(new OutsideLabel(() => screen.IsWide ? screen.View.ShownPlayer?.Nickname : null) { Style = Theme.Strong with { Size = 30 } });

        Vector3 Feet() => screen.ShownSeat.kingManager!.posKingPlayer.Position + new Vector3(0, -0.4f, screen.IsWide ? -0.95f : -0.42f);
    }
}
