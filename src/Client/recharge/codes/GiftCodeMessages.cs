/*
 * Reports the server's answer to a gift code, with the name of the enum member as the language
 * key.
 */
namespace Qinglan;

[ServerMessage(eG2CType.GSNotifyUseGiftResult)]
sealed class GSNotifyUseGiftResult : ServerMessage
{
    public EUseGiftCodeResult m_UseGiftCodeResult;

    protected override void Read(ref FrameReader r) => m_UseGiftCodeResult = (EUseGiftCodeResult)r.I32();

    protected override void Apply()
    {
        ViewHelper.NewDisplayMessageLanguage($"{m_UseGiftCodeResult}");
        // On failure the draft and the open windows stay as they are.
        if (m_UseGiftCodeResult != EUseGiftCodeResult.eUseResult_Success) return;
        Drafts.Instance[UiNameConst.ui_GiftCode] = "";
        UIManager.Instance.closeAllUI(false, false);
    }
}
