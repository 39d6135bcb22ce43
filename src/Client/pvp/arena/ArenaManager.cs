namespace Qinglan;

/// <summary>The player's standing in the arena, whom he may challenge, and against whom he fights.</summary>
sealed class ArenaManager
{
    const uint SecondsBetweenRequests = 10;

    uint lastRequestServerTime, lastRequestRankListServerTime;

    public static ArenaManager Instance => One<ArenaManager>.Instance;

    /// <summary>The place that the last duel has brought.</summary>
    public uint oldRank;
    /// <summary>In the order of the table.</summary>
    public List<AwardMsg> AwardList { get; } = [];
    /// <summary>Whom he may challenge, the lowest place first. Null until it has come, as are the two below.</summary>
    public List<ChallengeRoleInfo>? roleList { get; private set; }
    public List<HeroListInfo>? RankList { get; private set; }
    public ArenaInfo? AreanInfo { get; private set; }
    /// <summary>Null from a challenge until the server has named the opponent.</summary>
    public GSNotifyChallegerInfo? ChallengerInfo { get; set; }
    /// <summary>Comes just before the opponent is named.</summary>
    public ChallengerSheet? Sheet { get; set; }

    /// <returns>Whether the request was sent.</returns>
    public bool RequestArenaInfo() =>
        FastOpenManager.Instance.FastOpenHash.TryGetValue(FunctionName.Arena, out var function) && FastOpenManager.IsReached(function)
        && Ask(new GCAskArenaInfo(), ref lastRequestServerTime);

    public bool RequestRankList() => Ask(new GCAskHeroRankList(), ref lastRequestRankListServerTime);

    public void TryChallenge(ChallengeRoleInfo role, bool buyTime)
    {
        if (!MessageManager.Instance.CheckChangeScene() || !MessageManager.HasRoomFor(Constant.SCENE_ARENA)) return;
        ChallengerInfo = null;
        // A duel whose time runs out must not show the result of the one before.
        ArenaCoreView.isWin = false;
        if (buyTime) new GCAskBuyChallengeNum().Send();
        new GCAskChallenge(role.roleId, (ushort)role.rank).Send();
    }

    public void ReportResult(bool win) => new GCReportChallengeResult(win).Send();

    public void UpdateArenaInfo(ArenaInfo standing)
    {
        AreanInfo = standing;
        ArenaView.Shown?.UpdateMyArenaInfo();
    }

    public void UpdateChallengeList(List<ChallengeRoleInfo> roles)
    {
        roleList = roles;
        ArenaView.Shown?.ExchangeChallengers();
    }

    public void UpdateRankList(List<HeroListInfo> heroes)
    {
        RankList = heroes;
        ArenaView.Shown?.UpdateRankList();
    }

    public void AddAward(AwardMsg award) => AwardList.Add(award);

    public void restInit() => lastRequestServerTime = lastRequestRankListServerTime = 0;

    /// <summary>One role from each of so many stretches of the pool, so that easy and hard ones are always offered.</summary>
    public static List<T> Draw<T>(List<T> pool, int slots)
    {
        if (slots >= pool.Count) return [.. pool];
        int stretch = pool.Count / Math.Max(slots, 1);
        return [.. Enumerable.Range(0, slots).Select(i => pool[Dice.Shared.Next(i * stretch, i == slots - 1 ? pool.Count : (i + 1) * stretch)])];
    }

    static bool Ask(ClientRequest request, ref uint lastTime)
    {
        uint now = Global.getServetTime();
        if (now <= lastTime || now - lastTime < SecondsBetweenRequests) return false;
        request.Send();
        lastTime = now;
        return true;
    }
}
