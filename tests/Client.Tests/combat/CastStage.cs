namespace Client.Tests;

/// <summary>A player who has learned all skills of his career, alone on the meadow, with the game's own clips and effects. Each of his blows
/// hits.</summary>
sealed class CastStage : IDisposable
{
    public const int Tough = 1_000_000, Master = 15;

    readonly Realm.Spot spot;

    public CastStage(int career = 1)
    {
        Fight = new(career: career);
        spot = Instance.Beings.OfType<Realm.Monster>().First().Spot with { Hp = Tough, Roams = 0, Attack = 1, Skill = 0, Specials = [], Speed = 0.01 };
        OnRealm.Role.Level = Master;
        OnRealm.Role.RecomputeAttributes(Server);
        OnRealm.RestoreFully();
        OnRealm.Send(Realm.FightMessages.Values(OnRealm));
        Realm.SkillBook.Tell(OnRealm);
        Server.Hits.Dice = new Sure();
        Empty();
        Assert.True(Fight.World.Until(() => SkillTalentManager.Instance.ActiveSkills.Count == SkillRules.SlotsOfPage));
    }

    public FightStage Fight { get; }
    public CharacterPlayer Me => Fight.Me;
    public Realm.Player OnRealm => Fight.OnRealm;
    public Realm.Server Server => Fight.World.Server;
    public Realm.MapInstance Instance => Server.Instances.Of(OnRealm.Role.Place.Map)!;
    public (int X, int Z) Cell => AStarAlgorithm.GetInstance().GamePointToIndex(Me.mirroPos, out int x, out int z) ? (x, z) : default;

    public void Wait(float seconds) => Fight.World.Until(() => false, seconds);

    /// <summary>Removes everybody else from the map.</summary>
    public void Empty()
    {
        foreach (var being in Instance.Beings.Where(being => being != OnRealm).ToArray()) Instance.Remove(being);
        Wait(0.5f);
    }

    /// <summary>Adds a monster that has much health and does nothing, the given number of cells away from the player.</summary>
    public Realm.Monster Put(int right, int up = 0, Func<Realm.Spot, Realm.Spot>? change = null)
    {
        var at = spot with { X = OnRealm.X + right, Z = OnRealm.Z + up };
        var monster = new Realm.Monster(Server, Instance, change?.Invoke(at) ?? at);
        Instance.Add(monster);
        Assert.True(Fight.World.Until(() => Seen(monster) is not null));
        Wait(1.5f);
        return monster;
    }

    public Realm.Monster Lock(int right, int up = 0)
    {
        var monster = Put(right, up);
        Me.FightPropert!.SetLockedEnemy(Seen(monster));
        return monster;
    }

    public static CharacterMonster? Seen(Realm.Monster monster) => MonsterManager.Instance.GetMonster((int)(uint)monster.Key);
    public void Cast(int skill) => Me.player_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_SKILL, skill);

    /// <summary>The effects that are visible at this moment, on the ground or in the air.</summary>
    public static Node[] Shining => [.. Pool.Named(PoolKeeperEX.EFFECT)!.Group.Children.Where(node => node.Active)];

    public void Dispose() => Fight.Dispose();

    /// <summary>Dice by which each blow hits, but is never lucky or critical.</summary>
    sealed class Sure : Random
    {
        public override int Next(int maxValue) => maxValue == HitRules.Rolls ? 0 : maxValue - 1;
    }
}
