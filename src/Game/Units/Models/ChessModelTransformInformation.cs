using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Game.Units;

/// <summary>
/// Where on a unit's or king's model things happen, and how large the model is in each place. Shots start and end
/// at these points, so a battle without a window has them, too.
/// </summary>
public sealed class ChessModelTransformInformation : Component
{
    public enum ScaleMode { SHOP = 1, BOARD, BENCH, DRAG, CHESSPIECE }

    private Transform? shoot, head, hips, aboveHead, leftHand, rightHand;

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
    public Transform shootTransform => shoot ??= Anchor("shootTransform", ShootPosition, static figurine => figurine.Launch);

    /// <summary>Where the bar of hit points floats.</summary>
    public Transform Head => head ??= Anchor("Head", OffsetHead, static figurine => new Spot(0, (float)figurine.Top, 0));

    public Transform Hips => hips ??= Anchor("Hips", OffsetHips, static figurine => new Spot(0, (float)figurine.Top / 2, 0));

    public Transform DummyAboveAHead =>
        aboveHead ??= Anchor("DummyAboveAHead", 2, static figurine => new Spot(0, (float)figurine.Top + 0.2f, 0));

    public Transform LeftHand => leftHand ??= Anchor("LeftHand", OffsetHips, static figurine => figurine.Body.LeftHand);

    public Transform RightHand => rightHand ??= Anchor("RightHand", OffsetHips, static figurine => figurine.Body.RightHand);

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

    // After a fight every piece goes out of the scene and comes back to its place, so nobody stays stone.
    protected override void OnEnabled() => ResetTexture();

    // Most points are never asked for, so each is made when somebody does. A model without a recipe has heights only.
    private Transform Anchor(string name, float height, Func<Figurine, Spot> spot)
    {
        var (recipe, star) = Recipe;
        var anchor = new SceneObject(World, name, Object).Transform;
        anchor.LocalPosition = recipe is null ? new Vector3(0, height, 0) : Vector3.Transform(spot(recipe), recipe.Standing(star));
        return anchor;
    }

    /// <summary>Models bear the name of their recipe, and those of pieces the star behind it: "SirPip_2star".</summary>
    public (Figurine? Recipe, int Star) Recipe
    {
        get
        {
            string[] parts = Object.Name.Split('_');
            FigurineBook.TryFind(parts[0], out var recipe);
            return (recipe, parts is [_, ['1' or '2' or '3', ..] star] ? star[0] - '0' : 1);
        }
    }
}
