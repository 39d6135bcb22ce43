/*
 * Counts the stone's seconds from two values in MainManager, which s2c_456 fills: the seconds last
 * named by the server and the local time at which they came. Wake reads the length of a period,
 * RefreshDragonStoneEffect reads the level and its limit of portions, and Update then counts
 * whenever the number of seconds has changed, until the limit is reached. Collecting only sends an
 * action and leaves the count here as it is.
 */
namespace Qinglan;

/// <summary>The stone that gathers time: each full period is a portion of experience. It glows while one is ready, and its panel
/// tells how many there are. The server names the gathered seconds, and the button counts on from there.</summary>
sealed class DragonStoneButton : Component
{
    const string Glow = "Effect/Prefab/UI/ui_xuanlongshi/effect_xuanlongshi", NoTime = "00 小时 00 分 00 秒";

    [Child("particleEffect")] Node _particleEffect = null!;
    [Child("CDTips")] Node _dragonStoneCDTips = null!;
    [Child("CDTips/Tips")] Node tips = null!;
    [Child("CDTips/Tips/LabeName")] Label _labelDragonStoneName = null!;
    [Child("CDTips/Tips/LabelLevel")] Label _labelDragonStoneLevel = null!;
    [Child("CDTips/Tips/LabelCD")] Label _labelDragonStoneCDTime = null!;
    [Child("CDTips/Tips/LabelLeftNum")] Label _labelDragonStoneLeftNum = null!;

    int DIAL_MAX_TIME, dialMaxNumByLevel, dragonStoneLevel;
    /// <summary>The seconds that the stone has gathered.</summary>
    int _leftTime;
    bool isBeginCD;

    public bool ShowsTips => _dragonStoneCDTips.Active;

    /// <summary>
    /// Whole periods only: with a period of 3600, 9000 seconds make 2 portions.
    /// </summary>
    int Portions => _leftTime / DIAL_MAX_TIME;

    public override void Wake()
    {
        // At least 1, because Portions divides by it.
        DIAL_MAX_TIME = Math.Max(DeathManager.Setting(DragonStoneRules.PeriodSetting).type2Data, 1);
        Node.Events.Click = BtnDragonStoneControl;
        tips.Find("btnClose").Events.Click = tips.Find("btnCancel").Events.Click = CDTipsClose;
        tips.Find("btnReceiveExp").Events.Click = OnClickReceiveExp;
        Caption("title", "DragonStone_title_desc");
        Caption("LabeName/Label", "DragonStone_name_desc");
        Caption("LabelLevel/Label", "DragonStone_level_desc");
        Caption("LabelLeftNum/Label", "DragonStone_left_num_desc");
        Caption("btnCancel/Label", "DragonStone_cancel_panel_btn");
        Caption("btnReceiveExp/Label", "DragonStone_sure_receive_exp_btn");

        void Caption(string path, string key) => tips.Get<Label>(path).Text = LanguageManager.GetText(key);
    }

    public override void Update()
    {
        if (isBeginCD && Gathered() != _leftTime) Count();
    }

    /// <summary>Called when the HUD is set up for a map, when the server has sent the stone's level or its seconds, and when the chat is shown,
    /// hidden or changes its height.</summary>
    public void RefreshDragonStoneEffect()
    {
        dragonStoneLevel = (int)Global.getByteMask((int)OnceByte.DragonStoneLevel);
        Active = dragonStoneLevel > 0 && MainView.mainView is not { Exists: true, ChatIsLong: true };
        if (!Active)
        {
            CDTipsClose(Node);
            return;
        }
        // Level 1 is at position 0 of the list. A level beyond its end gives 0 portions, which
        // also holds the gathered seconds at 0.
        dialMaxNumByLevel = DeathManager.Setting(DragonStoneRules.PortionsSetting).type1List.ElementAtOrDefault(dragonStoneLevel - 1);
        Count();
    }

    public void BtnDragonStoneControl(Node clicked)
    {
        _dragonStoneCDTips.Active = true;
        Count();
    }

    public void CDTipsClose(Node clicked) => _dragonStoneCDTips.Active = false;

    public void OnClickReceiveExp(Node clicked)
    {
        if (dragonStoneLevel == 0) ViewHelper.DisplayMessageLanguage("DragonStone_cannot_receive_exp_by_level");
        else if (Portions == 0) ViewHelper.DisplayMessageLanguage("DragonStone_cannot_receive_exp_by_num");
        else LuaAction.sendAction(ActivityActions.CollectDragonStone, 0, 0);
    }

    /// <summary>
    /// If the server named 3000 seconds and 700 have passed since, the result is 3700; with a
    /// period of 3600 and 2 portions it stops at 7200. A stored time of 0 means that no value has
    /// come yet. The product is taken as a long so that it cannot overflow.
    /// </summary>
    int Gathered()
    {
        var said = MainManager.Instance;
        long since = (Time.Utc.Ticks - said.initXuanLongShiTime) / TimeSpan.TicksPerSecond;
        return said.initXuanLongShiTime == 0 ? 0 : (int)Math.Clamp(said.dragonStoneCDTime + since, 0, (long)DIAL_MAX_TIME * dialMaxNumByLevel);
    }

    void Count()
    {
        // Until Wake has run the period is 0, and the division in Portions would throw.
        if (DIAL_MAX_TIME == 0) return;
        _leftTime = Gathered();
        // Once the stone is full, Update stops counting until a refresh or a click calls this
        // again.
        isBeginCD = Portions < dialMaxNumByLevel;
        bool hadPortion = _particleEffect.Active;
        _particleEffect.Active = Portions > 0;
        // Started only when the first portion appears; otherwise each new second would start it
        // again.
        if (Portions > 0 && !hadPortion) PetWidgets.Glow(_particleEffect, Glow, true);
        if (ShowsTips) ShowTips();
    }

    void ShowTips()
    {
        _labelDragonStoneName.Text = dragonStoneLevel > 0 ? LanguageManager.GetText($"DragonStoneLevel_{dragonStoneLevel}_Name") : "----";
        _labelDragonStoneLevel.Text = $"{dragonStoneLevel}";
        // 3725 seconds are shown as 1 hour, 2 minutes and 5 seconds.
        _labelDragonStoneCDTime.Text = _leftTime > 0 ? $"{_leftTime / 3600} 小时 {_leftTime / 60 % 60} 分 {_leftTime % 60} 秒" : NoTime;
        _labelDragonStoneLeftNum.Text = $"{Portions}";
    }
}
