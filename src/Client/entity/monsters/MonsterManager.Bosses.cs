namespace Qinglan;

// What follows when a boss whom the camera has watched is born.
partial class MonsterManager
{
    /// <summary>The number of a boss that is only shown, and fights nobody.</summary>
    const int DisplayCopy = -1;
    const float CopyFalls = 0.2f, CameraReturns = 1, ShowEnds = 2;

    /// <summary>The watched bosses of one place that are still being born.</summary>
    public readonly List<int> m_listBossIDInOneTemplate = [];
    /// <summary>The script action that waits for the end of the show.</summary>
    public uint bossComLuaIndex;

    /// <summary>Strikes a boss off the list; true if it was the last one.</summary>
    public bool MonsterIDInBossList(int bossId) => m_listBossIDInOneTemplate.Remove(bossId) && m_listBossIDInOneTemplate.Count == 0;

    public void BossBornStateDone(CharacterMonster? cm)
    {
        if (cm is null || MainLogic.sMainLogic is not { } main) return;
        if (cm.monster_property.instance_id == DisplayCopy)
        {
            main.DelayInvokeAction(static () => CameraFollow.sCameraFollow?.BeginCamZoomOut(), CameraReturns);
            cm.After(CopyFalls, () => cm.monster_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_DIE));
            cm.Node.DestroyLater(ShowEnds);
        }
        main.DelayInvokeAction(() => LuaAction.sendAction(bossComLuaIndex, 0, 0), ShowEnds);
    }
}
