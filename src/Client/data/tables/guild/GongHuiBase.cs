using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the guild can have at each of its levels.</summary>
sealed class DataReadGuildBase() : TableReader<GuildBaseVo>(columns, GuildManager.Instance.XmlGuildBase)
{
    static readonly Columns<GuildBaseVo> columns = new()
    {
        { "ID", (row, text) => row.Level = Int(text) },
        { "MemberNum", (row, text) => row.MaxMember = Int(text) },
        { "UpCostCon", (row, text) => row.GuildLvlupConsume = Int(text) },
        { "ContributeLv#", 1, 3, SetDonation },
        { "ContributeLv#_reward", 1, 3, AddRewards },
    };

    /// <summary>Reads the price of a donation: "currency,amount".</summary>
    static void SetDonation(GuildBaseVo row, int level, string text)
    {
        var cost = Pair(text);
        row.Donates.Add((DonateLevel)level, new(cost.Id, ConsumeType.Item, cost.Value));
    }

    /// <summary>Reads what a donation gives: one amount for each currency from number 8 on.</summary>
    static void AddRewards(GuildBaseVo row, int level, string text)
    {
        int currency = 8;
        var rewards = row.Awards[(DonateLevel)level];
        foreach (string amount in Texts(text)) rewards.Add(new(currency++, ConsumeType.Item, Int(amount)));
    }
}

sealed class GuildBaseVo
{
    public int Id, MaxFlagLevel, MaxShopLevel, MaxSkillLevel, Level, MaxMember;
    /// <summary>What the next level costs.</summary>
    public int GuildLvlupConsume;

    /// <summary>What a donation of each size costs and gives.</summary>
    public readonly Dictionary<DonateLevel, TypeStruct> Donates = [];
    public readonly Dictionary<DonateLevel, List<TypeStruct>> Awards = new()
    {
        [DonateLevel.Low] = [],
        [DonateLevel.Middle] = [],
        [DonateLevel.High] = [],
    };
}

enum DonateLevel { None, Low, Middle, High }
