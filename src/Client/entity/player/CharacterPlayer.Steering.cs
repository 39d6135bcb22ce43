using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// The stick and the keys by which the player is steered. Keys count as a stick that is always pushed to its edge.
partial class CharacterPlayer
{
    /// <summary>Seconds of steering after which an automatic fight pauses, whatever the player is doing.</summary>
    const float AutoFightEnds = 1;
    /// <summary>The player counts as running at an enemy if the cosine of the angle between his direction and the enemy is greater than
    /// this.</summary>
    const float AtEnemy = 0.5f;

    float tmp_tm;
    /// <summary>Whether the player has begun to steer after the request that is waiting, and still steers.</summary>
    bool steersInstead;
    bool keysHeld, ignoresHeldKeys, toldOfFollowing;
    /// <summary>The frame in which the stick has last asked for a step.</summary>
    int steeredFrame = -1;
    /// <summary>The last frame in which an attack took precedence over the player's steering.</summary>
    int haltedFrame = -2;

    /// <summary>Stops the player's step, so that an attack need not wait until he lets go of the keys.</summary>
    public void HaltToAct()
    {
        haltedFrame = Time.Frame;
        if (player_ai.GetCharacterState() != CS_MOVE) return;
        player_ai.SendStateMessage(CS_IDLE);
        startWalk = false;
    }

    public void OnJoyStickMoveStart()
    {
        steersInstead = true;
        TaskManager.Instance.DropWaitingWalk();
        // During a skill the player cannot walk yet, so his waiting request stays and comes first.
        if (player_ai.GetCharacterState() != CS_SKILL) prioritySkillAction = null;
        // A player who follows his leader has just been shown how to end that, and needs no other message.
        toldOfFollowing = HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM);
        if (!toldOfFollowing && IsHeld) ViewHelper.DisplayMessageLanguage("CAN_NOT_MOVE");
    }

    public void OnJoyStickMove(Vector2 stick)
    {
        if (TeamManager.Instance.GetFollowState((uint)character_property.getRoleID()) == TeamFollowState.TFS_FOLLOW)
        {
            if (!toldOfFollowing) ViewHelper.DisplayMessageLanguage("eTeam_FOLLOWER_TEAM_CanNotDoThis");
            toldOfFollowing = true;
            return;
        }
        if (tmp_tm > AutoFightEnds)
        {
            ShortcutManager.Instance.ChangeFightAutoState(false, false);
            tmp_tm = 0;
        }
        tmp_tm += Time.Delta;
        if (IsHeld) return;
        switch (player_ai.GetCharacterState())
        {
            case CS_IDLE or CS_MOVE or CS_PURSUE or CS_TRANSFER or CS_COLLECT or CS_RIDING or CS_CASUAL or CS_PICKITEM: Walk(stick); break;
            case CS_BE_HIT or CS_FISHING or CS_POS or CS_XIULIAN: player_ai.SendStateMessage(CS_IDLE); break;
        }
    }

    public void OnJoyStickMoveEnd()
    {
        positionX = positionY = 0;
        steersInstead = false;
    }

    /// <summary>Ignores the keys that are held until one is pressed again. The player sets out by a click or for another map, and the held keys would
    /// stop him at once.</summary>
    public void IgnoreHeldKeys() => ignoresHeldKeys = true;

    /// <summary>Reads the keys. This is called after the step of the frame, so that the next step follows without a halt.</summary>
    void Steer()
    {
        ignoresHeldKeys &= Input.Move != default && !Input.MovePressed;
        // While the loading screen is shown, the player would walk along the walls of the old map, and away from the place at which he is to arrive.
        var keys = Global.m_bInGame && !ignoresHeldKeys && MainView.mainView is not { LockedByPlayer: true } ? Input.Move : default;
        if (keys != default && HudKeys.MayBeTyping) keys = default;
        if (keys != default)
        {
            if (!keysHeld) JoyStick.Start();
            steersInstead |= Input.MovePressed;
            JoyStick.Move(keys);
        }
        else if (keysHeld) JoyStick.End();
        else if (steeredFrame == Time.Frame && player_ai.GetCharacterState() == CS_MOVE) NextGridCul(mirroPos);
        keysHeld = keys != default;
    }

    void Walk(Vector2 stick)
    {
        if (m_eAppearState is Appear.BATTLE_STATE.BS_SKILL or Appear.BATTLE_STATE.BS_PING_KAN || HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM)) return;
        AutoPlay.Drop();
        // The walk for a task must end here. A short touch of the stick may only stop the player, and lead to no step that would end it.
        TaskManager.Instance.IsTaskFollow = false;
        if (player_ai.GetCharacterState() == CS_PURSUE)
        {
            if (LeadsToBlow(stick))
            {
                haltedFrame = Time.Frame;
                return;
            }
            m_input = true;
            if (PathFinding is { jyk_stopPursue: false }) return;
        }
        else m_input = false;
        // An attack for which the player has just been stopped comes before the keys that he still holds.
        if (moveUseSkill && Time.Frame - haltedFrame <= 1) return;
        if (Global.AutoFight) ArenaCoreControl.SetAutoFight(false);
        if (Global.AutoFight) ShortcutManager.Instance.ChangeFightAutoState(false, false);
        AutoPlay.WalkFromRest(mirroPos);
        (positionX, positionY, steeredFrame) = (stick.X, stick.Y, Time.Frame);
        NextGridCul(mirroPos);
    }

    /// <summary>Whether the player steers at an enemy whom he is already pursuing for an attack. He has only requested the attack a moment too early,
    /// so the keys must not stop him.</summary>
    bool LeadsToBlow(Vector2 stick) => player_ai.m_kPursueState is { m_nNeedCastSkill: not 0, m_kPursurTarget: { Exists: true } enemy }
        && enemy.mirroPos - mirroPos is var way && Vector2.Dot(Vector2.Normalize(new(way.X, way.Z)), stick) > AtEnemy;

    /// <summary>Whether the player can do nothing at all.</summary>
    public bool IsHelpless => HasBuff(BUFF_TYPE.BT_DIZZY) || HasBuff(BUFF_TYPE.BT_BINGDONG) || HasBuff(BUFF_TYPE.BT_FREEZE);
    public bool IsHeld => HasBuff(BUFF_TYPE.BT_DINGSHEN) || HasBuff(BUFF_TYPE.BT_DIZZY) || HasBuff(BUFF_TYPE.BT_BINGDONG);
}
