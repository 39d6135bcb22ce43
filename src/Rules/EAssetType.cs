namespace Rules;

/// <summary>What a player owns besides items, as the bag and the warehouse count it.</summary>
public enum EAssetType : byte
{
    eAssetBegin,
    eAssetGold,
    eAssetDiamond,
    eAssetHonor,
    eAssetSkillStone,
    eAssetExp,
    eAssetEnergy,
    eAssetCrystal,
    eAssetRmb,
    eAssetMonthVip,
    eAssetLoadPetList,
    eAssetAddPet,
    eAssetEnd,
}
