/*
 * Runs the client without a window and checks its interface, the picking of figurines and
 * dioramas. Tests of whole players use an Evening, which types, presses and waits for scenes. The
 * others furnish a world within the shared Simulation, put figurines in it with Stand and step it
 * by hand. What a test sets up is looked at only after a step has passed.
 */
using System.Diagnostics;
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.MessageBox;
using Quellmark.Game.Resources;
using Quellmark.Harness;

namespace Quellmark.Client.Tests;

public sealed class ClientProgramTests
{
    private readonly Simulation simulation = new(seed: 3);

    [Fact]
    public void Two_clients_without_a_window_keep_their_own_interface_through_a_change_of_scene()
    {
        using var evening = new Evening(seed: 3);
        Player ada = evening.Arrive("Ada"), ben = evening.Arrive("Ben");
        ada.Wait(3);

        // Two things that should fare differently: the UIManager outlives the scene, while the
        // label is put on the layer of the scene and must go with it.
        var (root, ofScene) = (ada.Ask(() => UIManager.Instance), new Label("goes"));
        var answers = new List<DialogResult>();
        ada.Display.SceneLayer.Add(ofScene);
        ada.Do(() => root.ShowMessage(new MessageItem { message = "Still here?", callback = Note }));

        // Both change their scene, so the last checks also show that Ada's message did not get
        // into Ben's interface.
        foreach (var player in (Player[])[ada, ben])
            player.Do(() => VNSceneManager.LoadLevel(SceneName.Login));

        ada.Wait(1);

        Assert.True(ofScene.IsDestroyed);
        Assert.Same(root, ada.Ask(() => UIManager.Instance));
        Assert.Equal((true, false), (ada.Reads("Still here?"), ben.Reads("Still here?")));

        ada.Press("Btn02");

        Assert.Equal([DialogResult.Ok], answers);
        Assert.Empty(evening.Errors);
        // The process must not even have loaded raylib, the library that would open a window.
        Assert.DoesNotContain(Process.GetCurrentProcess().Modules.Cast<ProcessModule>(), module => module.ModuleName.Contains("raylib"));

        // Writes down each answer, so that one press that called back twice would show as two.
        bool Note(DialogResult answer)
        {
            answers.Add(answer);
            return true;
        }
    }

    [Fact]
    public void An_open_dialog_keeps_what_was_typed_into_it_through_a_change_of_scene()
    {
        using var evening = new Evening(seed: 3);
        // Registers an empty scene to change to and has Form built in place of the settings
        // dialog.
        var ada = evening.Peek(world => world.Scenes.Register("next", _ => { }), [new(UIDialogName.PopupSetting, () => new Form())]);
        ada.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupSetting));
        ada.Type("Field", "half a wo");

        ada.Do(() => VNSceneManager.LoadLevel("next"));
        ada.WaitForScene("next");
        // Names no field, so the text goes where the typing was. Both the first half and the focus
        // must have survived.
        ada.Type("rd");

        Assert.Equal("half a word", ((TextInput)ada.Find("Field")).Text);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1600, 900)]
    public void A_figurine_is_picked_where_it_is_shown_and_the_nearer_one_wins(int width, int height)
    {
        var world = simulation.Add("client", ClientProgram.Furnish);
        var display = world.Display;
        display.Stage.Camera = new Camera(new Vector3(0, 1, -10), new Vector3(0, 0.5f, 0));
        world.Input.Post(new(InputKind.Resize, new Vector2(width, height)));
        // The first figurine stands at z = 2, behind the one at 0 as seen from the camera at z =
        // -10, so a ray through the near one's box could meet both.
        var (_, near, aside) = (Stand(world, new(0, 0, 2)), Stand(world, new(0, 0, 0)), Stand(world, new(1.5f, 0, 0)));
        simulation.Step();

        Assert.Same(near, display.Stage.Pick(display.RayAt(display.RectOf(near.Box)!.Value.Center)));
        Assert.Same(aside, display.Stage.Pick(display.RayAt(display.PointOf(new Vector3(1.5f, 0.5f, 0))!.Value)));
        // The corner of the picture shows no figurine, and picking there gives null.
        Assert.Null(display.Stage.Pick(display.RayAt(Vector2.Zero)));
    }

    [Fact]
    public void What_stands_in_a_diorama_is_on_no_other_stage_and_ends_with_it()
    {
        var world = simulation.Add("client", ClientProgram.Furnish);
        var diorama = new Diorama(world);
        // Hung below the diorama's root and not directly into the world, which decides the stage
        // it is shown on.
        var figurine = Stand(world, Vector3.Zero, diorama.Root);
        world.Display.Canvas.Add(diorama);
        simulation.Step();

        Assert.True(diorama.Stage.HasSomethingToShow);
        Assert.False(world.Display.Stage.HasSomethingToShow);

        diorama.Destroy();
        // The figurine is looked for only after a step, when the end of the diorama has reached
        // what stands in it.
        simulation.Step();
        Assert.False(figurine.Exists());
    }

    /// <summary>
    /// Enters the world only while the figurine is made. Without a parent it stands on the main
    /// stage.
    /// </summary>
    private static FigurineView Stand(World world, Vector3 place, SceneObject? parent = null)
    {
        using var _ = world.Enter();
        var view = new SceneObject(world, "piece", parent) { Transform = { Position = place } }.Add<FigurineView>();
        view.Model = FigurineModel.Find("SirPip");
        return view;
    }

    private sealed class Form : UIDialog
    {
        protected override void Init() => Add(new TextInput { Name = "Field", Width = 500, Height = 100 });
    }
}
