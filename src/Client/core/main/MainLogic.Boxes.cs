namespace Qinglan;

// A box that the player has opened in a level: the client asks for its content again and again until the server answers.
partial class MainLogic
{
    const float FirstRequest = 0.2f, BetweenRequests = 2;

    public bool _beSendFightJiesuan;
    public int diID;
    public byte LastBox;

    public void checkJiesuan(int box, byte last)
    {
        if (_beSendFightJiesuan) return;
        diID = box;
        LastBox = last;
        _beSendFightJiesuan = true;
        Every(FirstRequest, BetweenRequests, sendJiesuanMessage);
    }

    public void sendJiesuanMessage()
    {
        if (diID == 0 || !_beSendFightJiesuan || Global.inCityMap()) stopSendJiesuanMessage();
        else MessageManager.Instance.sendMessageOpenBox(diID, LastBox);
    }

    public void stopSendJiesuanMessage()
    {
        diID = 0;
        LastBox = 0;
        _beSendFightJiesuan = false;
        Cancel(sendJiesuanMessage);
    }
}
