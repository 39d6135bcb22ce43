/*
 * Keeps the client's record of lasting medicines and cooldowns in step with the server. A request
 * names a bag position, and the answer arrives as NotifyUseMedicament. Running effects stand in
 * BuffManager.BuffDatas by type: the login list and a successful use fill it, and a time-out
 * message ends them through ClearBuff. End times are moments on the server's clock, so they are
 * compared with Global.getServetTime before they are stored.
 */
using static Rules.eItemType;

namespace Qinglan;

sealed class MedicineItemData
{
    public uint id;
    public int num;
}

sealed class MedicineCDItem
{
    public int type;
    public uint cdEndTime;
}

sealed class BuffData
{
    public uint EndTime;
    public int type;
}

sealed class GCAskUseMedicament(ushort u16BagPos) : ClientRequest(eC2GType.G2C_GCUseMedicamentReq)
{
    protected override void Write(FrameWriter w) => w.U16(u16BagPos);
}

/// <summary>The lasting medicines that still work after the login.</summary>
[ServerMessage(eG2CType.GSC_MedBuffEndTimeList)]
sealed class MedBuffEndTimeList : ServerMessage
{
    List<BuffData> buffs = [];

    /// <summary>
    /// The initialiser runs in written order, so the type byte must stay before the end time to
    /// match the message.
    /// </summary>
    protected override void Read(ref FrameReader r) =>
        buffs = r.List(r.U8(), static (ref FrameReader r) => new BuffData { type = r.U8(), EndTime = r.U32() });

    protected override void Apply()
    {
        // Entries that have already ended are skipped, and a later entry of the same type replaces
        // an earlier one.
        foreach (var buff in buffs)
            if (buff.EndTime > Global.getServetTime()) BuffManager.Instance.BuffDatas[buff.type] = buff;
        Gate.instance.sendNotification(MsgConstant.MSG_DISPLA_MEDICINE_BUFF);
    }
}

[ServerMessage(eG2CType.GS_GSMedBuffTimeOut)]
sealed class MedBuffTimeOut : ServerMessage
{
    List<int> types = [];

    protected override void Read(ref FrameReader r) => types = r.List(r.U8(), static (ref FrameReader r) => (int)r.U8());

    protected override void Apply()
    {
        foreach (int type in types) BuffManager.Instance.ClearBuff(type);
        Gate.instance.sendNotification(MsgConstant.MSG_DISPLA_MEDICINE_BUFF);
    }
}

/// <summary>The result of drinking a medicine, and the cooldown of its group. After the login, the server also tells by it which cooldowns have not
/// ended. Then it names no type of medicine, as nothing was drunk.</summary>
[ServerMessage(eG2CType.G2C_GSUseItemToSelfRes)]
sealed class NotifyUseMedicament : ServerMessage
{
    const int Groups = 256;

    int result;
    uint kindAndGroup, restsUntil, worksUntil;

    protected override void Read(ref FrameReader r)
    {
        result = r.I32();
        kindAndGroup = r.U32();
        restsUntil = r.U32();
        worksUntil = r.U32();
    }

    protected override void Apply()
    {
        // A negative result is a failure, and its number serves as the key of the text shown. The
        // other fields are then ignored.
        if (result < 0)
        {
            ViewHelper.DisplayMessageLanguage($"{result}");
            return;
        }
        // The low byte is the group and the rest is the kind: 515 is 2 * 256 + 3, so kind 2 and
        // group 3.
        var (kind, group) = ((eItemType)(kindAndGroup / Groups), (int)(kindAndGroup % Groups));
        if (kind != default) AudioManager.Instance.PlayUIAudio("Sound/ui/Drink");
        var (buffs, gate) = (BuffManager.Instance, Gate.instance);
        if (kind == eHPMedicine) BattleWorldBoss.GetInstance().AddHpDamageAppear(eHurtType.eAbidanceHPMedicine, result);
        if (kind == eFenShenHPMedicine) BattleWorldBoss.GetInstance().AddFenShenHpDamageAppear(eHurtType.eAbidanceHPMedicine, result);
        if (kind == eAbidanceHPMedicine)
        {
            // The group is the key, so another medicine of the same group replaces the running end
            // time instead of adding to it.
            if (Global.getServetTime() < worksUntil) buffs.BuffDatas[group] = new() { type = group, EndTime = worksUntil };
            gate.sendNotification(MsgConstant.MSG_DISPLA_MEDICINE_BUFF);
            gate.sendNotification(MsgConstant.MSG_SHOWHPNUM, result);
        }
        // This part is reached for each kind, even the default one, so cooldowns reported without
        // a drink are stored too.
        if (Global.getServetTime() >= restsUntil) return;
        buffs.AddMedicineCDItem(new() { type = group, cdEndTime = restsUntil });
        gate.sendNotification(MsgConstant.MSG_BAG_UPDATE_MEDICINE_CD);
        gate.sendNotification(MsgConstant.MSG_SHOW_MEDICINE_CD_TIME, group);
    }
}
