namespace Realm;

// How the player uses skills.
sealed partial class Player
{
    /// <summary>Seconds within which the next skill of a chain must follow.</summary>
    const double ChainWaits = 3;

    (Skill After, double Until)? chain;

    /// <summary>The skill before this one in its chain, if the player has just used it.</summary>
    public Skill? LinkBefore(Skill skill) => chain is var (after, until) && after.Next == skill.Id && Server.Timers.Now <= until ? after : null;

    /// <summary>Tells the client after the login which skills are still on cooldown. It would otherwise offer all of them.</summary>
    [OnEnter]
    public static void TellRests(Player player)
    {
        if (player.Left().Where(static rest => rest.Family != 0).ToList() is { Count: > 0 } resting) player.TellRests(resting);
    }

    /// <summary>Called when a skill is not cast. The client has shown it already, so it is told the true cooldown, and where the player really is if
    /// the skill has carried him to another cell there.</summary>
    public Result TakeBack(Skill skill, int x, int z)
    {
        if (!skill.Basic) TellRests([(skill.Family, Left().FirstOrDefault(rest => rest.Family == skill.Family).Seconds)]);
        return skill.Moves > 0 && (x, z) != (X, Z) ? PutBack() : Result.Answered;
    }

    /// <summary>Pays for a skill. False if the player is dead, stunned, busy or exhausted, or if the skill is still on cooldown.</summary>
    public bool Spend(Skill skill)
    {
        double now = Server.Timers.Now;
        // All basic attacks share one cooldown.
        uint family = skill.Basic ? 0 : skill.Family;
        if (!Alive || IsKeptFrom(skill) || Mp < skill.Mana || Hp <= skill.Health || Anger < skill.Anger) return false;
        if (!Role.Rests.Allows(family, now, chained: LinkBefore(skill) is not null)) return false;
        Dismount();
        Role.Rests.Begin(family, now, skill.Rest, skill.Holds);
        (chain, lastFought) = ((skill, now + ChainWaits), now);
        if (skill.Mana > 0) Send(FightMessages.Mana(this, Mp -= skill.Mana));
        if (skill.Health > 0) TellHealth(Hp -= skill.Health);
        if (skill.Anger > 0) SetAnger(Anger - skill.Anger);
        return true;
    }

    IEnumerable<(uint Family, double Seconds)> Left() => Role.Rests.Left(Server.Timers.Now);

    void TellRests(IEnumerable<(uint Family, double Seconds)> rests) => Send(ScriptMessages.Of(ScriptType.TellRests,
        text: string.Join(',', rests.Select(static rest => $"{rest.Family * 100 + 1},{(int)(rest.Seconds * 1000)}"))));

    bool IsKeptFrom(Skill skill) => Buffs.Holds || skill.Moves > 0 && Buffs.Roots
        || Buffs.Has(skill.Basic ? BUFF_TYPE.BUFF_NotUseNormalSkill : BUFF_TYPE.BT_DUMBNESS);

    /// <summary>Puts the player on a cell near by, to which a skill carries him.</summary>
    public void Leap(int x, int z)
    {
        if (Instance?.IsWalkable(x, z) == true) Role.Place = Role.Place with { X = x, Z = z };
    }
}
