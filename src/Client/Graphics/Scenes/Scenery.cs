using System.Numerics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Engine;

namespace Quellmark.Client.Graphics.Scenes;

/// <summary>An arena as it is drawn: one mesh for all that stands still, and a prop for each thing that moves.</summary>
internal sealed class Scenery(Arena arena)
{
    // On the table and in one preview. In a whole list of previews they would cost more than they show.
    private const int MostOfAProp = 2;

    private readonly Model still = new(arena.Cook), shadows = new(arena.CookShadows);
    private readonly Model[] moving = [.. arena.Moving.Select(prop => new Model(prop.Cook))];

    public IEnumerable<ModelSetup> Props =>
        arena.Moving.Zip(moving, (prop, model) => new ModelSetup(prop.Name, MostOfAProp, thing => Dress(thing, prop, model)));

    /// <param name="home">Where the arena stands.</param>
    public void AddTo(Drawing drawing, Matrix4x4 home)
    {
        // The first picture has to wait for all of them, but not for one after the other.
        if (!still.IsCooked)
            Array.ForEach([still, shadows, .. moving], model => Model.Prepare(model));

        drawing.AddGround(still, home, shadows);
    }

    private static void Dress(SceneObject thing, MovingProp prop, Model model)
    {
        thing.Add(new PropView(prop, model));

        if (prop.Breath > 0)
            thing.Add(new ScaleSin(Vector3.One, new Vector3(1.04f, 1.08f, 1), prop.Breath));
    }

    private sealed class PropView(MovingProp prop, Model model) : View
    {
        public override void AddTo(Drawing drawing)
        {
            var stage = Stage.Of(Object);
            var place = Matrix4x4.CreateScale(Transform.LocalScale) * prop.Way(stage.Age) * Matrix4x4.CreateTranslation(stage.Origin);
            drawing.Add(model, place, new Look { Opacity = prop.Opacity }, model);
        }
    }
}
