using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>
/// Where on a unit's or king's model things happen, and how large the model is in each place. Shots start and end
/// at these points, so a battle without a window has them, too.
/// </summary>
public sealed class ChessModelTransformInformation : Component
{
    public enum ScaleMode { SHOP = 1, BOARD, BENCH, DRAG, CHESSPIECE }

    private Transform? shoot, head, hips, aboveHead;
    private string? filter;

    // Placement in a shop card and in an information panel; the rotations (in degrees) also place the two kings.
    public Vector3 LocalPosition;
    public Vector3 LocalRotation = new(25, 0, 0);
    public Vector3 LocalRotationOpposite = new(-25, 180, 0);
    public float LocalScale = 1;
    public float LocalScaleInShop = 1;
    public float LocalScaleInBoard = 1.5f;
    public float LocalScaleInBench = 2;
    public float LocalScaleInDrag = 1;
    public float LocalScaleInChessPieceInfo = 1;
    public float OffsetHead = 1.7f;
    public float OffsetHips = 1.2f;
    public float ShootPosition = 1.3f;

    /// <summary>Where shots leave the model.</summary>
    public Transform shootTransform
    {
        get => shoot ??= Anchor("shootTransform", ShootPosition);
        set => shoot = value;
    }

    public Transform Head
    {
        get => head ??= Anchor("Head", OffsetHead);
        set => head = value;
    }

    public Transform Hips
    {
        get => hips ??= Anchor("Hips", OffsetHips);
        set => hips = value;
    }

    public Transform DummyAboveAHead
    {
        get => aboveHead ??= Anchor("DummyAboveAHead", 2);
        set => aboveHead = value;
    }

    /// <summary>Not every model has hands.</summary>
    public Transform? LeftHand { get; set; }

    public Transform? RightHand { get; set; }

    public float GetLocalScale(ScaleMode mode) => mode switch
    {
        ScaleMode.SHOP => LocalScaleInShop,
        ScaleMode.BENCH => LocalScaleInBench,
        ScaleMode.DRAG => LocalScaleInDrag,
        ScaleMode.CHESSPIECE => LocalScaleInChessPieceInfo,
        _ => LocalScaleInBoard,
    };

    public Vector3 GetShootPosition() => shootTransform.Position;

    public Vector3 GetHeadPosition() => Head.Position;

    public Vector3 GetHipsPosition() => Hips.Position;

    public void SetStoneTexture() => World.Get<Presentation>().SetStoneTexture(this, isStone: true);

    public void ResetTexture() => World.Get<Presentation>().SetStoneTexture(this, isStone: false);

    protected override void Created()
    {
        if (Object.Parent?.Get<BaseCharacter>() is not { GameManager: { } game })
            return;

        filter = game.MessageFilter;
        World.Bus.Listen(MessageType.OnPreparePhase, OnPhase, filter);
        World.Bus.Listen(MessageType.OnWattingPhaseClient, OnPhase, filter);
    }

    protected override void OnEnabled() => ResetTexture();

    protected override void Destroyed()
    {
        if (filter is null)
            return;

        World.Bus.Remove(MessageType.OnPreparePhase, OnPhase, filter);
        World.Bus.Remove(MessageType.OnWattingPhaseClient, OnPhase, filter);
    }

    private void OnPhase(Message message) => ResetTexture();

    // Most points are never asked for, so each is made when somebody does.
    private Transform Anchor(string name, float height)
    {
        var anchor = new SceneObject(World, name, Object).Transform;
        anchor.LocalPosition = new Vector3(0, height, 0);
        return anchor;
    }
}
