namespace Qinglan;

/// <summary>Shows the monsters and the things to gather that had to wait until the map was loaded: one monster every few frames, the things all at
/// once.</summary>
sealed class BattleMMOManager : Component
{
    /// <summary>Whether the waiting monsters and the things to gather have been shown. When both values are true, this component removes itself. But
    /// the game never sets the first one, so this component stays and also shows later monsters.</summary>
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
