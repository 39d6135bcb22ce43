namespace Qinglan;

/// <summary>Holds back monsters that appear while a map is loading, to be written.</summary>
sealed partial class LoadMMOObjects
{
    public static LoadMMOObjects Instance => One<LoadMMOObjects>.Instance;

    public bool m_isLoadedSceneMonster, m_isLoadedSceneCollect;
}
