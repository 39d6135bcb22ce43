namespace Qinglan;

// How other players come into sight and leave it. Those who appear while a map is loading are shown afterwards.
partial class PlayerManager
{
    const float BetweenPlayers = 0.15f;

    /// <summary>Shows another player. For a player who is already known, only the side may have changed. While a map is loading, all new players
    /// wait.</summary>
    public void Appear(GSNotifyRoleAppear message)
    {
        int id = (int)message.m_un32ObjID;
        if (id == CharacterPlayer.character_property.getRoleID()) CharacterPlayer.character_property.faction = message.m_u8Faction;
        else if (getPlayerOther(id)?.SGcharacter_other_property is { } known) known.faction = message.m_u8Faction;
        else
        {
            m_kListLoginPlayerOther.RemoveAll(earlier => earlier.m_un32ObjID == message.m_un32ObjID);
            if (Global.m_bInGame) OnPlayerAppear(message);
            else m_kListLoginPlayerOther.Add(message);
        }
    }

    public void OnPlayerAppear(GSNotifyRoleAppear message)
    {
        if (CreateOthersImmidiately(message) is not { } player) return;
        player.playerOther_ai.SendStateMessage(player.GetProperty()!.getHP() < 1
            ? CharacterAI.CHARACTER_STATE.CS_DIE : CharacterAI.CHARACTER_STATE.CS_RELIVE);
        foreach (var buff in message.m_buff) player.AddBuff(buff.id, buff.startTime, buff.power, buff.lastTime);
        // If this player leads the team, those who follow him must know whether he is in a fight.
        TeamManager.Instance.changeFightState((int)message.m_un32ObjID, player.FState);
        if (message.m_un32ObjID == TeamManager.Instance.leaderID) TeamManager.Instance.WalkToLeader();
        // The player's name may have changed, which the server tells only his acquaintances. The contacts of the chat take over the new name here.
        FriendManager.Instance.CarryName((int)message.m_un32ObjID, message.m_n32RoleNickName);
    }

    /// <summary>Shows the players who came into sight while the map was loading, one after the other.</summary>
    public void CreateOthersByLoginData() => MainLogic.sMainLogic!.Run(Replay());

    IEnumerator Replay()
    {
        while (Global.m_bInGame && m_kListLoginPlayerOther.Count > 0)
        {
            var next = m_kListLoginPlayerOther[0];
            m_kListLoginPlayerOther.RemoveAt(0);
            if (getPlayerOther((int)next.m_un32ObjID) is not null) continue;
            OnPlayerAppear(next);
            yield return Wait.Seconds(BetweenPlayers);
        }
    }

    /// <summary>Notes the new place of a player who still waits to appear.</summary>
    public void ChangeLoadingPlayerPos(uint roleid, int posx, int posz)
    {
        foreach (var message in m_kListLoginPlayerOther)
            if (message.m_un32ObjID == roleid) (message.m_fCurPosX, message.m_fCurPosZ) = ((short)posx, (short)posz);
    }

    public CharacterPlayerOther? CreateOthersImmidiately(GSNotifyRoleAppear message)
    {
        var record = message.ToRecord();
        var player = createPlayerOther(record, default, PathGrid.Center(message.m_fCurPosX, message.m_fCurPosZ));
        if (player is null) return null;
        player.setFaceDirImediatly(Global.GetFace(message.m_dir));
        if (message.m_un64OutPetID != 0)
            player.CreatePet(player, message.m_un32OutPetTplID, message.m_un64OutPetID,
                PathGrid.Center(message.m_fPetCurPosX, message.m_fPetCurPosZ), message.m_un16OutPetLevel);
        if (message.bFenShenFight)
            player.CreateFenShen(record, (int)message.uZhuanShengLv, true, PathGrid.Center(message.nFenShenPosX, message.nFenShenPosZ));
        if (message.m_mountIndex != GSNotifyRoleAppear.OnFoot)
            MountManager.Instance.NotifyMounting(message.m_mainMount, message.m_mountIndex, message.m_mainMount, message.m_voiceMount);
        player.FState = (FightState)message.m_fightState;
        player.changeNameColor();
        (player.m_curGridIndexX, player.m_curGridIndexZ) = (message.m_fCurPosX, message.m_fCurPosZ);
        player.CreateXianTong(Character.OwnChild, message.bExterior, Character.JudgeXianTongQi(message.nXianTongLeveld), message.nExteriorID);
        return player;
    }

