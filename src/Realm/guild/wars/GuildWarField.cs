namespace Realm;

/// <summary>The field on which two guilds fight for one flag. The flag stays in its place and belongs to the guild that has seized it last.</summary>
sealed class GuildWarField : WarField
{
    const uint MapId = 1003, FlagRow = 7003401;
    /// <summary>How near a resident must stand to the flag, in cells, and for how many seconds, to seize it. No enemy may be as near
    /// meanwhile.</summary>
    const int Reach = 3, SeizeSeconds = 5;
    /// <summary>The cells at which the two guilds arrive and revive. The flag is in sight from there, so that a revived player's automatic fight goes
    /// on.</summary>
    static readonly (int X, int Z)[] gates = [(29, 22), (57, 22)];

    readonly uint firstGuild;
    readonly WarDay day;
    int secondsAtFlag;
    /// <summary>The guild of the player who left the field last.</summary>
    uint deserted;

    GuildWarField(Server server, WarDay day, Pairing pairing)
        : base(server, server.Maps[MapId]!, [.. pairing.Sides.Zip(gates, (side, gate) => new Camp(side.Guild, gate.X, gate.Z))]) =>
        (this.day, firstGuild) = (day, pairing.Sides[0].Guild);

    public double SecondsToBegin => Math.Max((day.Begin - Server.Clock).TotalSeconds, 0);
    protected override bool HasBegun => Server.Clock >= day.Begin;

    /// <summary>The two guilds of this field and their scores; null only once the day is over.</summary>
    Pairing? Pairing => GuildWars.PairingOf(Server, firstGuild);
    CollectionRow Flag => Server.Row<CollectionRow>(FlagRow)!;

    [Answers(eC2GType.C2G_GCRequestEnterGuildBattleMap)]
    public static Result Join(Player player, ref FrameReader r) => Join(player, MapId)!.Value;

    [Performs(GuildActions.JoinWar)]
    public static Result Join(Player player, uint first, uint second) => Join(player, MapId)!.Value;

    [Enters]
    public static Result? Join(Player player, uint map)
    {
        if (map != MapId) return null;
        var (server, guild) = (player.Server, player.Role.Looks.Guild);
        if (Refusal(player) is { } refusal) return refusal;
        if (GuildWars.Today(server) is not { Pairings.Count: > 0 } day) return WarRefusal.NoGuildWar;
        if (GuildWars.PairingOf(server, guild) is not { } pairing) return WarRefusal.NotPaired;
        if (pairing.Outcome != WarOutcome.Open) return WarRefusal.NoGuildWar;
        // A player may fight for only one guild on a day, and so is paid only once.
        if (day.Pairings.Exists(other => other.Fighters.GetValueOrDefault(player.Role.Id, guild) != guild)) return WarRefusal.NotPaired;
        uint owner = pairing.Sides[0].Guild;
        var field = server.Instances.OwnedBy<GuildWarField>(owner)
            ?? new(server, day, pairing) { Owner = owner, Countdown = 0, ReviveSeconds = 15 };
        pairing.Fighters[player.Role.Id] = guild;
        field.Enter(player, field.CampOf(guild));
        return Result.Answered;
    }

    /// <summary>Seizes the flag for the player's guild. Returns null on success, else why he cannot.</summary>
    public Result? Seize(Player player)
    {
        if (Ending is not null || Pairing is not { } pairing) return WarRefusal.NoGuildWar;
        if (!HasBegun) return WarRefusal.NotBegun;
        if (pairing.Holder == GuildOf(player)) return WarRefusal.OwnFlag;
        Hand(pairing, GuildOf(player));
        TellAll(() => ScriptMessages.Notice($"{player.Role.Name}为{pairing.SideOf(pairing.Holder)!.Name}夺得了战旗！"));
        foreach (var watcher in Players) TellFlag(watcher, pairing);
        return null;
    }

    protected override (int X, int Z) PostOf(Player resident) => (Flag.Cell.X, Flag.Cell.Z);

    protected override void OnStarted()
    {
        base.OnStarted();
        Add(new Collectable(Flag));
        int level = Players[0].Level;
        var own = CampOf(GuildOf(Players[0]));
        var rival = Camps.First(camp => camp != own);
        After(1, () =>
        {
            // Few members of a guild are near any given level, so the rival's fighters may be stronger. So residents are called to the player's own
            // side until it is no weaker.
            CallResidents(GuildOf(rival), level);
            CallResidents(GuildOf(own), level, StrengthOf(rival) - StrengthOf(own));
        });
        Every(1, () =>
        {
            if (Ending is not null || Pairing is not { } pairing) return false;
            if (!Server.IsClosed) LetResidentsSeize(pairing);
            foreach (var player in Players) TellBars(player, pairing);
            return true;
        });
    }

    protected override void OnEntered(Player player)
    {
        base.OnEntered(player);
        GuildDrums.NoteArrivalOrDeparture(player);
        if (Pairing is { } pairing) TellFlag(player, pairing);
    }

    protected override void OnLeft(Player player)
    {
        base.OnLeft(player);
        GuildDrums.NoteArrivalOrDeparture(player);
        if (player.Resident is null) deserted = GuildOf(player);
    }

    /// <summary>If the field closes because no player is left on it, the flag falls to the rival of the guild whose player left last.</summary>
    protected override void OnFinished(Ending ending)
    {
        base.OnFinished(ending);
        if (ending == Realm.Ending.Abandoned && HasBegun && Pairing is { } pairing) Hand(pairing, pairing.RivalOf(deserted).Guild);
    }

    int StrengthOf(Camp camp) => Members.Where(member => member.Faction == camp.Faction).Sum(member => member.Level);

    void Hand(Pairing pairing, uint guild)
    {
        pairing.Count(Server.Clock);
        (pairing.Holder, secondsAtFlag) = (guild, 0);
    }

    void LetResidentsSeize(Pairing pairing)
    {
        Player[] near = [.. Members.Where(one => one.Alive && Terrain.Distance(one, Flag.Cell.X, Flag.Cell.Z) <= Reach)];
        var taker = Array.Find(near, one => one.Resident is not null && GuildOf(one) != pairing.Holder);
        secondsAtFlag = taker is not null && near.All(one => one.Faction == taker.Faction) ? secondsAtFlag + 1 : 0;
        if (secondsAtFlag >= SeizeSeconds) Seize(taker!);
    }

    void TellFlag(Player player, Pairing pairing)
    {
        player.Send(new FrameWriter(eG2CType.GS_GCNotifyGuildBattleLife)
            .All(pairing.Sides, (w, side) => w.U32(side.Guild).Text(side.Name, Role.NameLength).I32(side.Held)));
        player.Send(new FrameWriter(eG2CType.G2C_NotifyObjectFlagPos)
            .U32(pairing.Holder).I32(pairing.SideOf(pairing.Holder)?.Held ?? 0).I16((short)Flag.Cell.X).I16((short)Flag.Cell.Z));
    }

    /// <summary>Sends the bars of both guilds. A guild's bar empties while the other guild holds the flag.</summary>
    void TellBars(Player player, Pairing pairing)
    {
        uint own = GuildOf(player);
        player.Send(ScriptMessages.Of(ScriptType.TellWarPoints, Left(pairing.RivalOf(own)), Left(pairing.SideOf(own)!)));

        static uint Left(WarSide holder) => (uint)(GuildWarRules.FullBar - holder.Held * GuildWarRules.FullBar / GuildWarRules.SecondsToWin);
    }
}
