namespace Quellmark.Game.Units;

/// <summary>Opens the fight with a leap to the farthest enemy, then fights like everybody else.</summary>
public sealed class AssassinAIBehavior : BaseAIBehavior
{
    /// <summary>The leap is still to come.</summary>
    public bool isFirstTimeMove = true;
}
