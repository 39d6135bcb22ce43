/*
 * Covers residents as lasting characters: their identity, growth and hours online, and what they
 * do when a player or a task claims them. The tests move the server's clock for days and hours but
 * use Pass or Until for the seconds in which the server acts on it. A claimed resident follows,
 * travels or stays until he is dismissed or his leader leaves.
 */
namespace RealmTests;

public sealed class ResidentTests : ResidentWorld
{
    [Fact]
    public void They_are_found_by_id_and_name_online_or_not_and_survive_a_restart()
    {
        // Copies the values, because the roles themselves change and belong to the server that
        // Crash disposes.
        var all = Server.Residents.All.Select(role => (role.Id, role.Name, role.Level, role.Sex)).ToList();
        Assert.InRange(Server.Residents.Online.Count(), all.Count / 2, all.Count - 1);
        Assert.Equal([0, 1], all.Select(one => (int)one.Sex).Distinct().Order());
        Assert.Equal((1u, 100u), (all.Min(one => one.Level), all.Max(one => one.Level)));
        Server.Residents.RaiseLevel(Server.Roles.Find(all[0].Id)!, 77);
        // Keeps the expected list in step with the raise, so the comparison after the crash also
        // proves that a new level is saved.
        all[0] = all[0] with { Level = 77 };

        Crash();
        Assert.Equal(all, Server.Residents.All.Select(role => (role.Id, role.Name, role.Level, role.Sex)));
        Assert.All(all, one => Assert.Same(Server.Roles.Find(one.Id), Server.Roles.Find(one.Name)));
    }

    [Fact]
    public void They_grow_with_the_days_but_not_for_ever()
    {
        var role = Server.Residents.All[0];
        uint first = role.Level;
        // The days add up to 4, 11 and 311, while the gain is always counted from the first level.
        // So the last 300 days bring only 6 levels more.
        foreach (var (days, gained) in new[] { (4, 0u), (7, 2u), (300, 8u) })
        {
            Server.Clock = Server.Clock.AddDays(days);
            Pass(61);
            Assert.Equal(first + gained, role.Level);
        }
    }

    [Fact]
    public void They_log_out_after_their_hours_unless_reserved_or_married_to_a_player_who_is_there()
    {
        var (kept, husband, free) = (Others.First(), Others.ElementAt(1), Others.Last());
        kept.Resident!.Reserve(this);
        Marriages.Join(Server, Me.Role, husband.Role);
        // Six jumps of four hours go once around the day, so the free resident must meet his hours
        // of absence.
        for (int hour = 0; hour < 24; hour += 4)
        {
            Server.Clock = Server.Clock.AddHours(4);
            Pass(61);
        }
        Assert.Equal((true, true, false), (kept.IsOnline, husband.IsOnline, free.IsOnline));
        Assert.DoesNotContain(free, Instance.Beings);
        // Somebody reserved must not be handed out again, even when far more are asked for.
        Assert.DoesNotContain(kept, Server.Residents.Pick(100, kept.Level));
    }

    [Fact]
    public void A_follower_comes_through_maps_and_fights_whom_his_leader_fights()
    {
        var friend = Pick();
        friend.Resident!.Follow(Me);
        Me.Travel(Server.Maps.EntranceOf(Town)!);
        Until(() => friend.Instance == Me.Instance);
        Me.Travel(Place.Start with { X = 30, Z = 45 });
        Until(() => friend.Instance == Me.Instance);
        // Clears the meadow, so that the hare added below is the only monster to fight.
        foreach (var monster in Instance.Monsters.ToList()) Instance.Remove(monster);
        Go(20, 42);
        Until(() => MapInstance.Distance(friend, Me) <= 3);

        var prey = new Monster(Server, Instance, HareAt(18, 42));
        Instance.Add(prey);
        // The skill is sent as a client would send it: its ID, the target's cell and the target's
        // key.
        Mine.Send(new FrameWriter(eC2GType.C2G_GCUseSkill).U32(101001001).I16((short)prey.X).I16((short)prey.Z).U64(prey.Key));
        Until(() => !prey.Alive);

        Mine.Leave();
        // The leader's departure alone must release the follower; nobody dismisses him.
        Until(() => friend.Resident.IsFree);
    }

    [Fact]
    public void A_leader_walks_to_his_goal_in_a_map_that_nobody_watches()
    {
        // The player stays in the meadow, so the town has no one to watch the walk. The count
        // proves that the callback runs exactly once.
        var (leader, arrivals) = (Pick(), 0);
        var goal = Server.Maps.EntranceOf(Town)! with { X = 14, Z = 2 };
        leader.Resident!.GoTo(goal, () => arrivals++);
        Pass(60);
        Assert.Equal((goal, 1), (leader.Role.Place, arrivals));
        leader.Resident.Dismiss();
        Assert.Equal(Server.Residents.MapOf(leader.Role), leader.Role.Place.Map);
    }

    [Fact]
    public void He_strikes_back_at_a_player_and_rises_after_his_death()
    {
        var other = Others.First();
        Go(other.X, other.Z);
        // Remembered before the strike, as the answering blow may come at any step after it.
        int whole = Me.Hp;
        Server.Hits.Strike(Instance, Me, Server.Skills[101001001]!, 0, 0, [other]);
        Until(() => Me.Hp < whole);
        Slay(Me, other);
        Until(() => other.Alive, 10);
    }

    [Fact]
    public void His_own_hunting_leaves_no_loot()
    {
        var hunter = Others.First();
        Kill KillOf(Monster monster) => new(Server, Instance, monster, hunter);
        // The same hunter yields no victor while he hunts for himself, but counts as one as soon
        // as he follows a player.
        Assert.Null(KillOf(Instance.Monsters.First()).Victor);
        hunter.Resident!.Follow(Me);
        Assert.Same(hunter, KillOf(Instance.Monsters.First()).Victor);
    }
}
