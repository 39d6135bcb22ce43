namespace Qinglan;

/// <summary>The buttons of a fight: the basic attack, which begins with the press, and the switch between the two pages of skills. Layouts of scripts
/// can add the chat and the exit.</summary>
sealed class BtnFightMsg : Buttons
{
    const string Attack = "Skill_Attack";
    const float PauseSeconds = 4;

    /// <summary>Seconds since the player last acted, while his automatic fighting pauses.</summary>
    public static float autoFightTm;

    protected override Dictionary<string, Action> Clicks => new()
    {
        [Attack] = Nothing,
        ["Skill_turnSkill"] = () => Gate.Send(MsgConstant.MSG_SHORTCUT_SWITCH_SKILL),
        ["Button_Chat"] = () => TalkManager.Instance.OpenWindow(),
        ["Btn_Exit"] = AskToLeave,
    };

    public override void OnPress(bool down)
    {
        if (down && Node.Name == Attack) IsCanUseAttack();
    }

    static void AskToLeave()
    {
        UIManager.Instance.ShowDialog(eDialogSureType.eExitFight, "是否退出副本");
        AwardManager.Instance.ClearOtherInfo();
    }

    /// <summary>Ends the pause of automatic fighting after a while. The shortcut bar calls this in each frame, because these buttons are switched off
    /// while others stand in their place.</summary>
    public static void CountPause()
    {
        if (Global.SemiFightState != 1) return;
        autoFightTm += Time.Delta;
        var state = CharacterPlayer.sPlayerMe?.player_ai.GetCharacterState();
        if (state is CharacterAI.CHARACTER_STATE.CS_ATTACK or CharacterAI.CHARACTER_STATE.CS_SKILL) AutoPlay.StrikeHere();
        if (autoFightTm <= PauseSeconds || state is null or CharacterAI.CHARACTER_STATE.CS_DIE) return;
        autoFightTm = 0;
        AutoPlay.End();
        BtnAutoFightMsg.ChangeFightState(BtnAutoFightMsg.AutoFightState.Auto, false);
        ViewHelper.DisplayMessageLanguage("RECOVER_HOOK");
    }

    /// <summary>Strikes the locked enemy, or else the nearest one. If the enemy is out of reach, the player walks up to him first.</summary>
    public static bool IsCanUseAttack()
    {
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me) return false;
        if (me.MSState == MountState.MS_2) return Refuse("GongCheng_CanNotDoThis");
        if (me.HasBuff(BUFF_TYPE.BT_DIZZY) || me.HasBuff(BUFF_TYPE.BUFF_NotUseNormalSkill)) return Refuse("Can_Not_Use_Attack");
        if (TeamManager.Instance.BFollowState(true) || ChargeDartManager.Instance.IsInChargeDart(true)) return false;
        if (testtest.gMap?.isMeInInvalidPkArea() == true) return Refuse("isininvalidpkarea");
        var enemy = me.FightPropert?.LockedFoe ?? me.player_ai.GetNearestEnemy();
        if (!enemy.Exists) return Refuse("CanNotAttack_2");
        if (!BattleManager.Instance.CanBeAttackByMe(enemy, true) || me.skill?.GetCommonAttack() is not { } swing) return false;
        var row = ConfigDataManager.GetInstance().getSkillConfig().getSkillData(swing.SkillId);
        if (!CharacterPlayer.expendEnough(row, true)) return false;
        if (me.CanCastSkill(swing.SkillId) is not SkillCanNotCastReason.SCNCR_CAST and var reason)
        {
            // Many players press this button all the time, so a skill that is already waiting is not replaced by the attack.
            if (CharacterPlayer.Passes(reason) && me.prioritySkillAction is null && !me.IsAboutToCast(enemy)) me.Queue(() => IsCanUseAttack());
            return true;
        }
        me.TakePartInFight();
        me.FightPropert?.SetLockedEnemy(enemy);
        me.NeedAttackPersist = true;
        if (me.IsAboutToCast(enemy)) return true;
        me.CurSkillId = 0;
        if (AStarAlgorithm.GetInstance().characterDisGrid(me, enemy) > row.attack_range)
        {
            FightSkillItem.StopAndPursueToMonster([enemy, swing.SkillId]);
            return true;
        }
        if (me.MSState != MountState.MS_NULL) MountManager.Instance.downMount(null);
        me.HaltToAct();
        if (!me.startWalk) me.moveUseSkill = true;
        return true;
    }

    static bool Refuse(string key)
    {
        ViewHelper.DisplayMessageLanguage(key);
        return false;
    }
}
