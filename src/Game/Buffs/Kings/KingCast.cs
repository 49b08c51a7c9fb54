/*
 * Plays out one king's buffs over a fight. Run goes through the slots in turn, picks one unit for
 * each and throws a projectile at it; Land then applies all buffs of the slot. A slot with a
 * cooldown also gets a BuffOvertime routine, which repeats the buffs on the same unit without a
 * projectile. EndWithFight stops all of it, with isOver as the signal for what is not a routine of
 * this object.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Projectiles;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>One king casting his buffs for one fight: each flies to a unit of its own, and some come again and again.</summary>
internal sealed class KingCast(QMGameManager board, KingManager kings, ConfigKingRecord king, bool isOwner) : IFightWork
{
    private const string Projectile = "kingbuff_projectile";
    private const float SecondsBetweenBuffs = 0.75f;

    /// <summary>
    /// Run is started through the board, and a projectile may still be in the air, so StopAll on
    /// this object reaches neither. Both look at this flag instead.
    /// </summary>
    private bool isOver;

    private World World => board.World;

    public IEnumerator<Wait> Run(string[] buffs, float[] cooldowns)
    {
        BoardFight.Of(board).Add(this);

        for (int slot = 0; slot < buffs.Length && !isOver; slot++)
        {
            // One slot may hold several buff ids, parted by spaces.
            string[] ids = buffs[slot].Split(' ');

            if (ChooseTarget(ids) is { } target)
            {
                // Counted from the throw, so what would be due before the fight never comes again.
                if (slot < cooldowns.Length && cooldowns[slot] > 0)
                    World.Routines.Start(BuffOvertime(target, ids, cooldowns[slot]), this);

                Throw(target, ids, slot);
            }

            // Waits even when nobody was found, so the slots keep their times: 0, 0.75 and 1.5
            // seconds.
            yield return Wait.Seconds(SecondsBetweenBuffs);
        }
    }

    public void EndWithFight()
    {
        // Set before anything is stopped, and never cleared: a new fight needs a new KingCast.
        isOver = true;
        World.Routines.StopAll(this);
        BoardFight.Of(board).Remove(this);
    }

    /// <summary>One unit for all buffs of a slot: the first record that finds anybody decides on which side.</summary>
    private BaseCharacter? ChooseTarget(string[] ids)
    {
        string own = isOwner ? GameTag.Player : GameTag.Enemy;

        foreach (string id in ids)
        {
            // An unknown id has no say in the side. The unit found through a later one still
            // receives every id of the slot.
            if (QMResourceManager.GetBuffData(id) is not { } buff)
                continue;

            string tag = buff.Attributes.IsTrue(AttributeKey.TargetIsFriend) ? own : GameTag.OtherSide(own);
            var candidates = board.piecesManager.listChessOnBoard.FindAll(unit => unit.Exists() && unit.Object.Tag == tag);

            if (candidates.Count > 0)
                return World.Random.Pick(candidates).Character;
        }

        return null;
    }

    private void Throw(BaseCharacter target, string[] ids, int slot)
    {
        var place = isOwner ? kings.posKingPlayer : kings.posKingEnemy;
        // Aims at the head where the model has one, otherwise at the unit's own object.
        var goal = target.Controller.ChessModelTransformInformation?.Head.Object ?? target.Object;
        ProjectileManager.LaunchAProjectile(Projectile, ProjectileMoveType.Chasing, place.Object,
            place.Position + Vector3.UnitY, goal, _ => Land(target, ids, slot));
    }

    private void Land(BaseCharacter target, string[] ids, int slot)
    {
        foreach (string id in ids)
        {
            // Checked before each id, since the buff just applied may have removed the unit or
            // ended the fight.
            if (isOver || !target.Exists())
                return;

            // From the unit itself, so that no immunity keeps a king out.
            BaseBuffExecutioner.Buff(target, target, id);

            // Slots count from 0 but the terms from 1, so slot 0 asks for the name ending in
            // _BUFF1_NAME. The text appears once for each id.
            string name = World.Terms.Translate($"BuffDescription/{king.name.ToUpperInvariant()}_BUFF{slot + 1}_NAME");
            World.Get<Presentation>().AddFloatingText(name, isOwner ? FloatingType.OK : FloatingType.ERROR, target.Transform.Position,
                duration: 4, alphaDelay: 3, fontSize: 30);

            if (isOwner)
                World.Bus.Post(this, MessageType.OnKingBuffTarget, new OnKingBuffMessage(target.Id, slot),
                    target.GameManager.MessageFilter);
        }
    }

    private IEnumerator<Wait> BuffOvertime(BaseCharacter target, string[] ids, float seconds)
    {
        yield return Wait.Seconds(seconds);

        // Looked at only after each wait. With 5 seconds the buffs come 5, 10 and 15 seconds after
        // the throw, and the first check that fails ends the repeats for good.
        while (board.IsBattlePhase && target.Exists() && !target.IsDied)
        {
            foreach (string id in ids)
                BaseBuffExecutioner.Buff(target, target, id);

            yield return Wait.Seconds(seconds);
        }
    }
}
