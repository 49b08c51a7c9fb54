/*
 * Puts three models in a row on two stages of the interface, a bare one and one with an arena,
 * below a single figurine on a stand. The constructor prepares both dioramas and calls Stand for
 * each name and stage, then lays them out in a column. The browser's subject only decides which
 * arena is shown.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Pictures;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>Models within the interface: one alone, a group, a whole arena. "dioramas/ArenaWinterSill" shows that one.</summary>
public sealed class DioramasPage : Page
{
    public DioramasPage(Browser browser, World world) : base(world)
    {
        var group = new Diorama(world) { Width = Length.Fill, Height = 480 };
        var arena = new Diorama(world) { Width = Length.Fill, Height = 640, Radius = 40 };
        arena.Stage.Show(ArenaBook.Find(browser.Subject));
        (arena.Stage.Camera, arena.Stage.ShadowBox) = (Arena.Camera with { Target = Arena.Middle, FieldOfView = 26 }, Arena.ShadowBox);

        // With i from 0 to 2, the term 2 * (i - 1) gives x = -2, 0 and 2, so the group stands
        // centred on its middle.
        foreach (var (i, name) in ((string[])["Inkwell", "SirPip", "Velvetoe"]).Index())
        {
            Stand(name, group, new Vector3(2 * (i - 1), 0, 0));
            Stand(name, arena, Arena.Middle + new Vector3(2 * (i - 1), 0, 0));
        }

        Layer.Add(new Backdrop(Theme.Ground));
        Layer.Add(new Column
        {
            Width = Canvas.PortraitWidth,
            At = Anchor.Top,
            Padding = new Edges(40, GalleryBar.Room, 40, 0),
            Gap = 30,
            Children = { new ModelStand(new LiveFigurine("Bumblepaw", 3)) { Height = 500 }, group, arena },
        });
        Layer.Add(new GalleryBar(browser, () => $"Dioramas", () => $"Stages within the interface"));
    }

    /// <summary>
    /// Each call makes a new object under the root of the given diorama, which is how the same name
    /// can stand on both stages at once.
    /// </summary>
    private static void Stand(string name, Diorama diorama, Vector3 place)
    {
        var piece = new SceneObject(name, diorama.Root)
        {
            Transform = { Position = place, Rotation = Transform.Turn(180), Scale = new Vector3(1.6f) },
        };

        piece.Add(new FigurineView { IsClose = true }).Model = FigurineModel.Find(name);
    }
}
