namespace Qinglan;

// What happens to the characters in sight.
partial class MessageManager
{
    public void receiveMessageObjectDisappear(GSNotifyObjectDisappear message)
    {
        switch ((ObjectKind)message.m_u8ObjectType)
        {
            case ObjectKind.Player:
                PlayerManager.Instance.Vanish((int)message.m_un32ObjID);
                break;
            case ObjectKind.Monster:
                MonsterManager.Instance.Vanish(message.m_un32ObjID, message.m_n32Reason);
                break;
            default:
                PlayerManager.Instance.destroyPetOther(message.m_un64ObtID);
                break;
        }
    }

    public void receiveMessageRoleInfoChange(GSNotifyRoleProfileChange message)
    {
        if (PlayerManager.Instance.getPlayerOther((int)message.m_un32ObjID) is not { } player)
        {
            Log.Error("Player not exist!");
            return;
        }
        var record = player.SGcharacter_other_property!;
        record.setWeapon((int)message.m_un32WeaponTypeID);
        record.setArmor((int)message.m_un32CoatTypeID);
        record.setLevel((int)message.m_un32Level);
        player.applyProperty();
    }

    public void receiveMessageUpdateUp(GSUpdateObjectHp message)
    {
        PlayerManager.Instance.getPlayerOther((int)message.u32ObjID)?.GetProperty()?.setHP(message.n32CurHP);
        MonsterManager.Instance.UpdateHealth(message.u32ObjID, message.n32CurHP);
    }

    public void receiveCittaDataUpdateUp() { }

    /// <summary>For scripts: shows a monster at once. A boss of the world waits until its level is entered, and is shown only once.</summary>
    public void receiveMessageObjectAppear(GSNotifyObjectAppear message)
    {
        var battle = BattleWorldBoss.GetInstance();
        if (!Global.InMapType(MapCate.WorldBoss))
        {
            MonsterManager.Instance.AddMonster(message.m_un32ObjID, message.m_un32TempID);
            MonsterManager.Instance.spawnMonsterNetElse(message, PathGrid.Center(message.m_fPosZ, message.m_fPosX), null);
        }
        else if (!battle.m_bEnterLevel || !battle.m_bSpawed)
        {
            battle.m_kMonsterInfo = message;
            if (battle.m_bEnterLevel) battle.SpawnWorldBossInfo();
        }
    }

    // ---- steps

    public void receiveMessageObjectMove(GSObjectMove message)
    {
        int step = message.m_8Dir[0];
        if (step >= Global._DELTA_X.Length) return;
        var from = message.m_MovePos;
        (int x, int z) = (from.nIndexX + Global._DELTA_X[step], from.nIndexZ + Global._DELTA_Z[step]);
        if (PlayerManager.Instance.getPlayerOther((int)message.m_un32ObjID) is { } player)
        {
            player.SetMovePath(PathGrid.Center(x, z));
            FollowLeader(player, message);
        }
        // Players who came into sight during the loading appear a while after it. Until then only their place is noted.
        else PlayerManager.Instance.ChangeLoadingPlayerPos(message.m_un32ObjID, x, z);
    }

    /// <summary>Lets the player follow his team's leader, and mount or dismount together with him.</summary>
    static void FollowLeader(CharacterPlayerOther leader, GSObjectMove step)
    {
        if (CharacterPlayer.sPlayerMe is not { } me || !me.HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM) || step.m_un32ObjID != TeamManager.Instance.leaderID
            || CharacterAI.IsInState(me, CharacterAI.CHARACTER_STATE.CS_DIE)) return;
        TeamManager.Instance.updateWUWUWU(step);
        if (me.mountId == -1 && leader.mountId != -1) MountManager.Instance.RideAfterLeader();
        else if (me.mountId != -1 && leader.mountId == -1) MountManager.Instance.downMount(null);
    }

    /// <summary>Moves a monster. If it still waits to be shown, it will appear at its new place.</summary>
    public void receiveMessageMonsterMove(GSMonsterMove message)
    {
        var to = PathGrid.Center(message.m_MovePos.nIndexX, message.m_MovePos.nIndexZ);
        switch (MonsterManager.Instance.GetMonster((int)message.m_un32ObjID))
        {
            case CharacterMonsterNetElse monster:
                monster.SetSkillAlwaysMove();
                if (monster.CurrentAppear == monster.m_kSkillAnimShowAppear) monster.m_kSkillAnimShowAppear.skillMoveTo(Global.Convert3DCamera(to, 0));
                else monster.SetMovePath(to);
                break;
            case null:
                LoadMMOObjects.Instance.Move(message);
                break;
        }
    }

    public void receiveMessageStopAction(GSObjectStopAction message) { }
}
