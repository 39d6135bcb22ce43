namespace Realm;

/// <summary>What happens to carts in the meadow: robbers, calls for help, and the carts of residents.</summary>
static class Robberies
{
    /// <summary>How the link in a call for help begins.</summary>
    public const string HelpLink = "<7_";
    const Result CallHasEnded = (Result)(-99993225);
    const ushort WasRobbed = 1, HasRobbed = 2;
    const double AmbushSeconds = 20, CallSeconds = 60, CartInterval = 45;
    const int LeastTemptingGrade = 2, PaidRobberies = 3, AmbushCells = 5;

    static readonly Counter robberies = Counter.Daily("escort.robberies");

    /// <summary>What has lately happened to one player's cart.</summary>
    sealed class Trouble
    {
        public Player? Robber { get; set; }
        public double CalledAt { get; set; } = double.NegativeInfinity;
    }

    /// <summary>A killed player keeps half of the pay for his cart. The killer gets the other half of the gold, but only a few times a day.</summary>
    [OnKill]
    public static void Rob(Kill kill)
    {
        if (kill is not { Victim: Player { Cart: { } cart } victim, Victor: { } robber }) return;
        Goods[] half = [.. Escorts.PayOf(victim, cart).Select(goods => goods with { Count = goods.Count / 2 })];
        int loot = half[0].Count;
        Escorts.End(victim);
        if (victim.Resident is null) victim.Grant(half);
        victim.Send(Notice(WasRobbed, loot));
        if (robber.Resident is not null) return;
        if (robber.Counters.Add(robberies) > PaidRobberies)
        {
            robber.Send(ScriptMessages.Notice($"每天只有前{PaidRobberies}次劫镖能得到金币"));
            return;
        }
        robber.Grant(Money.Gold(loot));
        robber.Send(Notice(HasRobbed, loot));
    }

    /// <summary>Lets a resident waylay the player's cart if it is a good one. False if no resident does.</summary>
    public static bool TryAmbush(Player player, Cart cart)
    {
        if (cart.Grade < LeastTemptingGrade || player.Resident is not null || !IsOnDangerousRoad(player)) return false;
        if (player.Server.Residents.Pick(1, player.Level, role => IsStranger(role, player)) is not [var robber]) return false;
        player.Lasting<Trouble>().Robber = robber;
        Fight(robber, player, player.Instance!.PlaceBeside(player.X, player.Z, 0, -AmbushCells));
        robber.Resident!.Say("此路是我开，留下镖车来！");
        return true;
    }

    /// <summary>Calls the player's guild for help. The server writes the text itself, so that its link names the player's true place. If a robber is
    /// there, a resident of the guild comes at once.</summary>
    [Performs(ContestActions.CallForHelp)]
    public static Result CallForHelp(Player player, uint first = 0, uint second = 0)
    {
        var (server, at, trouble) = (player.Server, player.Role.Place, player.Lasting<Trouble>());
        if (!player.IsEscorting) return Escorts.HasNoCart;
        if (player.Guild is not { } guild) return Escorts.NeedsGuild;
        if (Edicts.IsMuted(player)) return WarRefusal.Muted;
        if (!player.MaySpeak()) return Result.TooFast;
        trouble.CalledAt = server.Timers.Now;
        string call = $"帮派的伙伴们，本人在{(at.Map == Escorts.Meadow ? "落英原" : "青岚城")}"
            + $"{HelpLink}{at.Map}_({at.X},{at.Z})_{player.Role.Id}>押镖被劫，请速来救援！";
        // Clients remove such a link from lines of the guild's channel, so the call is sent as an announcement.
        server.Guilds.SendToAll(guild, _ => ChatMessages.Line(player.Role, ChatChannel.AnnouncementAndSystem, call));
        if (trouble.Robber is { Alive: true, Mode: BATTLE_MODE.BM_FREE } robber && robber.Instance == player.Instance
            && server.Residents.Pick(1, robber.Level, role => role.Looks.Guild == guild.Id && role.Level >= PkRules.LeastLevel) is [var helper])
        {
            Fight(helper, robber, player.Instance!.PlaceNear(player.X, player.Z));
            robber.Resident!.Attack(helper);
            helper.Resident!.Say("我来挡住他，你先走！");
        }
        return Result.Answered;
    }

    /// <summary>Brings the player to where the caller is now, whatever place the link names.</summary>
    [Answers(eC2GType.C2G_GCConvoyHelp, Skips = 12)]
    public static Result GoToHelp(Player player, ref FrameReader r)
    {
        var caller = player.Server.Roles.PlayerOf(r.U32());
        if (caller is not { IsEscorting: true, Instance: { } there and not PrivateInstance } || caller == player
            || player.Server.Timers.Now - caller.Lasting<Trouble>().CalledAt > CallSeconds) return CallHasEnded;
        if (player.Guild is null || player.Guild != caller.Guild) return Escorts.NeedsGuild;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (!Team.IsAllowedFor(player)) return Result.NotAllowed;
        return player.Travel(there.PlaceNear(caller.X, caller.Z), there);
    }

    /// <summary>Lets residents' carts cross the meadow in the double hours. A player who has escorted a cart of his own today meets them at any
    /// hour.</summary>
    [OnEnter]
    public static void SendCartsPast(Player player)
    {
        if (player.Resident is null) player.Every(CartInterval, () =>
        {
            if (!IsOnDangerousRoad(player) || ConvoyRow.For(player, CartKind.Own) is not { } row) return;
            bool isDue = row.PaysDoubleAt(player.Server.Clock) || Activities.TimesDone(player, Escorts.OwnActivity) > 0;
            if (isDue && !player.Instance!.Residents.Any(resident => resident.Player.IsEscorting)) SendCart(player, row);
        });
    }

    static void SendCart(Player watcher, ConvoyRow row)
    {
        const int grade = 2;
        var (server, road) = (watcher.Server, watcher.Instance!);
        if (server.Residents.Pick(1, watcher.Level, role => IsStranger(role, watcher)) is not [var carter]) return;
        var pier = server.Row<NpcRow>(row.GoalOf(grade))!.TalkCell;
        carter.Resident!.GoTo(road.PlaceNear(pier.X, pier.Z), () => Escorts.End(carter));
        carter.Travel(road.EntranceFor(carter), road);
        Escorts.Begin(carter, CartKind.Own, grade);
        road.After(CartInterval, () =>
        {
            Escorts.End(carter);
            carter.Resident.Dismiss();
        });
    }

    static bool IsOnDangerousRoad(Player player) => player is { Alive: true, Level: >= PkRules.LeastLevel, Instance.Map.Id: Escorts.Meadow };

    static bool IsStranger(Role resident, Player to) =>
        resident.Level >= PkRules.LeastLevel && (resident.Looks.Guild == 0 || resident.Looks.Guild != to.Role.Looks.Guild);

    /// <summary>A resident appears, attacks for a while, and goes home.</summary>
    static void Fight(Player resident, Player enemy, Place from)
    {
        var mind = resident.Resident!;
        mind.Stay();
        resident.Travel(from, enemy.Instance);
        resident.SetMode(BATTLE_MODE.BM_FREE);
        mind.Attack(enemy);
        resident.Server.Timers.After(AmbushSeconds, () =>
        {
            resident.SetMode(BATTLE_MODE.BM_PEASE);
            mind.Dismiss();
        });
    }

    static FrameWriter Notice(ushort kind, int gold) =>
        new FrameWriter(eG2CType.GS_GSAssetTypeTopShow).U16(kind).U8(1).U8((byte)eGoldType.gold).I32(gold);
}
