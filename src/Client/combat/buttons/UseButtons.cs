namespace Qinglan;

// Buttons that layouts and scripts can give to the screens of special fights.

/// <summary>Shows how long health or mana cannot be refilled. The user of the button sets the time.</summary>
abstract class BtnUseVital(string bar) : Component
{
    public float timeOut;

    protected Image sprColedown = null!;

    public override void Wake() => sprColedown = Node.Get<Image>(bar + "/coledown");
    public override void OnEnable() => sprColedown.Fill = timeOut = 0;
    public override void Start() => Node.Find(bar + "/time").Active = false;

    public override void Update()
    {
        if (timeOut <= 0) return;
        timeOut -= Time.Delta;
        sprColedown.Fill = MathF.Max(timeOut, 0) / Global.drupCoolDownTime;
        if (timeOut <= 0) PlayAnimation();
    }

    /// <summary>Called when the cooldown has ended.</summary>
    public void PlayAnimation() => Node.All<Tween>().FirstOrDefault()?.Play(forward: false);
}

sealed class BtnUseMP() : BtnUseVital("mp");

/// <summary>Shows the player's health. A click drinks nothing: it only tells the player that the cooldown has not ended.</summary>
sealed class BtnUseHP() : BtnUseVital("hp")
{
    [Child("hp")] Slider hpSlider = null!;
    [Child("hp/lbl_num")] Label lblCurHp = null!;

    static CharacterProperty Me => CharacterPlayer.character_property;

    public override void Wake()
    {
        base.Wake();
        EDispatcher.GetInstance().PlayerProperty += OnPlayerProperty;
    }

    public override void Start()
    {
        base.Start();
        OnPlayerProperty();
    }

    public override void OnDestroy() => EDispatcher.GetInstance().PlayerProperty -= OnPlayerProperty;

    public void OnPlayerProperty() => (lblCurHp.Text, hpSlider.Value) = ($"{Me.getHP()}", (float)Me.getHP() / Math.Max(Me.getHPMax(), 1));

    public override void OnClick()
    {
        if (sprColedown.Fill != 0 && Me.getHP() > 0) ViewHelper.DisplayMessageLanguage("fight_hp_cd");
    }
}

/// <summary>Shows how many bottles the map grants, or the price of a bottle if it grants none.</summary>
sealed class BtnUseHPMP : Component
{
    const int Potions = -1, PriceRow = 1, UseBottle = 1;

    [Child("cooldown")] Image m_kCoolDown = null!;
    [Child("diamond_icon")] Node diamond_icon = null!;
    [Child("num")] Label m_kCurNum = null!;
    [Child("diamond_num")] Label m_kDiamondNum = null!;

    public override void Start()
    {
        int bottles = SceneManager.Instance.GetCurMapData()?.nXuePing ?? 0;
        diamond_icon.Active = m_kDiamondNum.Active = bottles < 1;
        (m_kCurNum.Active, m_kCurNum.Text) = (bottles > 0, $"{bottles}");
        m_kDiamondNum.Text = $"{ConfigDataManager.GetInstance().GetHPMPConfig().getHPMPData(PriceRow).dia_price}";
    }

    public override void Update()
    {
        if (MainLogic.sMainLogic?.isGameSuspended() == true) return;
        float passed = CharacterPlayer.sPlayerMe?.SGCoolDown?.GetCD(Potions) ?? 0;
        m_kCoolDown.Fill = passed == 0 ? 0 : 1 - passed / Global.drupCoolDownTime;
    }

    public void SendUseHPMPMsg() => new GCAskUseItem(UseBottle, 0).Send();
}

/// <summary>The button of the basic attack. Pressed during a blow, it asks for the next one.</summary>
sealed class BtnUseAttack : Component
{
    [Child("icon")] Image skillIcon = null!;

    public void SetSkill()
    {
        if (CharacterPlayer.sPlayerMe?.skill?.GetCommonAttack() is { } swing)
            skillIcon.Texture = FightSkillItem.PictureOf(ConfigDataManager.GetInstance().getSkillConfig().getSkillData(swing.SkillId));
    }

    public override void OnPress(bool down)
    {
        if (!down || CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        if (me.player_ai.GetCharacterState() is CharacterAI.CHARACTER_STATE.CS_ATTACK or CharacterAI.CHARACTER_STATE.CS_SKILL)
            EDispatcher.GetInstance().OnAttackActived();
        else me.UseAction(null, 0);
    }
}

/// <summary>An item that can be used in a fight, with its count and its cooldown.</summary>
sealed class FightUseItem : Component
{
    const float maxCdTime = 5;

    [Child("GoldIcon")] Image _goldIcon = null!;
    [Child("Label")] Label _lblCount = null!;
    [Child("Mask")] Image _mask = null!;

    float curCdTime = maxCdTime;

    public int ItemId { get; set; }
    public bool isCdTime => curCdTime < maxCdTime;

    public override void Wake() => _goldIcon.Alpha = _mask.Fill = 0;
    public void Initial(int num) => _lblCount.Text = $"{num}";

    public void DisplayItemChange(int num, bool isShowGoldIcon)
    {
        Initial(num);
        (_goldIcon.Alpha, _mask.Fill, curCdTime) = (isShowGoldIcon ? 1 : 0, 1, 0);
    }

    public override void Update()
    {
        if (isCdTime) _mask.Fill = MathF.Max(1 - (curCdTime += Time.Delta) / maxCdTime, 0);
    }
}
