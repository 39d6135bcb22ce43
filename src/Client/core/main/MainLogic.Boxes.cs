namespace Qinglan;

// The box at the end of a level: the server is asked for what lies in it until it answers.
partial class MainLogic
{
    const float FirstRequest = 0.2f, BetweenRequests = 2;

    public bool _beSendFightJiesuan;
    public int diID;
    public byte LastBox;

    public void checkJiesuan(int box, byte last)
    {
        if (_beSendFightJiesuan) return;
        (diID, LastBox, _beSendFightJiesuan) = (box, last, true);
        Every(FirstRequest, BetweenRequests, sendJiesuanMessage);
    }

    public void sendJiesuanMessage()
    {
        if (diID == 0 || !_beSendFightJiesuan || Global.inCityMap()) stopSendJiesuanMessage();
        else MessageManager.Instance.sendMessageOpenBox(diID, LastBox);
    }

    public void stopSendJiesuanMessage()
    {
        (diID, LastBox, _beSendFightJiesuan) = (0, 0, false);
        Cancel(sendJiesuanMessage);
    }
}
