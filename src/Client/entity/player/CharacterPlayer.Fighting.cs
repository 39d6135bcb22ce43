using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// The player's attacks and skills. Those that cannot begin while he walks wait until he stands.
partial class CharacterPlayer
{
    /// <summary>Whether an attack waits until the player stands: the skill in <see cref="CurSkillId"/>, or the basic attack if there is none. Only
    /// scripts set the second flag.</summary>
    public bool moveUseSkill, moveAttack;
    /// <summary>The skill that waits until the player stands; 0 for none.</summary>
    public int CurSkillId { get; set; }
    /// <summary>What the player has requested during another skill. It begins as soon as that skill and the cooldown after it have ended.</summary>
    public Action? prioritySkillAction;

    /// <summary>Whether the player goes on striking the locked enemy.</summary>
    public bool NeedAttackPersist { get; set; }

    /// <summary>Whether a skill that was refused for this reason will soon be possible.</summary>
    public static bool Passes(SkillCanNotCastReason reason) =>
        reason is SkillCanNotCastReason.SCNCR_IN_SKILL_STATUS or SkillCanNotCastReason.SCNCR_SKILL_IN_CD;

    /// <summary>Keeps the player's latest request until it can begin. A walk that he has chosen before is dropped.</summary>
    public void Queue(Action press)
    {
        TaskManager.Instance.DropWaitingWalk();
        prioritySkillAction = press;
        steersInstead = false;
    }

    /// <summary>Called when the player strikes by hand. If he was fighting automatically, that only pauses, and he keeps the task for which he was
    /// fighting.</summary>
    public void TakePartInFight()
    {
        ShortcutManager.Instance.ChangeFightAutoState(false, false, strikes: true);
        var task = Global.SemiFightState != 0 ? TaskManager.Instance.followTask : null;
        TaskManager.Instance.StopCurrentTask();
        TaskManager.Instance.followTask = task;
    }

    /// <summary>Whether a skill that the player has requested will begin as soon as he stands, or is close enough to this enemy.</summary>
    public bool IsAboutToCast(Character enemy)
    {
        var pursuit = player_ai.m_kPursueState!;
        bool pursues = player_ai.GetCharacterState() == CS_PURSUE && pursuit.m_kPursurTarget == enemy;
        int next = pursues && CurSkillId == 0 ? pursuit.m_nNeedCastSkill : CurSkillId;
        return next != 0 && !Skill.IsCurSkillCommon(next) && (moveUseSkill || pursues);
    }

    /// <summary>Whether the player has enough mana, health and anger for the skill.</summary>
    /// <param name="show">Whether the player is told what he lacks.</param>
    public static bool expendEnough(SkillDataItem skill, bool show)
    {
        var have = character_property;
        bool mana = have.getMP() >= skill.mp_cost[0], health = have.getHP() >= skill.mp_cost[1], anger = have.GetAngerValue() >= skill.mp_cost[2];
        if (mana && health && anger) return true;
        if (!show) return false;
        if (!mana) ViewHelper.DisplayMessageLanguage("MP_Value_Not_Enough");
        if (!health) ViewHelper.DisplayMessageLanguage("HP_Value_Not_Enough");
        if (!anger) ViewHelper.DisplayMessageLanguage("Anger_Value_Not_Enough");
        return false;
    }

    public override SkillCanNotCastReason CanCastSkill(int id)
    {
        var reason = base.CanCastSkill(id);
        if (reason == SkillCanNotCastReason.SCNCR_MP_NOT_ENOUGH) ViewHelper.DisplayMessageLanguage("use_skill_mp_error");
        return reason;
    }

    /// <summary>Uses a skill, or the basic attack for 0. If the skill aims at an enemy but also works without one, the player walks up to him
    /// first.</summary>
    /// <param name="ai">Null if the player himself has requested the skill.</param>
    public SkillCanNotCastReason UseAction(CharacterAI? ai, int id)
    {
        moveAttack = false;
        int key = id != 0 ? id : BasicAttack;
        var reason = CanCastSkill(key);
        if (reason != SkillCanNotCastReason.SCNCR_CAST) return reason;
        var wanted = Tables.getSkillConfig().getSkillData(key);
        bool free = wanted.no_target == 1;
        if (!free && wanted.suo_target != 1) return reason;

        var enemy = wanted.suo_target != 0 ? FightPropert?.m_kLockedEnemy ?? BattleManager.Instance.GetViewRangeEnemy(this) : null;
        if (free && enemy is not null)
        {
            FightPropert?.SetLockedEnemy(enemy);
            player_ai.SendStateMessage(CS_PURSUE, [enemy, id]);
            return reason;
        }
        if (ai is not null && enemy is CharacterPlayerOther && character_property.BInSameTeam(enemy)) enemy = ai.GetNearestEnemy();
        if (id != 0) CastSkill(null, key);
        else if (free) player_ai.SendStateMessage(CS_ATTACK);
        else player_ai.SendStateMessage(CS_ATTACK, enemy);
        return reason;
    }

    /// <summary>Begins the attack or skill that has waited for the end of another skill or of a walk.</summary>
    public void MoveAndAttack()
    {
        if (prioritySkillAction is { } first)
        {
            if (player_ai.GetCharacterState() == CS_SKILL) return;
            moveUseSkill = moveAttack = false;
            prioritySkillAction = null;
            // A player who has moved the stick since his request, and still holds it, wants to get away.
            if (!steersInstead) first();
            return;
        }
        if (!moveUseSkill && !moveAttack) return;
        if (startWalk || player_ai.GetCharacterState() is CS_MOVE or CS_PURSUE) return;
        if (CurSkillId == 0) StrikeNow();
        else if (moveUseSkill) CastNow();
    }

