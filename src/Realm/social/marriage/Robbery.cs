namespace Realm;

/// <summary>After each wedding a giant comes to rob the bride. For a while all players can go and fight him together.</summary>
sealed class Robbery(Server server)
{
    const int Seconds = 900, RoomId = 32205;

    static readonly Counter rewarded = Counter.Daily("robbery.rewarded");

    double endsAt;
    Stage? stage;

    uint SecondsLeft => (uint)Math.Max(endsAt - server.Timers.Now, 0);

    public bool IsRunning { get; private set; }

    public void Begin()
    {
        endsAt = server.Timers.Now + Seconds;
        server.Timers.After(Seconds, () =>
        {
            if (server.Timers.Now >= endsAt) End();
        });
        SetRunning(true);
    }

    [OnEnter]
    public static void Tell(Player player) =>
        player.Send(new(player.Server.Service<Robbery>().IsRunning ? eG2CType.GC_GSSNotifyMarryRobStart : eG2CType.GC_GSSNotifyMarryRobEnd));

    [Enters]
    public static Result? Enter(Player player, uint map) => map switch
    {
        MarriageRules.RobberyMap => player.Server.Service<Robbery>().Admit(player),
        // The player leaves the fight, and is taken back to the place from which he entered it.
        MarriageRules.WeddingHall => player.Instance is Stage && player.LeavePrivateInstance() ? Result.Answered : Result.NotAllowed,
        MapIds.CoupleInstance => Result.NotAllowed,
        _ => null,
    };

    Result Admit(Player player)
    {
        if (!IsRunning || server.Maps[MarriageRules.RobberyMap] is not { } map || server.Row<RoomRow>(RoomId) is not { } room)
            return Result.NotOpen;
        if (player.Level < map.Level) return Result.LevelTooLow;
        if (!player.IsNearNpc(MarriageRules.Officiant)) return Result.TooFar;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (stage is not { Ending: null }) stage = new(server, map, room);
        Player[] helpers = [.. player.MatesNearby.Where(mate => mate.Resident?.Leader == player)];
        foreach (var one in helpers.Prepend(player)) stage.Enter(one);
        return Result.Answered;
    }

    void End()
    {
        if (!IsRunning) return;
        SetRunning(false);
        stage?.Finish(Ending.TimeUp);
    }

    void SetRunning(bool running)
    {
        IsRunning = running;
        foreach (var player in server.Players.Values) Tell(player);
    }

    /// <summary>The instance in which players fight the giant. At the victory each of them is paid the contents of the room's chest, once a
    /// day.</summary>
    sealed class Stage(Server server, Map map, RoomRow room) : PrivateInstance(server, map)
    {
        const int Aside = 5;
        /// <summary>Seconds until the giant appears, so that the first players can look around.</summary>
        const double GiantComesAfter = 2;

        public override Place EntranceFor(Player player) => PlaceBeside(room.Middle.X, room.Middle.Z, -Aside, 0);

        protected override bool ShowsClock => true;

        protected override bool HasTurn(Player player) => !player.Counters.Has(rewarded);

        protected override void OnStarted() => After(GiantComesAfter, () =>
        {
            if (Ending is null) Introduce(Spawn(Spots.At(Server, room.Boss, room.Middle.X, room.Middle.Z)));
        });

        /// <summary>Ends the fight as soon as the giant is dead, so that nobody can leave with his loot and come back to fight him again.</summary>
        protected override void OnKill(Kill kill)
        {
            if (kill.Victim is Monster) After(0, () => Finish(Realm.Ending.Won));
        }

        protected override void OnEntered(Player player) =>
            player.Send(HudMessages.EndsAt(Server.UnixTime + Server.Service<Robbery>().SecondsLeft));

        protected override void OnLeft(Player player) => player.Send(HudMessages.EndsAt(0));

        protected override void OnFinished(Ending ending)
        {
            if (ending == Realm.Ending.TimeUp) TellAll(() => ScriptMessages.Notice("time_is_up"));
            if (ending != Realm.Ending.Won) return;
            foreach (var player in Participants)
                if (player.CountVictory(rewarded, limit: 1)) player.Grant(room.Chest);
            Server.Announce("抢亲的金刚已被众侠击退，新人平安。");
            Server.Service<Robbery>().End();
        }
    }
}
