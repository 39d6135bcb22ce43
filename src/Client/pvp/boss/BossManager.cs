using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The currency with which the player pays for a buff against a boss.</summary>
enum UseItemInWorldBossType { Rongyu = 1, Zhuanshi }

/// <summary>The fight against a boss of the world: damage, buffs, revival and the result.</summary>
sealed class BossManager
{
    const float ResendSeconds = 2;

    public BossManager()
    {
        if (Setting(WorldBossRules.RevivePriceSetting).type1List is [var currency, var price, ..])
        {
            GoldType = (eGoldType)currency;
            RevivePrice = price;
        }
        CdTime = Setting(WorldBossRules.ReviveSetting).type2Data;
    }

    public static BossManager Instance => One<BossManager>.Instance;

    /// <summary>Only scripts set this value. While it is true, the client keeps asking for the free revival.</summary>
    public bool isReviveRespond;

    public uint BossTempId { get; set; }
    /// <summary>Seconds until the free revival: the first number comes from the server, the second from a table. The second one holds unless it is
    /// 0.</summary>
    public uint BossReviveTime { get; set; }
    public int CdTime { get; set; }
    /// <summary>The currency and the price of a revival on the spot.</summary>
    public eGoldType GoldType { get; set; }
    public int RevivePrice { get; set; }
    public byte BuffCount { get; set; }
    public bool IsInWorldBoss { get; set; }
    /// <summary>True if new damage was reported that the panel has not drawn yet.</summary>
    public bool IsUpdateBossDamageUI { get; set; }
    public BossDamageVo BossDamageVo { get; set; } = new(0, 0, []);
    public BossWinVo BossWinVo { get; set; } = new(PlayerAward.Nobody, PlayerAward.Nobody, []);
    /// <summary>The players who have dealt the most damage, the best first. Null until the first complete list has arrived.</summary>
    public List<Rank>? RankList { get; set; }

    public static MapDataItem? MapData => SceneManager.Instance.GetCurMapData();
    public MonsterDataItem? WorldBossData => ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData((int)BossTempId);
    /// <summary>By how many percent all the player's buffs together raise his damage.</summary>
    public int BuffValue => Setting(WorldBossRules.BuffSetting).type2Data / 10 * BuffCount;

    public static int PriceOf(UseItemInWorldBossType buff) =>
        Setting(buff == UseItemInWorldBossType.Rongyu ? WorldBossRules.HonourBuffSetting : WorldBossRules.DiamondBuffSetting).type1List.ElementAtOrDefault(1);

    /// <summary>Called when the player has arrived at the boss. His current task stops only here, as the server could have refused him the
    /// way.</summary>
    public void SetInWorldBossStatus()
    {
        IsInWorldBoss = true;
        IsUpdateBossDamageUI = false;
        TaskManager.Instance.StopCurrentTask();
    }

    public void SetNotInWorldBossStatus()
    {
        IsInWorldBoss = false;
        IsUpdateBossDamageUI = false;
    }

    /// <summary>For scripts: how many seconds are left of the event that the player has last asked to join.</summary>
    public int WorldBossTime() => SecondsLeft(EventManager.Instance.curActiveVo?.Schedule ?? [], Global.getServetDatime());

    public static int SecondsLeft(IEnumerable<SActivityTime> schedule, DateTime now) => schedule.Select(time => time.kDayTime)
        .Where(slot => slot.u8BeginHour <= now.Hour && now.Hour <= slot.u8EndHour)
        .Select(slot => Math.Max((slot.u8EndHour - now.Hour) * 3600 + (slot.u8EndMinute - now.Minute) * 60, 0)).FirstOrDefault();

    /// <summary>How far the damage has come on the way from the first value to the second, in percent.</summary>
    public static int GetLerpValue(int fromV, int toV, int meDamage) =>
        fromV == toV ? 0 : (int)MathF.Round(Math.Clamp((float)(meDamage - fromV) / (toV - fromV), 0, 1) * 100);

    public static string GetLerpValueString(int val, params string[] preStr) => $"{string.Concat(preStr)}[{val}%]";

    // ---- buffs and damage

