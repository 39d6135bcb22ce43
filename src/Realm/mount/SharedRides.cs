namespace Realm;

/// <summary>How a passenger comes onto a mount: the owner invites him, or the passenger applies for a seat.</summary>
static class SharedRides
{
    const string Invitation = "ride invitation", Application = "ride application";
    /// <summary>Seconds for an answer. The client's dialog answers by itself after ten seconds, which take longer where frames are slow.</summary>
    const double AnswerSeconds = 30;
    /// <summary>The greatest distance in cells between the owner and the passenger.</summary>
    const int Reach = 18;

    [Answers(eC2GType.C2G_GCAskInvitingMount)]
    public static Result AskToInvite(Player player, ref FrameReader r) =>
        player.Server.Roles.PlayerOf(r.U32()) is { } guest ? Invite(player, guest) : MountRefusal.CannotSit;

    [Answers(eC2GType.C2G_GCApplyMount)]
    public static Result Apply(Player player, ref FrameReader r) => player.Server.Roles.PlayerOf(r.U32()) is { } owner
        ? Put(Application, owner, player, asked: owner, MountMessages.Application(player.Role), eG2CType.GS_GSNotifyReplyApplyMount)
        : MountRefusal.NoSeat;

    [Answers(eC2GType.C2G_GCReplyInviteMount)]
    public static Result AnswerInvitation(Player player, ref FrameReader r) => Answer(player, Invitation, r.U8() == 1);

    [Answers(eC2GType.C2G_GCReplyApplyMount)]
    public static Result AnswerApplication(Player player, ref FrameReader r) => Answer(player, Application, r.U8() == 1);

    [Answers(eC2GType.C2G_GCAskMountingByInviting)]
    public static Result AcceptInvitationOf(Player player, ref FrameReader r) =>
        player.Server.Asks.Answer(player, Invitation, true, from: r.U32()) ? Result.Answered : MountRefusal.NoLongerAsked;

    [Answers(eC2GType.C2G_GCKickMountMember)]
    public static Result PutPassengersOff(Player player, ref FrameReader r)
    {
        if (!player.IsPassenger) player.Ride?.UnseatAll();
        return Result.Answered;
    }

    public static Result Invite(Player owner, Player guest) =>
        Put(Invitation, owner, guest, asked: guest, MountMessages.Invitation(owner.Role), eG2CType.GS_GSNotifyReplyInviteMount);

    /// <summary>Asks one of the two players. Only one such question may be open to a player, since his answer does not say which question it is
    /// about.</summary>
    static Result Put(string topic, Player owner, Player guest, Player asked, FrameWriter question, eG2CType answer)
    {
        var (asks, asker) = (owner.Server.Asks, asked == owner ? guest : owner);
        if (Hindrance(owner, guest) is { } refusal) return refusal;
        if (asked.Role.Ignores(asker.Role)) return Friendships.IsIgnored;
        if (asks.To(asked, Invitation).Concat(asks.To(asked, Application)).Any()) return MountRefusal.StillAsked;
        bool isPut = asks.Put(new(topic, asker, asked, reply =>
        {
            if (reply == Reply.Gone) return;
            if (reply == Reply.Yes && Hindrance(owner, guest) is { } late)
            {
                foreach (var one in new[] { owner, guest }) one.Send(ResultMessage.Of(eC2GType.C2G_GCApplyMount, late));
                return;
            }
            asker.Send(MountMessages.Answer(answer, asked.Role, reply == Reply.Yes));
            if (reply != Reply.Yes) return;
            owner.Ride!.Seat(guest);
            ResidentRiders.ShowAround(owner);
        })
        { Seconds = AnswerSeconds });
        if (!isPut) return Result.AskedJustNow;
        asked.Send(question);
        return Result.Answered;
    }

    static Result Answer(Player player, string topic, bool yes) =>
        player.Server.Asks.Answer(player, topic, yes) || !yes ? Result.Answered : MountRefusal.NoLongerAsked;

    static Result? Hindrance(Player owner, Player guest) =>
        owner.IsPassenger || owner.Ride is not { HasRoom: true } ? MountRefusal.NoSeat
        : guest.Ride is not null || !guest.MayRide || guest.Buffs.Roots ? MountRefusal.CannotSit
        : guest.Instance != owner.Instance || MapInstance.Distance(owner, guest) > Reach ? Result.TooFar
        : null;
}
