namespace Qinglan;

/// <summary>Asks how many flowers a player has received. The answer opens the window in which the player can give him some.</summary>
sealed class GCQueryFlowerInfoReq(uint role) : ClientRequest(eC2GType.C2G_GCQueryFlowerInfo)
{
    protected override void Write(FrameWriter w) => w.U32(role);
}

/// <param name="useRes">True if the player pays with diamonds for the flowers that are missing in his bag.</param>
sealed class GCGiveFlowerReq(uint id, bool useRes, EFlowerSendType eType, string sendWords) : ClientRequest(eC2GType.C2G_GCGiveOtherFlower)
{
    protected override void Write(FrameWriter w) => w.U32(id).Bool(useRes).U8((byte)eType).Text(sendWords, Global.BlessWordsLength);
}

sealed class GCThankOtherReq(uint giver) : ClientRequest(eC2GType.C2G_GCThankOtherFlower)
{
    protected override void Write(FrameWriter w) => w.U32(giver);
}

[ServerMessage(eG2CType.G2C_NotifyPlayerFlowerInfo)]
sealed class GSNotifyPlayerFlowerInfo : ServerMessage
{
    FlowerSendView.RecieveInfo receiver = null!;

    protected override void Read(ref FrameReader r) =>
        receiver = new(r.U32(), r.Text(Global.NameLength), (CHARACTER_CAREER)r.U8(), (eUseSex)r.U8(), r.U32(), r.U32(), r.U32(), r.U32());

    protected override void Apply() => FlowerSendView.UpdateFlowerView(receiver);
}

/// <summary>Reports that the player's flowers have reached their receiver, with the receiver's new numbers of flowers.</summary>
[ServerMessage(eG2CType.G2C_NotifyUpdateFllowerInfo)]
sealed class GSNotifyUpdateFllowerInfo : ServerMessage
{
    uint role, week, total;
    EFlowerSendType size;

    protected override void Read(ref FrameReader r)
    {
        role = r.U32();
        week = r.U32();
        total = r.U32();
        size = (EFlowerSendType)r.U8();
    }

    protected override void Apply() => FlowerSendView.UpdateFlowerView(role, week, total, size);
}

/// <summary>Plays the effect that everybody sees when somebody has given a large bunch of flowers.</summary>
[ServerMessage(eG2CType.G2C_Notify99FlowerEffect)]
sealed class GSNotifyNotify99FlowerEffect : ServerMessage
{
    const int eFlower_1 = 3, eFlower_2 = 4;

    List<object> texts = [];
    EFlowerSendType size;

    protected override void Read(ref FrameReader r) =>
        (texts, size) = ([r.Text(Global.NameLength), r.Text(Global.NameLength), r.Text(Global.BlessWordsLength)], (EFlowerSendType)r.U8());

    protected override void Apply()
    {
        if (size == EFlowerSendType.eType_Nine) UIEffectManager.PlayEffect(eFlower_1, texts);
        if (size == EFlowerSendType.eType_Ninetynine) UIEffectManager.PlayEffect(eFlower_2, texts);
    }
}

[ServerMessage(eG2CType.G2C_NotifyRecieveFlower)]
sealed class GSNotifyRecieveFlower : ServerMessage
{
    uint giver;
    string name = "", words = "";
    EFlowerSendType size;

    protected override void Read(ref FrameReader r)
    {
        giver = r.U32();
        name = r.Text(Global.NameLength);
        size = (EFlowerSendType)r.U8();
        words = r.Text(Global.BlessWordsLength);
    }

    protected override void Apply() => TipsBellView.OnReciveFlower(giver, name, Global.EFlowerSendTypeToNum(size), words);
}

[ServerMessage(eG2CType.G2C_NotifyReciverThanks)]
sealed class GSNotifyReciverThanks : ServerMessage
{
    uint role;
    string name = "";

    protected override void Read(ref FrameReader r) => (role, name) = (r.U32(), r.Text(Global.NameLength));

    protected override void Apply()
    {
        string thanks = $"{name}对你赠送的鲜花表示感谢";
        TalkManager.Instance.AddContentInLua((int)role, EChatChanel.eChatChannel_System, thanks);
        ViewHelper.DisplayMessage(thanks);
    }
}
