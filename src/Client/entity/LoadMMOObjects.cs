namespace Qinglan;

/// <summary>Holds back monsters that appear while a map is loading, to be written.</summary>
sealed partial class LoadMMOObjects
{
    public static LoadMMOObjects Instance => One<LoadMMOObjects>.Instance;

    public bool m_isLoadedSceneMonster, m_isLoadedSceneCollect;

    /// <summary>Nobody appears until the new map is there, and whoever was to appear in the old one never does.</summary>
    public void HoldBack() => m_isLoadedSceneMonster = m_isLoadedSceneCollect = false;
}
