using System.Text;

namespace Realm;

/// <summary>Choosing, making and deleting roles.</summary>
static class RoleRequests
{
    [Answers(eC2GType.C2G_GCSelectRoleEnter)]
    public static Result Select(Session session, ref FrameReader r)
    {
        uint id = r.U32();
        if (session.Account?.Roles.Find(role => role.Id == id) is not { } role) return Result.Failed;
        Player.Enter(session, role);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskCreateRoleCheckName)]
    public static Result CheckName(Session session, ref FrameReader r) => Validate(session.Server, r.Text(Role.NameLength));

    [Answers(eC2GType.C2G_CreateRole)]
    public static Result Create(Session session, ref FrameReader r)
    {
        int career = r.I32();
        var role = new Role
        {
            Id = session.Server.Accounts.NewRoleId(),
            Career = career,
            Sex = r.U8(),
            Name = r.Text(Role.NameLength),
            Camp = r.U8(),
            Hair = r.U16(),
            Face = r.U16(),
            Coat = r.U32(),
            Weapon = Role.FirstWeapon(career),
            Created = session.Server.UnixTime,
        };
        if (session.Account is not { } account || account.Roles.Count >= Account.MostRoles || !IsOffered(role, session.Server.Tables)) return Result.Failed;
        if (Validate(session.Server, role.Name) is var verdict and not Result.Done) return verdict;
        account.Roles.Add(role);
        session.Server.Accounts.Save();
        session.Send(LoginMessages.Created(role));
        Player.Enter(session, role);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCDeleteRoleInfoReq)]
    public static Result Delete(Session session, ref FrameReader r)
    {
        uint id = r.U32();
        if (session.Player is not null || session.Account is not { } account) return Result.Failed;
        if (account.Roles.RemoveAll(role => role.Id == id) == 0) return Result.Failed;
        session.Server.Accounts.Save();
        session.Send(LoginMessages.Roles(account, session.Seed));
        return Result.Answered;
    }

    /// <summary>Only what a player can choose on the stage; 0 stands for the usual look.</summary>
    static bool IsOffered(Role role, Tables tables) =>
        (CHARACTER_CAREER)role.Career is >= CHARACTER_CAREER.CC_WUXUAN and <= CHARACTER_CAREER.CC_MOMEI && role.Sex <= 1
        && (role.Coat == 0 || tables["born_equip"].Values.Any(row => (row["career"], row["born_equip"]) == ($"{role.Career}", $"{role.Coat}")));

    /// <summary>A name that is too long for its field arrives empty. Brackets would be markup wherever the name is shown.</summary>
    static Result Validate(Server server, string name) =>
        name == "" || name.Any(c => char.IsControl(c) || c is '[' or ']' or '<' or '>') ? Result.Failed
        : server.Accounts.Roles.Any(role => role.Name == name) ? Result.NameTaken : Result.Done;
}
