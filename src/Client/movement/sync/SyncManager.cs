namespace Qinglan;

/// <summary>Keeps the player's place the same on the client and on the server.</summary>
sealed partial class SyncManager
{
    /// <summary>For scripts: seconds between two reports of the player's place while he whirls on foot. The game itself reports each cell at
    /// once.</summary>
    const float sendDelayTime = 0.16f;

    float moveTime;

    public static SyncManager GetInstance() => One<SyncManager>.Instance;

    /// <summary>False while too many of the player's moves are unanswered, which only scripts count. He does not walk on then.</summary>
    public bool isRunable = true;
    /// <summary>True from the end of the player's walk until he stands. The game itself does not read this.</summary>
    public bool isMoveExit;
    public bool isChangingScene;

    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe.Exists ? CharacterPlayer.sPlayerMe : null;

    public float SendDealyTime =>
        Me is { } me && MountManager.Instance.MountVoByIndex(me.mountId) is { speed: not 0 } ridden
            ? sendDelayTime / ridden.speed
            : sendDelayTime;

    /// <summary>Makes the player stand while he is moved to another place.</summary>
    /// <param name="changes">True when he asks to revive or to return to the city, or when the server moves him. False when he has arrived or
    /// revived, or when the new map cannot be shown.</param>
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

    /// <summary>Called when the server has put the player on a cell, and by <see cref="ChangeScene"/>: steps that the server has not answered yet no
    /// longer count.</summary>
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

    /// <summary>Called when a skill has carried the player to a cell that the server already knows.</summary>
    public void resetCurPlayerPos(int posx, int posz, Vector3 position)
    {
        if (Me is { } me)
        {
            (me.m_curGridIndexX, me.m_curGridIndexZ) = (posx, posz);
            me.autoSetY();
        }
        ForgetMoves();
    }

    /// <summary>Called while a skill moves the player freely: reports the steps that have led him to his place.</summary>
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
