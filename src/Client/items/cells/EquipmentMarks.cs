namespace Qinglan;

/// <summary>What a cell tells about a piece of equipment: that it is better than the worn one, or that it cannot be worn.</summary>
static class EquipmentMarks
{
    /// <summary>1 if the piece in the bag scores higher than the worn one or nothing is worn, -1 if lower, else 0.</summary>
    public static int CompareWithWorn(ItemStruct piece)
    {
        if (WornFor(piece.tempId) is not { } worn) return 1;
        if (RecordOf(piece) is not { } record) return 0;
        return Math.Sign(StrengThenManager.Instance.getEuipPingFen(record) - StrengThenManager.Instance.getEuipPingFen(worn));
    }

    /// <summary>True if a new piece of this kind would be better than the worn one, or nothing is worn there.</summary>
    public static bool BeatsWornByBasePower(ItemTemplate kind)
    {
        if (kind.itemType != eItemType.eEquip) return false;
        return WornFor(kind.id) is not { } worn || StrengThenManager.Instance.getEuipPingFen(worn) < EquipmentStruct.OfKind(kind.id).score;
    }

    /// <summary>True if the piece suits the career of the role, or of the clone while that is shown.</summary>
    public static bool FitsCareer(ItemTemplate kind) =>
        Careers.Admits(kind.career, FenShenManager.RecordOf(FenShenManager.Instance.isFenShen).getCareer());

    public static bool IsWornOut(ItemStruct? piece) => piece is not null && RecordOf(piece) is { IsWornOut: true };

    public static EquipmentStruct? RecordOf(ItemStruct piece) => EquipmentManager.GetInstance().GetDataByItemId(piece.instanceId);

    static EquipmentStruct? WornFor(uint kind) =>
        BagManager.Instance.ReplacedBy(EquipmentManager.GetInstance().GetTemplateByTempId(kind).part, FenShenManager.Instance.isFenShen);
}
