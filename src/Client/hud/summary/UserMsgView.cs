namespace Qinglan;

/// <summary>The player's card: who he is, what he owns, and when his energy comes back.</summary>
sealed class UserMsgView : UIBase
{
    public const string Window = "ui_userMsg";

    [Child("dibu/lb_1")] Label energy = null!;
    [Child("dibu/lb_2")] Label recovery = null!;

    /// <summary>Seconds to the next point of energy.</summary>
    float time;
    /// <summary>The energy on show. Its changes come as notifications, and this view has no mediator for them, so it looks for a change in each
    /// frame.</summary>
    (int Energy, int Seconds) said;
    int shownSeconds = -1;

    static CharacterProperty Me => CharacterPlayer.character_property;

    public override void Start()
    {
        RegistUIButton(F("close"), _ => OnClose());
        F<PlayerHead>("dingbu/player").Show(Me.getCareer(), TargetInfoView.SexOf(Me), 0, Me.curUsedTitleID, Me.curUsedTitleKuangID);
        F<Label>("dingbu/lbl_name").Text = Me.getNickName();
        FollowLevel(() => F<Label>("dingbu/lb_vip").Text = $"VIP {VipManager.Instance.VipLevel}");
        FollowGrowth(() => F<Label>("dingbu/temp").Text = $"{Me.getFightPower()}");
        FollowWealth(ShowWealth);
        new GCAskPhysicalEnergy().Send();
        GetNewEnergy();
    }

    void ShowWealth()
    {
        var owned = CharacterPlayer.character_asset!;
        F<Label>("zhongjian/lb_1").Text = ViewHelper.FormatLanguage("钻石: [05c8f4]{0}[-]", owned.diamond);
        F<Label>("zhongjian/lb_2").Text = $"金币: [f8f58e]{owned.gold}[-]";
        F<Label>("zhongjian/lb_3").Text = ViewHelper.FormatLanguage("水晶: [05c8f4]{0}[-]", owned.Crystal);
    }

    public override void Update()
    {
        if (said != (Me.currentEngery, Me.engeryTime)) GetNewEnergy();
        if (time <= 0) return;
        time -= Time.RealDelta;
        ShowTime((int)MathF.Ceiling(Math.Max(time, 0)));
        if (time <= 0) new GCAskPhysicalEnergy().Send();
    }

    public void GetNewEnergy()
    {
        said = (Me.currentEngery, Me.engeryTime);
        energy.Text = $"体力: {Energy.Text(said.Energy)}";
        GetNewEnergyTime(said.Energy < GateRules.FullEnergy ? said.Seconds : 0);
    }

    public void GetNewEnergyTime(int seconds)
    {
        time = seconds;
        ShowTime(seconds);
    }

    public void ShowTime(int seconds)
    {
        if (seconds != shownSeconds) (shownSeconds, recovery.Text) = (seconds, $"体力恢复时间:{seconds / 60:00}：{seconds % 60:00}");
    }

    public void OnClose() => TipsManager.Instance.CloseUserMsgWindow();
}

sealed class GCAskPhysicalEnergy() : ClientRequest(eC2GType.C2G_ASKPhysicalEnergyInfo);
