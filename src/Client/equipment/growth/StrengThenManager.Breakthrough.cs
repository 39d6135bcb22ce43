/*
 * Keeps one worn piece selected, checks and sends the request to strengthen it, and takes in the
 * outcome. SelectStrengThenItem searches the lists that AddEquipData and AddFenShenEquipData fill,
 * so these must have run before it. AskStrengthenItem works from that selection and the two stone
 * flags. The result methods then have the list entry rebuilt and selected again, and Gate messages
 * announce selections and results.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

// Strengthening by the rows of EquipForge, with breakthroughs. The game's own page does not use it; scripts may.
partial class StrengThenManager
{
    const int FirstBreakthrough = 11, FirstCharm = 5000704, LastCharm = 5000706;

    public bool _useBaoDiStone, _useLuckyStone;

    public EquipmentVo? SelectVo { get; set; }

    /// <summary>
    /// Ids below ClonePlaces are sought among the role's pieces, the others among the clone's. If
    /// none matches, SelectVo becomes null and the messages still go out.
    /// </summary>
    public void SelectStrengThenItem(int id, bool isCallBack)
    {
        SelectVo = id < EquipmentRules.ClonePlaces ? GetVoByInstanceIdInEquip(id) : GetVoByInstanceIdInFenShenEquip(id);
        Gate.Send(MSG_STRENGTHEN_DISPLAT_INFO, isCallBack);
        if (!isCallBack) Gate.Send(MSG_EQUIP_SHOW_SELECT_EFFECT, SelectVo?.EquipType ?? eEquipPart.eNone);
    }

    public void UpdateView()
    {
        if (SelectVo is { } vo) SelectStrengThenItem(vo.InstanceId, false);
        Gate.Send(MSG_EQUIP_UPDATE_EQUIP_SHOW);
    }

    /// <summary>Tells the open tab that this piece was picked, unless the piece is already selected there. The tab of stars is told in any
    /// case.</summary>
    public void SelectEquipItemByTable(int id)
    {
        switch (EquipView._curTabel)
        {
            case Table.Table1 when SelectVo?.InstanceId != id: Gate.Send(MSG_STRENGTHEN_SELECT_ITEM, id); break;
            case Table.Table2 when AdvancedManager.Instance.SelectVo?.InstanceId != id: Gate.Send(MSG_ADVANCED_SELECT_ITEM, id); break;
            case Table.Table5 when InheritManager.Instance.SelectVo?.InstanceId != id: Gate.Send(MSG_INHERIT_SELECT_ITEM, id); break;
            case Table.Table6: Gate.Send(MSG_STAR_SELECT_ITEM, id); break;
        }
    }

    public void AskStrengthenItem()
    {
        if (SelectVo is not { isNextValue: true, CurStrengThen: { } step } vo) return;
        if (CharacterPlayer.character_property.level < step.limitLevel) return;
        // A marked row counts as a breakthrough only from level 11. At level 10 it is paid in
        // full, and the request carries no stones.
        bool breakthrough = step.IsStrengthBreach && vo.StrengThenLevel >= FirstBreakthrough;
        bool lucky = breakthrough && _useLuckyStone;
        if (!step.ConsumeItem.Where(cost => !breakthrough || IsPaidInBreakthrough(cost)).All(AdvancedManager.CanPay)) return;
        if (lucky && !GrowthChecks.Holds(_stoneItemInfo is not null, "eEquip_Strengthen_Lucky_Stone_is_None")) return;
        if (lucky && !FeebManager.Instance.CheckIsHave(_stoneItemInfo!.Id, 1)) return;
        new GCAskIntensifyEquip
        {
            u16bagPos = (ushort)vo.InstanceId,
            u32LuckStoneId = lucky ? _stoneItemInfo!.Id : 0,
            u8UseBaoDiStone = Convert.ToByte(breakthrough && _useBaoDiStone),
        }.Send();
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Strength_Success);
    }

    public void StrengthemResultCallBack()
    {
        if (SelectVo is null) return;
        RenewSelected(SelectVo);
        // RenewSelected has already replaced SelectVo, so this tests the row of the level the
        // piece has now.
        ViewHelper.DisplayMessageLanguage(SelectVo?.CurStrengThen is { IsStrengthBreach: true } ? "msg_breach_succ" : "msg_ref_succ");
        Gate.Send(MSG_STRENGTHEN_ENFORCE_EFFECT);
    }

    public void StrengthemResultLose()
    {
        // Here the row is tested before the renewal; an ordinary step shows its error and leaves
        // the entry as it is.
        if (SelectVo is null || !GrowthChecks.Holds(SelectVo.CurStrengThen is { IsStrengthBreach: true }, "msg_ref_error")) return;
        RenewSelected(SelectVo);
        ViewHelper.DisplayMessageLanguage("msg_breach_error");
        Gate.Send(MSG_STRENGTHEN_ENFORCE_EFFECT);
    }

    public void clearStrengData()
    {
        SelectVo = null;
        _equips.Clear();
        EquipPart.Clear();
        isFenShen = false;
    }

    /// <summary>
    /// Parts count from 1: 1 gives "shoe", 6 "necklace", and 0 or 7 null.
    /// </summary>
    public string? effectPosName(int part) => ((string[])["shoe", "pants", "cloth", "ring", "weapon", "necklace"]).ElementAtOrDefault(part - 1);

    /// <summary>
    /// Costs that are not items are left out of the check. Item 5000705 counts only while
    /// _useBaoDiStone is set, item 5000707 in either case.
    /// </summary>
    bool IsPaidInBreakthrough(TypeStruct cost) => cost.Type == ConsumeType.Item && (_useBaoDiStone || cost.Id is < FirstCharm or > LastCharm);

    /// <summary>
    /// The rebuilt entry is a new object, so the piece must be selected again by its id, or
    /// SelectVo would keep the old level.
    /// </summary>
    void RenewSelected(EquipmentVo vo)
    {
        if (vo.InstanceId < EquipmentRules.ClonePlaces) EquipDataChange(vo.InstanceEquipData.equipPart);
        else FenShenEquipDataChange(vo.InstanceEquipData.equipPart);
        SelectStrengThenItem(vo.InstanceId, true);
        Gate.Send(MSG_EQUIO_UPDATE_EQUIP_ITEM, SelectVo?.InstanceEquipData);
    }
}
