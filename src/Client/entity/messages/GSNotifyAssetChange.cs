/*
 * Takes over the player's new balances from the server. Read fills the fields, and Apply compares
 * them with the stored CharacterAsset, tells the player and the statistics about the differences,
 * stores the new amounts with Keep, and then notifies the windows. The message carries totals and
 * not changes, so everything that needs a difference must get it before Keep overwrites the old
 * amounts.
 */
namespace Qinglan;

/// <summary>The player's currencies and points, except those with messages of their own, such as experience and skill points.</summary>
[ServerMessage(eG2CType.G2C_AssetChange)]
sealed class GSNotifyAssetChange : ServerMessage
{
    const int LoggedIn = 1, GoldInReports = 2, DiamondsInReports = 1, CrystalInReports = 7;

    static readonly int[] windowsWithMoney =
    [
        MsgConstant.MSG_SHOP_DISPLAY_MONEY, MsgConstant.MSG_UPDATE_CONTRI_GOLD, MsgConstant.MSG_UPDATE_SHENGHUO_HUOLI,
        MsgConstant.MSG_MEDAL_DISPLAY_VIEW,
    ];

    int gold, diamond, crystal, honor, repute, energy, fortune, mostFortune, spent, love, storePoints, boundDiamond, elo;

    protected override void Read(ref FrameReader r)
    {
        // The reads follow the order of the message. Leaving one out or moving it would shift
        // every later value.
        gold = r.I32();
        diamond = r.I32();
        crystal = r.I32();
        honor = r.I32();
        repute = r.I32();
        energy = r.I32();
        fortune = r.I32();
        mostFortune = r.I32();
        spent = r.I32();
        love = r.I32();
        r.Skip(4);   // not used by this client
        (storePoints, boundDiamond, elo) = (r.I32(), r.I32(), r.I32());
    }

    protected override void Apply()
    {
        var own = CharacterPlayer.character_asset ??= new();
        SignInManager.Instance.TotalCost = spent;
        // The differences are signed and taken before Keep: with 500 gold stored and 450 received,
        // moreGold is -50.
        var (moreGold, moreDiamonds, moreCrystal) = (gold - own.gold, diamond - own.diamond, crystal - own.Crystal);
        bool moreBound = boundDiamond != own.binddiamond;
        // This must run before Keep, as it compares with the old amounts itself.
        TellGains(own);
        Gate.instance.sendNotification(MsgConstant.MSG_ARENA_AWARD_REFRESH, $"{honor}");
        Keep(own);
        // From here on the stored amounts are the new ones, so listeners that read them see the
        // same state as the message.
        var changes = DataChangeNotifyer.GetInstance();
        if (moreGold != 0)
        {
            changes.OnChangeCurrency(moreGold);
            if (UIManager.Instance.isWindowOpen("ui_shenbing")) ShenBingView._instance?.FixUpdateAsset();
        }
        // A change of the bound diamonds alone also raises this event, with a difference of 0.
        if (moreDiamonds != 0 || moreBound) changes.OnChangeMoney(moreDiamonds);
        if (moreCrystal != 0) changes.OnChangeCrystal(moreCrystal);
        if (SweepManager.Instance.IsSweeping) SweepManager.Instance.setSweepResult(false, moreGold, 0);
        foreach (int window in windowsWithMoney) Gate.instance.sendNotification(window);
        EDispatcher.GetInstance().OnPlayerAsset();
        GuildSkillView.Instance?.UpdateInfo();
    }

    /// <summary>Tells the player what he has gained or lost. The first amounts after the login are no gains.</summary>
    void TellGains(CharacterAsset own)
    {
        var window = PowerManager.Instance;
        // The flag is set by the first message, which only reports the login balances. Without
        // this branch the whole balance would be announced as a gain. The notifications in Apply
        // still go out.
        if (!window.IsFristGetCurrency)
        {
            SDKManager.Instance.SendLogin(Global.getServetTime(), LoggedIn, gold, diamond, crystal);
            window.IsFristGetCurrency = true;
            return;
        }
        Tell(eGoldType.gold, gold - own.gold);
        Tell(eGoldType.zuanshi, diamond - own.diamond);
        Tell(eGoldType.shuijing, crystal - own.Crystal);
        Tell(eGoldType.rongyu, honor - own.Honor);
        Tell(eGoldType.lovenum, love - own.MarryLoveNum);
        // This is pushed directly and not through Tell, so a loss of bound diamonds writes no line
        // in the chat.
        window.PushResources(eGoldType.bindDiamond, boundDiamond - own.binddiamond);
        Tell(eGoldType.uELO, elo - own.uELO);
        window.OpenWindow();
        Report(USER_LOG_ACTION.USER_LOG_ACTION_COST_G, GoldInReports, gold - own.gold);
        Report(USER_LOG_ACTION.USER_LOG_ACTION_COST_D, DiamondsInReports, diamond - own.diamond);
        Report(USER_LOG_ACTION.USER_LOG_ACTION_COST_C, CrystalInReports, crystal - own.Crystal);
    }

    static void Tell(eGoldType kind, int gain)
    {
        PowerManager.Instance.PushResources(kind, gain);
        AssetLines.Lost(kind, gain);
    }

    static void Report(USER_LOG_ACTION action, int currency, int gain)
    {
        // The sign becomes a flag and the amount is sent as a positive number: -50 is reported as
        // 0 and 50, and +50 as 1 and 50. No change sends nothing.
        if (gain != 0) SDKManager.Instance.SendPlayerAction(gain > 0 ? 1 : 0, action, currency, gain > 0 ? gain : -gain);
    }

    void Keep(CharacterAsset own)
    {
        own.gold = gold;
        own.diamond = diamond;
        own.binddiamond = boundDiamond;
        own.Crystal = crystal;
        own.Honor = honor;
        (own.Repute, own.Energy) = (repute, energy);
        // At this point the currencies above are stored already, but the fortune, love, elo and
        // store points are not.
        if (!UIManager.Instance.isWindowOpen("ui_equip")) CollectionManager.Instance.NextCollect();
        (own.CurFortuneExp, own.MaxFortuneExp) = (fortune, mostFortune);
        (own.MarryLoveNum, own.uELO, own.SG_cangkuJiFen) = (love, elo, storePoints);
    }
}

static class AssetLines
{
    /// <summary>Reports a loss in the chat. Does nothing for a gain.</summary>
    public static void Lost(eGoldType kind, long gain)
    {
        // Zero counts as no loss. Below, -gain turns the loss into a positive amount for the text.
        if (gain >= 0) return;
        string currency = ViewHelper.GetResoucesString(kind);
        TalkManager.Instance.AddSystemLine(ViewHelper.FormatLanguage("chatchannel_system_expend", ColorConst.Color_Red, currency, -gain));
    }
}
