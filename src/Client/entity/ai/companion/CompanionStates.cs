using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The player's own companion helps him in a fight, against the enemy that it has locked.</summary>
abstract class CompanionIdleState : IdleState
{
    protected abstract bool Fights(Character owner, CharacterPlayer player);
    /// <summary>Who lets go of an enemy that has left with its master.</summary>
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
            // Else the player would lose every new target too, until the pet finds one.
            owner.FightPropert.m_kLockedEnemy = null;
        }
        // The server lets no companion break its master's truce with other players.
        else if (!(player.HasBuff(BUFF_TYPE.BT_PK_PROTECT) && enemy is CharacterPlayerOther or ICompanion)
            && BattleManager.Instance.CanBeAttackByMe(enemy, false)) AIUtil.AIBehaviour(ai, enemy, true);
    }
}

/// <summary>Walks to points, or to somebody whom it shall strike.</summary>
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

/// <summary>A companion's skill rests from its end on.</summary>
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
