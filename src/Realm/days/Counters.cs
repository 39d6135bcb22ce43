namespace Realm;

/// <summary>The counts of a role. Each remembers the day, week or month that it belongs to, so none needs a reset.</summary>
[Saved("counters")]
sealed class CounterState
{
    public sealed record Count(int Value, Period Period, int Stamp, MaskBits? Bits);

    public Dictionary<string, Count> Counts { get; } = [];
    public DateOnly LastDay { get; set; }
}

/// <summary>Reads and changes the counters of a role, online or not.</summary>
sealed class Counters(Server server, Role role)
{
    Dictionary<string, CounterState.Count> Counts => role.State<CounterState>().Counts;

    public int this[Counter counter]
    {
        get => Counts.TryGetValue(counter.Name, out var count) && IsCurrent(count) ? count.Value : 0;
        set
        {
            Counts[counter.Name] = new(value, counter.Period, StampOf(counter.Period), counter.Bits);
            if (counter.Bits is { } bits) server.Players.GetValueOrDefault(role.Id)?.Send(Update(bits));
        }
    }

    public bool Has(Counter flag) => this[flag] != 0;

    /// <returns>The counter's new value.</returns>
    public int Add(Counter counter, int amount = 1) => this[counter] = (int)Math.Clamp((long)this[counter] + amount, 0, int.MaxValue);

    /// <summary>The current counts of a mask, as the bytes that the client holds.</summary>
    public byte[] BytesOf(Mask mask)
    {
        byte[] bytes = new byte[MaskBits.BytesOf(mask)];
        foreach (var count in Counts.Values)
            if (count.Bits is { } bits && bits.Mask == mask && IsCurrent(count))
                bytes[bits.First / 8] |= (byte)(Math.Clamp(count.Value, 0, (1 << bits.Width) - 1) << bits.First % 8);
        return bytes;
    }

    public void RemoveExpired()
    {
        foreach (var (name, count) in Counts)
            if (!IsCurrent(count)) Counts.Remove(name);
    }

    bool IsCurrent(CounterState.Count count) => count.Stamp == StampOf(count.Period);

    /// <summary>The number by which a count knows its day, week or month. Day number 0 is a Monday, so weeks begin on Monday.</summary>
    int StampOf(Period period) => period switch
    {
        Period.Day => server.Today.DayNumber,
        Period.Week => server.Today.DayNumber / 7,
        Period.Month => server.Today.Year * 12 + server.Today.Month,
        _ => 0,
    };

    FrameWriter Update(MaskBits bits)
    {
        byte[] bytes = BytesOf(bits.Mask);
        if (bits.Mask is Mask.LoginAwards or Mask.LoginAwardsTaken)
            return new FrameWriter(eG2CType.GS_GCNotifyUpdateLoginMask).U8(bits.Mask == Mask.LoginAwards ? (byte)1 : (byte)2).Bytes(bytes);
        var message = bits.Mask switch
        {
            Mask.DayFlags => eG2CType.G2C_GSUpdateDayMask,
            Mask.DayCounters => eG2CType.GS_UpdateDayMaskByte,
            _ => eG2CType.GS_GCUpdateOnceMask,
        };
        int word = bits.First / 32;
        return new FrameWriter(message).U8((byte)word).Bytes(bytes.AsSpan(word * sizeof(uint), sizeof(uint)));
    }
}

static class CounterExtensions
{
    extension(Player player)
    {
        public Counters Counters => new(player.Server, player.Role);

        /// <summary>Makes an exchange that is limited to a number of times. It is counted only if it takes place.</summary>
        public Outcome Claim(Counter counter, IEnumerable<Goods> reward, int limit = 1, IEnumerable<Goods>? cost = null,
            WhenFull whenFull = WhenFull.Refuse)
        {
            if (player.Counters[counter] >= limit) return new(limit == 1 ? Result.AlreadyClaimed : Result.LimitReached);
            var outcome = player.Exchange(cost ?? [], reward, whenFull);
            if (outcome.Done) player.Counters.Add(counter);
            return outcome;
        }
    }
}
