using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

// What this folder needs of others before they bring it. Whoever does deletes its lines here.
namespace Quellmark.Game.Units.Abilities
{
    public class AbilityExecutioner
    {
        public CastingState State { get; set; }

        public void SetData(BaseCharacter caster, AbilityData data)
        {
        }

        public void Reset()
        {
        }

        public void DoUpdate()
        {
        }

        public void StartCastingAbility()
        {
        }
    }

    public static class AbilityExecutionerFactory
    {
        public static AbilityExecutioner GetAbilityExecutioner() => new();
    }
}

namespace Quellmark.Game.Board
{
    public class ChessBoardHexagon : Quellmark.Engine.Component
    {
        public void ReleasePiece(Cell cell)
        {
        }
    }
}
