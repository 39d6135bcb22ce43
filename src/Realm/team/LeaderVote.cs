namespace Realm;

/// <summary>Votes on a new leader. A member asks to lead the team, and becomes its leader if more than half of the other members agree. Members who
/// have left meanwhile do not count.</summary>
static class LeaderVote
{
    const string Topic = "team lead";
    /// <summary>Seconds between the beginnings of two votes, and seconds that a vote lasts. Clients agree by themselves after thirty seconds, which
    /// take longer on slow computers.</summary>
    const double PauseSeconds = 60, VotingSeconds = 55;

    [Answers(eC2GType.c2s_909)]
    public static Result Begin(Player player, ref FrameReader r)
    {
        if (player.Team is not { } team) return TeamRequests.NoTeam;
        if (player.LeadsTeam) return Result.Invalid;
        if (player.Server.Timers.Now < team.NextVoteAt) return Result.TooFast;
        var voters = team.Members.Where(member => member != player).ToList();
        if (voters.Exists(voter => !player.Server.Asks.MayAsk(player.Role, voter.Role))) return Result.AskedJustNow;
        team.NextVoteAt = player.Server.Timers.Now + PauseSeconds;
        var (open, electorate, ayes) = (voters.Count, voters.Count, 0);
        team.Tell(() => new FrameWriter(eG2CType.s2c_916).U32(player.Role.Id));
        foreach (var voter in voters)
            player.Server.Asks.Put(new(Topic, player, voter, reply => Count(voter, reply == Reply.Yes)) { Seconds = VotingSeconds });
        return Result.Answered;

        void Count(Player voter, bool yes)
        {
            if (voter.Team != team) electorate--;
            else
            {
                team.Tell(() => new FrameWriter(eG2CType.s2c_917).U32(voter.Role.Id).Bool(yes));
                if (yes) ayes++;
            }
            if (--open > 0 || team.SeatOf(player.Role.Id) is not { Player: not null } seat) return;
            bool won = ayes * 2 > electorate;
            team.Tell(() => new FrameWriter(eG2CType.s2c_918).U32(player.Role.Id).Bool(won));
            if (won && team.Leader != seat.Player) team.HandOver(seat);
        }
    }

    [Answers(eC2GType.c2s_910)]
    public static Result Vote(Player player, ref FrameReader r) =>
        player.Server.Asks.Answer(player, Topic, r.Bool()) ? Result.Answered : TeamRequests.Lapsed;
}
