/*
 * Passes the server's verdict on taking mail attachments to EmailManager, and returns whether it
 * succeeded; only success shows the player a message.
 */
namespace Qinglan;

partial class NetErrorMessage
{
    [ResultOf(eC2GType.C2G_AskGetEMailPrize)]
    public static bool TookMailPrize(int code)
    {
        if (code != Success)
        {
            EmailManager.Instance.FailReceiveItem();
            return false;
        }
        EmailManager.Instance.SuccessReceiveItem();
        ViewHelper.DisplayMessageLanguage("ReceiveEMailPrizeSuccess");
        return true;
    }
}
