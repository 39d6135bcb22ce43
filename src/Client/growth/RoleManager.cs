/*
 * Keeps three tables of rows for roles, each as a private dictionary by ID and a public list.
 */
namespace Qinglan;

/// <summary>Holds what new roles can choose from, for now.</summary>
[Unbuilt]
sealed class RoleManager
{
    readonly Dictionary<int, RoleBornEquipData> bornEquips = [];
    readonly Dictionary<int, RoleBuildHeroData> buildHeroes = [];
    readonly Dictionary<int, ZuduiaddData> teamBonuses = [];

    public static RoleManager Instance => One<RoleManager>.Instance;

    /// <summary>In the order of the table.</summary>
    public List<RoleBornEquipData> bornEquipList { get; } = [];
    public List<RoleBuildHeroData> buildHeroList { get; } = [];
    public List<ZuduiaddData> zuduiaddList { get; } = [];

    /// <summary>
    /// The three getters hand Row both the dictionary and its list, so one call can serve both.
    /// Callers must expect null. Code that adds rows should go through these getters, as the
    /// dictionaries are not reachable from outside.
    /// </summary>
    public RoleBornEquipData? GetRoleBornEquipData(int id, bool create) => bornEquips.Row(id, create, bornEquipList);
    public RoleBuildHeroData? GetBuildHeroData(int id, bool create) => buildHeroes.Row(id, create, buildHeroList);
    public ZuduiaddData? GetZuDuiAddData(int id, bool create) => teamBonuses.Row(id, create, zuduiaddList);

    [Unbuilt] public void OpenRole() => FastOpenManager.Open("ui_role_new1");
}
