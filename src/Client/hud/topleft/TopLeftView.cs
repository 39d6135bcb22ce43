namespace Qinglan;

/// <summary>The upper left corner: the player and his companions with their bars and buffs. It draws when it is told to.</summary>
sealed partial class TopLeftView : UIBase
{
    const int PetFunction = 901103;

    public static TopLeftView? _topLeftView;
    public static TopLeftView? instance => _topLeftView;

    [Child("player/player")] Image playerIcon = null!;
    [Child("player/lbl_level")] Label playerLevel = null!;
    [Child("player/playerName")] Label playerName = null!;
    [Child("player/leader")] Node leader = null!;
    [Child("player/select")] Node select = null!;
    [Child("HPandResource")] Node playerBars = null!;
    [Child("HPandResource/Healt Bar_HP")] HealthBar playerHp = null!;
    [Child("HPandResource/Healt Bar_resource_one")] HealthBar playerMp = null!;
    [Child("HPandResource/Healt Bar_resource_two")] HealthBar playerAnger = null!;

    static CharacterProperty Me => CharacterPlayer.character_property;

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        One.AtEnd(static () => _topLeftView = null);
        _topLeftView = this;
        fightState.Active = false;
        playerBars.GetOrAdd<HitBox>();
        RegistUIButton(playerIcon.Node, _ => BtnMainMsg.Press("player"));
        RegistUIButton(playerBars, _ => SelectMyself());
    }

    public override void Start()
    {
        SetPlayerInfo();
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(PetFunction, false)) HidePetInfo(false);
    }

    // ---- the player

    public void SetPlayerInfo() => playerName.Text = Me.getNickName();

    public void UpdatePlayerIcon() =>
        playerIcon.Sprite = ViewHelper.GetStringByCareerAndSex(Me.getCareer(), Me.getSex() == Constant.SEX_MALE ? eUseSex.Male : eUseSex.Female);

    public void UpdatePlayerLevel() => playerLevel.Text = $"{Me.getLevel()}";
    public void UpdatePlayerHP() => playerHp.Set(Me.getHP(), Me.getHPMax());
    public void UpdatePlayerMP() => playerMp.Set(Me.getMP(), Me.getMPMax());

    /// <summary>While the player is transformed the bar counts down instead.</summary>
    public void UpdatePlayerAnger()
    {
        if (Me.BianShenStatus == 0) playerAnger.Set(Me.GetAngerValue(), Me.GetMaxAngerValue());
    }

    public void StartBianshen()
    {
        if (Me.BianShenStatus == 0) UpdatePlayerAnger();
        else playerAnger.startAutoSlider();
    }

    public void StopBianshen() => playerAnger.stopAutoSlider();

    public void ShowTeamLeaderObj(bool isShow) => leader.Active = isShow;
    public void ShowSelect(bool isShow) => select.Active = isShow;

    /// <summary>The next helping skill is for the player himself.</summary>
    static void SelectMyself() => CharacterPlayer.sPlayerMe?.FightPropert?.SetLockedEnemy(null);
}
