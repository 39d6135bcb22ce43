namespace Qinglan;

/// <summary>The upper left corner: the player and his companions, with their bars and buffs. Whenever a bar changes, potions are drunk automatically
/// if it is time.</summary>
sealed partial class TopLeftView : UIBase
{
    public static TopLeftView? _topLeftView;
    public static TopLeftView? instance => _topLeftView;

    [Child("player/player")] Image playerIcon = null!;
    [Child("player/leftbg")] Image playerFrame = null!;
    [Child("player/lbl_level")] Label playerLevel = null!;
    [Child("player/playerName")] Label playerName = null!;
    [Child("player/leader")] Node leader = null!;
    [Child("player/select")] Node select = null!;
    [Child("HPandResource")] Node playerBars = null!;
    [Child("HPandResource/Healt Bar_HP")] HealthBar playerHp = null!;
    [Child("HPandResource/Healt Bar_resource_one")] HealthBar playerMp = null!;
    [Child("HPandResource/Healt Bar_resource_two")] HealthBar playerAnger = null!;

    static CharacterProperty Me => CharacterPlayer.character_property;
    static OnHookSettingManager Habits => OnHookSettingManager.Instance;
    /// <summary>Whether potions may be drunk automatically. A dead player can't drink, and would only get a message about it.</summary>
    static bool MayDrink => !Global.InMapType(MapCate.Arena) && Me.getHP() > 0;

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        One.AtEnd(static () => _topLeftView = null);
        _topLeftView = this;
        playerBars.GetOrAdd<HitBox>();
        RegistUIButton(playerBars, static _ => SelectMyself());
    }

    public override void Start()
    {
        SetPlayerInfo();
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Pet, false)) HidePetInfo(false);
    }

    public void SetPlayerInfo() => playerName.Text = Me.getNickName();
    public void UpdatePlayerLevel() => playerLevel.Text = $"{Me.getLevel()}";

    public void UpdatePlayerIcon()
    {
        playerIcon.Sprite = ZhuangBanManager.Instance.SetCurrentTitleIcon(Me.curUsedTitleID, Me.getCareer(), TargetInfoView.SexOf(Me));
        ZhuangBanManager.Instance.SetCurrentTitleKuangIcon(playerFrame, Me.curUsedTitleKuangID);
    }

    public void UpdatePlayerHP()
    {
        playerHp.Set(Me.getHP(), Me.getHPMax());
        if (MayDrink && Habits.IsOpenHp) Habits.CheckAutoUseHpMedicine(playerHp.Fill);
    }

    public void UpdatePlayerMP()
    {
        playerMp.Set(Me.getMP(), Me.getMPMax());
        if (MayDrink && Habits.IsOpenMp) Habits.CheckAutoUseMpMedicine(playerMp.Fill);
    }

    /// <summary>Shows the player's anger. While he is transformed, this bar shows a countdown instead.</summary>
    public void UpdatePlayerAnger()
    {
        if (Me.BianShenStatus != 0) return;
        playerAnger.Set(Me.GetAngerValue(), Me.GetMaxAngerValue());
        if (Habits._openEatAngry) Habits.UseAngerMedicine(playerAnger.Fill);
    }

    public void StartBianshen()
    {
        if (Me.BianShenStatus == 0) UpdatePlayerAnger();
        else playerAnger.startAutoSlider();
    }

    public void StopBianshen() => playerAnger.stopAutoSlider();

    public void ShowTeamLeaderObj(bool isShow) => leader.Active = isShow;
    public void ShowSelect(bool isShow) => select.Active = isShow;

    /// <summary>Makes the player his own target, so that the next supporting skill works on him.</summary>
    static void SelectMyself()
    {
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        me.FightPropert?.m_kLockedEnemy = null;
        BattleManager.Instance.ShowCharacterLocked(me);
    }
}
