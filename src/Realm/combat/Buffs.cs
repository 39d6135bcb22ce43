using System.Globalization;
using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>A buff as the table tells it.</summary>
/// <param name="OnCaster">It helps whoever uses the skill; others are put on those who are struck.</param>
sealed record BuffRow(int Id, bool OnCaster, int[] Kinds, double Seconds)
{
    public static BuffRow? Read(Maps tables, int id)
    {
        if (id == 0 || tables.Table("SkillBuff").GetValueOrDefault(id) is not { } row) return null;
        int[] kinds = [.. row.GetValueOrDefault("Buff_Effect_Type", "0").Split(',').Select(text => int.Parse(text, CultureInfo.InvariantCulture))];
        return new(id, row.GetValueOrDefault("Buff_Type") == "1", kinds, double.Parse(row.GetValueOrDefault("Buff_SingleTime", "0"), CultureInfo.InvariantCulture) / 1000);
    }
}

/// <summary>What lies on a fighter for a while. The numbers are those by which clients know what a buff does.</summary>
sealed class Buffs(Server server, IFighter bearer)
{
    const int Stun = 1, Frost = 2, Root = 4, Healing = 6, Bleeding = 7, Strength = 8, Slowness = 21, Armour = 31, Ward = 32;

    readonly List<(BuffRow Row, int Value, double Until)> all = [];

    /// <summary>He can do nothing at all.</summary>
    public bool Holds => Value(Stun) is not null || Value(Frost) is not null;
    public bool Roots => Holds || Value(Root) is not null;
    /// <summary>Factor on his pace.</summary>
    public double Pace => 1 - Math.Clamp(Value(Slowness) ?? 0, 0, 90) / 100.0;

    /// <summary>A value of the bearer as it is now.</summary>
    public int Changed(eFighintPropertyCate kind, int value) => kind switch
    {
        eFPC_PAttackDL or eFPC_PAttackUL or eFPC_MAttackDL or eFPC_MAttackUL => More(Strength, value),
        eFPC_PDefense => More(Armour, value),
        eFPC_MDefense => More(Ward, value),
        _ => value,
    };

    /// <summary>Of two equal ones the later stays.</summary>
    public void Add(BuffRow row, int value, IFighter by)
    {
        double until = server.Timers.Now + row.Seconds;
        all.RemoveAll(buff => buff.Row.Id == row.Id);
        all.Add((row, value, until));
        Tell(() => FightMessages.BuffBegins(bearer, by, row, value));
        server.Timers.After(row.Seconds, () =>
        {
            if (all.RemoveAll(buff => buff.Row.Id == row.Id && buff.Until <= until) > 0) Tell(() => FightMessages.BuffEnds(bearer, row));
        });
        if (!row.Kinds.Contains(Healing) && !row.Kinds.Contains(Bleeding)) return;
        for (int second = 1; second <= row.Seconds; second++) server.Timers.After(second - 0.01, () => Breathe(row, value, until, by));
    }

    /// <summary>The dead bear nothing.</summary>
    public void Clear()
    {
        foreach (var buff in all) Tell(() => FightMessages.BuffEnds(bearer, buff.Row));
        all.Clear();
    }

    /// <summary>Each second some health comes or goes.</summary>
    void Breathe(BuffRow row, int value, double until, IFighter by)
    {
        if (!bearer.Alive || !all.Exists(buff => buff.Row.Id == row.Id && buff.Until == until)) return;
        bool heals = row.Kinds.Contains(Healing);
        int amount = heals ? (int)(bearer.Value(eFPC_MaxHP) * value / 100.0 / row.Seconds) : value;
        server.Hits.Deal(by, bearer, new(amount, 1L << (int)(heals ? DAMAGE_TYPE.CSR_CURE : DAMAGE_TYPE.CSR_Buff)));
    }

    void Tell(Func<FrameWriter> message)
    {
        (bearer as Player)?.Send(message());
        foreach (var player in server.Players.Values)
            if (player.Seen.Contains(bearer)) player.Send(message());
    }

    int? Value(int kind)
    {
        foreach (var buff in all)
            if (buff.Row.Kinds.Contains(kind)) return buff.Value;
        return null;
    }

    int More(int kind, int value) => Value(kind) is { } percent ? value + value * percent / 100 : value;
}
