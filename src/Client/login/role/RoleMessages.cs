namespace Qinglan;

/// <summary>A role as the list of roles shows it.</summary>
sealed class RoleListVo
{
    public uint Id;
    public string Name = "";
    public int Career;
    public byte Sex, Camp;
    public ushort Hair, Face;
    public uint Armor, Weapon;
    public uint Level;
    public uint Fashion, FashionHair, Wing;
    public ulong FashionColor, HairColor;

    public static RoleListVo Read(ref FrameReader r) => new()
    {
        Id = r.U32(),
        Name = r.Text(Global.NameLength),
        Career = r.I32(),
        Sex = r.U8(),
        Camp = r.U8(),
        Hair = r.U16(),
        Face = r.U16(),
        Armor = r.U32(),
        Weapon = r.U32(),
        Level = r.U32(),
    };

    public void ReadFashion(ref FrameReader r)
    {
        Fashion = r.U32();
        FashionColor = r.U64();
        FashionHair = r.U32();
        HairColor = r.U64();
        Wing = r.U32();
    }
}

/// <summary>The roles of the account. The server sends them when it has let the player in, and when it has deleted a role.</summary>
[ServerMessage(eG2CType.GS_RoleList)]
sealed class GSNotifyRoleListInfo : ServerMessage
{
    /// <summary>The running number that the next frame to the server carries.</summary>
    public uint Seed;
    public List<RoleListVo> Roles = [];

    protected override void Read(ref FrameReader r)
    {
        r.Skip(8);
        Seed = r.U32();
        Roles = r.List((int)Math.Min(r.U32(), int.MaxValue), RoleListVo.Read);
        // A server of an earlier version sends nothing more.
        if (r.Left == 0) return;
        foreach (var role in Roles) role.ReadFashion(ref r);
    }

    protected override void Apply()
    {
        NetBase.GetInstance().sgMack = Seed;
        MainLogic.sMainLogic!.bGSLoginned = true;
        ChangeRole.RankCareerAndSex(Roles);
        CharacterActionManager.Instance.SelectCarre(Roles);
        RoleListManager.Instance.Roles = Roles;
        SelectServer.instance?.createRole();
        Gate.instance.sendNotification(Roles.Count > 0 ? MsgConstant.MSG_DISPLAY_ROLE_INFOS : MsgConstant.MSG_GO_TO_CREATE_ROLE);
        EDispatcher.GetInstance().onLoginSuccess();
    }
}

/// <summary>Tells that the server is full: how many players wait before this one, and how many seconds each of them takes.</summary>
[ServerMessage(eG2CType.GS_QueueInformation)]
sealed class GSUserQueue : ServerMessage
{
    public int Place, SecondsEach;

    protected override void Read(ref FrameReader r) => (Place, SecondsEach) = (r.I32(), r.I32());

    protected override void Apply()
    {
        MainLogic.sMainLogic!.bGSLoginned = true;
        EDispatcher.GetInstance().onLoginToQueue(Place, SecondsEach);
    }
}

/// <summary>Tells that the role enters the game, or that the login is no longer valid.</summary>
[ServerMessage(eG2CType.G2C_EnterGameRet)]
sealed class RequestEnterGameRet : ServerMessage
{
    public string Name = "";
    public uint Account, Time;
    public int _flag;

    protected override void Read(ref FrameReader r)
    {
        Name = r.Text(32);
        Account = r.U32();
        _flag = r.I32();
        Time = r.U32();
    }

    protected override void Apply()
    {
        Global.SetServerTime(Time);
        var main = MainLogic.sMainLogic!;
        if (_flag < 0)
        {
            main.BackToLogin("client_disconnected");
            return;
        }
        main.bGSLoginned = true;
        NetBase.GetInstance().serverDisconnect = false;
        if (main.isInGame) main.EnterAgain();
        CacheManager.GetInstance().SaveCache();
        EDispatcher.GetInstance().onLoginSuccess();
    }
}

[ServerMessage(eG2CType.G2C_NotifyServerInfo)]
sealed class GSNotifyServerInfo : ServerMessage
{
    public uint OpenDays;
    protected override void Read(ref FrameReader r) => OpenDays = r.U32();
    protected override void Apply() => Global.openServerDays = OpenDays;
}
