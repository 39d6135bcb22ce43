namespace Qinglan;

// What a press on the button does. Obstacles to the skill are checked here before the server is asked, and the player is told of most of them.
partial class FightSkillItem
{
    /// <summary>The skills that only work on other players, not on monsters: their first id, and how many ids there are.</summary>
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
        // A skill on cooldown needs no message, as its button shows the seconds that are left. It must not be queued either: the player would stand
        // still until it is ready.
        if (!hasClick || IsLock || me.SGCoolDown?.RestsByItself(skillId) == true) return;
        if (me.player_ai.GetCharacterState() is CharacterAI.CHARACTER_STATE.CS_DIZZY or CharacterAI.CHARACTER_STATE.CS_BIANSHEN
            || Global.m_bCameraCruise || me.NotUseSkillByBuff)
        {
            Tell("Can_Not_Use_Skill");
            return;
        }
        var reason = me.CanCastSkill(skillId);
        if (reason == SkillCanNotCastReason.CantFang && Global.AutoFight)
        {
            // Only the automatic fight is kept from using this skill, or saves it for later. When the player presses the button himself, the
            // automatic fight pauses and the skill may be used.
            ShortcutManager.Instance.ChangeFightAutoState(false, false, strikes: true);
            reason = me.CanCastSkill(skillId);
        }
        if (reason != SkillCanNotCastReason.SCNCR_CAST)
        {
            if (CharacterPlayer.Passes(reason)) me.Queue(() => UseSkill(skillId));
            return;
        }
        // A skill that is still waiting to be used was pressed before this one, so it is dropped.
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

    /// <summary>Makes the player dismount. False if he rides on another player's mount, where he can't use skills.</summary>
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

    /// <summary>Whether the player can't use this skill because he is frozen or rooted, or because his leap would end in a wall.</summary>
    static bool IsHeld(CharacterPlayer me, SkillDataItem skill)
    {
        bool held = (me.HasBuff(BUFF_TYPE.BT_FREEZE) && skill.type > eSkillType.eSkillType_RangeAhead)
            || (me.HasBuff(BUFF_TYPE.BT_DINGSHEN) && skill.type is eSkillType.eSkillType_Dash or eSkillType.eSkillType_OnlyMove)
            || (skill.type == eSkillType.eSkillType_OnlyMove && SkillAppear.LandingOf(me, skill) == default);
        if (held && !Global.AutoFight) Tell("NotUseTheSkill");
        return held;
    }

    /// <summary>The message that names the buff that forbids this skill, or what the skill needs and the player lacks. Null if nothing hinders
    /// him.</summary>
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

    /// <summary>Uses the skill on the locked enemy, or on the nearest one. If the enemy is too far away, the player runs to him first.</summary>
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

    /// <summary>Notes the skill to be used. The cast begins with the player's next update.</summary>
    static void Accept(CharacterPlayer me, int skillId)
    {
        me.HaltToAct();
        if (me.startWalk) me.player_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
        (me.CurSkillId, me.moveUseSkill) = (skillId, true);
    }

    static void Tell(string key) => ViewHelper.DisplayMessageLanguage(key);
}
