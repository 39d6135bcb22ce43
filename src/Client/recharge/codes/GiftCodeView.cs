namespace Qinglan;

/// <summary>Lets the player enter a gift code, in a window of its own or on a page of the welfare hub.</summary>
sealed class GiftCodeView : UIBase
{
    [Child("input")] TextInput giftCode = null!;
    [Child("Btn_Close")] Node? btn_close = null;

    public override void Wake()
    {
        RegistUIButton("Send/Button_Send", OnClickSend);
        RegistUIButton(btn_close, _ => OnClickClose());
    }

    public void OnClickSend()
    {
        if (giftCode.Text.Length is 3 or 4 or 18) MessageManager.Instance.sendUseGiftCode(giftCode.Text);
        else ViewHelper.DisplayMessageLanguage(nameof(EUseGiftCodeResult.eUseResult_Failed));
    }

    public static void OnClickClose()
    {
        UIManager.Instance.closeWindow(UiNameConst.ui_GiftCode);
        UIManager.canOpenWindow = true;
    }
}
