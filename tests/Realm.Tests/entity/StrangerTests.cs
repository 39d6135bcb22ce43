/*
 * Watches the strangers, beings that roam, hunt and chat on a map beside the real player. The
 * content is made up here: the fields write the tables, then the constructor adds the map and only
 * then opens a server on the folder. Each test moves the player with Go, lets time run with Pass
 * and looks at the beings themselves or at the messages that Pass returns.
 */
using System.Text;

namespace RealmTests;

/// <summary>A meadow with a tree beside the player, and a herd of six behind a long wall.</summary>
public sealed class StrangerTests : IDisposable
{
    /// <summary>
    /// The six monsters stand in a row at z 40, with x from 26 to 36 in steps of two. Tests rely on
    /// these places and on the 150 health points. The skill IDs form three groups of three, from
    /// 101001001 to 103003001.
    /// </summary>
    readonly Content content = new(
        ("name.xml", """<RECORDS><Row ID="0" FamilyName="林" MidNameMale="长" LastNameMale="风" MidNameFemale="晚" LastNameFemale="晴"/></RECORDS>"""),
        ("Monsterdata.xml", """<RECORDS><Row ID="7" hp="150" attack_power="1" level="2" move_speed="1"/></RECORDS>"""),
        ("monsterspawn.xml", Rows(6, i => $"""ID="{i + 1}" MapID="{Content.Meadow}" MonsterDataID="7" MonsterSpawnPos="{26 + 2 * i},0,40" PatrolRadius="2" MonsterSpawnCD="5000" """)),
        ("Skilldata.xml", Rows(9, i => $"""ID="{101001001 + i / 3 * 1000000 + i % 3 * 1000}" SkillType="5" Radius="9" damageNum="9" attack_range="3" attackType="1" attackCoefficient="1" skillDamageInterval="300" """)));
    readonly Server server;
    readonly Visitor visitor;

    public StrangerTests()
    {
        // The tree covers x 35 to 37 and z 54 to 56, the wall x 20 to 44 at z 48.
        var tree = Enumerable.Range(0, 9).Select(i => $"""<Obstacle GridX="{35 + i % 3}" GridY="{54 + i / 3}" ObsType="2"/>""");
        var wall = Enumerable.Range(20, 25).Select(x => $"""<Obstacle GridX="{x}" GridY="48" ObsType="3"/>""");
        content.Add("conf/mapgrid/101", ("101.xml", $"""<Map CountX="16" CountY="16">{string.Concat(tree.Concat(wall))}</Map>"""));
        server = new(new() { Content = content.Folder });
        visitor = Visitor.Enter(server, 1, "mei");
    }

    Player Me => server.Players[1];
    MapInstance Instance => server.Instances.Of(Content.Meadow)!;
    IEnumerable<Stranger> Strangers => Instance.Beings.OfType<Stranger>();
    IEnumerable<Monster> Monsters => Instance.Beings.OfType<Monster>();

    public void Dispose()
    {
        server.Dispose();
        content.Dispose();
    }

    /// <summary>
    /// Start and goal share x 36, so the straight way is barred twice, and the wall can only be
    /// passed at x 19 or below, or at 45 or above. Next gives one step at a time and 0 when there
    /// is none to take; the limit of 60 ends a route that goes in circles.
    /// </summary>
    [Fact]
    public void A_route_leads_around_walls_and_trees()
    {
        var route = new Route(Instance);
        var (x, z) = (36, 44);
        for (int steps = 0, code; steps < 60 && (code = route.Next(x, z, 36, 59)) != 0; steps++)
        {
            (x, z) = (x + Steps.Of(code).X, z + Steps.Of(code).Z);
            // Cells is indexed by row first, so z comes before x.
            Assert.Equal(MapGrid.Free, Instance.Map.Grid.Cells[z, x]);
        }
        Assert.Equal((36, 59), (x, z));
    }

    [Fact]
    public void Nobody_lingers_behind_a_tree_or_on_the_players_feet()
    {
        // Counts for each stranger the seconds in a row that he has stood idle in a bad place. Two
        // are allowed, since the player may just have stepped up to him; the third fails. A second
        // in which he walks, fights or stands well sets the count back to 0.
        var lingered = new Dictionary<Stranger, int>();
        for (int second = 0; second < 300; second++)
        {
            // The player keeps stepping up to one of them.
            if (second % 20 == 0) Go(Strangers.Last().X, Strangers.Last().Z);
            Pass(1);
            foreach (var one in Strangers)
            {
                bool amiss = one is { Stands: true, Fights: false }
                    && (MapInstance.Distance(one, Me) <= 1 || Instance.Map.Grid.Cells[one.Z, one.X] != MapGrid.Free);
                Assert.InRange(lingered[one] = amiss ? lingered.GetValueOrDefault(one) + 1 : 0, 0, 2);
            }
        }
    }

    [Fact]
    public void A_hunter_hurts_only_his_own_prey_and_leaves_it_to_a_player_who_strikes_it()
    {
        // Waits up to 30 seconds for the first wound. Steps of a tenth of a second leave little
        // time for a second monster to be hurt, which Assert.Single would reject.
        for (int i = 0; i < 300 && Monsters.All(Whole); i++) Pass(0.1);
        var prey = Assert.Single(Monsters, monster => !Whole(monster));
        prey.Suffer(1, Me);
        int left = prey.Hp;
        Pass(20);
        // Equality also rules out that the prey has healed, so the 20 seconds must pass without
        // any change to it.
        Assert.Equal(left, prey.Hp);
    }

    [Fact]
    public void Monsters_around_a_player_are_left_alone()
    {
        // Leaves the monsters whose spots are at x 30 and 32, with the player between them at 31.
        // The array is needed because Remove changes the beings that the query runs over.
        foreach (var far in Monsters.Where(monster => monster.Spot.X is < 30 or > 32).ToArray()) Instance.Remove(far);
        Go(31, 40);
        for (int second = 0; second < 60; second++)
        {
            Pass(1);
            Assert.All(Monsters, monster => Assert.True(Whole(monster)));
        }
    }

    [Fact]
    public void Strangers_speak_to_those_near_them_and_to_the_world()
    {
        // The first two are offsets in the message body, the others are values of the channel
        // byte.
        const int channelAt = 16, textAt = 45, world = 1, nearby = 13;
        var lines = new List<byte[]>();
        for (int second = 0; second < 60; second++)
        {
            // Strangers walk about, so the player is put three cells from the last one again each
            // second to stay within hearing. One of the nearby lines must call him by his name.
            Go(Strangers.Last().X + 3, Strangers.Last().Z);
            lines.AddRange(Pass(1).Where(message => message.Id == eG2CType.G2C_NotifyChatInfo).Select(message => message.Body));
        }
        Assert.Contains(lines, line => line[channelAt] == world);
        Assert.Contains(lines, line => line[channelAt] == nearby && Encoding.UTF8.GetString(line[textAt..]).Contains("mei"));
    }

    static bool Whole(Monster monster) => monster.Hp >= monster.Spot.Hp;
    static string Rows(int count, Func<int, string> cells) =>
        $"<RECORDS>{string.Concat(Enumerable.Range(0, count).Select(i => $"<Row {cells(i)}/>"))}</RECORDS>";

    /// <summary>
    /// Sets the place directly, without a walk or a request, so walls do not hinder it.
    /// </summary>
    void Go(int x, int z) => Me.Role.Place = Me.Role.Place with { X = x, Z = z };

    List<(eG2CType Id, byte[] Body)> Pass(double seconds)
    {
        server.Step(seconds);
        return visitor.Read();
    }
}
