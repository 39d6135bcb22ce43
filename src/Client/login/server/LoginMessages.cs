namespace Qinglan;

/// <summary>The login server's answer to a login: the address of the game server, or the reason why the account is refused.</summary>
[ServerMessage(eG2CType.GS_GSNotifyReplyLoginRet)]
sealed class NotifyLoginRet : ServerMessage
{
    public int Account, Port;
    public string Sign = "", Host = "";

    protected override void Read(ref FrameReader r)
    {
        Account = r.I32();
        Sign = r.Text(Global.VerifySignLen);
        Host = r.Text(Global.GameIPLen);
        Port = r.I32();
    }

    protected override void Apply()
    {
        NetBase.GetInstance().Close(true);
        var main = MainLogic.sMainLogic!;
        if (Account < 1)
        {
            main.OnLoginRetError(Account);
            return;
        }
        main.accId = (uint)Account;
        main.verifySign = Sign;
        main.gameIP = Host;
        main.gamePort = Port;
        main.ConnectGameServer();
        SelectServer.CheckConnection();
    }
}
