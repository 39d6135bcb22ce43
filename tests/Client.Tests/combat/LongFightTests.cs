using Realm;

namespace Client.Tests;

public class LongFightTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int Fighters = 50, Monsters = 6;
    /// <summary>In seconds: the length of a frame, the time between the rounds in which everybody casts at once, and the time until all caches are
    /// empty.</summary>
    const float Frame = 0.5f, Round = 10, CachesEmpty = 700;
    const uint City = 100000002, Meadow = 100000010;

    /// <summary>The objects are first counted after a short fight, as things that are created once and then kept, such as windows, are no leak. Some
    /// kinds may even become fewer, as the pools of figures drop those that were seen at the login.</summary>
    [Fact]
    public void An_hour_in_which_fifty_cast_at_once_leaves_nothing_behind()
    {
        using var stage = new CastStage();
        SettingManager.Instance._People_Num = Fighters;
        Fight(stage, 60);
        var start = CountInEmptyMap(stage);

        var (casts, copies) = Fight(stage, 3600);
        output.WriteLine($"{casts} casts of {copies} copies; {start.Values.Sum()} objects at the start");
        Assert.InRange(copies, Fighters, casts / 20);
        Assert.Empty(CountInEmptyMap(stage).Where(kind => kind.Value > start.GetValueOrDefault(kind.Key))
            .Select(kind => $"{kind.Value} × {kind.Key}, at first {start.GetValueOrDefault(kind.Key)}"));
    }

    /// <returns>How often a skill was cast, and how many different copies of effects were seen.</returns>
    static (int Casts, int Copies) Fight(CastStage stage, float seconds)
    {
        Travel(stage, Meadow);
        var (server, instance) = (stage.Server, stage.Instance);
        var fighters = Enumerable.Range(0, Fighters).Select(i => new Fighter(server, stage.OnRealm, i)).ToList();
        fighters.ForEach(instance.Add);
        for (int i = 0; i < Monsters; i++) stage.Put(3, i - Monsters / 2, spot => spot with { Hp = 20_000, Back = 2 });
        var (casts, copies) = (0, new HashSet<int>());
        for (int round = 0; round < seconds / Round; round++)
        {
            var monsters = instance.Beings.OfType<Monster>().ToArray();
            foreach (var (i, fighter) in fighters.Index().Where(_ => monsters.Length > 0))
            {
                var (skill, target) = (fighter.Skills[(round + i) % fighter.Skills.Length], monsters[i % monsters.Length]);
                var (x, z) = skill.Moves > 0 ? (fighter.X, fighter.Z) : (target.X, target.Z);
                instance.Tell(fighter, () => BeingMessages.Cast(fighter, skill.Id, x, z));
                new Cast(server, instance, fighter, skill, x, z, target).Begin();
                casts++;
            }
            Play(stage, Round, Frame, () => copies.UnionWith(CastStage.Shining.Select(effect => effect.Id)));
        }
        fighters.ForEach(fighter => instance.Remove(fighter));
        return (casts, copies.Count);
    }

    /// <summary>Counts the nodes by their names, and the components by their classes.</summary>
    static Dictionary<string, int> CountInEmptyMap(CastStage stage)
    {
        World.SendResidentsAway(stage.Server);
        Travel(stage, City);
        NPCManager.Instance.clearNPC();
        Global.MapEffectObject!.DestroyChildren();
        Play(stage, CachesEmpty, 1);
        var parts = ClientStage.Roots.SelectMany(root => root.All<Component>(inactive: true)).Select(part => part.GetType().Name);
        return ClientStage.Roots.SelectMany(Below).Select(node => node.Name).Concat(parts).CountBy(name => name).ToDictionary();

        static IEnumerable<Node> Below(Node node) => node.Children.SelectMany(Below).Prepend(node);
    }

    static void Travel(CastStage stage, uint map)
    {
        if (stage.OnRealm.Role.Place.Map != map) stage.OnRealm.Travel(stage.Server.Maps.EntranceOf(map)!);
        Assert.True(stage.Fight.World.Until(() => Global.m_bInGame && SceneManager.Instance.currentMapID == map));
        stage.Wait(1);
        stage.Empty();
    }

    static void Play(CastStage stage, float seconds, float frame, Action? look = null)
    {
        for (int i = 0; i < seconds / frame; i++)
        {
            stage.Fight.World.Stage.Host.Step(frame);
            stage.Server.Step(frame);
            look?.Invoke();
        }
    }

    /// <summary>Another player who stands near the real one and cannot be hurt.</summary>
    sealed class Fighter(Server server, Player near, int number) : IFighter
    {
        readonly Role role = new()
        {
            Id = (uint)(5000 + number), Name = $"{number}", Sex = 0, Career = 1 + number % 3,
            Looks = { Weapon = Role.FirstWeapon(1 + number % 3) },
        };

        public Realm.Skill[] Skills => field ??=
            [.. server.Skills.Beginnings(role.Career), server.Skills[(uint)(100001001 + role.Career * 1000000)]!];
        public ulong Key => BeingMessages.Player + role.Id;
        public int X { get; } = near.X + number % 5 - 1;
        public int Z { get; } = near.Z + number / 5 - 5;
        public int Level => near.Level;
        public int Hp => 100;
        public Buffs Buffs => field ??= new(server, this);

        public FrameWriter Appearance() => PlayerMessages.Appear(role, X, Z, Hp, null, this);
        public int Value(eFighintPropertyCate kind) => near.Value(kind);
        public void Suffer(int damage, IFighter by) { }
        public void Heal(int health) { }
        public void Fall(IFighter by) { }
    }
}
