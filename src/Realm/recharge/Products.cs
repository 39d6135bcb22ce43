namespace Realm;

enum ProductKind { MonthCard, LifetimeCard, GiftPack, Diamonds, GrowthFund, Membership }

/// <param name="Extra">The bound diamonds that come with each purchase of a pack, or on each day of a card.</param>
/// <param name="FirstExtra">Further bound diamonds, which come only with the first purchase.</param>
/// <param name="Daily">The currency and the amount of a membership's daily package.</param>
/// <param name="Days">How long a card or a membership runs.</param>
[Table("ReCharge")]
sealed record ProductRow(int Id, string Name, [Column("chargeType")] ProductKind Kind, [Column("pay")] int Yuan,
    [Column("diamond")] int Diamonds, [Column("show")] int Group, [Column("extAwd")] int Extra = 0, [Column("firstAwd")] int FirstExtra = 0,
    [Column("firstItem")] int[][] Items = null!, [Column("firstResource")] int[] Daily = null!, int Days = 0)
{
    public bool IsDailyPack => Group == 1;
}

[Saved("recharge")]
sealed class RechargeState
{
    public sealed record Payment(int Product, int Yuan, DateOnly Day);

    public List<Payment> Payments { get; } = [];
    /// <summary>The last day for which each card has paid its diamonds.</summary>
    public Dictionary<int, DateOnly> CardsPaid { get; } = [];
}

/// <summary>What money buys. No real money moves: each role has an allowance of pretend yuan that grows day by day.</summary>
static class Products
{
    const int DailyAllowanceSetting = 3600001, SecondsOfDay = 24 * 3600;

    extension(Player player)
    {
        public List<RechargeState.Payment> Payments => player.Role.State<RechargeState>().Payments;

        /// <summary>The day in the role's life: 1 during the first 24 hours after it was created.</summary>
        public int RoleDay => (int)(Math.Max((long)player.Server.UnixTime - player.Role.Created, 0) / SecondsOfDay) + 1;

        public bool HasBought(int product) => player.Payments.Exists(payment => payment.Product == product);

        public bool HasBoughtToday(int product) =>
            player.Payments.Exists(payment => payment.Product == product && payment.Day == player.Server.Today);

        /// <summary>How many days a card or a membership still runs, today included.</summary>
        public int DaysLeftOf(int product) => player.Payments.FindLast(payment => payment.Product == product) is { } last
            ? Math.Max(last.Day.DayNumber + player.Server.Row<ProductRow>(product)!.Days - player.Server.Today.DayNumber, 0) : 0;
    }

    /// <summary>Returns how many pretend yuan the player can still spend. The allowance grows at midnight, when the client is told of it, and not at
    /// the hour at which the role was created.</summary>
    public static int AllowanceOf(Player player)
    {
        int days = player.Server.Today.DayNumber - player.FirstDay.DayNumber + 1;
        return Math.Max((int)player.Server.Tables.Setting(DailyAllowanceSetting, 0) * days - player.Payments.Sum(payment => payment.Yuan), 0);
    }

    /// <summary>Returns why the player cannot buy the product now; null if he can.</summary>
    public static string? Refusal(Player player, ProductRow product) =>
        product.Kind is ProductKind.LifetimeCard or ProductKind.GrowthFund && player.HasBought(product.Id) ? $"已购买{product.Name}"
        : player.DaysLeftOf(product.Id) > 0 ? $"{product.Name}尚未到期"
        : product.IsDailyPack && player.HasBoughtToday(product.Id) ? "今日已购买，明天再来吧"
        : AllowanceOf(player) < product.Yuan ? $"体验金只剩{AllowanceOf(player)}元，每天都会补充"
        : player.CanExchange([], [Money.Diamonds(product.Diamonds), Money.BoundDiamonds(product.Extra + product.FirstExtra)]).Refused ? "灵玉已达上限"
        : null;

    /// <summary>Gives the player a product. Its price counts towards his VIP level, however many diamonds it holds.</summary>
    public static void Deliver(Player player, ProductRow product)
    {
        int extra = product.Kind is ProductKind.MonthCard or ProductKind.LifetimeCard ? 0
            : product.Extra + (player.HasBought(product.Id) ? 0 : product.FirstExtra);
        var items = product.Kind == ProductKind.GiftPack ? Rewards.OfTriples(product.Items) : [];
        player.Grant([Money.Diamonds(product.Diamonds), Money.BoundDiamonds(extra), .. items]);
        player.Payments.Add(new(product.Id, product.Yuan, player.Server.Today));
        player.Role.State<DiamondLedger>().Add(player.Server.Today, bought: product.Yuan * RechargeRules.DiamondsPerYuan);
        PayCards(player);
        player.UpdateAttributes();
        VipLevels.Tell(player);
        RechargeMessages.TellAll(player);
        if (product.IsDailyPack) WelfareAwards.Tell(player, AwardKind.DailyPack);
        player.Send(ScriptMessages.Of(ScriptType.EndPayment));
        player.Send(ScriptMessages.Notice($"已购得{product.Name}"));
    }

    /// <summary>Sends the daily diamonds of the player's cards, also for the days on which he was away, and even if a card has ended since.</summary>
    [OnNewDay]
    public static void PayCards(Player player)
    {
        var (server, paid) = (player.Server, player.Role.State<RechargeState>().CardsPaid);
        foreach (int id in (int[])[RechargeRules.MonthCard, RechargeRules.LifetimeCard])
        {
            if (player.Payments.FindLast(payment => payment.Product == id) is not { } bought || server.Row<ProductRow>(id) is not { } card) continue;
            var last = card.Days > 0 && bought.Day.AddDays(card.Days - 1) is var end && end < server.Today ? end : server.Today;
            // For cards from before the paid days were noted, only one day is paid.
            var before = paid.TryGetValue(id, out var day) ? day : last.AddDays(-1);
            if (before < bought.Day) before = bought.Day.AddDays(-1);
            int days = last.DayNumber - before.DayNumber;
            if (days <= 0) continue;
            paid[id] = last;
            string text = days == 1 ? "今日的绑定灵玉已经送到，请少侠查收。" : $"{days}天的绑定灵玉已经一并送到，请少侠查收。";
            server.SendMail(player.Role, $"{card.Name}每日返还", text, [Money.BoundDiamonds(card.Extra * days)]);
        }
    }

    /// <summary>Corrects purchases that were made while the machine's clock was set ahead. They would neither end nor pay anything until their date,
    /// so they count as bought today.</summary>
    [OnNewDay(Order = -1)]
    public static void ForgetWrongDays(Player player)
    {
        var (today, paid) = (player.Server.Today, player.Role.State<RechargeState>().CardsPaid);
        foreach (var payment in player.Payments.FindAll(payment => payment.Day > today))
        {
            player.Payments[player.Payments.IndexOf(payment)] = payment with { Day = today };
            if (paid.ContainsKey(payment.Product)) paid[payment.Product] = today;
        }
    }
}

static class Rewards
{
    /// <summary>Reads goods from cells of the form "item,count,bound". An empty cell gives nothing.</summary>
    public static Goods[] OfTriples(params IEnumerable<int[]?> triples) =>
        [.. triples.OfType<int[]>().Select(triple => new Goods((uint)triple[0], triple[1]) { Bound = triple[2] != 0 })];

    public static Goods[] Bound(IEnumerable<Goods> goods) => [.. goods.Select(one => one with { Bound = true })];
}
