/*
 * Runs real fights in a world without a window and looks at the bodies of the pieces: their state
 * after a change of model, their opacity after death and their tilt after a blow. Dresser has to
 * be set as the Presentation before a Fight is made, so that the pieces get a FigurineView and an
 * animator as they are set up. The test of Flinch needs no world and works on a bare pose.
 */
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.Resources;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Resources.Figurines;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Client.Tests;

/// <summary>How the body of a piece follows its fight.</summary>
public class BodyTests
{
    [Fact]
    public void A_piece_that_is_turned_into_the_same_thing_twice_goes_on_moving()
    {
        var world = new World(new WorldOptions { Content = TextFolder.ProgramContent });
        using var _ = world.Enter();
        world.Set<Presentation>(new Dresser());

        var fight = new Fight(world, Army.Draw(world.Random, 1), Army.Draw(world.Random, 1));
        var piece = fight.Units[0].Character;
        var form = SummonData.TryCreate(QMConfigManager.Tables.configUnitSummonData.Records[0].id, 1)!;
        piece.ChangeModel(form);
        // The body is looked up again on each use, because a change of model can bring another
        // view.
        Body().Animator.SetBool("IsStun", true);
        Body().Animator.CrossFade("Stun", 0);

        // Turning into the form it already has must not throw the running movement back to Idle.
        piece.ChangeModel(form);
        Assert.Equal("Stun", Body().Animator.CurrentState);

        // Back in its own body, it is still dizzy.
        piece.ChangeModel(piece.Data!);
        Assert.Equal("Stun", Body().Animator.CurrentState);

        FigurineView Body() => piece.Object.GetInChildren<FigurineView>()!;
    }

    [Fact]
    public void The_fallen_fade_and_are_whole_again_in_the_next_fight()
    {
        var world = new World(new WorldOptions { Content = TextFolder.ProgramContent });
        using var _ = world.Enter();
        world.Set<Presentation>(new Dresser());

        var piece = new Fight(world, Army.Draw(world.Random, 1), Army.Draw(world.Random, 1)).Units[0].Character;
        var body = piece.Object.GetInChildren<FigurineView>()!;
        // Far more damage than the piece can bear, so that it falls at once.
        piece.OnTakeDamage(100_000, DamageType.Pure, source: null, sendingDmgMessage: false);
        // The body stays whole for 0.9 seconds and is partly faded at 1.1.
        Pass(0.9f);
        Assert.True(piece.IsDied);
        Assert.Equal(1, body.Look.Opacity);
        Pass(0.2f);
        Assert.InRange(body.Look.Opacity, 0.1f, 0.9f);

        // Set up while he fades.
        piece.OnInitCharacter!(piece);
        // Left alone, the fade would have gone on during this half second. Full opacity shows that
        // the new setup ended it.
        Pass(0.5f);
        Assert.Equal(1, body.Look.Opacity);

        // Steps the whole world in small frames of 0.02 seconds, since the fade only moves with
        // it.
        void Pass(float seconds)
        {
            for (float time = 0; time < seconds; time += 0.02f)
                world.Step(0.02f);
        }
    }

    [Fact]
    public void A_heavy_blow_tips_a_figurine_for_a_moment_each_time_to_the_other_side()
    {
        var flinch = new Flinch();
        flinch.Begin();
        // The calls add up: the pose is read at 0.06, 0.2 and 0.4 seconds after the blow, strongly
        // tipped, swinging back and at rest.
        var hit = PoseAfter(0.06f);
        Assert.InRange(hit.Turn.X, -13.1f, -12);
        Assert.InRange(PoseAfter(0.14f).Turn.X, -8, -3);
        Assert.Equal(default, PoseAfter(0.2f));

        flinch.Begin();
        // At the same moment of the second blow the sideways turn has the opposite sign.
        Assert.Equal(-hit.Turn.Z, PoseAfter(0.06f).Turn.Z, 0.1f);

        JointPose PoseAfter(float seconds)
        {
            // Starts from an empty pose each time, so the result is what the flinch alone adds.
            var pose = new JointPose[Skeleton.JointCount];
            flinch.AddTo(pose, seconds);
            return pose[(int)Joint.Root];
        }
    }

    /// <summary>Gives the pieces bodies that move, though nobody sees them.</summary>
    private sealed class Dresser : Presentation
    {
        /// <summary>
        /// Puts a view on each model as it is loaded, so a changed body has one as well.
        /// </summary>
        public override void ModelLoaded(ChessModelTransformInformation model) => model.Object.Add<FigurineView>();

        public override void Animate(BaseController piece) => piece.Object.Add<CharacterAnimatorController>();
    }
}
