namespace Qinglan;

/// <summary>Holds what new roles can choose from, for now.</summary>
sealed partial class RoleManager
{
    readonly Dictionary<int, RoleBornEquipData> bornEquips = [];
    readonly Dictionary<int, RoleBuildHeroData> buildHeroes = [];

    public static RoleManager Instance => One<RoleManager>.Instance;

    /// <summary>In the order of the table.</summary>
    public List<RoleBornEquipData> bornEquipList { get; } = [];
    public List<RoleBuildHeroData> buildHeroList { get; } = [];

    public RoleBornEquipData? GetRoleBornEquipData(int id, bool create) => Get(bornEquips, bornEquipList, id, create);
    public RoleBuildHeroData? GetBuildHeroData(int id, bool create) => Get(buildHeroes, buildHeroList, id, create);

    static T? Get<T>(Dictionary<int, T> records, List<T> list, int id, bool create) where T : class, new()
    {
        if (records.TryGetValue(id, out var record) || !create) return record;
        records.Add(id, record = new());
        list.Add(record);
        return record;
    }
}
