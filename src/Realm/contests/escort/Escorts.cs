namespace Realm;

/// <summary>A cart on its way: from the city through the south gate to the pier of the meadow. Clients see it as a buff.</summary>
static class Escorts
{
    public const Result IsUnderWay = (Result)(-99993220), HasNoCart = (Result)(-99993221), NeedsGuild = (Result)(-99993224);
    public const uint Meadow = 100000010;
    public const int OwnActivity = 8, TeamActivity = 9, GuildActivity = 31;
    const int Seconds = 1800;

    public static int ActivityOf(CartKind kind) => kind switch { CartKind.Own => OwnActivity, CartKind.Team => TeamActivity, _ => GuildActivity };

    /// <summary>Whether a map lies on the cart's way. In any other map the cart is lost.</summary>
    public static bool IsOnRoad(uint map) => map is MapIds.City or Meadow;

    /// <summary>Why the player cannot take a cart of this kind here and now; null if he can.</summary>
    public static Result? Refusal(Player player, CartKind kind) =>
        player.IsEscorting ? IsUnderWay
        : Activities.Refusal(player, ActivityOf(kind))
            ?? (ConvoyRow.For(player, kind) is { } row && player.IsNearNpc(row.Start) ? null : Result.TooFar);

    public static Cart Begin(Player player, CartKind kind, int grade)
    {
        var (server, row) = (player.Server, ConvoyRow.For(player, kind)!);
        var cart = player.Role.State<EscortState>().Cart = new(kind, grade, row.Id, server.UnixTime + Seconds, row.PaysDoubleAt(server.Clock));
        if (player.Resident is null) player.Finish(Deed.Activity, ActivityOf(kind));
        player.Dismount();
        player.Buffs.Remove(BUFF_TYPE.BT_DISTORTION);
        Show(player, cart);
        Watch(player);
        return cart;
    }

    public static ConvoyRow RowOf(Player player, Cart cart) => player.Server.Row<ConvoyRow>(cart.Row)!;
    public static int GoalOf(Player player, Cart cart) => RowOf(player, cart).GoalOf(cart.Grade);

    /// <summary>What the player is paid for the whole cart, beginning with the gold.</summary>
    public static Goods[] PayOf(Player player, Cart cart) =>
        [.. RowOf(player, cart).AwardOf(cart.Grade).Select(goods => goods.Times(cart.PaysDouble ? 2 : 1))];

    /// <summary>Pays the player, and ends the escort.</summary>
    public static void Deliver(Player player, Cart cart)
    {
        End(player);
        player.Grant(PayOf(player, cart));
        player.Send(ScriptMessages.Notice(cart.PaysDouble ? "镖车平安送达，报酬加倍！" : "镖车平安送达！"));
    }

    /// <summary>Ends an escort. The residents of a team lose their carts as soon as none of its real players has one.</summary>
    public static void End(Player player)
    {
        player.Role.State<EscortState>().Cart = null;
        player.Buffs.Remove(BUFF_TYPE.BT_CONVOY);
        if (player.Resident is not null || player.Team?.Members is not { } mates) return;
        if (mates.Any(mate => mate is { Resident: null, IsEscorting: true })) return;
        foreach (var mate in mates.Where(mate => mate.IsEscorting)) End(mate);
    }

    /// <summary>Called after the login, since an escort outlasts a log-out.</summary>
    [OnEnter]
    public static void Resume(Player player)
    {
        if (!player.IsEscorting) return;
        if (player.Resident is null) Watch(player);
        else End(player);
    }

    [ReportsDay]
    public static void Report(Player player, DayReport report)
    {
        const int ofGuild = 1;
        report.EscortQuality = (byte)player.Role.State<EscortState>().Quality;
        (report.EscortLevel, report.EscortEndTime) = ((byte)(player.Cart?.Grade ?? 0), player.Cart?.EndsAt ?? 0);
        report.EscortRuns = (byte)Activities.TimesDone(player, OwnActivity);
        report.EscortTeamRuns = (byte)Activities.TimesDone(player, TeamActivity);
        report.EscortsByKind[ofGuild] = (byte)Activities.TimesDone(player, GuildActivity);
    }

    /// <summary>Shows the cart's buff. It ends together with the cart's time, also when it is shown again.</summary>
    static void Show(Player player, Cart cart)
    {
        int id = cart.Kind switch { CartKind.Own => EscortRules.OwnBuff, CartKind.Team => EscortRules.TeamBuff, _ => EscortRules.GuildBuff };
        if (BuffRow.Read(player.Server.Tables, id) is { } buff) player.Buffs.Add(buff.Until(cart.EndsAt, player.Server), cart.Grade, player);
    }

    static void Watch(Player player)
    {
        var (cart, ambush) = (player.Cart!, player.Role.Limit<Ambush>());
        player.Server.Timers.Every(1, () =>
        {
            if (!player.IsOnline || !ReferenceEquals(player.Cart, cart)) return false;
            if (player.Server.UnixTime >= cart.EndsAt) Fail(player, "押镖超时，镖车已被收回");
            else if (!IsOnRoad(player.Role.Place.Map)) Fail(player, "离开了镖路，镖车已被收回");
            else if (cart.Kind == CartKind.Guild && player.IsNearNpc(GoalOf(player, cart))) GuildEscorts.Deliver(player, cart);
            else
            {
                // A death or a log-out has taken the cart's buff, so it is shown again.
                if (!player.Buffs.Has(BUFF_TYPE.BT_CONVOY)) Show(player, cart);
                if (ambush.Cart != cart && Robberies.TryAmbush(player, cart)) ambush.Cart = cart;
            }
            return true;
        });
    }

    /// <summary>The cart that a resident has waylaid already. No second resident does so, even if the player's connection fails on the way.</summary>
    sealed class Ambush
    {
        public Cart? Cart { get; set; }
    }

    static void Fail(Player player, string reason)
    {
        End(player);
        player.Send(ScriptMessages.Notice(reason));
    }
}
