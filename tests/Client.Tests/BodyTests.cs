using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.Resources;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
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
        var form = SummonData.TryCreate(QMConfigManager.configUnitSummonData.Records[0].id, 1)!;
        piece.ChangeModel(form);
        Body().Animator.SetBool("IsStun", true);
        Body().Animator.CrossFade("Stun", 0);

        piece.ChangeModel(form);
        Assert.Equal("Stun", Body().Animator.CurrentState);

        // Back in its own body, it is still dizzy.
        piece.ChangeModel(piece.Data!);
        Assert.Equal("Stun", Body().Animator.CurrentState);

        FigurineView Body() => piece.Object.GetInChildren<FigurineView>()!;
    }

    /// <summary>Gives the pieces bodies that move, though nobody sees them.</summary>
    private sealed class Dresser : Presentation
    {
        public override void ModelLoaded(ChessModelTransformInformation model) => model.Object.Add<FigurineView>();

        public override void Animate(BaseController piece) => piece.Object.Add<CharacterAnimatorController>();
    }
}
