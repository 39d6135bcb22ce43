using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What each level of the fusion of pets needs.</summary>
sealed class DataReadPetMixData() : TableReader<PetMixData>(columns)
{
    static readonly Columns<PetMixData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "NeedItem", (row, text) => TakeInts(row.NeedItem, text) },
        { "LuckStoneItem", (row, text) => TakeInts(row.LuckStoneItem, text) },
    };

    readonly PetManager pets = PetManager.Instance;

    protected override PetMixData Row(int key) => pets.GetPetMixData(key, true)!;
}

sealed class PetMixData
{
    public int id, CrasisLv, NeedPetLv, NeedPetTimes, NeedPetSkillNum, NeedPetIntensify, SuccessRate, NeedMoney;
    /// <summary>The item that the level takes, and the one that the player may add for luck, each with its count.</summary>
    public int[] NeedItem = new int[2], LuckStoneItem = new int[2];
}
