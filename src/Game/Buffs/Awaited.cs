// The other half of the game as far as the signatures of this folder need it.
// Whoever brings one of these classes deletes its line here, the last one the file.
namespace Quellmark.Game.Units
{
    public partial class BaseCharacter;
}

namespace Quellmark.Game.Match
{
    public partial class ChessManager;

    public partial class QMGameManager;
}
