using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Showcase;

/// <summary>The card of one piece of the roster, with its cost and its races and classes.</summary>
public sealed class UIChessComponent : ItemTile
{
    // Of an Ultimate piece; the others are nobody's own.
    private readonly ItemLook? owned;

    public UIChessComponent(UnitInfoData config) : base(ItemLook.Of(config), pictureHeight: 230)
    {
        (Piece, owned, Name, Pressed) = (config, ItemOf(config), $"Piece{config.id}", OnClick);
        OnClickSFX = "";
        State = () => IsUltimate(config) && owned is not { Owned: > 0 } ? TileState.Missing : TileState.Normal;
        Face.Glows = Item.Rarity > ItemRarity.Common;
        Top.Add(Kinship.Signs(Synergy.Of(config.Pieces, config.Grade)));
        Top.Add(Cost(config, size: 32, Anchor.BottomLeft));

        if (owned is not null)
            Add(new NewMark(() => UINotificationManager.Instance._SSR.IsNew(owned.Id)));
    }

    public UnitInfoData Piece { get; }

    public static bool IsUltimate(UnitInfoData piece) => piece.rarity == nameof(ItemRarity.Ultimate);

    /// <summary>What a player has to own to draw an Ultimate piece; none for the others.</summary>
    public static ItemLook? ItemOf(UnitInfoData piece) =>
        IsUltimate(piece) && QMConfigManager.Tables.configSSR.GetConfigByUnitId(piece.id) is { } item ? ItemLook.Of(item) : null;

    /// <summary>In the gold of a match, which no purse has to do with.</summary>
    public static Row Cost(UnitInfoData piece, float size, Anchor at) => new()
    {
        Name = "Cost",
        At = at,
        Margin = 6,
        Box = Theme.Pill,
        BlocksPointer = false,
        Padding = new Edges(size * 0.3f, 5),
        Gap = 6,
        Align = Anchor.Center,
        Children =
        {
            new Pictogram(Signs.Coins) { Style = Theme.Text with { Size = size * 0.85f, Color = Theme.Gold } },
            new Label($"{piece.cost}") { Style = Theme.Strong with { Size = size } },
        },
    };

    public void OnClick()
    {
        Canvas!.World.Sounds.Play2D("SFX_Menu_Piece_Select");

        if (owned is not null)
            UINotificationManager.Instance._SSR.Read(owned.Id);

        UIManager.Instance.ShowDialog(UIDialogName.PopupChessInfo, Piece);
    }
}
