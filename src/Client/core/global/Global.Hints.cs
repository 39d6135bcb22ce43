namespace Qinglan;

// Whether the player could improve his equipment at once. If so, the buttons that lead there show a red dot.
sealed partial class Global
{
    const int PartsThatGrow = 10, PartsWithSockets = 6;

    public static bool checkBeEquipStreng() => CanStrengthen(BagManager.Instance.EquipData);
    public static bool checkBeFenShenEquipStreng() => CanStrengthen(BagManager.Instance.FenShenEquipData);

    public static bool checkBeEquipStone()
    {
        bool own = InlayManager.Instance.isRouShenOrFenShenEquip;
        return CanInlay(own ? BagManager.Instance.EquipData : BagManager.Instance.FenShenEquipData, own);
    }

    public static bool checkBeFenShenEquipStone() => CanInlay(BagManager.Instance.FenShenEquipData, own: false);

    static bool CanStrengthen(Dictionary<eEquipPart, EquipmentStruct> worn)
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Strengthen, false)) return false;
        for (int part = 1; part <= PartsThatGrow; part++)
            if (worn.TryGetValue((eEquipPart)part, out var piece) && (new StrengthenEquipVo(piece).CanRiseNow || CanPayForgeStep(piece)))
                return true;
        return false;
    }

    /// <summary>Whether the player can pay for the next step of this piece, by the rows that a script may have put into
    /// <see cref="StrengThenManager.EquipForge"/>.</summary>
    static bool CanPayForgeStep(EquipmentStruct piece) => StrengThenManager.Instance is { EquipForge.Count: > 0 } forge
        && forge.getEquipVo(piece) is { isNextValue: true, CurStrengThen.ConsumeItem: { Count: > 0 } costs } && costs.TrueForAll(CanPay);

    static bool CanPay(TypeStruct cost) => cost.Type == ConsumeType.Item
        ? ItemManager.GetInstance().GetItemNumById((uint)cost.Id) >= cost.Value
        : ViewHelper.CheckIsHava((eGoldType)cost.Id, cost.Value, false);

    /// <summary>True if a worn piece has an open and empty socket, and the bag holds a gem for it.</summary>
    static bool CanInlay(Dictionary<eEquipPart, EquipmentStruct> worn, bool own)
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Inlay, false)) return false;
        var inlays = InlayManager.Instance;
        for (int p = 1; p <= PartsWithSockets; p++)
        {
            var part = (eEquipPart)p;
            var sockets = own ? inlays.GetInlayVoByPart(part) : inlays.GetFenShenInlayVoByPart(part);
            if (sockets is null || inlays.GetInlayNumInPart(sockets.Gems) >= StrengThenManager.Instance.GetGemSlotByEquipPart(part)) continue;
            if (worn.TryGetValue(part, out var piece) && HasGemFor(piece.Row.part)) return true;
        }
        return false;
    }

    static bool HasGemFor(eEquipPart part)
    {
        int level = CharacterPlayer.character_property.getLevel();
        foreach (var item in ItemManager.GetInstance().items.Values)
            if (ItemManager.GetInstance().GetTemplateByTempId(item.tempId).itemType == eItemType.eGem
                && MergeManager.Instance.GetGemVoById((int)item.tempId) is { } gem
                && gem.useLevel <= level && gem.Equips.Contains(part)) return true;
        return false;
    }
}
