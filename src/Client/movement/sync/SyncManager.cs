namespace Qinglan;

/// <summary>Keeps the player where the server has him.</summary>
sealed partial class SyncManager
{
    /// <summary>Seconds between two reports of a whirlwind on foot.</summary>
    const float sendDelayTime = 0.16f;

    float moveTime;

    public static SyncManager GetInstance() => One<SyncManager>.Instance;

    /// <summary>The player may move on.</summary>
    public bool isRunable = true;
    /// <summary>The last walk has ended.</summary>
    public bool isMoveExit;
    public bool isChangingScene;

    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe.Exists ? CharacterPlayer.sPlayerMe : null;

    public float SendDealyTime =>
        Me is { } me && MountManager.Instance.MountVoByIndex(me.mountId) is { speed: not 0 } ridden
            ? sendDelayTime / ridden.speed
            : sendDelayTime;

    /// <summary>The map changes, or the player has arrived in the new one.</summary>
    public void ChangeScene(bool changes)
    {
        if (Me is { } me)
        {
            if (me.GetProperty().getHP() != 0 && me.GetAI().GetCharacterState() != CharacterAI.CHARACTER_STATE.CS_TRANSFER) Rest(me);
            Rest(me.m_kPet);
            if (me._kFariy.Exists) me._kFariy.StopPursue();
        }
        resetCurPlayerPos();
        isChangingScene = changes;
    }

    /// <summary>The server has put the player somewhere: the steps that it has not answered do not count.</summary>
    public void resetPlayerPos()
    {
        if (Me is { } me)
        {
            me.InitGridPos();
            if (me.m_mount.Exists) me.Node.LocalPosition = default;
        }
        ForgetMoves();
    }

    public void resetCurPlayerPos() => resetPlayerPos();

    /// <summary>A skill has carried the player to a cell, as the server knows.</summary>
    public void resetCurPlayerPos(int posx, int posz, Vector3 position)
    {
        if (Me is { } me)
        {
            (me.m_curGridIndexX, me.m_curGridIndexZ) = (posx, posz);
            me.autoSetY();
        }
        ForgetMoves();
    }

    /// <summary>A skill moves the player freely: now and then the server is told the steps that lead to where he is.</summary>
    public void SendPlayerTranInfo(eSkillType skillType, bool isSendImediatly)
    {
        if (Me is not { } me || me.HasBuff(BUFF_TYPE.BT_FOLLOWER_MOUNT)) return;
        moveTime += Time.Delta;
        if (!isRunable || isChangingScene || moveTime <= SendDealyTime && !isSendImediatly) return;
        int steps = AStarAlgorithm.GetInstance().vecDisGrid(me.mirroPos, PathGrid.Center(me.m_curGridIndexX, me.m_curGridIndexZ));
        for (int i = 0; i < steps; i++) CharacterPlayer.SyncMoveMsgToServer(false);
        if (steps > 0) moveTime = 0;
    }

    public void SendPetTranInfo(ulong petID, Vector3 curPos, Vector3 tarPos)
    {
        if (Global.InDamageSyncMap()) MessageManager.Instance.sendMessageAskPetMove(petID, curPos, tarPos);
    }

    static void Rest(Character? character)
    {
        if (character.Exists && character.GetAI() is { m_kMachine: { } machine, m_kIdleState: { } idle }) machine.ChangeState(idle);
    }
}