    /// <summary>Creates another player. Null if there is no such career.</summary>
    /// <param name="faceDir">Not used, as the caller turns the player.</param>
    public CharacterPlayerOther? createPlayerOther(CharacterOtherProperty op, Vector3 faceDir, Vector3 bornPos)
    {
        if (ViewHelper.GetModelByCareer(op.getCareer(), op.getSex()).Length == 0) return null;
        var figure = RoleFigure.Make(op.getCareer(), op.getSex());
        var folders = ConfigDataManager.GetInstance().getInitRole().getInitRoleData((int)op.getCareer() * 10 + op.getSex());
        figure.Add<CharacterPlayerOther>(c =>
        {
            (c.animation_path, c.animation_kongshou_path) = (folders.anim_path, folders.anim_kongshou);
            (c.SGcharacter_other_property, c.mirroPos) = (op, bornPos);
        });
        var player = figure.Get<CharacterPlayerOther>();
        figure.Add<KeepPosInCamera>().changePos(bornPos, true);
        figure.Add<CharacterAnimCallback>();
        figure.Add<Sound>().InWorld = true;
        figure.Add<HitCapsule>(body => (body.Center, body.Radius, body.Height) = (new(0, 0.3f, 0), 0.15f, 0.8f));
        player.skill = CareerSkill.AddTo(figure, op.getCareer());
        player.skill.SetSkillOwner(player);
        player.m_hud = figure.Add<HUD>();
        figure.Add<PlayerAction>();
        FootShade.Add(figure);
        player.AEventData = AnimationEventDataManager.Instance.getAnimationEventData(CharacterType.CT_PLAYER, (int)op.getCareer());
        player.applyProperty();
        player.LoadOtherAnim();
        player_other_list.Add(player);
        op.SetPropertyOwner(player);
        figure.Add<RenderProperty>();
        EDispatcher.GetInstance().OnMiniMapNoticeAdd(MiniMapNoticeType.eType_Player_Other, op.getSeverID());
        player.setAmbitEffect(op.getCareer(), op.ambitLevel, true);
        EDispatcher.GetInstance().OnPlayerDetailProperty(player);
        return player;
    }

    // ---- removing players

    /// <summary>Removes a player who is in sight, or who still waits to appear.</summary>
    public void Vanish(int id)
    {
        m_kListLoginPlayerOther.RemoveAll(message => message.m_un32ObjID == (uint)id);
        if (getPlayerOther(id) is not { } player) return;
        if (CharacterPlayer.character_property.BInSameTeam(player)) TeamManager.Instance.memDisappear(player);
        destroyPlayerOther(id);
    }

    public void destroyPlayerOther(int id)
    {
        if (getPlayerOther(id) is { } player) Remove(player);
    }

    void Remove(CharacterPlayerOther player)
    {
        player_other_list.Remove(player);
        if (player.m_bVisible) m_nCurrentVisiblePlayerOther = Math.Max(m_nCurrentVisiblePlayerOther - 1, 0);
        destroyPlayerOther(player);
    }

    /// <summary>Removes all other players, for example when the map changes or the player leaves the world.</summary>
    public void destroyPlayerOther()
    {
        foreach (var player in player_other_list) destroyPlayerOther(player);
        player_other_list.Clear();
        m_nCurrentVisiblePlayerOther = 0;
    }

    /// <summary>Removes a player with everything that belongs to him, but leaves him in the list.</summary>
    public void destroyPlayerOther(CharacterPlayerOther? player)
    {
        if (!player.Exists) return;
        MonsterManager.Instance.SetEnemyNull(player);
        player.M_Distortion?.Node.Destroy();
        player.m_XianTong?.Node.Destroy();
        player.M_fairy?.Node.Destroy();
        if (player.m_mount.Exists) player.DownMountByState(MountState.MS_NULL);
        player.destroyEffect();
        EDispatcher.GetInstance().OnMiniMapNoticeRemove(player.GetProperty()!.GetInstanceID());
        player.Node.Destroy();
    }

    public void destroyPetOther(ulong id) => player_other_list.Find(player => player.m_kPet?.Is(id) == true)?.DestroyPet();
}
