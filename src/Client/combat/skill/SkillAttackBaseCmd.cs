using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

enum PING_KAN { PK_NONE, PK_1, PK_2, PK_3, PK_4, PK_5, PK_6, PK_7, PK_8, PK_9, PK_10, PK_11, PK_12, PK_13, PK_14, PK_15 }

/// <summary>One swing of the weapon. After it the character stands still, and the next swing begins from there if the attack goes on. The careers
/// differ in how they choose the next target.</summary>
class SkillAttackBaseCmd(int nSkillId, PING_KAN step) : SkillAppear(nSkillId, BATTLE_STATE.BS_PING_KAN)
{
    public PING_KAN m_ePingKanState = step;

    /// <summary>Whether a player who has started to walk during the swing looks for no new target.</summary>
    protected virtual bool StopsForWalk => true;

    public override void active()
    {
        animation_name = m_kSkillInfo.skillAction;
        owner.skill!.setCurrentSkill(this, true);
        if (owner.getAnimation(animation_name) is null) owner.LoadSkillAnimation(m_kData);
        Begin(0);
        if (owner.skill.getSkillTarget() is { } target) owner.setFaceDir(target.Position - owner.Position);
        if (LeadsChains) owner.Node.GetOrNull<CharacterAnimCallback>()?.GeneradeCollider();
    }

    public override void update(float delta)
    {
        if (m_fUpdateTime <= Time_Length) m_fUpdateTime += delta;
        else
        {
            ChooseNext();
            ChangeAppearInOrder();
        }
    }

    /// <summary>For scripts: the swing that would follow this one.</summary>
    public virtual PING_KAN GetNextAttackAppear() => m_ePingKanState switch
    {
        PING_KAN.PK_1 or PING_KAN.PK_2 => PING_KAN.PK_4,
        PING_KAN.PK_4 or PING_KAN.PK_5 => PING_KAN.PK_7,
        PING_KAN.PK_7 or PING_KAN.PK_8 => PING_KAN.PK_10,
        PING_KAN.PK_10 or PING_KAN.PK_11 or PING_KAN.PK_12 => PING_KAN.PK_1,
        _ => PING_KAN.PK_NONE,
    };

    public void ChangeAppearInOrder()
    {
        if (owner.PathFinding is not { HasNewGoal: true }) owner.GetAI()?.SendStateMessage(CS_IDLE);
    }

    protected virtual Character? NextTarget() => owner.FightPropert?.m_kLockedEnemy is { } locked && !CharacterAI.IsInState(locked, CS_DIE)
        ? locked
        : BattleManager.Instance.GetViewRangeEnemy(owner);

    /// <summary>Makes this character the target of the next swing.</summary>
    protected virtual void Keep(Character target) => owner.skill!.setSkillTarget(target);

    /// <summary>Keeps the target for the next swing if it is still near, unless the character has somewhere to go.</summary>
    void ChooseNext()
    {
        if (owner.GetAI()?.m_kPursueState is { HasGoal: true }) return;
        if (owner is CharacterPlayer player)
        {
            player.moveAttack = false;
            if (StopsForWalk && player.startWalk)
            {
                player.Node.GetOrNull<InputProperty>()?.m_bNeedLeaveFight = false;
                return;
            }
        }
        if (NextTarget() is not { } target) return;
        if (target is CharacterPetNew or CharacterFenShen && !BattleManager.Instance.CanBeAttackByMe(target, false))
        {
            if (owner.FightPropert is { } fight) fight.m_kLockedEnemy = null;
            return;
        }
        if (Vector3.Distance(owner.Position, target.Position) <= 0.5f * m_kData.attack_range) Keep(target);
    }
}

sealed class SkillAttack1Cmd(int nSkillId) : SkillAttackBaseCmd(nSkillId, PING_KAN.PK_1);
sealed class SkillAttack3Cmd(int nSkillId) : SkillAttackBaseCmd(nSkillId, PING_KAN.PK_3);
sealed class SkillAttack4Cmd(int nSkillId) : SkillAttackBaseCmd(nSkillId, PING_KAN.PK_4);

/// <summary>A swing that also switches on the area on the blade. Only weapons of scripts have such an area.</summary>
sealed class SkillAttack2Cmd(int nSkillId) : SkillAttackBaseCmd(nSkillId, PING_KAN.PK_2)
{
    public override void active()
    {
        base.active();
        owner.SetWeaponAvailable(true);
    }

