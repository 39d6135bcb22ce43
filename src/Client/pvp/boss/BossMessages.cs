namespace Qinglan;

sealed record BossDamageVo(uint MeDamage, uint BossRemainHp, List<PlayerDamageVo> PlayerDamageList);

readonly record struct PlayerDamageVo(uint PlayerId, string Name, uint TotalDamage);

/// <summary>A line of the running ranking by damage.</summary>
/// <param name="uMonID">The number of the boss's kind.</param>
sealed record Rank(uint uMonID, string playerName, uint uDamage);

/// <param name="Last">The player who gave the last blow; his name is empty if nobody did.</param>
/// <param name="PlayList">The players who have dealt the most damage, the best first.</param>
sealed record BossWinVo(PlayerAward Me, PlayerAward Last, List<PlayerAward> PlayList);

/// <param name="dps">All the damage that this player has dealt.</param>
readonly record struct PlayerAward(uint playerId, string playerName, uint dps, List<Award> awardList)
{
    public static PlayerAward Nobody => new(0, "", 0, []);

    public static PlayerAward Read(ref FrameReader r) => new(r.U32(), r.Text(Global.NameLength), r.U32(), r.List(r.U8(), Award.Read));
}

readonly record struct Award(eGoldType type, uint num)
{
    public static Award Read(ref FrameReader r) => new((eGoldType)r.U8(), r.U32());
}

sealed class GCAskUseItemInWorldBoss(int m_n32Item) : ClientRequest(eC2GType.C2G_AskUseItemInWorldBoss)
{
    protected override void Write(FrameWriter w) => w.I32(m_n32Item);
}

[ServerMessage(eG2CType.GSNotifyWorldBossTemplateID)]
sealed class GSNotifyWorldBossTemplateID : ServerMessage
{
    uint boss;
    byte reviveSeconds;

    protected override void Read(ref FrameReader r) => (boss, reviveSeconds) = (r.U32(), r.U8());

    protected override void Apply()
    {
        BossManager.Instance.BossTempId = boss;
        BossManager.Instance.BossReviveTime = reviveSeconds;
    }
}

[ServerMessage(eG2CType.GSNotifyWorldBossDamageList)]
sealed class GSNotifyWorldBossDamageList : ServerMessage
{
    BossDamageVo damage = null!;

    protected override void Read(ref FrameReader r) =>
        damage = new(r.U32(), r.U32(), r.List(r.U8(), (ref FrameReader r) => new PlayerDamageVo(r.U32(), r.Text(Global.NameLength), r.U32())));

    protected override void Apply()
    {
        if (!BossManager.Instance.IsInWorldBoss) return;
        BossManager.Instance.BossDamageVo = damage;
        BossManager.Instance.UpdateWorldBossInfoUI();
    }
}

[ServerMessage(eG2CType.GSNotifyWorldBossUseItemResult)]
sealed class GSNotifyWorldBossUseItemResult : ServerMessage
{
    byte count;

    protected override void Read(ref FrameReader r) => count = r.U8();
    protected override void Apply() => BossManager.Instance.UpdateBuffInfo(count);
}

/// <summary>Tells that the fight against the boss is over, even if the boss still lives, and what the player and the best players get.</summary>
[ServerMessage(eG2CType.GCNotyfyWorldBossAwardList)]
sealed class GSNotifyWorldBossAward : ServerMessage
{
    BossWinVo result = null!;

    protected override void Read(ref FrameReader r)
    {
        var (ownDamage, ownAwards) = (r.U32(), r.U8());
        uint lastId = r.U32();
        string lastName = r.Text(Global.NameLength);
        uint lastDamage = r.U32();
        byte lastAwards = r.U8();
        byte players = r.U8();
        result = new(new(0, "", ownDamage, r.List(ownAwards, Award.Read)), new(lastId, lastName, lastDamage, r.List(lastAwards, Award.Read)),
            r.List(players, PlayerAward.Read));
    }

    protected override void Apply()
    {
        BossManager.Instance.BossWinVo = result;
        BossManager.Instance.ShowBossWinUI();
    }
}

/// <summary>Holds the ranking by damage, with only its best places.</summary>
[ServerMessage(eG2CType.s2c_464)]
sealed class S2C_464 : ServerMessage
{
    List<Rank> ranks = [];

    protected override void Read(ref FrameReader r)
    {
        uint boss = r.U32();
        ranks = r.List(r.U8(), (ref FrameReader r) => new Rank(boss, r.Text(Global.NameLength), r.U32()));
    }

    protected override void Apply()
    {
        BossManager.Instance.RankList = ranks;
        BossPlayerRankView.OpenOrRedraw();
    }
}

/// <summary>Tells that one line of the ranking by damage has changed. Places count from 1; a player who is new in the ranking comes from place
/// 0.</summary>
[ServerMessage(eG2CType.s2c_465)]
sealed class S2C_465 : ServerMessage
{
    uint boss, damage;
    byte from, to;
    string name = "";

    bool IsNewcomer => from == 0 && to != 0;

    protected override void Read(ref FrameReader r)
    {
        boss = r.U32();
        from = r.U8();
        to = r.U8();
        damage = r.U32();
        if (IsNewcomer) name = r.Text(Global.NameLength);
    }

    protected override void Apply()
    {
        if (BossManager.Instance.RankList is not { } ranks) ViewHelper.DisplayMessageLanguage("无法更新世界Boss排行");
        else if (!IsNewcomer && (from == 0 || from > ranks.Count)) ViewHelper.DisplayMessageLanguage("无法更新排名");
        else if (to == 0 || to > ranks.Count + (IsNewcomer ? 1 : 0)) ViewHelper.DisplayMessage($"更新排名错误: {from}, {to}, {ranks.Count}");
        else Move(ranks);
    }

    void Move(List<Rank> ranks)
    {
        if (!IsNewcomer)
        {
            name = ranks[from - 1].playerName;
            ranks.RemoveAt(from - 1);
        }
        ranks.Insert(to - 1, new(boss, name, damage));
        BossPlayerRankView.OpenOrRedraw();
    }
}

/// <summary>Tells whether the ranking by damage stays on the screen.</summary>
[ServerMessage(eG2CType.s2c_466)]
sealed class S2C_466 : ServerMessage
{
    bool stays;

    protected override void Read(ref FrameReader r) => (_, stays) = (r.U32(), r.Bool());

    protected override void Apply()
    {
        if (!stays) UIManager.Instance.closeWindow(BossPlayerRankView.Window);
    }
}
