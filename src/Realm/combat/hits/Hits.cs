namespace Realm;

/// <summary>Every blow passes through this class, whoever deals it. It works out the damage, takes the health, tells the players who see it, and lets
/// the beaten fall. Which fighters are struck, and when, is decided by <see cref="Cast"/>.</summary>
sealed class Hits(Server server)
{
    /// <summary>The dice for all blows. Tests set a seeded one.</summary>
    public Random Dice { get => field ?? Rules.Dice.Shared; set; }

    HitFactors Physical => field ??= Factors(HitFactors.PhysicalRow, HitFactors.PhysicalDefenceRow);
    HitFactors Magic => field ??= Factors(HitFactors.MagicRow, HitFactors.MagicDefenceRow);

    /// <summary>Deals one blow of a skill that aims at the cell x, z. Targets who are dead are passed over. A fighter who has been stunned since he
    /// began the skill deals no blow.</summary>
    public void Strike(MapInstance instance, IFighter by, Skill skill, int x, int z, IEnumerable<IFighter> targets)
    {
        if (by.Buffs.Holds) return;
        var wounds = targets.Where(one => one.Alive).Take(byte.MaxValue).ToList()
            .ConvertAll(one => new Wound(one, instance.Strengthen(by, Blow.Resolve(by, one, skill, skill.Physical ? Physical : Magic, Dice))));
        if (by is Player striker && wounds is [var first, ..]) striker.Opponent = first.Of;
        foreach (var (one, _) in wounds)
            if (by.Leader is Player attacker && one.Leader is Player victim) victim.NoteAttack(attacker);
        // Some maps reduce the damage of blows to nothing. The attacker still grows angry, so this is checked before the map changes the damage.
        bool angers = wounds.Exists(static wound => wound.Blow.Damage > 0);
        Deal(instance, by, skill.Id, x, z, wounds);

        var landed = wounds.FindAll(static wound => wound.Blow.Damage > 0);
        if (angers) (by as Player)?.AddAnger(FightGains.AngerOfBlow);
        foreach (var (one, _) in landed)
        {
            (one as Player)?.AddAnger(FightGains.AngerOfWound);
            if (skill.Buff is { OnCaster: false } buff) one.Buffs.Add(buff, Blow.BuffValue(by, one, skill, buff), by);
        }
        foreach (var (one, blow) in landed)
            if (one.Alive && blow.ReflectedBy(one) is { Damage: > 0 } thorns) Deal(one, by, thorns);
    }

    /// <summary>Deals a blow or a cure whose size is fixed and for which the client shows no skill, such as a second of poison.</summary>
    public void Deal(IFighter by, IFighter target, Blow blow)
    {
        if (target.Alive && server.Instances.Around(target) is { } instance) Deal(instance, by, 0, target.X, target.Z, [new(target, blow)]);
    }

    void Deal(MapInstance instance, IFighter by, uint skill, int x, int z, List<Wound> wounds)
    {
        if (wounds.Count == 0) return;
        for (int i = 0; i < wounds.Count; i++) wounds[i] = wounds[i] with { Blow = instance.Weigh(wounds[i].Of, wounds[i].Blow) };
        foreach (var (one, blow) in wounds)
            if (blow.Cures) one.Heal(blow.Damage);
            else one.Suffer(blow.Damage, by);
        if (instance is Match match)
            foreach (var (one, blow) in wounds.Where(wound => wound.Blow is { Cures: false, Damage: > 0 })) match.NoteBlow(by, one, blow.Damage);

        foreach (var player in instance.Players)
            if (player.Watches(by))
                player.Send(by.IsPet && skill != 0 ? FightMessages.PetResult(by, skill, x, z, wounds) : FightMessages.Result(by, skill, x, z, wounds));
            else
                // Clients ignore a blow by an attacker whom they don't see, so they are sent it as damage over time.
                foreach (var (one, blow) in wounds.Where(wound => player.Watches(wound.Of) && wound.Blow.Damage > 0))
                    player.Send(FightMessages.Result(one, 0, x, z, [new(one, blow.Cures ? blow : Blow.Of(blow.Damage, DAMAGE_TYPE.CSR_Buff))]));

        foreach (var (one, _) in wounds)
        {
            if (one.Alive) continue;
            one.Fall(by);
            Events.Killed(new(server, instance, one, by));
        }
    }

    HitFactors Factors(int overall, int defence)
    {
        return new(Value(overall, 0, 1), Value(defence, 0, 20), Value(defence, 1, 100), Value(HitFactors.LowFactorRow, 0, 0.2f),
            Value(HitFactors.LeastRow, 0, 1), Value(HitFactors.CriticalRow, 0, 2 * HitFactors.CriticalUnit) / HitFactors.CriticalUnit);

        float Value(int row, int index, float without) => (float)server.Tables.Setting(row, without, index);
    }
}
