namespace Qinglan;

/// <summary>Keeps the player where the server has him.</summary>
sealed partial class SyncManager
{
    public static SyncManager GetInstance() => One<SyncManager>.Instance;

    /// <summary>The player may move on.</summary>
    public bool isRunable = true;
    /// <summary>The last walk has ended.</summary>
    public bool isMoveExit;
    public bool isChangingScene;

    /// <summary>A new connection answers nothing that an older one was asked.</summary>
    public void Forget() => isRunable = true;

    /// <summary>The map changes, or the player has arrived in the new one.</summary>
    public void ChangeScene(bool changes)
    {
        if (CharacterPlayer.sPlayerMe is { } me && me.Exists)
        {
            if (me.GetProperty().getHP() != 0 && me.GetAI().GetCharacterState() != CharacterAI.CHARACTER_STATE.CS_TRANSFER) Rest(me);
            if (me.m_kPet.Exists) Rest(me.m_kPet);
        }
        resetPlayerPos();
        isChangingScene = changes;
    }

    /// <summary>The server has put the player somewhere: the steps that it has not answered do not count.</summary>
    public void resetPlayerPos()
    {
        CharacterPlayer.sPlayerMe?.InitGridPos();
        isRunable = true;
    }

    static void Rest(Character character)
    {
        if (character.GetAI() is { m_kMachine: { } machine, m_kIdleState: { } idle }) machine.ChangeState(idle);
    }
}
