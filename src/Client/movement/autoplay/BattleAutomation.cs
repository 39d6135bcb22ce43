using System.Globalization;

namespace Qinglan;

/// <summary>For scripts: knows the areas of a level whose monsters have not appeared yet, so that a script can lead the player from one to the
/// next.</summary>
sealed class BattleAutomation
{
    const string MonsterArea = "MonsterArea";

    readonly SortedList<int, Vector3> m_kDicAreaNameToPosition = [];

    public static BattleAutomation GetInstance() => One<BattleAutomation>.Instance;

    public void InitSceneMonsterAreaInfo()
    {
        EndSceneData();
        var map = ConfigDataManager.GetInstance().getMapConfig().getMapData(CharacterPlayer.character_property.getServerMapID());
        if (map.battlePref.Length == 0 || Scenes.Search(map.battlePref) is not { } layout) return;
        foreach (var area in layout.Children)
            if (NumberOf(area.Name) is { } number) m_kDicAreaNameToPosition[number] = area.WorldPosition;
    }

    /// <summary>The number of the next area; -1 when all have been visited.</summary>
    public int GetCurAreaKey() => m_kDicAreaNameToPosition.Count > 0 ? m_kDicAreaNameToPosition.Keys[0] : -1;
    public Vector3 GetNextMonsterArea() => m_kDicAreaNameToPosition.Count > 0 ? m_kDicAreaNameToPosition.Values[0] : default;

    public void DeleteMonsterItem(string strAreaName)
    {
        if (NumberOf(strAreaName) is { } number) m_kDicAreaNameToPosition.Remove(number);
    }

    public void EndSceneData() => m_kDicAreaNameToPosition.Clear();

    static int? NumberOf(string name) =>
        name.Contains(MonsterArea) && int.TryParse(name.Replace(MonsterArea, ""), CultureInfo.InvariantCulture, out int number) ? number : null;
}
