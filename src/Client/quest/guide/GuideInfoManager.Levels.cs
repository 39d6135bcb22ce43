using static Qinglan.GuideInfoTrigger;

namespace Qinglan;

// New pieces that gain by the levels of strengthening of the worn one. Their card leads to the page that moves these, before it offers to wear
// the piece: whoever wears it at once leaves the levels behind.
partial class GuideInfoManager
{
    /// <summary>A smaller gain is not worth a card.</summary>
    const float ClearGain = 1.05f;

    /// <summary>The cards that the player has closed, and the pieces with which he has closed that page. Who strengthens the piece instead is still
    /// offered to wear it.</summary>
    readonly HashSet<(int Kind, bool NeedsLevels)> settled = [];
    /// <summary>What the player had when the pieces were compared last.</summary>
    long weighedGold;

    /// <summary>Something that he wears has become weaker: what he did not want before may be of use now.</summary>
    public void ForgetSettled() => settled.Clear();

    /// <summary>The worn piece whose levels the card offers to move to the piece of the hint; null if it offers something else.</summary>
    public EquipmentStruct? GiverTo(GuideInfoData hint) =>
        hint.Type == Power && PieceOf(hint) is { } item && GiverTo(item) is { } giver && CanPayForLevelsOf(giver) ? giver : null;

    /// <summary>Only the levels can be moved there. Stars, skills and effects of the worn piece would be lost.</summary>
    EquipmentStruct? GiverTo(ItemStruct item)
    {
        if (settled.Contains(((int)item.tempId, true)) || !FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Strengthen_equip, false)
            || EquipmentManager.GetInstance().GetDataByItemId(item.instanceId) is not { } piece || WornFor(piece) is not { } worn) return null;
        var powers = StrengThenManager.Instance;
        int risen = ScoreWithLevelsOf(worn, piece);
        return risen > Math.Max(powers.getEuipPingFen(piece), powers.getEuipPingFen(worn)) * ClearGain
            && BestWithLevelsOf(worn) is { } best && ScoreWithLevelsOf(worn, best) <= risen
            && EquipmentManager.GetInstance().LostBy(piece, onClone: false).Count == 0 ? worn : null;
    }

    /// <summary>The piece of the bag that should have the levels, whichever has come last: the player pays for each move. Null if there is none, or if
    /// he lacks the gold and may as well wear what has come.</summary>
    ItemStruct? ReceiverInPlaceOf(ItemStruct item) =>
        EquipmentManager.GetInstance().GetDataByItemId(item.instanceId) is { } piece && WornFor(piece) is { } worn
        && BestWithLevelsOf(worn) is { } best && Bag.GetItemByInstanceId(best.instanceId) is { } receiver && GiverTo(receiver) is not null
        && (CanPayForLevelsOf(worn) || !IsBetterThanWorn(item)) ? receiver : null;

    static EquipmentStruct? BestWithLevelsOf(EquipmentStruct worn) => PieceVo.InBag
        .Where(piece => piece.equipPart == EquipmentRules.TablePart(worn.equipPart) && IsMadeForMe(piece.Item) && !AwaitsLevel(piece.Item))
        .MaxBy(piece => ScoreWithLevelsOf(worn, piece));

    static int ScoreWithLevelsOf(EquipmentStruct worn, EquipmentStruct piece)
    {
        var risen = piece.Clone();
        if (worn.intensifyLevel > piece.intensifyLevel && StrengthenEquipManager.Instance.CanHave(piece, worn.intensifyLevel))
            risen.intensifyLevel = worn.intensifyLevel;
        return StrengThenManager.Instance.getEuipPingFen(risen);
    }

    static EquipmentStruct? WornFor(EquipmentStruct piece) => BagManager.Instance.ReplacedBy(piece.equipPart, onClone: false);

    static bool CanPayForLevelsOf(EquipmentStruct giver) => PaysForLevelsOf(giver, GrowthChecks.OwnedGold);
    static bool PaysForLevelsOf(EquipmentStruct giver, long gold) => gold >= StrengthenEquipManager.Instance.RowOf(giver)?.TransferMoney;

    /// <summary>Since the pieces were compared last, the levels of a worn one have come within the player's means, or out of them.</summary>
    bool GoldDecidesAnew => BagManager.Instance.EquipData.Values.Any(worn => CanPayForLevelsOf(worn) != PaysForLevelsOf(worn, weighedGold));

    /// <summary>The piece is of use only with the levels, and the player lacks the gold for them.</summary>
    bool AwaitsGold(GuideInfoData hint) =>
        hint.Type == Power && PieceOf(hint) is { } item && !IsBetterThanWorn(item) && GiverTo(hint) is null;

    void OpenTransfer(EquipmentStruct giver, GuideInfoData hint) =>
        StrengThenManager.Instance.openEquipUI(Table.Table1, 0, giver.instanceId, PieceOf(hint)!.instanceId);

    /// <summary>The player closes the page himself, with the piece in its slot. When something else closes it, such as a death or a scene, or when he
    /// has not enough gold left, he has decided nothing, and the card stays.</summary>
    public void LeaveTransfer()
    {
        if (StrengthenEquipManager.Instance._selectItemVo_Right is not { } receiver
            || Bag.GetItemByInstanceId(receiver.instanceId) is not { } piece || GiverTo(piece) is not { } giver || !CanPayForLevelsOf(giver)) return;
        settled.Add(((int)piece.tempId, NeedsLevels: true));
        Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
    }
}
