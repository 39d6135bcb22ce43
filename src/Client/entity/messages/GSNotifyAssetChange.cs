namespace Qinglan;

/// <summary>All that the player owns besides items.</summary>
[ServerMessage(eG2CType.G2C_AssetChange)]
sealed class GSNotifyAssetChange : ServerMessage
{
    int gold, diamond, crystal, honor, repute, energy, fortune, mostFortune, spent, love, storePoints, boundDiamond, elo;

    protected override void Read(ref FrameReader r)
    {
        (gold, diamond, crystal, honor, repute, energy) = (r.I32(), r.I32(), r.I32(), r.I32(), r.I32(), r.I32());
        (fortune, mostFortune, spent, love) = (r.I32(), r.I32(), r.I32(), r.I32());
        r.Skip(4);   // means nothing here
        (storePoints, boundDiamond, elo) = (r.I32(), r.I32(), r.I32());
    }

    protected override void Apply()
    {
        var own = CharacterPlayer.character_asset ??= new();
        SignInManager.Instance.TotalCost = spent;
        var (moreGold, moreDiamonds, moreCrystal) = (gold - own.gold, diamond - own.diamond, crystal - own.Crystal);
        bool moreBound = boundDiamond != own.binddiamond;
        Tell(
        [
            (eGoldType.gold, moreGold), (eGoldType.zuanshi, moreDiamonds), (eGoldType.shuijing, moreCrystal),
            (eGoldType.rongyu, honor - own.Honor), (eGoldType.lovenum, love - own.MarryLoveNum),
            (eGoldType.bindDiamond, boundDiamond - own.binddiamond), (eGoldType.uELO, elo - own.uELO),
        ]);
        Gate.instance.sendNotification(MsgConstant.MSG_ARENA_AWARD_REFRESH, honor.ToString());
        Keep(own);
        var changes = DataChangeNotifyer.GetInstance();
        if (moreGold != 0) changes.OnChangeCurrency(moreGold);
        if (moreDiamonds != 0 || moreBound) changes.OnChangeMoney(moreDiamonds);
        if (moreCrystal != 0) changes.OnChangeCrystal(moreCrystal);
        foreach (int message in (ReadOnlySpan<int>)
            [MsgConstant.MSG_SHOP_DISPLAY_MONEY, MsgConstant.MSG_UPDATE_CONTRI_GOLD, MsgConstant.MSG_UPDATE_SHENGHUO_HUOLI, MsgConstant.MSG_MEDAL_DISPLAY_VIEW])
            Gate.instance.sendNotification(message);
        EDispatcher.GetInstance().OnPlayerAsset();
    }

    static void Tell((eGoldType Kind, int Gain)[] gains)
    {
        var window = PowerManager.Instance;
        if (window.IsFristGetCurrency)
        {
            foreach (var (kind, gain) in gains)
            {
                window.PushResources(kind, gain);
                if (kind != eGoldType.bindDiamond) AssetLines.Lost(kind, gain);
            }
            window.OpenWindow();
        }
        window.IsFristGetCurrency = true;
    }

    void Keep(CharacterAsset own)
    {
        (own.gold, own.diamond, own.binddiamond, own.Crystal, own.Honor) = (gold, diamond, boundDiamond, crystal, honor);
        (own.Repute, own.Energy, own.CurFortuneExp, own.MaxFortuneExp) = (repute, energy, fortune, mostFortune);
        (own.MarryLoveNum, own.uELO, own.SG_cangkuJiFen) = (love, elo, storePoints);
    }
}

static class AssetLines
{
    /// <summary>Tells a loss in the chat; nothing for a gain.</summary>
    public static void Lost(eGoldType kind, long gain)
    {
        if (gain < 0)
            TalkManager.Instance.AddSystemLine(ViewHelper.FormatLanguage("chatchannel_system_expend", ColorConst.Color_Red, ViewHelper.GetResoucesString(kind), -gain));
    }
}
