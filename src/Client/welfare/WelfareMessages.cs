namespace Qinglan;

enum EGiftOPState { eReceive, eReReceive }

sealed class C2G_AskLoginAward(byte _byteOP, byte _byteDay, byte _byteType) : ClientRequest(eC2GType.C2G_AskLoginAward)
{
    protected override void Write(FrameWriter w) => w.U8(_byteOP).U8(_byteDay).U8(_byteType);
}

/// <summary>Asks for missed rewards. Only scripts use this request, <see cref="GCGetAwardReq"/> and the message <see cref="GSNotifyOnLineGift"/>.
/// </summary>
sealed class RequestLastDayRetrieve(byte u8OperatorType) : ClientRequest(eC2GType.C2G_GCRequestLastDayRetrieve)
{
    protected override void Write(FrameWriter w) => w.U8(u8OperatorType);
}

sealed class GCGetAwardReq() : ClientRequest(eC2GType.C2G_GCGetAwardReq);

[ServerMessage(eG2CType.GSNotifyLoginGift)]
sealed class GSNotifyLoginGift : WelfareMessage
{
    uint month, level, power, signedDays, cumulative, secondsOnline, online, dailyBuy;
    ushort newRole;

    protected override void Read(ref FrameReader r)
    {
        month = r.U32();
        newRole = r.U16();
        level = r.U32();
        power = r.U32();
        signedDays = r.U32();
        cumulative = r.U32();
        secondsOnline = r.U32();
        online = r.U32();
        dailyBuy = r.U32();
    }

    protected override void Apply() => Welfare.updateServerData(month, newRole, level, power, cumulative, signedDays, secondsOnline, online, dailyBuy);
}

/// <summary>Brings the new mask of one of the hub's tables.</summary>
[ServerMessage(eG2CType.G2C_NotifyOnlineGift)]
sealed class GSNotifyUpdataOnlineGift : WelfareMessage
{
    EAwardType type;
    uint mask, signedDays;

    protected override void Read(ref FrameReader r) => (type, mask, signedDays) = ((EAwardType)r.U8(), r.U32(), r.U8());
    protected override void Apply() => Welfare.UpdataGiftData(type, mask, signedDays);
}

sealed class GSNotifyOnLineGift : WelfareMessage
{
    uint stage, seconds;

    protected override void Read(ref FrameReader r) => (stage, seconds) = (r.U32(), r.U32());
    protected override void Apply() => Welfare.updateOnLineData(stage, seconds);
}

sealed class WelfareScriptMessages : Entries<ScriptMessage>
{
    static SignInManager Welfare => SignInManager.Instance;

    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.ShowActivation, m => Welfare.IsOrNotShowJiHuoButton = m.param2),
        new(ScriptType.OfferRetrieval, Retrieve),
        new(ScriptType.TellSevenDays, SevenDays),
    ];

    /// <summary>Handles an entry of the list of missed rewards, or only the news that there are some. That news may arrive before the main window is
    /// open.</summary>
    static void Retrieve(NotifyClientLuaMsg m)
    {
        if (m.param3 == 1) Welfare.RetrieveFlag1 = 1;
        else SignInView._insatnce?.UpdateRetrieveState(m.param2, m.text);
    }

    /// <summary>Stores how many of the first seven days have come, and which of their awards are claimed: each has a bit in the mask.</summary>
    static void SevenDays(NotifyClientLuaMsg m)
    {
        for (int day = 0; day < Welfare.SevenDayHash.Count; day++)
        {
            var state = (m.param3 >> day & 1) != 0 ? EGiftState.eGiftState_HaveReceived
                : day < m.param2 ? EGiftState.eGiftState_CanReceive : EGiftState.eGiftState_None;
            Welfare.AddGiftInfo((int)state, day, EAwardType.eSevenDayAward, bOneState: false);
        }
    }
}
