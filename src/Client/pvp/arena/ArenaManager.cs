namespace Qinglan;

/// <summary>The player's standing in the arena, the players whom he may challenge, and his opponent.</summary>
sealed class ArenaManager
{
    const uint SecondsBetweenRequests = 10;

    uint lastRequestServerTime, lastRequestRankListServerTime;

    public static ArenaManager Instance => One<ArenaManager>.Instance;

    /// <summary>The player's place after the last duel.</summary>
    public uint oldRank;
    /// <summary>The awards for the places in the arena, in the order of their table.</summary>
    public List<AwardMsg> AwardList { get; } = [];
    /// <summary>The players who can be challenged, the worst place first. This list and the two values below are null until the server has sent
    /// them.</summary>
    public List<ChallengeRoleInfo>? roleList { get; private set; }
    public List<HeroListInfo>? RankList { get; private set; }
    public ArenaInfo? AreanInfo { get; private set; }
    /// <summary>The player's opponent; null from a challenge until the server has named him.</summary>
    public GSNotifyChallegerInfo? ChallengerInfo { get; set; }
    /// <summary>The opponent's looks and attributes. The server sends them just before it names him.</summary>
    public ChallengerSheet? Sheet { get; set; }

    /// <returns>True if the request was sent.</returns>
    public bool RequestArenaInfo() =>
        FastOpenManager.Instance.FastOpenHash.TryGetValue(FunctionName.Arena, out var function) && FastOpenManager.IsReached(function)
        && Ask(new GCAskArenaInfo(), ref lastRequestServerTime);

    public bool RequestRankList() => Ask(new GCAskHeroRankList(), ref lastRequestRankListServerTime);

    public void TryChallenge(ChallengeRoleInfo role, bool buyTime)
    {
        if (!MessageManager.Instance.CheckChangeScene() || !MessageManager.HasRoomFor(Constant.SCENE_ARENA)) return;
        ChallengerInfo = null;
        // A duel counts as lost until the server reports a victory. Without this, a duel whose time runs out would show the result of the last one.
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

    /// <summary>Divides the list into as many parts as there are slots, and draws one entry from each part. So easy and hard opponents are always
    /// offered.</summary>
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
