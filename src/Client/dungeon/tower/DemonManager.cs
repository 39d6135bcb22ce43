using static Qinglan.DemonDiffEnum;
using static Rules.TowerRules;

namespace Qinglan;

/// <summary>The demon tower: its gates and daily awards, how far the player has come, and when he may enter.</summary>
sealed class DemonManager
{
    public const string Window = "ui_demon";

    /// <summary>While the report of a cleared gate waits for the server's answer, the first value is true. The second one is true once the server has
    /// accepted the report.</summary>
    public bool isWaittingRespond, haveGetRespond;
    /// <summary>The gate to which the player gets if he buys the entry that he is offered.</summary>
    public int battleTowerId;
    /// <summary>The gate that the player is asked to pay for; -1 once he has confirmed.</summary>
    public int TempEnterID { get; set; }
    /// <summary>For scripts: the wave that was named together with this gate.</summary>
    public byte TempEnterWave { get; set; }

    public static DemonManager Instance => One<DemonManager>.Instance;
    public static int FreeEntries => DeathManager.Setting(FreeEntriesSetting).type2Data;
    public static int EntryPrice => DeathManager.Setting(EntryPriceSetting).type2Data;

    public Dictionary<int, DemonVo> DemonHash { get; } = [];
    public Dictionary<int, RankXmlVo> RankRewardHash { get; } = [];
    /// <summary>The gates that have a reward.</summary>
    public Dictionary<DemonDiffEnum, Dictionary<int, DemonVo>> CurDemonList { get; } = new() { [Level1] = [], [Level2] = [], [Level3] = [] };

    // The server reports the values below. The two numbers of entries tell how many the player has used today.
    public DemonDiffEnum CurLevel { get; private set; } = Level1;
    public int curTowerID { get; set; }
    public int yesterdayTowerID { get; set; }
    public int freeEnterTimes { get; set; }
    public int chargeEnterTimes { get; set; }
    public bool haveReceivedAward { get; set; }

    public int ReachedNumber => curTowerID % PerDifficulty;
    public DemonDiffEnum ReachedDiff => (DemonDiffEnum)(curTowerID / PerDifficulty);
    public DemonVo? NextGate => GetDemonVoById(GetIdByGateAndDiff(CurLevel, ReachedNumber == Top ? 1 : ReachedNumber + 1));

    public static string GetLevelString(DemonDiffEnum dd) => dd switch { Level1 => "噩梦", Level2 => "地狱", Level3 => "炼狱", _ => "null" };
    public static int GetIdByGateAndDiff(DemonDiffEnum diff, int gate) => (int)diff * PerDifficulty + gate;

    /// <param name="color">The colour of the words around the number.</param>
    public static string GateLine(DemonDiffEnum diff, int number, string color) =>
        $"[f6d861]【{GetLevelString(diff)}难度】[-][{color}]第 [-][f6d861]{number}[-][{color}] 关[-]";

    /// <summary>Only scripts call this method and the next one.</summary>
    public string FindIcon(int id) => ItemTemplate.Of((uint)id).icon;
    public string FindBoderById(int id) => BagManager.Instance.getItemBorder();

    public DemonVo? GetDemonVoById(int id) => DemonHash.GetValueOrDefault(id);
    public Dictionary<int, DemonVo>? GetLevelHash(DemonDiffEnum dd) => CurDemonList.GetValueOrDefault(dd);
    public bool CheckCanbeGoing(int id) => GetDemonVoById(id)?.UnLockLevel <= CharacterPlayer.character_property.getLevel();

    /// <summary>The daily award for the gate that the player has reached.</summary>
    public RankXmlVo? GetThreeReward() => BandOf(ReachedDiff, ReachedNumber);

    public RankXmlVo? BandOf(DemonDiffEnum diff, int number) =>
        RankRewardHash.Values.FirstOrDefault(band => band.towerType == (int)diff && band.MinRank <= number && number <= band.MaxRank);

    /// <summary>Sets the difficulty, or the one after it if the player has reached the top of this one.</summary>
    public void SetLevel(DemonDiffEnum lvl) => CurLevel = lvl is Level1 or Level2 && ReachedNumber == Top ? lvl + 1 : lvl;