    /// <summary>Ends the player's walk to an enemy if the enemy is close enough for the attack, or cannot be attacked.</summary>
    public void TryAttack(Character? enemy)
    {
        if (PathFinding is not { } path) return;
        var wanted = Tables.getSkillConfig().getSkillData(CurSkillId >= 1 ? CurSkillId : BasicAttack);
        if (expendEnough(wanted, true))
        {
            if (enemy is CharacterPlayerOther or CharacterPetNew && testtest.gMap?.isMeInInvalidPkArea() == true)
            {
                ViewHelper.DisplayMessageLanguage("isininvalidpkarea");
                path.StopPathFinding(false);
                return;
            }
            if (enemy.Exists && BattleManager.Instance.CanBeAttackByMe(enemy, false))
            {
                if (InReach(enemy, wanted)) path.StopPathFinding(false);
                return;
            }
            if (!enemy.Exists) ViewHelper.DisplayMessage("无目标不能释放");
        }
        path.StopPathFinding(false);
        NeedAttackPersist = false;
    }

    public bool IsForbiddenReleaseSkill() => HasBuff(BUFF_TYPE.BT_DIZZY)
        || player_ai.GetCharacterState() is CS_DIZZY or CS_BIANSHEN;

    /// <summary>Lets the player, his pet and his clone forget their enemies.</summary>
    public void ForgetEnemy()
    {
        foreach (var fighter in (ReadOnlySpan<Character?>)[this, m_kPet, m_kFenShen])
            if (fighter.Exists) fighter.FightPropert?.SetLockedEnemy(null);
    }

    /// <summary>Called when the server sends the player to a map, even to the one where he is: he stops walking and forgets his enemies.</summary>
    public void LeaveMap()
    {
        PathFinding?.StopPathFinding(true);
        DropWaitingAction();
        player_ai.SendStateMessage(CS_IDLE);
        ForgetEnemy();
    }

    /// <summary>For scripts: the distance to an enemy. A boss of the world is too large to be measured from his middle.</summary>
    public override float GetFightDist(Character enemy) => Global.InMapType(MapCate.WorldBoss)
        ? BattleWorldBoss.CalculateDistFromeBoss(this, enemy)
        : Vector3.Distance(Position, enemy.Position);

    /// <summary>Forgets the skill that was waiting to be cast, and that the player was to go on striking, as he does something else now.</summary>
    public void DropWaitingAction()
    {
        prioritySkillAction = null;
        DropAttack();
    }

    /// <summary>Called when the player presses the button of the automatic fight. A skill that still waits is dropped, as it would pause the new fight at
    /// once. If he ends the fight, its walk ends too: the next room, to which it may lead him, is full of monsters.</summary>
    public void SwitchFight(bool on)
    {
        if (!on && player_ai.GetCharacterState() == CS_PURSUE) PathFinding?.Abandon();
        DropWaitingAction();
    }

    /// <summary>Ends the present attack, as each step by hand does. What the player requests during the step still follows.</summary>
    void DropAttack()
    {
        NeedAttackPersist = moveUseSkill = moveAttack = false;
        CurSkillId = 0;
    }

    int BasicAttack => skill?.GetCommonAttack()?.SkillId ?? 0;

    void StrikeNow()
    {
        if (player_ai.GetCharacterState() == CS_ATTACK) return;
        moveAttack = moveUseSkill = false;
        if (HasBuff(BUFF_TYPE.BUFF_NotUseNormalSkill)) return;
        var wanted = Tables.getSkillConfig().getSkillData(BasicAttack);
        if (wanted.suo_target != 1) UseAction(null, 0);
        else if (FightPropert?.m_kLockedEnemy is not { } enemy) return;
        else if (InReach(enemy, wanted)) UseAction(null, 0);
        // While the player is rooted, this is tried again in each frame, and each time he would be told that he cannot walk.
        else if (!HasBuff(BUFF_TYPE.BT_DINGSHEN))
        {
            startWalk = true;
            player_ai.SendStateMessage(CS_PURSUE, [enemy, BasicAttack]);
        }
    }

    void CastNow()
    {
        if (player_ai.GetCharacterState() == CS_SKILL) return;
        var wanted = Tables.getSkillConfig().getSkillData(CurSkillId);
        int id = CurSkillId;
        moveUseSkill = false;
        CurSkillId = 0;
        if (wanted.suo_target == 1 || wanted.type == eSkillType.eSkillType_Exclusive)
        {
            if (FightPropert?.m_kLockedEnemy is not { } enemy) return;
            if (!InReach(enemy, wanted))
            {
                FightSkillItem.StopAndPursueToMonster([enemy, id]);
                return;
            }
        }
        // The player chooses again whom the skill will help, as his companions may also have looked for somebody to help since he pressed the button.
        if (wanted.type is eSkillType.eSkillType_Cure or eSkillType.eSkillType_Effect_Skill) IsCanCast(id);
        Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_SEND_USE_SKILL, id);
    }

    bool InReach(Character enemy, SkillDataItem wanted) => AStarAlgorithm.GetInstance().characterDisGrid(this, enemy) <= wanted.attack_range;
}
