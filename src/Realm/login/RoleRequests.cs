/*
 * Handles what a logged-in session asks before it enters the world: picking, naming, creating or
 * deleting a role. Select and Create end in Player.Enter, while Delete answers with the account's
 * remaining roles. These three refuse a session that already has a Player, and work only on the
 * session's own account.
 */
namespace Realm;

/// <summary>Choosing, making and deleting roles.</summary>
static class RoleRequests
{
    [Answers(eC2GType.C2G_GCSelectRoleEnter, Skips = 64)]
    public static Result Select(Session session, ref FrameReader r)
    {
        uint id = r.U32();
        if (session.Player is not null) return Result.Invalid;
        // A session that still waits in the Queue has no Account yet, so it fails here, as does
        // the id of another account's role.
        if (session.Account?.Roles.Find(role => role.Id == id) is not { } role) return Result.Failed;
        if (role.States.Unreadable.Count > 0) return Result.RoleUnreadable;
        Player.Enter(session, role);
        return Result.Answered;
    }

    /// <summary>
    /// The verdict itself is the answer. Create checks the name again, since it may be taken in
    /// between.
    /// </summary>
    [Answers(eC2GType.C2G_AskCreateRoleCheckName)]
    public static Result CheckName(Session session, ref FrameReader r) => Names.CheckForRole(session.Server, r.Text(Role.NameLength));

    [Answers(eC2GType.C2G_CreateRole)]
    public static Result Create(Session session, ref FrameReader r)
    {
        // The reads follow the layout of the message, so their order must not change.
        int career = r.I32();
        byte sex = r.U8();
        string name = r.Text(Role.NameLength);
        byte camp = r.U8();
        ushort hair = r.U16();
        ushort face = r.U16();
        uint coat = r.U32();
        var server = session.Server;
        if (session.Player is not null) return Result.Invalid;
        if (session.Account is not { } account || account.Roles.Count >= AccountRules.MostRoles) return Result.Failed;
        if (!IsOffered(server, career, sex, coat)) return Result.Failed;
        // The last check. Nothing has been changed up to here, so a refusal leaves the account as
        // it was.
        if (Names.CheckForRole(server, name) is var verdict and not Result.Done) return verdict;

        var role = new Role
        {
            Id = server.Accounts.NewRoleId(), Name = name, Career = career, Sex = sex, Camp = camp, Hair = hair, Face = face,
            Created = server.UnixTime, Looks = { Coat = coat, Weapon = Role.FirstWeapon(career) },
        };
        account.Roles.Add(role);
        session.Send(LoginMessages.Created(role));
        Player.Enter(session, role);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCDeleteRoleInfoReq, Skips = 64)]
    public static Result Delete(Session session, ref FrameReader r)
    {
        uint id = r.U32();
        if (session.Player is not null || session.Account is not { } account) return Result.Failed;
        if (account.Roles.Find(role => role.Id == id) is not { } deleted) return Result.Failed;
        if (deleted.States.Unreadable.Count > 0) return Result.RoleUnreadable;
        // Raised while the role is still in the account and the store; both removals follow.
        Events.RoleDeleted(session.Server, deleted);
        account.Roles.Remove(deleted);
        session.Server.Store.Delete(deleted);
        session.Send(LoginMessages.Roles(account, session.Seed));
        return Result.Answered;
    }

    /// <summary>Whether a player can choose this career, sex and coat for a new role. Coat 0 stands for the usual one.</summary>
    static bool IsOffered(Server server, int career, byte sex, uint coat) =>
        (CHARACTER_CAREER)career is >= CHARACTER_CAREER.CC_WUXUAN and <= CHARACTER_CAREER.CC_MOMEI && sex <= 1
        && (coat == 0 || server.Rows<FirstCoatRow>().Contains(new(career, coat)));
}

/// <summary>
/// IsOffered finds a pair of career and coat by record equality, so another column here would break
/// that lookup.
/// </summary>
[Table("born_equip")]
sealed record FirstCoatRow(int Career, [Column("born_equip")] uint Coat);
