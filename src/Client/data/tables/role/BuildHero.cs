/*
 * Reads the hair and faces for new roles into rows shared between RoleManager and this reader's
 * own data, so either can look them up.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The hair and faces offered to new roles.</summary>
sealed class DataReadBuildHero() : TableReader<RoleBuildHeroData>(columns)
{
    static readonly Columns<RoleBuildHeroData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Name", (row, text) => row.name = text },
        { "Part", (row, text) => row.part = Int(text) },
        { "prefeb", (row, text) => row.modelTemplate = text },
    };

    readonly RoleManager manager = RoleManager.Instance;

    public RoleBuildHeroData getBuildHeroData(int key) => RowOrNew(key);

    /// <summary>
    /// Stores the manager's row in data too, so both refer to the same object and a cell parsed
    /// later shows up in both.
    /// </summary>
    protected override RoleBuildHeroData Row(int key) => data[key] = manager.GetBuildHeroData(key, true)!;
}

sealed class RoleBuildHeroData
{
    public int id, sex, part;
    public string name = "", mesh = "", texture = "", modelTemplate = "", icon = "";
}
