namespace Realm;

/// <summary>
/// The one road of all blows, whoever deals them: it resolves them, takes the health, tells those who see it, and lets the
/// beaten fall. Who is struck and when is the business of the <see cref="Cast"/>.
/// </summary>
sealed class Hits(Server server)
{
    /// <summary>Tests load them.</summary>
    public Random Dice { get; set; } = new();

    /// <summary>One blow of a skill that aims at the cell x, z. The dead among the targets are passed over.</summary>
    public void Strike(Crowd crowd, IFighter by, Skill skill, int x, int z, IEnumerable<IFighter> targets)
    {
        var wounds = targets.Where(one => one.Alive).Take(byte.MaxValue).ToList()
            .ConvertAll(one => new Wound(one, Blow.Resolve(by, one, skill, server.HitFactors, Dice)));
        Deal(crowd, by, skill.Id, x, z, wounds);
        if (skill.Buff is not { OnCaster: false } buff) return;
        foreach (var (one, blow) in wounds)
            if (one.Alive && blow.Damage > 0) one.Buffs.Add(buff, skill.BuffValue, by);
    }

    /// <summary>A blow or a cure whose size is settled and that no skill shows, such as a second of poison.</summary>
    public void Deal(IFighter by, IFighter target, Blow blow)
    {
        if (target.Alive && server.Crowds.Around(target) is { } crowd) Deal(crowd, by, 0, target.X, target.Z, [new(target, blow)]);
    }

    void Deal(Crowd crowd, IFighter by, uint skill, int x, int z, List<Wound> wounds)
    {
        if (wounds.Count == 0) return;
        foreach (var (one, blow) in wounds)
            if (blow.Cures) one.Heal(blow.Damage);
            else one.Suffer(blow.Damage, by);

        foreach (var player in crowd.Players)
            if (Sees(player, by) || wounds.Exists(wound => Sees(player, wound.Of)))
                player.Send(by.IsPet && skill != 0 ? FightMessages.PetResult(by, skill, x, z, wounds) : FightMessages.Result(by, skill, x, z, wounds));

        foreach (var (one, _) in wounds)
        {
            if (one.Alive) continue;
            one.Fall(by);
            Kill.Announce(new(server, crowd, one, by));
        }
    }

    static bool Sees(Player player, IFighter one) => player == one || player == one.Master || player.Seen.Contains(one);
}

/// <summary>A blow and whom it has met.</summary>
readonly record struct Wound(IFighter Of, Blow Blow);