    public override void deActive()
    {
        base.deActive();
        owner.SetWeaponAvailable(false);
    }
}

/// <summary>A swing after which clones and other players also lock their next target.</summary>
abstract class LockingAttack(int nSkillId, PING_KAN step) : SkillAttackBaseCmd(nSkillId, step)
{
    protected override void Keep(Character target)
    {
        base.Keep(target);
        if (owner is not CharacterPlayer) owner.FightPropert?.SetLockedEnemy(target);
    }
}

class SkillArcherAttackCommonBase(int nSkillId, PING_KAN step) : LockingAttack(nSkillId, step)
{
    public override PING_KAN GetNextAttackAppear() => m_ePingKanState switch
    {
        PING_KAN.PK_1 => PING_KAN.PK_2,
        PING_KAN.PK_2 => PING_KAN.PK_3,
        PING_KAN.PK_3 or PING_KAN.PK_4 or PING_KAN.PK_5 => PING_KAN.PK_1,
        _ => PING_KAN.PK_NONE,
    };
}

sealed class SkillArcherAttack1(int nSkillId) : SkillArcherAttackCommonBase(nSkillId, PING_KAN.PK_1);
sealed class SkillArcherAttack2(int nSkillId) : SkillArcherAttackCommonBase(nSkillId, PING_KAN.PK_2);
sealed class SkillArcherAttack3(int nSkillId) : SkillArcherAttackCommonBase(nSkillId, PING_KAN.PK_3);
sealed class SkillArcherAttack4(int nSkillId) : SkillArcherAttackCommonBase(nSkillId, PING_KAN.PK_4);
sealed class SkillArcherAttack5(int nSkillId) : SkillArcherAttackCommonBase(nSkillId, PING_KAN.PK_5);

class SkillMagicAttackCommonBase(int nSkillId, PING_KAN step) : LockingAttack(nSkillId, step)
{
    protected override bool StopsForWalk => false;

    /// <summary>A magician keeps his locked enemy as the target, even after the enemy's death.</summary>
    protected override Character? NextTarget() => owner.FightPropert?.m_kLockedEnemy is { } locked || owner is CharacterFenShen
        ? owner.FightPropert?.m_kLockedEnemy
        : BattleManager.Instance.GetViewRangeEnemy(owner);

    public override PING_KAN GetNextAttackAppear() => m_ePingKanState switch
    {
        PING_KAN.PK_1 or PING_KAN.PK_2 => PING_KAN.PK_4,
        PING_KAN.PK_4 or PING_KAN.PK_5 => PING_KAN.PK_7,
        PING_KAN.PK_7 or PING_KAN.PK_8 or PING_KAN.PK_9 => PING_KAN.PK_1,
        _ => PING_KAN.PK_NONE,
    };
}

sealed class SkillMagicAttack1(int nSkillId) : SkillMagicAttackCommonBase(nSkillId, PING_KAN.PK_1);
sealed class SkillMagicAttack2(int nSkillId) : SkillMagicAttackCommonBase(nSkillId, PING_KAN.PK_2);
sealed class SkillMagicAttack3(int nSkillId) : SkillMagicAttackCommonBase(nSkillId, PING_KAN.PK_3);
sealed class SkillMagicAttack4(int nSkillId) : SkillMagicAttackCommonBase(nSkillId, PING_KAN.PK_4);

/// <summary>The basic attack of a monster.</summary>
class SkillMonsterCommonCmd(int nSkillId) : SkillAppear(nSkillId, BATTLE_STATE.BS_PING_KAN)
{
    public override void active()
    {
        owner.m_eAppearState = battle_state;
        base.active();
        bool ledElsewhere = Global.InMapType(MapCate.WorldBoss)
            || Global.InMapType(MapCate.Dungeon) && !CharacterPlayer.character_property.getHostComputer();
        if (!ledElsewhere && owner.skill?.getSkillTarget() is { } target) owner.FaceAlong(target.mirroPos - owner.mirroPos);
    }
}

sealed class SkillPetCommonCmd(int nSkillId) : SkillMonsterCommonCmd(nSkillId);
