/*
 * Lays the king, his pieces and the arena behind the menu, and lays them anew when the equipped
 * king or arena changes. Created lays the first company; Update compares the ids with those in
 * shown, and destroys the old company before Lay replaces the reference to it.
 */
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Menu;

/// <summary>Keeps the stage behind the menu as the player has it: his king and his favourite pieces, in his arena.</summary>
public sealed class HomeTable(PlayerMeModel me) : Component, IUpdate
{
    private const int Pieces = 4;

    // Until he has favourites of his own.
    private static readonly string[] regulars = ["Inkwell", "SirPip", "Velvetoe", "Hoardley"];

    /// <summary>
    /// What was last laid. Favourites are not compared, so new ones appear only with the next
    /// change of king or arena.
    /// </summary>
    private (int King, int Arena) shown;

    public Company Company { get; private set; } = null!;

    public void Update()
    {
        if (shown == (me.KingIdEquipped, me.ArenaIdEquipped))
            return;

        Company.Object.Destroy();
        Lay();
        Company.Cheer();
    }

    protected override void Created() => Lay();

    private void Lay()
    {
        shown = (me.KingIdEquipped, me.ArenaIdEquipped);
        var king = QMConfigManager.Tables.configKing.GetConfigOrFirst(shown.King);
        var arena = ArenaBook.Find(QMConfigManager.Tables.configArena.GetConfigOrFirst(shown.Arena).pathModel);
        // Ids without a config are dropped, and the regulars fill the places left: a lone
        // favourite with the model SirPip gives SirPip, Inkwell, Velvetoe, Hoardley.
        var favourites = (me.GetUserCommonData().chessUsed ?? []).OrderDescending()
            .Select(used => QMConfigManager.Tables.configUnitData.GetConfigById(used.id)?.name)
            .OfType<string>()
            .Select(SpriteBook.ModelOf);

        Company = Company.Gather(World, arena, king.pathModel, [.. favourites.Concat(regulars).Distinct().Take(Pieces)]);
    }
}
