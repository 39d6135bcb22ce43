namespace Qinglan;

// A press: all that can keep the player from using the skill is told here, before the server hears of it.
partial class FightSkillItem
{
    /// <summary>For others only: these 100 skills do nothing to monsters.</summary>
    const int FirstForPlayers = 222301200, ForPlayers = 100;
    const int NeedsTarget = 1, NeedsPet = 3;

    public void UseSkill(int skillId)
    {
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me || !SkillTalentManager.Instance.SkillHash.TryGetValue(skillId, out var known)) return;
        if (known.NeedWeapon == 1 && CharacterPlayer.character_property.weapon == 0)
        {
            Tell("Have_No_Weapon");
            return;
        }
        if (ChargeDartManager.Instance.IsInChargeDart(false))
        {
            Tell("convoy_cannot_useCareerSkill");
            return;
        }
        if (!Dismount(me) || TeamManager.Instance.BFollowState(true)) return;
        hasClick = SkillId != 0;
        // While it rests, its button counts the seconds.
        if (!hasClick || IsLock || isCdTime && me.SGCoolDown?.RestsByItself(skillId) != false) return;
        if (me.player_ai.GetCharacterState() is CharacterAI.CHARACTER_STATE.CS_DIZZY or CharacterAI.CHARACTER_STATE.CS_BIANSHEN
            || Global.m_bCameraCruise || me.NotUseSkillByBuff)
        {
            Tell("Can_Not_Use_Skill");
            return;
        }
        var reason = me.CanCastSkill(skillId);
        if (reason == SkillCanNotCastReason.CantFang && Global.AutoFight)
        {
            // Only the automatic fight must leave this skill alone, or spares it while nobody needs it.
            ShortcutManager.Instance.ChangeFightAutoState(false, false, strikes: true);
            reason = me.CanCastSkill(skillId);
        }
        if (reason != SkillCanNotCastReason.SCNCR_CAST)
        {
            if (CharacterPlayer.Passes(reason)) me.Queue(() => UseSkill(skillId));
            return;
        }
        // What still waits was pressed before.
        me.prioritySkillAction = null;
        me.TakePartInFight();
        Begin(me, ConfigDataManager.GetInstance().getSkillConfig().getSkillData(skillId));
    }

    public static void StopAndPursueToMonster(List<object?> lis) =>
        CharacterPlayer.sPlayerMe?.player_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_PURSUE, lis);

    static void Begin(CharacterPlayer me, SkillDataItem skill)
    {
        if (!CharacterPlayer.expendEnough(skill, true) || IsHeld(me, skill)) return;
        if (skill.type == eSkillType.eSkillType_OnlyMove)
            Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_SEND_USE_SKILL, skill.id);
        else if (Hindrance(me, skill) is { } why)
        {
            ViewHelper.DisplayMessage(why);
            (me.moveUseSkill, me.CurSkillId) = (false, 0);
        }
        else if (Aims(skill)) Aim(me, skill);
        else Accept(me, skill.id);
    }

    static bool Aims(SkillDataItem skill) => skill.type == eSkillType.eSkillType_Exclusive || skill.suo_target == NeedsTarget;

    /// <summary>False for whoever rides on the mount of another.</summary>
    static bool Dismount(CharacterPlayer me)
    {
        if (me.MSState == MountState.MS_NULL) return true;
        if (me.MSState == MountState.MS_2)
        {
            Tell("GongCheng_CanNotDoThis");
            return false;
        }
        if (me.MSState == MountState.MS_1) me.m_mount?.otherRiderMountState();
        MountManager.Instance.downMount(null);
        return true;
    }

    /// <summary>Whoever is frozen or rooted cannot do everything, and nobody leaps into a wall.</summary>
    static bool IsHeld(CharacterPlayer me, SkillDataItem skill)
    {
        bool held = (me.HasBuff(BUFF_TYPE.BT_FREEZE) && skill.type > eSkillType.eSkillType_RangeAhead)
            || (me.HasBuff(BUFF_TYPE.BT_DINGSHEN) && skill.type is eSkillType.eSkillType_Dash or eSkillType.eSkillType_OnlyMove)
            || (skill.type == eSkillType.eSkillType_OnlyMove && SkillAppear.LandingOf(me, skill) == default);
        if (held && !Global.AutoFight) Tell("NotUseTheSkill");
        return held;
    }

    /// <summary>A buff that forbids the skill, or what it needs that the player does not have.</summary>
    static string? Hindrance(CharacterPlayer me, SkillDataItem skill)
    {
        const BUFF_TYPE ban = BUFF_TYPE.BUFF_NotUseThisSkill_ThisStatus;
        if (me.GetThePowerByBuffType(ban, skill.id)) return ViewHelper.FormatLanguage("BUFF_NotUseThisSkill_ThisStatus",
            me.GetBuffByType(ban)!.m_kItem.name);
        if (Aims(skill)) return null;
        if (skill.suo_target == NeedsPet) return me.m_kPet.Exists ? null : LanguageManager.GetText("need_pet_out");
        if (skill.Buff_ID == 0 || me.isHaveTheBuff(skill.Buff_ID)) return null;
        return ViewHelper.FormatLanguage("not_had_need_buff", ConfigDataManager.GetInstance().getSkillBuffConfig().getSkillBuffData(skill.Buff_ID).name);
    }

    /// <summary>Uses the skill on the locked enemy, or the nearest; whoever is too far away is approached first.</summary>
    static void Aim(CharacterPlayer me, SkillDataItem skill)
    {
        bool playersOnly = skill.type == eSkillType.eSkillType_Exclusive;
        var enemy = me.FightPropert?.LockedFoe;
        if (enemy is null)
        {
            enemy = me.player_ai.GetNearestEnemy() ?? PlayerManager.Instance.getNearestPNotSameTeam(me.mirroPos, out _);
            if (!playersOnly || enemy is CharacterPlayerOther or ICompanion { Master: CharacterPlayerOther }) me.FightPropert?.SetLockedEnemy(enemy);
        }
        if (!enemy.Exists)
        {
            ViewHelper.DisplayMessage("无目标不能释放");
            return;
        }
        if (enemy.isRoleModel) return;
        if (Refusal(enemy, playersOnly) is { } reason)
        {
            Tell(reason);
            return;
        }
        if (skill.id is >= FirstForPlayers and < FirstForPlayers + ForPlayers && enemy is not CharacterPlayerOther) return;
        (me.NeedAttackPersist, me.CurSkillId) = (true, skill.id);
        var place = enemy.m_kMoveingTo != default ? enemy.m_kMoveingTo : enemy.mirroPos;
        if (AStarAlgorithm.GetInstance().vecDisGrid(me.mirroPos, place) > skill.attack_range)
        {
            StopAndPursueToMonster([enemy, skill.id]);
            return;
        }
        me.HaltToAct();
        if (!me.startWalk) Accept(me, skill.id);
    }

    static string? Refusal(Character enemy, bool playersOnly)
    {
        if (playersOnly && enemy is not CharacterPlayerOther) return "CurrentTargetCanNotAttack";
        if (enemy is CharacterPlayerOther or CharacterPetNew && testtest.gMap?.isMeInInvalidPkArea() == true) return "isininvalidpkarea";
        if (BattleManager.Instance.CanBeAttackByMe(enemy, false)) return null;
        if ((enemy is ICompanion { Master: { } master } ? master : enemy).HasBuff(BUFF_TYPE.BT_PK_PROTECT)) return "pk_protected";
        bool novice = CharacterPlayer.character_property.FightMode != BATTLE_MODE.BM_PEASE && enemy.GetProperty()?.getLevel() < Global.m_Pk_LimiteLevel;
        return novice ? "pk_limit_pk_level" : "PlayerInPeaceStateCanNotAttack";
    }

    /// <summary>The player's next step begins it.</summary>
    static void Accept(CharacterPlayer me, int skillId)
    {
        me.HaltToAct();
        if (me.startWalk) me.player_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
        (me.CurSkillId, me.moveUseSkill) = (skillId, true);
    }

    static void Tell(string key) => ViewHelper.DisplayMessageLanguage(key);
}
