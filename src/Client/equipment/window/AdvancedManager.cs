using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Raises a worn piece to its next quality. The client checks the requirements in the piece's table row; the server decides on
/// success.</summary>
sealed class AdvancedManager
{
    public static AdvancedManager Instance => One<AdvancedManager>.Instance;

    /// <summary>True if the tab of advancing was the last one opened in the equipment window, which may be closed by now.</summary>
    public bool _beSelect;

    /// <summary>The piece in the chosen slot of the role or the clone, whichever the window shows; null for an empty slot.</summary>
    public EquipmentVo? SelectVo { get; private set; }

    static StrengThenManager Growth => StrengThenManager.Instance;

    public void UpdateSelectedInfo()
    {
        SelectVo = Growth.isFenShen ? Growth.GetFenShenVoBySelectEquipPart() : Growth.GetVoBySelectEquipPart();
        Gate.Send(SelectVo is null ? MSG_ADVANCED_INFO_RESET : MSG_ADVANCED_DISPLAT_INFO);
    }

    /// <summary>Shows the page and the slots anew.</summary>
    public void UpdateView()
    {
        UpdateSelectedInfo();
        Gate.Send(MSG_EQUIP_UPDATE_EQUIP_SHOW);
    }

    public void LuckStoneCallback() => Gate.Send(MSG_ADVANCED_DISPLAT_INFO);
    public void advancedClear() => SelectVo = null;

    public void AskAdvancedItem()
    {
        if (SelectVo?.EquipData is not { } row || !GrowthChecks.AreStillThere(RefreshRightInfo, SelectVo.InstanceEquipData)) return;
        if (row.IsMaxAdvanced)
        {
            ViewHelper.DisplayMessageLanguage("msg_upgrade_max");
            return;
        }
        var stone = Growth.isUseLuckStone ? row.luckStone : null;
        if (!row.EquipmentUpItem.TrueForAll(CanPay) || (stone is not null && !FeebManager.Instance.CheckIsHave(stone.Id, (int)stone.Num))) return;
        new GCAskIntensifyEquip
        {
            u16bagPos = (ushort)SelectVo.InstanceId,
            u32LuckStoneId = stone?.Id ?? 0,
            option = GCAskIntensifyEquip.Advance,
        }.Send();
    }

    /// <summary>Called when the piece has advanced. Its new record has come before.</summary>
    public void AdvancedCallBack()
    {
        RefreshRightInfo();
        ViewHelper.DisplayMessageLanguage("msg_advanced_succ");
        Gate.Send(MSG_ADVANCED_EFFECT_INFO);
    }

    public void AdvancedResultLose()
    {
        RefreshRightInfo();
        ViewHelper.DisplayMessageLanguage("msg_advanced_error");
    }

    /// <summary>Reads all pieces anew, as the player may have chosen another one before the answer came.</summary>
    public void RefreshRightInfo()
    {
        Growth.AddEquipData();
        Growth.AddFenShenEquipData();
        UpdateView();
    }

    /// <summary>True if the player can pay the price. If not, he is told what is missing, or offered to buy it.</summary>
    public static bool CanPay(TypeStruct cost) => cost.Type == ConsumeType.Item
        ? FeebManager.Instance.CheckIsHave((uint)cost.Id, cost.Value)
        : ViewHelper.CheckIsHava((eGoldType)cost.Id, cost.Value, true);
}
