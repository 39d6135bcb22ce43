namespace Qinglan;

/// <summary>Brings those into the map who have had to wait for it: the next monster every few frames, what can be gathered at once.</summary>
sealed class BattleMMOManager : Component
{
    /// <summary>With both set it has nothing more to do.</summary>
    public bool m_loadedMonster, m_loadedCollection;

    public override void Start()
    {
        BattleMMOMain.FetchSounds();
        if (Global.InMapType(MapCate.Single)) BattleAutomation.GetInstance().InitSceneMonsterAreaInfo();
    }

    public override void LateUpdate()
    {
        if (!Global.m_bInGame) return;
        if (m_loadedMonster && m_loadedCollection) DestroyLater();
        var waiting = LoadMMOObjects.Instance;
        waiting.UpdateMonster();
        if (waiting.collectMessages.Count == 0) return;
        waiting.m_isLoadedSceneCollect = m_loadedCollection = true;
        waiting.UpdateCollection();
    }
}
