/*
 * Peoples a crowd with invented players. Fill puts a few at the map's entrance and one near each
 * group of monsters; for each it finds a cell, invents a role, lets it grow and adds a Stranger.
 * The monsters must be in the crowd beforehand, since their number and levels decide how many
 * strangers come and of what level.
 */
namespace Realm;

/// <summary>Invents the players whom the realm plays.</summary>
static class Strangers
{
    const uint FirstId = 1 << 29;
    /// <summary>So many at the entrance, and one for so many monsters.</summary>
    const int AtEntrance = 4, MonstersForOne = 9, Near = 7;
    const int Male = 1, Looks = 5;

    static readonly string[] hunting =
        ["这怪好肉啊，谁来搭把手？", "再打两只就升级了！", "刚才那一下好疼……", "这里怪多，快来练级", "差点就倒下了，幸好带了药"];
    static readonly string[] idle =
        ["有人一起去后山打狼王吗？", "青岚的花开得真好", "新来的，求带！", "收兔毛，价格好说", "今天的夜市去哪儿逛？", "谁知道铁匠在哪？", "组队刷怪，来个治疗"];

    /// <summary>
    /// Counts on across all maps, so that strangers do not share ids. The first one gets 536870913;
    /// the ids of monsters lie above 1 &lt;&lt; 30.
    /// </summary>
    static uint ids = FirstId;

    public static string Words(bool hunts)
    {
        string[] all = hunts ? hunting : idle;
        return all[Random.Shared.Next(all.Length)];
    }

    public static void Fill(Server server, Crowd crowd)
    {
        if (server.Maps.Table("name").GetValueOrDefault(0) is not { } names) return;
        var (x, z) = crowd.Map.Entrance;
        for (int i = 0; i < AtEntrance; i++) Add(x, z, Random.Shared.Next(1, 8));
        // 20 monsters make groups of 9, 9 and 2, and so three strangers. ToArray forms all groups
        // before Add changes the crowd.
        foreach (var monsters in crowd.Beings.OfType<Monster>().Chunk(MonstersForOne).ToArray())
            Add(monsters[0].X, monsters[0].Z, monsters.Max(monster => monster.Level) + Random.Shared.Next(1, 4));

        void Add(int x, int z, int level)
        {
            (x, z) = PlaceNear(crowd.Map.Grid, x, z);
            var role = Invent(names, level);
            // Comes before the Stranger is made, whose constructor takes his health from
            // role.Fight().
            role.Grow(server.Maps);
            crowd.Add(new Stranger(server, crowd, role, x, z));
        }
    }

    static Role Invent(Dictionary<string, string> names, int level)
    {
        bool man = Random.Shared.Next(2) == Male;
        int career = Random.Shared.Next(1, 4), tier = 1 + level / 10, quality = Random.Shared.Next(1, 6);
        // Level 23 gives tier 3; with career 2 and quality 4 this is 10320040, the weapon 10320540
        // and the coat 10320340.
        uint wear = (uint)(10000000 + tier * 100000 + career * 10000 + quality * 10);
        string sex = man ? "Male" : "Female";
        string middle = Random.Shared.Next(3) > 0 ? Pick("MidName" + sex) : "";
        return new()
        {
            Id = ++ids, Name = Pick("FamilyName") + middle + Pick("LastName" + sex),
            Career = career, Sex = man ? (byte)1 : (byte)0, Level = (uint)level,
            Hair = Look(man ? 100 : 200), Face = Look(man ? 300 : 400), Weapon = wear + 500, Coat = wear + 300,
        };

        // The column must exist, or the lookup throws. It holds its names separated by commas.
        string Pick(string column) => names[column].Split(',') is var all ? all[Random.Shared.Next(all.Length)] : "";
        static ushort Look(int first) => (ushort)(first + Random.Shared.Next(1, Looks + 1));
    }

    /// <summary>The cell itself if everything around is blocked.</summary>
    static (int X, int Z) PlaceNear(MapGrid grid, int x, int z)
    {
        // The limit of 20 random picks ends the search where everything around is blocked.
        for (int i = 0; i < 20; i++)
        {
            var (nearX, nearZ) = (x + Random.Shared.Next(-Near, Near + 1), z + Random.Shared.Next(-Near, Near + 1));
            if (grid.Walkable(nearX, nearZ)) return (nearX, nearZ);
        }
        return (x, z);
    }
}
