using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>Looks at bench and board together.</summary>
public abstract class UpgradeInAdapter(QMGameManager gameManager, QMMappingController owner) : BaseUpgrade(gameManager, owner)
{
    public AdapterContainer Container { get; } = new(gameManager.chessBoard, gameManager.piecesManager);
}

/// <summary>The plain rule, in every phase: a pair of Druids, else three of a kind.</summary>
public sealed class UpgradeStackInBattle : UpgradeInAdapter
{
    public UpgradeStackInBattle(QMGameManager gameManager, QMMappingController owner) : base(gameManager, owner) =>
        ConditionMapping.AddRange(new DruidCondition(Container), new TheSameStarThreeToOneCondition(Container));
}

/// <summary>Looks at the board alone, and only while it is not busy. No card of the shop completes its merges.</summary>
public abstract class UpgradeInBoard(QMGameManager gameManager, QMMappingController owner) : BaseUpgrade(gameManager, owner)
{
    public override bool CanUpgrade(AIController piece) => gameManager.IsBoardOpen && base.CanUpgrade(piece);

    public override bool PrevCheckUpgrade(AIController piece) => false;
}

/// <summary>On the board, stand-ins make up for missing copies.</summary>
public sealed class UpgradeByIO : UpgradeInBoard
{
    public UpgradeByIO(QMGameManager gameManager, QMMappingController owner) : base(gameManager, owner) =>
        ConditionMapping.AddRange(
            new OverrideDruidConditionByIO(gameManager.piecesManager),
            new OverrideTheSameThreeToOneConditionByIO(gameManager.piecesManager));
}

/// <summary>Three of a kind on the bench alone, without Druids. No controller has it unless it is added to its list.</summary>
public sealed class UpgradeInPlace : BaseUpgrade
{
    public UpgradeInPlace(QMGameManager gameManager, QMMappingController owner) : base(gameManager, owner) =>
        ConditionMapping.Add(new TheSameStarThreeToOneCondition(gameManager.chessBoard) { Escape = EClass.Druid });
}
