namespace Qinglan;

/// <summary>The ways back into the game that windows and count-downs offer to a defeated player.</summary>
sealed class DeathManager
{
    public const int backCityTimeKey = 1016001, lifeTreeTimeKey = 1016002, panShenTimeKey = 1016003, kingReliveCost = 5000001;
    public const string CityWindow = "ui_cityrevival";

    /// <summary>The windows that ask a dead player how he wants to revive.</summary>
    public static readonly string[] Windows = [UiNameConst.ui_revival, UiNameConst.ui_born, CityWindow, DungeonDeadView.Window, BossDeadView.Window];

    PublicDataItem? _backCityTime;

    public static DeathManager Instance => One<DeathManager>.Instance;

    /// <summary>The price of a revival on the spot, in crystals.</summary>
    public int Price { get; set; }
    public string Tips { get; set; } = "";

    /// <summary>The time until a dead player is taken to town, with its text. The map on which this time is first read decides on the row, which is
    /// then kept until the game is closed.</summary>
    public PublicDataItem BackCityTime => _backCityTime ??= Setting(
        Global.InMapType(MapCate.LifeTree) ? lifeTreeTimeKey : Global.InMapType(MapCate.PanShen) ? panShenTimeKey : backCityTimeKey);
    public int ToCityTime => BackCityTime.type2Data;
    public string ToCityDesc => BackCityTime.desc;
    public int KingReliveCost => Setting(kingReliveCost).type2Data;

    /// <summary>What the table asks for the next revival that is bought in a level.</summary>
    public static int PriceInLevel => ConfigDataManager.GetInstance().GetReliveConfig().GetReliveData(RevivalManager.Instance.RevivalTimes + 1).dia_price;

    /// <summary>Shows how many revivals on the spot the player's VIP level leaves him, on maps that count them.</summary>
    public static void ShowRevivalsLeft(Label label)
    {
        label.Active = RevivalRules.AreCounted((uint)CharacterPlayer.character_property.getServerMapID());
        if (label.Active)
            label.Text = ViewHelper.FormatLanguage("revivals_left", Math.Max(VipManager.Instance.BornCount - RevivalManager.Instance.RevivalTimes, 0));
    }

    /// <summary>For scripts: opens the window of death that fits the map.</summary>
    public void OpenDeathWindow()
    {
        bool inLevel = Global.inFightMap() || Global.InMapType(MapCate.Award);
        bool inField = (MapCate)RevivalManager.RevivalIndex
            is MapCate.Field or MapCate.Prison or MapCate.LifeTree or MapCate.PanShen or MapCate.Home or MapCate.Guild or MapCate.Active_Field;
        if (inLevel)
        {
            Price = PriceInLevel;
            Tips = ConfigDataManager.GetInstance().getLoadingTipsConfig().getTipData(getRandom()).tip;
        }
        else if (Global.InMapType(MapCate.GuildAnabasis)) DungeonManager.ShowDeathWindow(MsgConstant.MSG_OPEN_GUILDDEAD);

        if (Global.InKingCityMap()) Price = KingReliveCost;
        else if (inField) Price = RevivalRules.PriceInField;
        if (inLevel || inField || Global.InKingCityMap()) UIManager.Instance.openWindow(UiNameConst.ui_born, isCloseAll: false);
        if (Global.InMapType(MapCate.City)) UIManager.Instance.openWindow(CityWindow, isCloseAll: false);
    }

    /// <summary>Called when the player has revived: closes the window that has asked him how.</summary>
    public static void CloseWindows()
    {
        foreach (string window in Windows)
            if (UIManager.Instance.isWindowOpen(window)) UIManager.Instance.closeWindow(window);
    }

    public static PublicDataItem Setting(int row) => ConfigDataManager.GetInstance().GetPublicDataConfig().getPublicData(row);
    public static int getRandom() => LoadingProgress.getRandom();

    /// <summary>Revives the player in town, on some maps at their entrance, or on the spot if a buff allows it.</summary>
    public void ToCity()
    {
        AwardManager.Instance.ClearOtherInfo();
        SyncManager.GetInstance().ChangeScene(true);
        // If the player revives on the same map, his automatic fighting goes on. Otherwise it ends here.
        if (SceneManager.Instance.GetCurMapData() is not { RevivesInside: true } && RevivalManager.Instance.BuffRevival == 0)
        {
            var hook = OnHookSettingManager.Instance;
            // Automatic fighting counts even if it paused while the player struck by hand, or if he was still on his way back to it.
            bool fought = AutoPlay.Fights || hook.AIPathFind;
            AutoPlay.Fall();
            hook.MoveToFlag = fought;
            // The player is alive a moment before he arrives in town, and must not start anything until then.
            TaskManager.Instance.AwaitsMap = true;
            ShortcutManager.Instance.ChangeFightAutoState(false, true);
        }
        if (RevivalManager.Instance.BuffRevival == 0) AskFreeRevival();
        else
        {
            new ReqLocalRelive().Send();
            RevivalManager.Instance.BuffRevival = 0;
        }
    }

    public static void AskFreeRevival() => MessageManager.Instance.sendMessageBorn(ReliveType.Time, eGoldType.none, 0);

    public void CityRevival()
    {
        MessageManager.Instance.sendMessageReturnCity(true);
        UIManager.Instance.closeWindow(CityWindow);
    }

    /// <summary>Buys a revival on the spot. In levels the price rises each time.</summary>
    public void Revival()
    {
        if (!CanPay()) return;
        MessageManager.Instance.sendMessageBorn(ReliveType.Asset, eGoldType.shuijing, (uint)Price);
        Global.requestBornNum++;
        AwardManager.Instance.Vo.IsUseRevive = true;
    }

    /// <summary>False if the player has too few crystals, which he is told.</summary>
    public bool CanPay()
    {
        if ((CharacterPlayer.character_asset?.Crystal ?? 0) >= Price) return true;
        ShowError("dungeon_diamond_not_enough");
        return false;
    }

    /// <param name="pos">0 at the gate, 1 left, 2 right, 3 inside.</param>
    public void SendCityBattleAskRelive(int pos)
    {
        new GCCityBattleAskRelive((uint)pos).Send();
        Log.Info($"SendCityBattleAskRelive:{eC2GType.C2G_GCCityBattleAskRelive}:{pos}");
    }

    public void ShowError(string msg) => ViewHelper.DisplayMessageLanguage(msg);
}
