namespace Realm;

// How features give goods to the player and take them from him. His client is told of every change.
sealed partial class Player
{
    /// <summary>Takes the cost and gives the reward, or does nothing at all and says why.</summary>
    /// <param name="isSpending">False if the diamonds go to another player, so that they can come back. They don't count for the awards for spending
    /// then.</param>
    public Outcome Exchange(IEnumerable<Goods> cost, IEnumerable<Goods> reward, WhenFull whenFull = WhenFull.Refuse, bool isSpending = true)
    {
        var plan = new ExchangePlan(Server, Role);
        var outcome = plan.Try([.. cost], [.. reward], whenFull);
        if (outcome.Done) Apply(plan, isSpending);
        return outcome;
    }

    /// <summary>How an exchange would go. Nothing changes.</summary>
    public Outcome CanExchange(IEnumerable<Goods> cost, IEnumerable<Goods> reward) =>
        new ExchangePlan(Server, Role).Try([.. cost], [.. reward], WhenFull.Refuse);

    public Outcome Pay(params IEnumerable<Goods> cost) => Exchange(cost, []);

    /// <summary>Gives the whole reward, or nothing if the bag is too full.</summary>
    public Outcome Give(params IEnumerable<Goods> reward) => Exchange([], reward);

    /// <summary>Gives a reward that must not be lost: what does not fit into the bag comes by mail. Throws for an item that does not exist.</summary>
    public void Grant(params IEnumerable<Goods> reward)
    {
        Goods[] all = [.. reward];
        if (Exchange([], all, WhenFull.Mail).Refused) throw new ArgumentException($"Cannot give {string.Join(", ", all)}");
    }

    /// <summary>The kind of item at a place of the bag; null if it is empty.</summary>
    public Item? ItemAt(ushort place) => Role.Bag[place] is { } stack ? Item.Of(Server, stack.Item) : null;

    /// <summary>Moves or changes stacks of the bag, where nothing is gained or paid. The client is told of each changed place.</summary>
    public void EditBag(Action<ItemStore> edit)
    {
        var before = Role.Bag.Copy();
        edit(Role.Bag);
        var bag = Role.Bag;
        List<ushort> changed = [.. before.Stacks.Keys.Union(bag.Stacks.Keys).Where(place => !ReferenceEquals(before[place], bag[place]))];
        if (changed.Count > 0) ItemMessages.Tell(this, changed);
    }

    /// <summary>Carries out an exchange. Other features are told of it last, when bag and purse are settled, because they may make exchanges of their
    /// own.</summary>
    void Apply(ExchangePlan plan, bool isSpending)
    {
        foreach (var (currency, amount) in plan.Amounts)
        {
            if (currency == eGoldType.exp) Role.Exp -= (ulong)-amount;
            else Role.Purse[currency] += (int)amount;
        }
        if (isSpending && plan.Paid.Find(goods => goods.Currency == eGoldType.zuanshi) is { } diamonds)
            Role.State<DiamondLedger>().Add(Server.Today, spent: diamonds.Count);
        if (plan.ChangedBag is { } changed) EditBag(bag => bag.Stacks = changed.Stacks);
        PurseMessages.Tell(this, plan.Amounts.Keys);
        if (plan.Overflow.Count > 0)
        {
            Server.SendMail(Role, "背包已满", "这些物品放不进背包，请整理后领取。", plan.Overflow);
            Send(ScriptMessages.Notice("背包已满，物品已通过邮件发送"));
        }
        foreach (var (goods, place) in plan.Gained)
        {
            if (goods.Currency == eGoldType.exp) GainExperience(goods.Count);
            else if (goods.Currency == eGoldType.none) Send(ItemMessages.Gained(goods, place));
        }
        foreach (var goods in plan.Paid) Events.Spent(this, goods);
        foreach (var (goods, _) in plan.Gained) Events.Gained(this, goods);
    }
}
