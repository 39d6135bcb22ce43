namespace Realm;

static class LoginMessages
{
    public static FrameWriter Ticket(Account account, Server server) => Reply(account.Id, account.Ticket, server.Host.ToString(), server.GamePort);

    public static FrameWriter Refusal(LoginRefusal reason) => Reply((int)reason, "", "", 0);

    /// <summary>Tells the client that it may enter the world. Without an account the client has to log in again.</summary>
    public static FrameWriter Entered(Account? account, Server server) => new FrameWriter(eG2CType.G2C_EnterGameRet)
        .Text(account?.Name, 32).I32(account?.Id ?? 0).I32(account is null ? -1 : 0).U32(server.UnixTime);

    /// <summary>The roles of the account. The seed is the number that the client's next frame carries.</summary>
    public static FrameWriter Roles(Account account, uint seed) => new FrameWriter(eG2CType.GS_RoleList)
        .U32(0).U32(0).U32(seed)
        .U32((uint)account.Roles.Count)
        .All(account.Roles, (w, role) => w
            .U32(role.Id).Text(role.Name, Role.NameLength)
            .I32(role.Career).U8(role.Sex).U8(role.Camp)
            .U16(role.Hair).U16(role.Face).U32(role.Looks.Coat).U32(role.Looks.Weapon)
            .U32(role.Level))
        // Fashions and wings come after all roles, so that clients of earlier versions can still read the list.
        .All(account.Roles, static (w, role) => w
            .U32(role.Looks.Fashion).U64(role.Looks.FashionColour).U32(role.Looks.FashionHair).U64(role.Looks.HairColour).U32(role.Looks.Wing));

    /// <summary>The player's place in the queue: how many wait before him, and about how many seconds each takes.</summary>
    public static FrameWriter Place(int before, int secondsEach) => new FrameWriter(eG2CType.GS_QueueInformation).I32(before).I32(secondsEach);

    public static FrameWriter Created(Role role) => new FrameWriter(eG2CType.GSNotifyRoleID).U32(role.Id);

    public static FrameWriter ServerInfo(uint daysOpen) => new FrameWriter(eG2CType.G2C_NotifyServerInfo).U32(daysOpen);

    public static FrameWriter Ping(uint time) => new FrameWriter(eG2CType.GSNotifyPing).U32(time);

    public static FrameWriter Kickout(int reason) => new FrameWriter(eG2CType.G2C_NotifyKickout).I32(reason);

    static FrameWriter Reply(int account, string? ticket, string host, int port) => new FrameWriter(eG2CType.GS_GSNotifyReplyLoginRet)
        .I32(account).Text(ticket, 64).Text(host, 64).I32(port);
}
