using static Rules.BUFF_TYPE;

namespace Realm;

/// <summary>A buff as the table tells it.</summary>
/// <param name="OnCaster">True if the buff is put on the caster of the skill, false if on the fighters whom the skill strikes.</param>
sealed record BuffRow(int Id, bool OnCaster, BUFF_TYPE[] Kinds, double Seconds)
{
    /// <summary>When the buff ends by the world's clock, in Unix seconds; null if it only lasts its <see cref="Seconds"/>.</summary>
    public uint? End { get; private init; }

    public static BuffRow? Read(Tables tables, int id) =>
        id != 0 && tables.Row<SkillBuffRow>(id) is { } row ? new(id, row.BuffType == 1, row.Kinds, row.Milliseconds / 1000.0) : null;

    public bool Is(BUFF_TYPE kind) => Kinds.Contains(kind);

    /// <summary>Returns the buff as it lasts until this moment of the world's clock, for example because it shows a meal that works until
    /// then.</summary>
    public BuffRow Until(uint moment, Server server) => this with { Seconds = Math.Max((double)moment - server.UnixTime, 0), End = moment };
}

[Table("SkillBuff")]
sealed record SkillBuffRow(int BuffType = 0, [Column("Buff_Effect_Type")] BUFF_TYPE[] Kinds = null!,
    [Column("Buff_SingleTime")] int Milliseconds = 0);

/// <summary>The buffs on one fighter.</summary>
sealed class Buffs(Server server, IFighter bearer)
{
    /// <summary>Seconds by which each tick comes early, so that the last one precedes the buff's end.</summary>
    const double Early = 0.01;

    /// <param name="Value">The strength of the buff, which counts for each of its kinds.</param>
    sealed record Active(BuffRow Row, int Value, double Until, IFighter By);

    readonly List<Active> all = [];

    public byte Count => (byte)all.Count;
    /// <summary>Whether a buff keeps the bearer from acting, such as a stun.</summary>
    public bool Holds => all.Exists(static buff => buff.Row.Kinds.Any(BuffRules.Holds));
    public bool Roots => all.Exists(static buff => buff.Row.Kinds.Any(BuffRules.Roots));
    /// <summary>The factor by which the buffs change the bearer's speed.</summary>
    public double Pace => BuffRules.Pace(Strongest(BT_BUFF_ANDSPEED), Strongest(BT_BUFF_SPEED));

    public bool Has(BUFF_TYPE kind) => all.Exists(buff => buff.Row.Is(kind));
    /// <summary>How long the buff with this id still lasts; 0 if the bearer does not have it.</summary>
    public double SecondsLeft(int id) => all.Find(buff => buff.Row.Id == id) is { } active ? active.Until - server.Timers.Now : 0;
    /// <summary>The highest value among the buffs of this kind; 0 without any.</summary>
    public int Strongest(BUFF_TYPE kind) => all.Where(buff => buff.Row.Is(kind)).Select(buff => buff.Value).DefaultIfEmpty().Max();

    /// <summary>The value of one of the bearer's attributes after all buffs are counted in.</summary>
    public int Changed(eFighintPropertyCate kind, int value)
    {
        int percent = 0;
        foreach (var buff in all)
            foreach (var type in buff.Row.Kinds) percent += BuffRules.Sign(type, kind) * buff.Value;
        return BuffRules.Changed(kind, value, percent);
    }

    /// <summary>Puts a buff on the bearer in place of an active one with the same id. A new healing buff adds what the old one had still to give. The
    /// dead get no buffs.</summary>
    public void Add(BuffRow row, int value, IFighter by)
    {
        if (!bearer.Alive || Has(BT_EFFECT_IMMUNECTRL) && row.Kinds.Any(BuffRules.Controls)) return;
        if (row.Is(BT_EFFECT_HUIXUE) && all.Find(old => old.Row.Id == row.Id) is { } cure)
            value += (int)Math.Round(cure.Value * Math.Ceiling(cure.Until - server.Timers.Now - Early) / row.Seconds);
        // The old buff is ended first: if it controls the bearer, clients would otherwise keep both buffs and end only one of them.
        End(old => old.Row.Id == row.Id);
        var buff = Begin(row, value, by);
        if (!row.Is(BT_EFFECT_HUIXUE) && !row.Is(BT_EFFECT_DEMAGE)) return;
        for (int second = 1; second <= row.Seconds; second++) server.Timers.After(second - Early, () => Tick(buff));
    }

    /// <summary>Shortens the buffs that end by the world's clock. A client that is told of a buff anew replaces the old one. If it were told of an end,
    /// it would also end the walk of an escort.</summary>
    [OnWake]
    public static void FollowClock(Player player)
    {
        var buffs = player.Buffs;
        foreach (var buff in buffs.all.FindAll(static buff => buff.Row.End is not null))
            if (buff.Row.Until(buff.Row.End!.Value, player.Server) is { Seconds: > 0 } shorter)
            {
                buffs.all.Remove(buff);
                buffs.Begin(shorter, buff.Value, buff.By);
            }
            else buffs.End(due => ReferenceEquals(due, buff));
    }

    public void Remove(BUFF_TYPE kind) => End(buff => buff.Row.Is(kind));

    /// <summary>Ends all buffs, as on death.</summary>
    public void Clear() => End(static _ => true);

    /// <summary>Writes the buffs as they stand in the message by which the bearer appears.</summary>
    public FrameWriter Write(FrameWriter w) => w.All(all, static (w, buff) => FightMessages.Buff(w, buff.Row, buff.Value));

    Active Begin(BuffRow row, int value, IFighter by)
    {
        var buff = new Active(row, value, server.Timers.Now + row.Seconds, by);
        all.Add(buff);
        Tell(row, () => FightMessages.BuffBegins(bearer, by, row, value));
        server.Timers.After(row.Seconds, () => End(due => ReferenceEquals(due, buff)));
        return buff;
    }

    void End(Predicate<Active> ends)
    {
        foreach (var buff in all.FindAll(ends))
        {
            all.Remove(buff);
            Tell(buff.Row, () => FightMessages.BuffEnds(bearer, buff.Row));
        }
    }

    /// <summary>One second of healing (percent of the maximum) or of damage (points).</summary>
    void Tick(Active buff)
    {
        if (!all.Exists(active => ReferenceEquals(active, buff))) return;
        int cure = (int)(bearer.Value(eFighintPropertyCate.eFPC_MaxHP) * buff.Value / 100.0 / buff.Row.Seconds);
        if (buff.Row.Is(BT_EFFECT_HUIXUE)) server.Hits.Deal(buff.By, bearer, Blow.Of(cure, DAMAGE_TYPE.CSR_CURE));
        else if (!Has(BT_BE_WITHOUT_EQUAL)) server.Hits.Deal(buff.By, bearer, Blow.Of(buff.Value, DAMAGE_TYPE.CSR_Buff));
    }

    void Tell(BuffRow row, Func<FrameWriter> message)
    {
        foreach (var player in server.Players.Values)
            if (player.Watches(bearer)) player.Send(message());
        // The client times the player's swings by the attack speed that it was last sent.
        if (bearer is Player own && row.Is(BT_ADD_ATTACKSPEED)) own.Send(FightMessages.Values(own));
    }
}
