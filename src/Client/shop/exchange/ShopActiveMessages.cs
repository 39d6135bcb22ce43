using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class GCAskActiveShop(int id, int u32ItemsId, int u32ItemsNum) : ClientRequest(eC2GType.C2G_GCRequesCashpShop)
{
    protected override void Write(FrameWriter w) => w.I32(id).I32(u32ItemsId).I32(u32ItemsNum);
}

/// <summary>Tells how many of each limited row the player has taken today. It also answers an exchange. The rows of both exchange windows have the
/// same IDs.</summary>
[ServerMessage(eG2CType.G2C_GSNotifyCashpShopChange)]
sealed class NotifyActiveShopResult : ServerMessage
{
    byte operationType;
    List<(int Id, byte Taken)> counts = [];

    protected override void Read(ref FrameReader r)
    {
        operationType = r.U8();
        if (operationType != ShopActiveManager.WithCounts) return;
        counts = r.List(r.U8(), static (ref r) =>
        {
            int id = r.I32();
            r.Skip(2);
            return (id, r.U8());
        });
    }

    protected override void Apply()
    {
        var shop = ShopActiveManager.Instance;
        shop.OperationType = operationType;
        foreach (var (id, taken) in counts)
        {
            shop.GetTableHash(id)?.CompleteGetNum = taken;
            shop.GetTableNewHash(id)?.CompleteGetNum = taken;
        }
        if (UIManager.Instance.isWindowOpen(ShopActiveManager.PageWindow)) shop.ResultActiveShopNew();
        else if (UIManager.Instance.isWindowOpen(ShopActiveManager.TabWindow)) shop.ResultActiveShop();
    }
}

/// <summary>Brings the balances of tokens. If there is only one, the player is also shown how much he has gained or paid.</summary>
[ServerMessage(eG2CType.s2c_467)]
sealed class S2C_467 : ServerMessage
{
    List<(byte daibiType, int daibiNum)> tokens = [];

    protected override void Read(ref FrameReader r) => tokens = r.List(r.U8(), static (ref r) => (r.U8(), r.I32()));

    protected override void Apply()
    {
        var shop = ShopActiveManager.Instance;
        if (tokens is [var (only, balance)]) TellChange((eGoldType)only, (long)balance - shop.GetNum(only));
        foreach (var (type, amount) in tokens) shop.SetNum(type, amount);
        if (UIManager.Instance.isWindowOpen("ui_guanzhi")) Gate.Send(MSG_REFRESH_GUANZHI_PANEL);
        Gate.Send(MSG_GUANZHI_NOTIFY);
        EDispatcher.GetInstance().OnPlayerAsset();
    }

    static void TellChange(eGoldType type, long gain)
    {
        PowerManager.Instance.PushResources(type, gain);
        PowerManager.Instance.OpenWindow();
        if (gain >= 0) return;
        string name = ViewHelper.GetResoucesString(type);
        TalkManager.Instance.AddSystemLine(ViewHelper.FormatLanguage("chatchannel_system_expend", "f61515", name, -gain));
    }
}
