using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The idle state of the player's pet or clone. In a fight the companion helps him against the enemy that it has locked.</summary>
abstract class CompanionIdleState : IdleState
{
    protected abstract bool Fights(Character owner, CharacterPlayer player);
    /// <summary>The character who forgets the locked enemy, if this enemy is the companion of another player and has left together with its
    /// master.</summary>
    protected abstract Character WhoForgets(Character owner, CharacterPlayer player);

    public override void Execute(CharacterAI ai)
    {
        var owner = ai.getOwner();
        if (Global.m_bCameraCruise || CharacterPlayer.sPlayerMe is not { FightPropert.m_bEnterFight: true } player || !Fights(owner, player)) return;
        if (owner.FightPropert?.m_kLockedEnemy is not { m_bVisible: true } enemy) return;
        if (CharacterAI.IsMasterless(enemy))
        {
            var fighter = WhoForgets(owner, player);
            fighter.FightPropert?.m_kLockedEnemy = null;
            if (!CharacterAI.IsInState(fighter, CS_DIE)) fighter.GetAI()?.SetCharacterState(CS_IDLE);
            // The companion must forget the enemy as well, or a pet would take every new target away from its master.
            owner.FightPropert.m_kLockedEnemy = null;
        }
        // While the player has a truce with other players, the server does not let his companions break it.
        else if (!(player.HasBuff(BUFF_TYPE.BT_PK_PROTECT) && enemy is CharacterPlayerOther or ICompanion)
            && BattleManager.Instance.CanBeAttackByMe(enemy, false)) AIUtil.AIBehaviour(ai, enemy, true);
    }
}

/// <summary>The companion walks to a point, or to an enemy whom it shall strike.</summary>
class PetPursueState : ChasingState
{
    public override void PursueAI(CharacterAI ai)
    {
        if (m_ePursueReason != EPursueReason.PR_PURSUE_WITH_ATTACK) return;
        if (CharacterAI.IsInState(m_kPursurTarget, CS_DIE)) ai.SendStateMessage(CS_IDLE);
        else if (CellsToTarget(ai) < AttackRange(ai)) ai.SendStateMessage(CS_ATTACK, m_kPursurTarget);
        else Approach(ai);
    }
}

/// <summary>A companion uses a skill. The skill's cooldown begins with the cast, and not again here: a cast that has ended is no longer the current
/// skill.</summary>
class PetSkillState : SkillState
{
    public override void Execute(CharacterAI ai)
    {
        var owner = ai.getOwner();
        if (owner.skill?.getCurrentSkill() is { } cast)
        {
            if (cast.isActive()) return;
            owner.SGCoolDown?.AddCDObj(cast.SkillId, false, 0);
        }
        ai.ChangeToIdle();
    }
}
