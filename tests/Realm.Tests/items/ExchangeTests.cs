/*
 * Checks trading on the realm's own objects: what an exchange refuses, where rewards land, which
 * stacks are spent first, and how the diamond ledger, paid attempts and prize draws count. The
 * tests call the player directly instead of sending requests, then look at the outcome, the bag,
 * the purse and the messages that reached the client. xUnit builds the class anew for each test,
 * so each one starts from a new Customer and its numbers follow from 100 gold, five pills and two
 * free places.
 */
using static RealmTests.Customer;

namespace RealmTests;

public sealed class ExchangeTests : IDisposable
{
    /// <summary>
    /// The shortage is what is missing after the whole cost is added up: 130 - 100 = 30 gold, 4 + 3
    /// - 5 = 2 pills, or 4 by kind and 2 by place, 6 - 5 = 1. For the full bag, a sword takes one
    /// place and 11 ores take two (10 + 1), but just two are free. Four gold times 1 &lt;&lt; 30 is
    /// 2^32, which an int cannot hold.
    /// </summary>
    static readonly Dictionary<string, (Goods[] Cost, Goods[] Reward, Result Result, Goods? Shortage)> refusals = new()
    {
        ["too little gold"] = ([new(Pill), Money.Gold(130)], [new(Ore)], Result.NotEnoughCurrency - 1, Money.Gold(30)),
        ["one kind named twice"] = ([new(Pill, 4), new(Pill, 3)], [], Result.NotEnoughItems, new(Pill, 2)),
        ["by kind and by place"] = ([new(Pill, 4), Goods.At(1, 2)], [], Result.NotEnoughItems, new(Pill, 1)),
        ["an empty place"] = ([Goods.At(2)], [], Result.NoSuchItem, null),
        ["none from a place"] = ([Goods.At(1, 0)], [new(Ore)], Result.Invalid, null),
        ["each fits, but not all"] = ([Money.Gold(1)], [new(Sword), new(Ore, 11)], Result.BagFull, null),
        ["a negative price"] = ([new Goods(Pill, -1)], [], Result.Invalid, null),
        ["a price that overflows"] = ([Money.Gold(4).Times(1 << 30)], [new(Ore)], Result.Invalid, null),
        ["an unknown reward"] = ([Money.Gold(1)], [new(999)], Result.Invalid, null),
        ["a purse that overflows"] = ([new(Pill)], [Money.Gold(int.MaxValue)], Result.PurseFull, null),
        ["too little experience"] = ([Money.Experience(1)], [], Result.NotEnoughExperience, Money.Experience(1)),
    };

    readonly Customer customer = new();

    public static TheoryData<string> Refusals => [.. refusals.Keys];

    Player Me => customer.Me;
    Bag Bag => customer.Role.Bag;

    public void Dispose() => customer.Dispose();

    [Theory]
    [MemberData(nameof(Refusals))]
    public void A_refusal_names_its_reason_and_changes_nothing(string name)
    {
        var (cost, reward, result, shortage) = refusals[name];
        // The snapshot must be taken before the exchange. The customer has already read its first
        // messages, so whatever the client reads below would come from the refused exchange.
        var before = customer.Server.Store.Snapshot();
        var outcome = Me.Exchange(cost, reward);
        Assert.Equal((result, shortage), (outcome.Result, outcome.Shortage));
        Assert.Equal(before, customer.Server.Store.Snapshot());
        Assert.Empty(customer.Client.Read());
    }

    [Fact]
    public void The_place_that_the_cost_frees_takes_the_reward()
    {
        // Three places are needed and two are free, so this works only if the cost is taken out
        // before the room is counted.
        Assert.True(Me.Exchange([Goods.At(1, 5), Money.Gold(40)], [new(Sword), new(Ore, 11), Money.Of(eGoldType.fushi, 2)]).Done);
        Assert.Equal([(Sword, 1), (Ore, 10), (Ore, 1)], Bag.Stacks.Values.Select(stack => (stack.Item, stack.Count)));
        Assert.Equal((60, 2), (Me.Role.Owns(eGoldType.gold), Me.Role.Owns(eGoldType.fushi)));
        Assert.Equal(102, Assert.Single(customer.Client.Read(), message => message.Id == eG2CType.G2C_EquipmentInfo).Body.Length);
    }

