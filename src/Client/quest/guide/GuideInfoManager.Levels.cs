using static Qinglan.GuideInfoTrigger;

namespace Qinglan;

// Pieces that beat the worn one only with its levels of strengthening. Their card leads to the page that moves these.
partial class GuideInfoManager
{
    /// <summary>A smaller gain is not worth a card.</summary>
    const float ClearGain = 1.05f;

    /// <summary>The kinds of pieces whose card the player has closed, or followed to that page.</summary>
    readonly HashSet<int> settled = [];

    /// <summary>Something that he wears has become weaker: what he did not want before may be of use now.</summary>
    public void ForgetSettled() => settled.Clear();

    /// <summary>The worn piece whose levels the piece of the hint needs first; null if it needs none.</summary>
    public static EquipmentStruct? GiverTo(GuideInfoData hint) => hint.Type == Power && PieceOf(hint) is { } item ? GiverTo(item) : null;

    /// <summary>Only the levels can be moved there. Stars, skills and effects of the worn piece would be lost.</summary>
    static EquipmentStruct? GiverTo(ItemStruct item)
    {
        if (EquipmentManager.GetInstance().GetDataByItemId(item.instanceId) is not { } piece
            || BagManager.Instance.ReplacedBy(piece.equipPart, onClone: false) is not { } worn
            || worn.intensifyLevel <= piece.intensifyLevel || !StrengthenEquipManager.Instance.CanHave(piece, worn.intensifyLevel)) return null;
        var risen = piece.Clone();
        risen.intensifyLevel = worn.intensifyLevel;
        var powers = StrengThenManager.Instance;
        int toBeat = powers.getEuipPingFen(worn);
        return powers.getEuipPingFen(piece) <= toBeat && powers.getEuipPingFen(risen) > toBeat * ClearGain
            && EquipmentManager.GetInstance().LostBy(piece, onClone: false).Count == 0 ? worn : null;
    }

    static bool CanPayForLevelsOf(EquipmentStruct giver) => GrowthChecks.OwnedGold >= StrengthenEquipManager.Instance.RowOf(giver)?.TransferMoney;

    void OpenTransfer(EquipmentStruct giver, GuideInfoData hint)
    {
        settled.Add(hint.Id);
        if (FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Strengthen_equip, true))
            StrengThenManager.Instance.openEquipUI(Table.Table1, 0, giver.instanceId, PieceOf(hint)!.instanceId);
    }
}
