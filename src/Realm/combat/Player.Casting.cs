namespace Realm;

// The player as one who uses skills.
sealed partial class Player
{
    /// <summary>Seconds within which the next link of a chain must come.</summary>
    const double ChainWaits = 3;

    (Skill After, double Until)? chain;

    /// <summary>The skill whose next link this one is, if he has just used it.</summary>
    public Skill? LinkBefore(Skill skill) => chain is var (after, until) && after.Next == skill.Id && Server.Timers.Now <= until ? after : null;

    /// <summary>His client has just begun and would offer him all skills.</summary>
    [OnEnter]
    public static void TellRests(Player player)
    {
        var resting = player.Role.Rests.Left(player.Server.Timers.Now).Where(rest => rest.Family != 0)
            .Select(rest => $"{rest.Family * 100 + 1},{(int)(rest.Seconds * 1000)}").ToList();
        if (resting.Count > 0) player.Send(ScriptMessages.Of(ScriptType.TellRests, text: string.Join(',', resting)));
    }

    /// <summary>Pays for a skill. False if he is dead, held, busy or exhausted, or if the skill still rests.</summary>
    public bool Spend(Skill skill)
    {
        double now = Server.Timers.Now;
        // All basic attacks are one.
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

    bool IsKeptFrom(Skill skill) => Buffs.Holds || skill.Moves > 0 && Buffs.Roots
        || Buffs.Has(skill.Basic ? BUFF_TYPE.BUFF_NotUseNormalSkill : BUFF_TYPE.BT_DUMBNESS);

    /// <summary>A skill takes him to a cell near by.</summary>
    public void Leap(int x, int z)
    {
        if (Instance?.IsWalkable(x, z) == true) Role.Place = Role.Place with { X = x, Z = z };
    }
}
