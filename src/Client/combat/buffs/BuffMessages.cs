/*
 * Carries the server's notices of gained and cleared buffs over to the character who bears them.
 * Each message reads its fields in the order of the wire, then Apply finds the bearer by his
 * object id and changes his buffs. The skill shortcuts are notified only when the bearer is a
 * CharacterPlayer.
 */
namespace Qinglan;

/// <summary>A character has received a buff.</summary>
[ServerMessage(eG2CType.GS_GSNotifyBuffAdd)]
sealed class GSNotifyBuffAdd : ServerMessage
{
    public const int c_u8MaxPropBuffCount = 10;
    ulong target;
    int buff, duration;
    readonly int[] values = new int[c_u8MaxPropBuffCount];

    protected override void Read(ref FrameReader r)
    {
        target = r.U64();
        // These eight bytes are not used here but must be passed over, or the buff and all fields
        // after it would be read from the wrong place.
        r.Skip(8);
        buff = r.I32();
        for (int i = 0; i < values.Length; i++) values[i] = r.I32();
        // The unsigned factor is read first, as operands are evaluated from left to right. A
        // product beyond 32 bits wraps round instead of throwing.
        duration = unchecked((int)r.U32() * r.I32());
    }

    protected override void Apply()
    {
        var bearer = Bearers.Find(ObjectId.Of(target));
        bearer?.AddBuff(buff, BaseBuff.Tick, values, bearer is CharacterMonster ? 0 : duration);
        if (bearer is CharacterPlayer me)
        {
            if (buff == EscortRules.OwnBuff && me.MSState != MountState.MS_NULL) MountManager.Instance.downMount(null);
            Gate.instance.sendNotification(MsgConstant.MSG_DISPLA_MEDICINE_BUFF);
            Gate.instance.sendNotification(MsgConstant.MSG_SHORTCUT_UPDATE_SKILL_STATE);
        }
        EDispatcher.GetInstance().OnBuffDisappear(BUFF_TYPE.BT_NOBUFF);
    }
}

[ServerMessage(eG2CType.GS_GSNotifyBuffClear)]
sealed class GSNotifyBuffClear : ServerMessage
{
    ulong target;
    List<int> buffs = [];

    protected override void Read(ref FrameReader r)
    {
        target = r.U64();
        buffs = r.List(r.U8(), static (ref FrameReader r) => r.I32());
    }

    protected override void Apply()
    {
        if (Bearers.Find(ObjectId.Of(target)) is not { } bearer) return;
        foreach (int buff in buffs) bearer.ClearBuff(buff);
        if (bearer is CharacterPlayer) Gate.instance.sendNotification(MsgConstant.MSG_SHORTCUT_UPDATE_SKILL_STATE);
        EDispatcher.GetInstance().OnBuffDisappear(BUFF_TYPE.BT_NOBUFF);
    }
}
