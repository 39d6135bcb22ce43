using static Qinglan.GuideInfoTrigger;

namespace Qinglan;

// New pieces of equipment that would be better with the strengthening levels of the worn piece. Their hint first opens the page on which levels are
// moved from piece to piece, and offers to wear the new piece only after that: if the player wore it at once, the levels would stay on the old piece.
partial class GuideInfoManager
{
    /// <summary>The levels must make a piece better by this factor; a smaller gain is not worth a hint.</summary>
    const float ClearGain = 1.05f;

    /// <summary>The pieces that the player has refused, by closing their hint or the page for moving levels. NeedsLevels marks that he has refused to
    /// move levels to the piece. He is still offered to wear it if it becomes better without them.</summary>
    readonly HashSet<(int Kind, bool NeedsLevels)> settled = [];
    /// <summary>The player's gold when the pieces were compared last.</summary>
    long weighedGold;

    /// <summary>Forgets which pieces the player has refused. Called when he leaves the world, and when something that he wears has become weaker, as
    /// he may want them after all.</summary>
    public void ForgetSettled() => settled.Clear();

    /// <summary>The worn piece whose levels the card offers to move to the piece of the hint; null if it offers something else.</summary>
    public EquipmentStruct? GiverTo(GuideInfoData hint) =>
        hint.Type == Power && PieceOf(hint) is { } item && GiverTo(item) is { } giver && CanPayForLevelsOf(giver) ? giver : null;

    /// <summary>The worn piece whose levels would make this one clearly better, or null. Only levels can be moved, so the result is also null if the
    /// player would lose stars, skills or effects of the worn piece.</summary>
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

    /// <summary>
    /// The piece in the bag that gains most by the levels of the worn piece. It need not be the newest, but the player pays for each move, so only
    /// the best piece should get them. Null if there is none, or if the player lacks the gold and the new piece is better even without levels.
    /// </summary>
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

    /// <summary>Whether, since the pieces were compared last, the player's gold has become enough to move the levels of a worn piece, or has ceased
    /// to be enough.</summary>
    bool GoldDecidesAnew => BagManager.Instance.EquipData.Values.Any(worn => CanPayForLevelsOf(worn) != PaysForLevelsOf(worn, weighedGold));

    /// <summary>Whether the piece of a hint is only better with the levels, and the player lacks the gold to move them.</summary>
    bool AwaitsGold(GuideInfoData hint) =>
        hint.Type == Power && PieceOf(hint) is { } item && !IsBetterThanWorn(item) && GiverTo(hint) is null;

    void OpenTransfer(EquipmentStruct giver, GuideInfoData hint) =>
        StrengThenManager.Instance.openEquipUI(Table.Table1, 0, giver.instanceId, PieceOf(hint)!.instanceId);

    /// <summary>
    /// Called only if the player closes the page for moving levels himself, not if his death or a change of the scene closes it. If the piece is in
    /// its slot then, he has refused the move. But if he lacks the gold, he has decided nothing, and the hint stays.
    /// </summary>
    public void LeaveTransfer()
    {
        if (StrengthenEquipManager.Instance._selectItemVo_Right is not { } receiver
            || Bag.GetItemByInstanceId(receiver.instanceId) is not { } piece || GiverTo(piece) is not { } giver || !CanPayForLevelsOf(giver)) return;
        settled.Add(((int)piece.tempId, NeedsLevels: true));
        Gate.Send(MsgConstant.MSG_MAIN_PUSH_TRIGGER);
    }
}