    public void UseItemInWorldBoss(UseItemInWorldBossType type)
    {
        bool forHonour = type == UseItemInWorldBossType.Rongyu;
        if (Owned(forHonour ? eGoldType.rongyu : eGoldType.zuanshi) >= PriceOf(type)) new GCAskUseItemInWorldBoss((int)type).Send();
        else ViewHelper.DisplayMessageLanguage(forHonour ? "msg_world_boss_honor_not_enough" : "msg_world_boss_diamond_not_enough");
    }

    public void UpdateBuffInfo()
    {
        if (!IsInWorldBoss) return;
        UpdateBuffInfo((byte)(BuffCount + 1));
        UpdateBuffCountInfo();
    }

    /// <summary>Empty, but scripts can replace it. Called if the server reports the purchase of a buff as a success, which it never does: it sends
    /// the new number of buffs instead.</summary>
    public void UpdateBuffCountInfo() { }

    public void UpdateBuffInfo(byte count)
    {
        BuffCount = count;
        WorldBossUpdateInfo();
    }

    public void SwitchBossDamageBtn() => BossPlayerRankView._instance?.Fold();

    public void UpdateWorldBossInfoUI()
    {
        if (!IsInWorldBoss || IsUpdateBossDamageUI) return;
        IsUpdateBossDamageUI = true;
        WorldBossUpdateInfo();
    }

    public void WorldBossUpdateInfo() => Gate.Send(MSG_FIGHT_WORLD_BOSS_UPDATE_INFO);

    // ---- the result

    public void ShowBossWinUI()
    {
        NPCManager.Instance.createCamera(false);
        UIManager.Instance.openWindow(BossWinView.Window, isCloseAll: true);
        Gate.Send(MSG_BOSS_WIN_SHOW);
    }

    public static void CloseBossWinUI() => UIManager.Instance.closeWindow(BossWinView.Window);
    public void WinBackCity() => MessageManager.Instance.sendMessageReturnCity(true);

    // ---- death

    public void ShowPeopleDeadUI()
    {
        UIManager.Instance.openWindow(BossDeadView.Window, isCloseAll: true);
        Gate.Send(MSG_BOSS_DEAD_SHOW);
    }

    public void ClosePeopleDeadUI() => UIManager.Instance.closeWindow(BossDeadView.Window);

    public void BuyRevive()
    {
        string? lacking = GoldType switch { eGoldType.gold => "gold", eGoldType.zuanshi => "diamond", eGoldType.shuijing => "crystal", _ => null };
        if (lacking is null) return;
        if (Owned(GoldType) < RevivePrice)
        {
            Gate.Send(MSG_BOSS_DEAD_ERROR, $"dungeon_{lacking}_not_enough");
            return;
        }
        MessageManager.Instance.sendMessageBorn(ReliveType.Asset, GoldType, (uint)RevivePrice);
        ClosePeopleDeadUI();
    }

    public void TimeRevive() => MessageManager.Instance.sendMessageBorn(ReliveType.Time, eGoldType.none, 0);

    public IEnumerator RepeatSendRevive()
    {
        do
        {
            TimeRevive();
            yield return Wait.Seconds(ResendSeconds);
        }
        while (isReviveRespond);
    }

    public void BackCity() => UIManager.Instance.ShowDialog(eDialogSureType.eSureBackCity, "leave_dungeon");

    public void BossDeadRegisterEvent() => EDispatcher.GetInstance().DialogSure += DialogSure;
    public void BossDeadCancelEvent() => EDispatcher.GetInstance().DialogSure -= DialogSure;

    void DialogSure(eDialogSureType type)
    {
        if (type == eDialogSureType.eSureBackCity) WinBackCity();
    }

    static PublicDataItem Setting(int row) => ConfigDataManager.GetInstance().GetPublicDataConfig().getPublicData(row);

    static int Owned(eGoldType currency) => CharacterPlayer.character_asset is not { } purse ? 0 : currency switch
    {
        eGoldType.gold => purse.gold,
        eGoldType.zuanshi => purse.diamond,
        eGoldType.rongyu => purse.Honor,
        _ => purse.Crystal,
    };
}
