/*
 * Walks one marker object through a list of positions, moving on with each hit event. The list is
 * consumed from the front, so its head is where the marker stands. Once the last position is used
 * up the marker is destroyed, and CanFinish leaves the decision to the base class.
 */
using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>A mark on the table that moves on whenever a piece of the player has come to it.</summary>
public sealed class TaskHitTheMarker : TutorialTask
{
    public List<Vector3D> MarkerPositions = [];

    private SceneObject? obj_marker;

    public override void OnStart(object?[] args)
    {
        if (MarkerPositions.Count > 0)
        {
            obj_marker = new SceneObject("Marker").Add<Tutorial3DMarker>().Object;
            obj_marker.Transform.Position = MarkerPositions[0].ToVector3();
            return;
        }

        World.Log.Error("A marker needs a position.");
        TryFinish();
    }

    public override void OnReceivedEvent(EnumTutorialEvent eveType, object?[] args)
    {
        // A hit counts only while the marker exists. With positions A and B, the first hit leaves
        // B and the second destroys the marker.
        if (eveType == EnumTutorialEvent.PlayerHitTheMarker && obj_marker.Exists())
        {
            MarkerPositions.RemoveAt(0);

            if (MarkerPositions is [var next, ..])
                obj_marker.Transform.Position = next.ToVector3();
            else
                obj_marker.Destroy();
        }

        base.OnReceivedEvent(eveType, args);
    }

    public override bool CanFinish(object?[] args) => MarkerPositions.Count == 0 && base.CanFinish(args);

    public override bool TryFinish(params object?[] args)
    {
        obj_marker?.Destroy();
        return base.TryFinish(args);
    }
}