    [Fact]
    public void Bound_and_expiring_items_keep_their_own_stacks_and_are_spent_first()
    {
        uint soon = customer.Server.UnixTime + 10;
        // Five plain, seven bound and eight expiring pills stay three stacks and fill the bag.
        // Paying nine takes the eight that expire, then one bound pill, which frees place 3 for
        // the ore below.
        Me.Give(new(Pill, 7) { Bound = true }, new(Pill, 8) { Expires = soon });
        Assert.Equal([new(Pill, 8) { Expires = soon }, new(Pill, 1) { Bound = true }], Me.Pay(new Goods(Pill, 9)).Paid);

        Me.Give(new Goods(Ore) { Expires = soon });
        customer.Server.Step(10);
        // An expired item stays in its place for a while but no longer pays: asked for by kind it
        // does not count, asked for by place it is named as expired. A later step clears the
        // place.
        Assert.Equal((Result.NotEnoughItems, Result.ItemExpired), (Me.Pay(new Goods(Ore)).Result, Me.Pay(Goods.At(3)).Result));
        customer.Server.Step(60);
        Assert.Null(Bag[3]);
    }

    [Fact]
    public void The_ledger_counts_real_diamonds_by_day()
    {
        var first = customer.Server.Today;
        DiamondLedger.Buy(Me, 50);
        Me.Give(Money.Diamonds(9), Money.Diamonds(9) with { Bound = true });
        // The ledger shows 20 spent, so the nine bound diamonds do not count. The nine given ones
        // are not in the 50 bought either, and the refused 500 leaves the total at 20 + 5 = 25.
        Me.Pay(Money.Diamonds(20), Money.BoundDiamonds(9));
        customer.Server.Clock += TimeSpan.FromDays(1);
        Me.Pay(Money.Diamonds(5));
        Me.Pay(Money.Diamonds(500));
        var ledger = Me.Role.State<DiamondLedger>();
        Assert.Equal((new(50, 20), new(50, 25)), (ledger.On(first), ledger.Total));
    }

    [Fact]
    public void An_attempt_is_paid_with_its_luck_items_or_not_at_all()
    {
        Assert.True(Me.Attempt([Money.Gold(10)], chance: 1, luck: new(Pill, 6)) is { Refused: true, Succeeded: false });
        Assert.True(Me.Attempt([Money.Gold(10)], chance: 0) is { Refused: false, Succeeded: false });
        // Four pills at 0.25 each lift a chance of 0 to 1, so success is certain. With the first
        // attempt refused and two paid, 100 - 20 = 80 gold and one pill remain.
        Assert.True(Me.Attempt([Money.Gold(10)], chance: 0, luck: new(Pill, 4), luckBonus: 0.25).Succeeded);
        Assert.Equal((80, 1), (Me.Role.Owns(eGoldType.gold), Me.Role.Owns(Pill)));
    }

    [Fact]
    public void Prizes_come_by_their_weight()
    {
        int[] weights = [0, 1, 3];
        var drawn = Enumerable.Range(0, 4000).Select(_ => Prizes.Draw(weights, weight => weight)).ToList();
        Assert.DoesNotContain(0, drawn);
        // Weight 3 of 4 gives 3000 of 4000 draws on average, with a deviation of about 27, so
        // chance alone hardly ever leaves this range.
        Assert.InRange(drawn.Count(prize => prize == 3), 2850, 3150);
        // Five are asked for, but a weight of 0 is not drawn and no prize comes twice, so two
        // come.
        Assert.Equal([1, 3], Prizes.DrawDistinct(weights, weight => weight, 5).Order());
    }
}
