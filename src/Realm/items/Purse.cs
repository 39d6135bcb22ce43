using static Rules.eGoldType;

namespace Realm;

/// <summary>All currencies of a role except experience, which is kept in the role itself. <c>fushi</c> are the skill points, <c>tili</c> is the
/// stamina.</summary>
[Saved("purse")]
sealed class Purse
{
    const int FirstStamina = 200;

    public Dictionary<eGoldType, int> Amounts { get; } = new() { [tili] = FirstStamina };

    // These values cannot be given or paid as goods, but are sent in the same message as the currencies. Their features set them and send it.
    public int Vigour { get; set; }
    public int Fortune { get; set; }
    public int MaxFortune { get; set; }
    public int GuildStorePoints { get; set; }

    public int this[eGoldType currency]
    {
        get => Amounts.GetValueOrDefault(Kept(currency));
        set => Amounts[Kept(currency)] = value;
    }

    /// <summary>The currency under which an amount is kept. The contribution to the guild has two numbers, as a currency and as a token, but only one
    /// balance.</summary>
    public static eGoldType Kept(eGoldType currency) => currency == BangPaiGongXian ? gongxiandu : currency;
}

/// <summary>Marks a method <c>(Player)</c> that tells the client of a currency which the purse's message does not carry.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class TellsCurrencyAttribute(eGoldType currency) : Attribute
{
    public eGoldType Currency => currency;
}

static class PurseMessages
{
    static readonly Dictionary<eGoldType, Action<Player>> ownMessages = Marked.Methods<TellsCurrencyAttribute>()
        .ToDictionary(found => found.Mark.Currency, found => Marked.Bind<Action<Player>>(found.Method));

    public static void Tell(Player player, IReadOnlyCollection<eGoldType> changed)
    {
        foreach (var currency in changed) ownMessages.GetValueOrDefault(currency)?.Invoke(player);
        if (!changed.All(ownMessages.ContainsKey)) player.Send(Amounts(player));
    }

    public static FrameWriter Amounts(Player player)
    {
        var purse = player.Role.Purse;
        return new FrameWriter(eG2CType.G2C_AssetChange)
            .I32(purse[gold]).I32(purse[zuanshi]).I32(purse[shuijing]).I32(purse[rongyu])
            .I32(purse[prestige]).I32(purse.Vigour).I32(purse.Fortune).I32(purse.MaxFortune).I32(RechargeLists.SpentThisMonth(player))
            .I32(purse[lovenum]).I32(0 /* unused */).I32(purse.GuildStorePoints).I32(purse[bindDiamond]).I32(purse[uELO]);
    }
}
