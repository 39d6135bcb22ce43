/*
 * Watches what residents do unprompted in the meadow: finding their way, keeping their distance,
 * hunting and talking. The tests place the player with Go, let time run with Pass and then look at
 * positions, health or the chat messages that the player received.
 */
using System.Text;

namespace RealmTests;

public sealed class OwnLifeTests : ResidentWorld
{
    [Fact]
    public void A_route_leads_around_walls_and_trees()
    {
        var route = new Route(Instance);
        // The straight way from here to (36, 59) crosses the wall at z 48 and the tree at z 54 to
        // 56. Next returns 0 when there is no further step.
        var (x, z) = (36, 44);
        for (int steps = 0, code; steps < 60 && (code = route.Next(x, z, 36, 59)) != 0; steps++)
        {
            (x, z) = (x + Steps.Of(code).X, z + Steps.Of(code).Z);
            Assert.Equal(MapGrid.Free, Instance.Map.Grid.Cells[z, x]);
        }
        Assert.Equal((36, 59), (x, z));
    }

    [Fact]
    public void Nobody_lingers_behind_a_tree_or_on_the_players_feet()
    {
        // Counts for each resident the seconds in a row that he stands badly. One good second sets
        // it back to 0, and the third bad one fails.
        var lingered = new Dictionary<Player, int>();
        for (int second = 0; second < 300; second++)
        {
            // The player walks up to one of the residents again and again.
            if (second % 20 == 0) Go(Others.Last().X, Others.Last().Z);
            Pass(1);
            foreach (var one in Others)
            {
                bool amiss = one is { Resident: { Stands: true, Fights: false } }
                    && (MapInstance.Distance(one, Me) <= 1 || Instance.Map.Grid.Cells[one.Z, one.X] != MapGrid.Free);
                Assert.InRange(lingered[one] = amiss ? lingered.GetValueOrDefault(one) + 1 : 0, 0, 2);
            }
        }
    }

    [Fact]
    public void A_hunter_hurts_only_his_own_prey_and_leaves_it_to_a_player_who_strikes_it()
    {
        for (int i = 0; i < 300 && Instance.Monsters.All(Whole); i++) Pass(0.1);
        // Only one monster may be wounded, or the residents hunt more than one prey.
        var prey = Assert.Single(Instance.Monsters, monster => !Whole(monster));
        prey.Suffer(1, Me);
        int left = prey.Hp;
        Pass(20);
        Assert.Equal(left, prey.Hp);
    }

    [Fact]
    public void Monsters_around_a_player_are_left_alone()
    {
        // Of the herd, which spawns at x 26 to 36, this leaves those at 30 and 32, on both sides
        // of the player at 31.
        foreach (var far in Instance.Monsters.Where(monster => monster.Spot.X is < 30 or > 32).ToArray()) Instance.Remove(far);
        Go(31, 40);
        for (int second = 0; second < 60; second++)
        {
            Pass(1);
            Assert.All(Instance.Monsters, monster => Assert.True(Whole(monster)));
        }
    }

    [Fact]
    public void Residents_speak_to_those_near_them_and_to_the_world()
    {
        // The first two are byte offsets in the message body, the others are values of the channel
        // byte.
        const int channelAt = 16, textAt = 45, world = 1, nearby = 13;
        var lines = new List<byte[]>();
        for (int second = 0; second < 60; second++)
        {
            // Follows him each second, three cells away, so that somebody is near enough to be
            // spoken to.
            Go(Others.Last().X + 3, Others.Last().Z);
            lines.AddRange(Pass(1).Where(message => message.Id == eG2CType.G2C_NotifyChatInfo).Select(message => message.Body));
        }
        Assert.Contains(lines, line => line[channelAt] == world);
        Assert.Contains(lines, line => line[channelAt] == nearby && Encoding.UTF8.GetString(line[textAt..]).Contains("mei"));
    }

    static bool Whole(Monster monster) => monster.Hp >= monster.Spot.Hp;
}
