namespace Qinglan;

// What the tables say of stars and moons.
partial class AsceningStarManager
{
    /// <summary>A piece with this many stars shows its moons instead.</summary>
    public const int FullStars = 9;

    public AsceningStarTemplate? GetAsceningStarTemp(CHARACTER_CAREER career, int asceningStarLevel) =>
        asceningStarLevel == 0 ? null : AsceningStarData.GetValueOrDefault((int)career * 100 + asceningStarLevel);

    /// <summary>How many stars a piece of this level can have.</summary>
    public int GetEndStarEquipData(int LimitLevel) => Enumerable.Range(1, FullStars)
        .Select(stars => GetAsceningStarTemp(CHARACTER_CAREER.CC_BEGIN, stars)).OfType<AsceningStarTemplate>()
        .TakeWhile(row => row.LimitLevelMax <= LimitLevel).LastOrDefault()?.AsceningStarLevel ?? 0;

    public List<int>? GetAllMoonToStarByService(EquipmentStruct? equipData) =>
        equipData?.starToMoon is { Length: > 0 } moons ? [.. moons.Select(moon => (int)moon)] : null;

    /// <summary>What the moons of a piece add to the properties from its stars.</summary>
    public static List<AttributeValue> MoonAttributes(EquipmentStruct piece) =>
        [.. (piece.astarEquipAtrb ?? []).Select(star => star with { Value = EquipmentRules.MoonBonus(star.Value, piece.MoonSum) })];

    public string StarToMoonSelectMoonIcon(int flo) => flo switch
    {
        1 => "IMG_yuan_bai",
        2 => "IMG_yuan_lan",
        4 => "IMG_yuan_nu",
        7 => "IMG_yuan_cheng",
        10 => "IMG_yuan_zhi",
        _ => "IMG_yuan_hui",
    };

    /// <summary>The properties that this many stars give a part of the body, for the career of the selected piece.</summary>
    public List<AttributeValue>? GetAttributeByEquipPart(eEquipPart part, int starLevel) =>
        SelectVo is null ? null : GetAsceningStarTemp(SelectVo.Item.career, starLevel)?.AsceningStarValue.GetValueOrDefault(part);

    /// <inheritdoc cref="GrowthChecks.LimitOf"/>
    public int GetMaxAsceningStarLevel(AsceningStarVo _selectVo) =>
        GrowthChecks.LimitOf(_selectVo, _selectVo.CurAsceningStar, _selectVo.NextAsceningStar);

    public MoonStoneVo? GetMoonStoneVoByID(int id) => MoonStoneHashTable.GetValueOrDefault(id);
    public List<MoonStoneVo>? GetAllMoonStoneVo() => MoonStoneHashTable.Count > 0 ? [.. MoonStoneHashTable.Values] : null;
    public List<MoonPercentageVo>? GetAllMoonPercentVo() => MoonPercentageHashTable.Count > 0 ? [.. MoonPercentageHashTable.Values] : null;
    public List<MoonStateVo>? GetAllMoonStateVo() => MoonStateHashTable.Count > 0 ? [.. MoonStateHashTable.Values] : null;
}
