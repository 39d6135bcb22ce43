using System.Text;

namespace Qinglan;

/// <summary>Sends the receipt of an app store to the server. Only scripts use it, as a desktop computer has no such store.</summary>
sealed class GCAsChargeIOS(bool m_bIsDebug, string m_szAppleReceipt) : ClientRequest(eC2GType.C2G_AskChargeIOS)
{
    protected override void Write(FrameWriter w)
    {
        byte[] receipt = Encoding.UTF8.GetBytes(m_szAppleReceipt);
        w.Bool(m_bIsDebug).U32((uint)receipt.Length).Bytes(receipt);
    }
}

[ServerMessage(eG2CType.G2C_NotifyChargeIOS)]
sealed class GCNotifyChargeIOS : ServerMessage
{
    public int m_nResult;
    public string m_szAppleReceipt = "";

    protected override void Read(ref FrameReader r) => (m_nResult, m_szAppleReceipt) = (r.I32(), r.Text(r.I32()));

    protected override void Apply() => FloatMessage.GetInstance().PlayNewFloatMessage(
        LanguageManager.GetText(m_nResult == 0 ? "恭喜,充值成功! " : "泥马,充值失败! "), false, UIManager.Instance.getRootTrans(), false);
}
