using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Resources;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tests;

/// <summary>Whatever the content or the rules want to be seen has a look.</summary>
public class EffectLookTests
{
    // Pools, and templates that are interface or that nothing takes.
    private static readonly string[] withoutLook =
    [
        QM_POOL.KEY, QM_POOL.UI, QM_POOL.POOL_AUDIO, QM_POOL.CHARACTER, QM_POOL.POOL_HPBAR, QM_POOL.CHESS_INFO_DRAG,
        QM_POOL.POOL_CHESS, QM_POOL.UPGRADE_CHARACTER_UI, QM_POOL.POOL_EFFECT_UPGRADE_HERO, QM_POOL.KNIGHT_BUFF, QM_POOL.REROLL,
        QM_POOL.PURPLE, QM_POOL.RED, QM_POOL.WHITE, QM_POOL.YELLOW, QM_POOL.GREEN, QM_POOL.ORANGE,
    ];

    private readonly World world = new(new WorldOptions { Content = TextFolder.ProgramContent });

    [Fact]
    public void Every_effect_of_the_content_has_a_look()
    {
        using var _ = world.Enter();
        var names = world.Resources.List("EffectData").Select(path => DataRecords.Read<EffectData>(world.Resources.Read(path))!.AssetPath.Split('/')[^1]);
        Assert.Equal([], names.Where(name => !EffectBook.Knows(name) && !ShotBook.Names.Contains(name) && !ShotBook.RopeNames.Contains(name)));
    }

    [Fact]
    public void Every_shot_flies_and_hits_visibly()
    {
        using var _ = world.Enter();
        var units = QMConfigManager.configEffect.Records.Concat(QMConfigManager.configEffectSummon.Records).ToList();
        Assert.Equal([], units.Select(unit => unit.hitFx).Where(name => !EffectBook.Knows(name)));
        Assert.Equal([], units.Select(unit => unit.projectile).Where(name => name != "0" && !ShotBook.Names.Contains(name)));
        Assert.Equal([], ProjectileTemplates.Names.Where(name => !ShotBook.Names.Contains(name)));
    }

    [Fact]
    public void Every_template_that_the_rules_take_has_a_look()
    {
        var names = typeof(QM_POOL).GetFields().Select(field => (string)field.GetValue(null)!).Except(withoutLook);
        Assert.Equal([], names.Where(name => !EffectBook.Knows(name) && !ShotBook.Names.Contains(name)));
    }
}
