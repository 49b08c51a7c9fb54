namespace Quellmark.Game.Wire;

/// <summary>The names of the spawn pools, and of the templates that are taken from them.</summary>
public static class QM_POOL
{
    // Pools
    public const string KEY = "Quellmark"; // nearly everything of the battle screen
    public const string UI = "UI";
    public const string POOL_AUDIO = "Audio";
    public const string CHARACTER = "Character";

    // On and around a piece
    public const string POOL_HPBAR = "spr_HPBar";
    public const string UPGRADE_CHARACTER = "UpgradeCharacter";
    public const string TWO_STAR = "TwoStar";
    public const string THREE_STAR = "ThreeStar";
    public const string BUY_CHESS_PIECE = "BuyChessPiece";
    public const string SELL_CHESS = "SellChess";
    public const string JUMP_DOWN = "JumpDown";
    public const string LIFE_STEAL = "LifeSteal";
    public const string EFFECT_SUMMON = "EffectSummon";

    // Synergies of races and classes
    public const string WARRIOR_BUFF = "WarriorBuff";
    public const string MECH_BUFF = "MechBuff";
    public const string GOBLIN_BUFF = "GoblinBuff";
    public const string ELF_BUFF = "ElfBuff";
    public const string ELEMENTAL_BUFF = "ElementalBuff";
    public const string UNDEAD_BUFF = "UndeadBuff";
    public const string GOD_BUFF = "GodBuff";
    public const string ASSASSIN_BUFF = "AssassinBuff";
    public const string HUNTER_BUFF = "HunterBuff";
    public const string BEAST_BUFF = "BeastBuff";
    public const string DEMON_BUFF = "DemonBuff";
    public const string TROLL_BUFF = "TrollBuff";

    // The king, and the shots at the king who lost a fight
    public const string KING_LEVEL_UP = "KingLevelUp";
    public const string BUY_EXP = "BuyExp";
    public const string KING_VICTORY = "KingVictory";
    public const string TO_KING_PROJECTILE = "ToKingProjectile";
    public const string TO_KING_PROJECTILE_VIP = "ToKingProjectile_vip";
    public const string TO_KING_HIT = "ToKingHit";
    public const string TO_KING_HIT_VIP = "ToKingHit_vip";
    public const string TO_KING_LOST_WIN_STREAK = "ToKingLostWinStreak";

    // Board, arena and the player's hand
    public const string AURA_SELECTED = "AuraSelected";
    public const string HIGHLIGHT = "Highlight_Hex";
    public const string RED_HIGHLIGHT = "RedHighlight";
    public const string CHESS_INFO_DRAG = "chess_info";
    public const string CLOUD_COVER = "CloudCover";
    public const string CHANGE_ARENA = "ChangeArena";
    public const string VICTORY = "Victory";

    // Names that are set aside: nothing takes these templates.
    public const string POOL_CHESS = "Chess";
    public const string UPGRADE_CHARACTER_UI = "FX_UpgradeInPoolUI";
    public const string POOL_EFFECT_UPGRADE_HERO = "NormalHitFxEnemy";
    public const string KNIGHT_BUFF = "KnightBuff";
    public const string REROLL = "Reroll";
    public const string PURPLE = "Purple";
    public const string RED = "Red";
    public const string WHITE = "White";
    public const string YELLOW = "Yellow";
    public const string GREEN = "Green";
    public const string ORANGE = "Orange";
}
