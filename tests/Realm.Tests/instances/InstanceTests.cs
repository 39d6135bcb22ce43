/*
 * Checks private copies of a map: who is inside, how they end and how their players get home.
 * Dungeon adds nothing to PrivateInstance but a list of its endings, which shows both the reason
 * and that an instance ends only once. Most tests enter a player, let time run with Pass or Until
 * and then compare his place with the one from which he came. The last ones turn to waves of
 * monsters and to the second line of a public map.
 */
using static Rules.eG2CType;

namespace RealmTests;

public sealed class InstanceTests : ResidentWorld
{
    sealed class Dungeon(Server server, Map map) : PrivateInstance(server, map)
    {
        public List<Ending> Endings { get; } = [];

        protected override void OnFinished(Ending ending) => Endings.Add(ending);
    }

    [Fact]
    public void Copies_of_one_map_are_apart_and_lead_back_to_where_each_has_entered()
    {
        var him = Join(2);
        Go(10, 11);
        var map = Instance.Map;
        var (mine, his) = (new Dungeon(Server, map) { Owner = 1 }, new Dungeon(Server, map) { Owner = 2 });
        mine.Enter(Me);
        his.Enter(him);
        // The hare stands in one copy only, though both are made from the same map, so the other
        // player must not see it.
        mine.Spawn(HareAt(30, 22));
        Pass(1);
        Assert.IsType<Monster>(Assert.Single(Me.Seen));
        Assert.Empty(him.Seen);
        Assert.Same(mine, Server.Instances.OwnedBy<Dungeon>(1));

        Mine.Send(new FrameWriter(eC2GType.C2G_GCAction).U32(SceneActions.LeaveDungeon).U32(0).U32(0));
        Assert.Equal((Instance, 10, 11), (Me.Instance, Me.X, Me.Z));
        Assert.Equal([Ending.Abandoned], mine.Endings);
        Assert.DoesNotContain(mine, Server.Instances.All);
        // An instance that has ended is closed for good: Enter refuses even its owner.
        Assert.False(mine.Enter(Me));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_way_home_leads_to_the_line_from_which_he_came(bool byTheExit)
    {
        var second = Server.Instances.Open(Instance.Map.Id, 2)!;
        // The place names a map but no line, so the line has to be remembered on entry. Otherwise
        // the player would come out on the first line, away from the people he left.
        Me.Travel(Me.Role.Place, second);
        new Dungeon(Server, Cave).Enter(Me);
        if (byTheExit) Me.LeavePrivateInstance();
        else Me.Travel(Place.Start);
        Assert.Same(second, Me.Instance);
    }

    [Fact]
    public void When_the_time_is_up_all_are_sent_home_and_its_timers_end()
    {
        // The time is up after 10 seconds and the players are sent out 5.5 seconds later. At 12
        // they are therefore still inside, and the timer has ticked 15 times when it ends at 15.5.
        // The half second keeps the last tick clear of the closing.
        var (dungeon, ticks) = (new Dungeon(Server, Cave) { TimeLimit = 10, SecondsAfterResult = 5.5 }, 0);
        dungeon.Enter(Me);
        dungeon.Every(1, () => ++ticks > 0);
        Pass(12);
        Assert.Same(dungeon, Me.Instance);
        // The result already stands, so this later win must be ignored.
        dungeon.Finish(Ending.Won);
        Pass(20);
        Assert.Equal([Ending.TimeUp], dungeon.Endings);
        Assert.Equal((Place.Start, 15), (Me.Role.Place, ticks));
    }

    [Fact]
    public void A_log_out_leads_home_and_later_releases_the_residents()
    {
        // The role is kept in a variable because it is examined after the player himself has gone.
        var (role, helper, dungeon) = (Me.Role, Pick(), new Dungeon(Server, Cave));
        dungeon.Enter(helper);
        dungeon.Enter(Me);
        Mine.Leave();
        // A dungeon without players stays open for a while: it is still there after 100 seconds
        // and closed after 121. Only then is the resident who helped free for others.
        Pass(100);
        Assert.Equal((Place.Start, false), (role.Place, dungeon.IsClosed));
        Pass(21);
        Assert.True(dungeon.IsClosed && helper.Resident!.IsFree);
    }

    /// <summary>If the fight ended with the lost connection, the monster and the player would both be healed when the player returns.</summary>
    [Fact]
    public void A_wounded_monster_waits_for_whoever_has_lost_his_link()
    {
        var dungeon = new Dungeon(Server, Cave);
        dungeon.Enter(Me);
        var hare = dungeon.Spawn(HareAt(30, 56) with { Hp = 1000 });
        // A blow in each direction puts both into the fight: the hare falls from 1000 to 600, and
        // the player loses some health too.
        Server.Hits.Deal(Me, hare, Blow.Of(400, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        Server.Hits.Deal(hare, Me, Blow.Of(10, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        var (role, health) = (Me.Role, Me.Hp);
        Mine.Leave();
        Pass(100);
        var account = Server.Accounts.Find("mei")!;
        Player.Enter(new(Server, MemoryLink.Pair().Item1) { Account = account }, role);
        // The 100 seconds of absence must not count. Ten seconds before SecondsToFight has passed
        // since the return nothing has healed; ten seconds after it, both have.
        Pass(PrivateInstance.SecondsToFight - 10);
        Assert.Equal((dungeon, 600, health), (Me.Instance, hare.Hp, Me.Hp));
        Pass(20);
        Assert.True(hare.Hp == 1000 && Me.Hp > health);
    }

    [Fact]
    public void Nobody_enters_on_the_cell_of_another_however_many_come_nor_beyond_a_wall()
    {
        const int wall = 48;
        Go(32, wall + 1);
        // The player stands right below the wall, and three cells up would be behind it. One good
        // place could be luck, so both methods are tried forty times.
        Assert.All(Enumerable.Range(0, 40), _ => Assert.True(Instance.PlaceNear(Me.X, Me.Z).Z > wall && Instance.PlaceBeside(Me.X, Me.Z, 0, -3).Z > wall));
        Assert.NotEqual(wall, Instance.PlaceNear(Me.X, wall).Z);
        // Twenty come in at the same spot, and no two may share a cell.
        Player[] newcomers = [.. Enumerable.Range(2, 20).Select(id => Join((uint)id))];
        Assert.Equal(newcomers.Length, newcomers.Select(player => (player.X, player.Z)).Distinct().Count());
    }

    [Fact]
    public void A_crash_leads_home_also_from_a_second_instance()
    {
        new Dungeon(Server, Cave).Enter(Me);
        // Entered from within the first dungeon. The way home must still be the place outside, not
        // one in an instance that the crash has ended.
        new Dungeon(Server, Cave).Enter(Me);
        Crash();
        var account = Server.Accounts.Find("mei")!;
        Player.Enter(new(Server, MemoryLink.Pair().Item1) { Account = account }, account.Roles[0]);
        Assert.Equal(Place.Start, Me.Role.Place);
    }

    [Fact]
    public void A_resident_clears_the_waves_one_after_the_other()
    {
        var (dungeon, waves) = (new Dungeon(Server, Cave), new List<(int, int)>());
        dungeon.Enter(Me);
        dungeon.Enter(Pick());
        // The callback gets the number of the wave, from 1, and notes how many monsters there are.
        // Had the second wave come before the first was dead, its count would be more than 1.
        dungeon.SpawnWaves([[HareAt(30, 26), HareAt(32, 26)], [HareAt(30, 56)]], pause: 2, () => dungeon.Finish(Ending.Won),
            wave => waves.Add((wave, dungeon.Monsters.Count())));
        Until(() => dungeon.Ending == Ending.Won, 120);
        Assert.Equal([(1, 2), (2, 1)], waves);
    }

    [Fact]
    public void Another_line_has_other_people()
    {
        Mine.Read();
        Mine.Send(new FrameWriter(eC2GType.C2G_AskChannelList));
        byte[] list = Mine.Read().Single(message => message.Id == GSNotifyChannelList).Body;
        // The list begins with the number of lines. Their entries are three bytes apart, with the
        // line's number at 4 and 7 and its count of residents in the byte after it.
        Assert.Equal((2, 1, 2), (list[0], list[4], list[7]));
        // There is no third line, so the player has to stay where he is.
        Mine.Send(new FrameWriter(eC2GType.C2G_AskChannelChangel).U8(3));
        Assert.Same(Instance, Me.Instance);

        Mine.Send(new FrameWriter(eC2GType.C2G_AskChannelChangel).U8(2));
        Assert.Equal([2], Mine.Read().Single(message => message.Id == GSNotifyChannelCur).Body);
        Assert.Equal((Place.Start, list[8]), (Me.Role.Place, Me.Instance!.Residents.Count));
        Assert.NotEmpty(Me.Instance.Residents);
        Assert.Empty(Me.Instance.Beings.Intersect(Instance.Beings));
    }
}