    public void OpenWindow()
    {
        FastOpenManager.Open(Window);
        RequestDemonInfo();
    }

    public void CloseWindow() => UIManager.Instance.closeWindow(Window);

    public void OpenDemonAnceWindow(DemonAnceView.DemonArceType type)
    {
        FastOpenManager.Open(DemonAnceView.Window, closeOthers: true);
        Gate.Send(MsgConstant.MSG_DEMON_ARCE_DISPLAY_PAGE, type);
    }

    public void RequestDemonInfo() => MessageManager.Instance.sendAskTowerInstanceRank();
    public void RequestYesterdayAward() => new GCAskTowerInstanceAward((uint)(curTowerID == 0 ? FirstGate : curTowerID)).Send();

    /// <param name="option">With 0 the client first checks the level that the next gate needs. The server itself chooses the gate.</param>
    public void RequestEnterTower(int option)
    {
        if (!ActivitysManager.Instance.IsEnterLvEnough(TowerRules.Activity) || !MessageManager.Instance.CheckChangeScene()
            || !MessageManager.HasRoomFor(MapIds.DemonTower)) return;
        if ((option == 0 ? NextGate : new()) is not { } target) return;
        if (CharacterPlayer.character_property.getLevel() < target.UnLockLevel)
            ViewHelper.DisplayMessageLanguage("demon_level_no_enough", target.UnLockLevel);
        else if (curTowerID < target.UnLockId)
            ViewHelper.DisplayMessageLanguage("demon_rank_no_enough", GetLevelString(target.Diff), target.UnLockId_Level);
        else EnterOrOfferEntry(target.Id);
    }

    public void BuyCount()
    {
        if (CharacterPlayer.character_asset?.diamond >= EntryPrice) SendEnterDemon(battleTowerId);
        else UIManager.Instance.ShowDialog(eDialogSureType.eShowVipPanel, "当前钻石不足,是否需要购买");
    }

    /// <summary>For scripts whose gates cost items: enters a gate if the player has enough items. Otherwise he is offered the entry for crystals, or for
    /// diamonds if he lacks the crystals.</summary>
    public void CheckIsHaveItem(int id, byte curWave)
    {
        if (GetDemonVoById(id) is not { } gate) return;
        var purse = CharacterPlayer.character_asset;
        if (GetTickCountById(gate) >= (gate.ConsumeItems.FirstOrDefault()?.Num ?? 0)) SendEnterDemon(id);
        else if (gate.ConsumeGolds is [var crystals, ..] && purse?.Crystal >= crystals.Nums) Offer("comsume_crystal", crystals.Nums);
        else if (gate.ConsumeGolds is [_, var diamonds, ..] && purse?.diamond >= diamonds.Nums) Offer("consume_dm", diamonds.Nums);
        else ViewHelper.DisplayMessageLanguage("consume_noenough");

        void Offer(string text, int price)
        {
            TempEnterID = id;
            TempEnterWave = curWave;
            UIManager.Instance.ShowDialog(eDialogSureType.eSureComsumeCry, ViewHelper.FormatLanguage(text, price));
        }
    }

    /// <summary>How many of the items that open a gate the player has. Two kinds of items open it, and count alike.</summary>
    public int GetTickCountById(DemonVo vo) => vo.ConsumeItems.Take(2).Sum(item => (int)ItemManager.GetInstance().GetItemNumById(item.Id));

    /// <summary>Called when the player has agreed to pay for the gate: enters it.</summary>
    public void DialogSure()
    {
        if (TempEnterID == -1) return;
        SendEnterDemon(TempEnterID);
        TempEnterID = -1;
    }

    public void SendEnterDemon(int id)
    {
        Global.cur_TowerId = (uint)id;
        new GCAskEnterTowerInstance((uint)id).Send();
    }

    void EnterOrOfferEntry(int id)
    {
        battleTowerId = id;
        if (freeEnterTimes < FreeEntries) SendEnterDemon(id);
        else if (chargeEnterTimes >= VipManager.Instance.EMDK_TimesBuy) ViewHelper.DisplayMessageLanguage("eDemo_times_is_full");
        else Gate.Send(MsgConstant.MSG_DEMON_DISPLAY_BUY_COUNT, true);
    }
}
