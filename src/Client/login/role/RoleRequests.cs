namespace Qinglan;

/// <summary>Enters the game with a role.</summary>
sealed class GCSelectRoleEnter(uint role, string device) : ClientRequest(eC2GType.C2G_GCSelectRoleEnter)
{
    protected override void Write(FrameWriter w) => w.U32(role).Text(device, 64);
}

sealed class GCDeleteRole(uint role, string device) : ClientRequest(eC2GType.C2G_GCDeleteRoleInfoReq)
{
    protected override void Write(FrameWriter w) => w.U32(role).Text(device, 64);
}

/// <summary>Asks whether a new role may have this name.</summary>
sealed class GCCheckRoleName(string name) : ClientRequest(eC2GType.C2G_AskCreateRoleCheckName)
{
    protected override void Write(FrameWriter w) => w.Text(name, Global.NameLength);
}

sealed class GCSendCreateRole : ClientRequest
{
    /// <summary>Called with the result code if the server refuses to create the role.</summary>
    public static Action<int>? createRole;

    public int Career;
    public byte Sex, Camp;
    public string Name = "";
    public ushort Hair, Face;
    public uint Outfit;

    public GCSendCreateRole() : base(eC2GType.C2G_CreateRole) { }

    protected override void Write(FrameWriter w) =>
        w.I32(Career).U8(Sex).Text(Name, Global.NameLength).U8(Camp).U16(Hair).U16(Face).U32(Outfit);
}
