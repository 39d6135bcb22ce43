namespace Qinglan;

/// <summary>Shows whom the player has chosen: name, level, head, health and mana.</summary>
sealed partial class TargetInfoView : Component
{
    const string Hidden = "ICO_mengmianren";

    /// <summary>The panel that was shown last.</summary>
    public static TargetInfoView? instance;

    [Child("hpbar")] public HealthBar _hpBar = null!;
    [Child("mpBar")] public HealthBar _mpBar = null!;
    [Child("nameLabel")] public Label _name = null!;
    [Child("levelLabel")] public Label _level = null!;
    [Child("target")] public Image _icon = null!;
    [Child("targetKuang")] public Image? _iconBG;
    [Child("icon")] public Image? _iconPet;

    public Character? nowShow;

    public override void OnEnable()
    {
        One.AtEnd(static () => instance = null);
        instance = this;
    }

    public override void OnDisable() => (instance, nowShow) = (null, null);

    public void DisPlayInfo(Character _charact)
    {
        if (_charact.GetProperty() is not { } record) return;
        nowShow = _charact;
        if (_iconPet is not null) _iconPet.Active = false;
        if (_iconBG is not null) _iconBG.Active = false;
        _name.Text = record.GetName()?.Replace("\n", "") ?? "";
        _level.Text = $"{record.getLevel()}级";
        RefreshTargetHp(_charact);
        if (WearsMask(_charact)) (_icon.Sprite, _name.Text, _level.Text) = (Hidden, "???", "?");
        else if (HeadOf(_charact, record) is { Length: > 0 } head) _icon.Sprite = head;
        if (_icon.Node.GetOrNull<HitBox>() is { } touch) touch.Enabled = _charact.getType() is not CharacterType.CT_MONSTER;
    }

    public void RefreshTargetHp(Character _charact)
    {
        if (_charact.GetProperty() is not { } record) return;
        _hpBar.Set(record.getHP(), record.getHPMax());
        _mpBar.Set(record.getMP(), record.getMPMax());
    }

    static string HeadOf(Character who, CharacterBaseProperty record) => who.getType() switch
    {
        CharacterType.CT_MONSTER => "IMG_mubiaotouxiang_guai",
        CharacterType.CT_PET => "target_headpet",
        CharacterType.CT_PLAYEROTHER or CharacterType.CT_FENSHEN =>
            ViewHelper.GetStringByCareerAndSex(record.getCareer(), record.getSex() == Constant.SEX_MALE ? eUseSex.Male : eUseSex.Female),
        _ => "",
    };

    static bool WearsMask(Character who) => who.getType() is CharacterType.CT_PLAYER or CharacterType.CT_PLAYEROTHER && who.HaveHideFaceBuff();
}
