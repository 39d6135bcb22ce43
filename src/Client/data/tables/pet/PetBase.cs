using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The stages of pets. The game itself has no such table, but scripts may bring one.</summary>
sealed class DataReadPet() : TableReader<PetVo>(columns)
{
    static readonly Columns<PetVo> columns = new()
    {
        { "ID", (row, text) => row.Id = UInt(text) },
        { "stateType", (row, text) => AddInts(row.AttrTypes, text) },
        { "stateValue", (row, text) => AddInts(row.AttrValues, text) },
        { "evoCostItem", (row, text) => TwoUInts(text, ref row.EvoCostItem, ref row.EvoNum) },
        { "evoCost", SetCost },
        { "lowLimit", (row, text) => row.LowLimit = UInt(text) },
        { "highLimit", (row, text) => row.HighLimit = UInt(text) },
        { "sucRateAdd", (row, text) => row.SucRateAdd = UInt(text) },
        { "modelXYZ", (row, text) => row.ModelPos = Vector(text) },
        { "modelScale", (row, text) => row.ModelScale = Vector(text) },
        { "qingling", (row, text) => row.IsLimit = text != "0" },
    };

    /// <summary>Reads the price of the next stage: "currency,amount". Currency 1 is gold, 2 is diamonds.</summary>
    static void SetCost(PetVo row, string text)
    {
        string[] pieces = Texts(text);
        switch (Int(pieces[0]))
        {
            case 1: row.CostGold = UInt(pieces[1]); break;
            case 2: row.CostDiamond = UInt(pieces[1]); break;
        }
    }
}

sealed class PetVo
{
    public uint Id, PetParam, PetLv, LowLimit, HighLimit, SucRateAdd;
    public int PetSkill;
    public string PetName = "", PetModle = "", PetEffect = "", UsedDesc = "", EffectDesc = "";
    public bool IsLimit;
    public Vector3 ModelPos, RotateXYZ, ModelScale;
    public List<int> AttrTypes = [], AttrValues = [];

    /// <summary>What the next stage takes: an item, its count, and gold or diamonds.</summary>
    public uint EvoCostItem, EvoNum, CostGold, CostDiamond;

    public SkillVo? PetSkillVO => SkillTalentManager.Instance.SkillHash.GetValueOrDefault(PetSkill);
}
