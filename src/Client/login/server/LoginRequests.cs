namespace Qinglan;

/// <summary>Introduces the player to the login server.</summary>
sealed class RequestLoginLS(string name, EPlatformID channel, uint server, uint version, string sign) : ClientRequest(eC2GType.C2LS_LoginReq)
{
    protected override void Write(FrameWriter w) => w.Text(name, 32).U32((uint)channel).U32(server).U32(version).Text(sign, 32);
}

/// <summary>Introduces the player to the game server. <paramref name="back"/> asks to return into the world after a lost connection.</summary>
sealed class RequestLogin(string name, EPlatformID channel, uint server, uint account, string device, string sign, bool back)
    : ClientRequest(eC2GType.C2G_Login)
{
    protected override void Write(FrameWriter w) => w
        .Text(name, 32).U32((uint)channel).U32(server).U32(account)
        .Text(device, 64).Text(sign, Global.VerifySignLen).Bool(back).U32((uint)MessageManager.Instance.my_property.getRoleID());
}
