using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The fields of the homestead.</summary>
sealed class DataReadHomeFarm() : TableReader<HomeSteadFarmVo>(columns, HomeSteadManager.Instance.XmlHomeFarm)
{
    static readonly Columns<HomeSteadFarmVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "PosXZ", (row, text) => row.pos = Vector(text) },
        { "Path1", (row, text) => row.nomarlModel = text },
        { "Path2", (row, text) => row.lockModel = text },
    };
}

/// <summary>What grows on the fields.</summary>
sealed class DataReadHomeFarmCrop() :
    TableReader<HomeSteadFarmCropVo>(columns, HomeSteadManager.Instance.XmlHomeFarmCrop)
{
    static readonly Columns<HomeSteadFarmCropVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Item", (row, text) => row.useItemID = Int(text) },
        { "Num", (row, text) => row.useNum = Int(text) },
        { "Model", (row, text) => row.growModel = text },
        { "Mode2", (row, text) => row.grownUpModel = text },
        { "Item1", (row, text) => row.getItemID = Int(text) },
        { "Min", (row, text) => row.time = Int(text) * 60 },
        { "Level", (row, text) => row.level = Int(text) },
    };
}

sealed class HomeSteadFarmVo
{
    public int id;
    public string nomarlModel = "";
    public Vector3 pos;
    /// <summary>The model of a field that cannot be used yet, as the level of the home is too low.</summary>
    public string lockModel = "";
}

sealed class HomeSteadFarmCropVo
{
    public int id, useNum;
    /// <summary>The level of the home from which the crop's seed is sold.</summary>
    public int level;
    public string growModel = "", grownUpModel = "";
    /// <summary>Seconds until the crop is ripe.</summary>
    public int time;
    /// <summary>The item that is sown.</summary>
    public int useItemID;
    /// <summary>The item that the crop yields.</summary>
    public int getItemID;
}
