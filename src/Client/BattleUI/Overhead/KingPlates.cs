using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.BattleUI;

/// <summary>What stands by the kings: the name and hit points of the board's owner, and the name of his opponent.</summary>
public sealed class KingPlates : Element
{
    private readonly MainGameUI screen;

    public KingPlates(MainGameUI screen)
    {
        this.screen = screen;
        Width = Height = Length.Fill;
        IgnoresPointer = true;

        var healthFillBar = new HealthBar(() => Seat.playerHP, height: 38);
        healthFillBar.Add(new Label(() => $"{Seat.playerHP}%") { Name = "HP", Style = Theme.Number with { Size = 32, Drop = 0 } });

        Add(new Column
        {
            Width = 160,
            Align = Anchor.Top,
            Habits = { Following(() => Seat.kingManager!.posKingPlayer.Position + new Vector3(0, -0.4f, screen.IsWide ? -0.95f : -0.42f)) },

            // An upright window has no room below him, and tells the player's name in its list.
            Children = { healthFillBar, NameOf(() => screen.IsWide ? screen.View.ShownPlayer?.Nickname : null) },
        });
        Add(new Element
        {
            Name = "Opponent",
            Width = 220,
            Height = 48,
            Box = Theme.Pill with { BorderColor = Theme.EnemyDeep },
            Padding = new Edges(16, 0),
            Align = Anchor.Center,
            Children = { NameOf(() => OpponentName) },
            VisibleWhen = () => Seat.IsBoardBusy && Seat.IsOpponentSpawned && !string.IsNullOrEmpty(OpponentName),

            // Beside him: at his feet it would lie among the bars of the last row.
            Habits = { Following(() => Seat.kingManager!.posKingEnemy.Position + new Vector3(3.3f, 0.4f, 0)) },
        });
    }

    private QMGameManager Seat => screen.ShownSeat;

    private string? OpponentName => Seat.currOpponentId.Length > 0
        ? VNPlayersManager.Instance.GetPlayerModelByID(Seat.currOpponentId)?.Nickname
        : null;

    private static UILink3DSceneObject Following(Func<Vector3> place) => new(place) { Raised = 28, StaysInside = true };

    private static OutsideLabel NameOf(Func<string?> name) => new(name) { Style = Theme.Strong with { Size = 30 } };
}
