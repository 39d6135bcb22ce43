namespace Qinglan;

/// <summary>Shows the player's target: name, level, head, health and mana.</summary>
sealed class TargetInfoView : Component
{
    const string Masked = "ICO_mengmianren", Monster = "IMG_mubiaotouxiang_guai", Pet = "target_headpet";

    /// <summary>The panel that was shown last; null once it is hidden.</summary>
    public static TargetInfoView? instance;

    [Child("hpbar")] public HealthBar _hpBar = null!;
    [Child("mpBar")] public HealthBar? _mpBar;
    [Child("nameLabel")] public Label _name = null!;
    [Child("levelLabel")] public Label _level = null!;
    [Child("target")] public Image _icon = null!;
    [Child("target")] public HitBox _iconBox = null!;
    [Child("targetKuang")] public Image? _iconBG;
    [Child("icon")] public Image? _iconPet;

    public Character? nowShow;

    public override void OnEnable()
    {
        One.AtEnd(static () => instance = null);
        instance = this;
    }

    public override void OnDisable()
    {
        nowShow = null;
        if (ReferenceEquals(instance, this)) instance = null;
    }

    public void DisPlayInfo(Character _charact)
    {
        if (_charact.GetProperty() is not { } record) return;
        nowShow = _charact;
        _iconPet?.Active = false;
        _iconBG?.Active = false;
        _name.Text = (record.GetName() ?? "").Replace("\n", "");
        RefreshTargetHp(_charact);
        string? head = HeadOf(_charact, record);
        var others = OtherPlayerInfoManager.Instance;
        others.currCharacterType = head is null ? CharacterType.CT_NULL : _charact.getType();
        if (head is not null)
        {
            TalkSendManager.Instance.wordTarget = _charact;
            (_icon.Sprite, _iconBox.Enabled) = (head, _charact is not CharacterMonster);
        }
        _icon.Texture = OwnPortrait(record);
        others.m_IsHideFace = WearsMask(_charact);
        if (!others.m_IsHideFace) return;
        (_icon.Sprite, _icon.Texture, _name.Text) = (Masked, null, "???");
        _iconPet?.Active = false;
    }

    public void RefreshTargetHp(Character _charact)
    {
        if (_charact.GetProperty() is not { } record) return;
        _hpBar.Set(record.getHP(), record.getHPMax());
        _mpBar?.Set(record.getMP(), record.getMPMax());
        _level.Text = WearsMask(_charact) ? "?" : $"{LevelOf(record)}";
    }

    /// <summary>Shows the player's own health, whichever character is given.</summary>
    public void RefreshHp(Character? _charact) => _hpBar.Set(Me.getHP(), Me.getHPMax());
    public void RefreshMp(Character? _charact) => _mpBar?.Set(Me.getMP(), Me.getMPMax());

    public static Texture? PetPicture(int template) =>
        Portraits.Round(ConfigDataManager.GetInstance().GetPetDataConfig().getPetData(template).pszDisplayIcon);

    /// <summary>The portrait of this kind of monster, which replaces the one sprite that all monsters share. Null for all who are no
    /// monsters.</summary>
    public static Texture? OwnPortrait(CharacterBaseProperty record) =>
        record is MonsterProperty monster && ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(monster.template_id) is { } row
            ? Portraits.Round(row.name)
            : null;

    static CharacterProperty Me => CharacterPlayer.character_property;

    /// <summary>The sprite of the character's head, or null for kinds without one. Also shows what only some kinds have: a player's frame and a pet's
    /// picture.</summary>
    string? HeadOf(Character who, CharacterBaseProperty record)
    {
        switch (record)
        {
            case MonsterProperty:
                return Monster;
            case CharacterOtherProperty player:
                if (_iconBG is not null) ZhuangBanManager.Instance.SetCurrentTitleKuangIcon(_iconBG, player.curUsedTitleKuangID);
                _iconBG?.Active = true;
                return ZhuangBanManager.Instance.SetCurrentTitleIcon(player.curUsedTitleID, player.getCareer(), SexOf(player));
            case PetProperty pet:
                if (who is ICompanion { Master.Exists: true }) ShowPet(pet);
                return Pet;
            default:
                return record is FenShenProperty ? ViewHelper.GetStringByCareerAndSex(record.getCareer(), SexOf(record)) : null;
        }
    }

    void ShowPet(PetProperty pet)
    {
        if (_iconPet is not null) (_iconPet.Active, _iconPet.Texture) = (true, PetPicture(pet.getTemplateId()));
    }

    static int LevelOf(CharacterBaseProperty record) =>
        record is PetProperty pet && PetManager.Instance.GetPetDataByID(pet.getInstanceId()) is { } own ? own.PetLv : record.getLevel();

    public static eUseSex SexOf(CharacterBaseProperty record) => record.getSex() == Constant.SEX_MALE ? eUseSex.Male : eUseSex.Female;

    /// <summary>Whether the character wears a mask that hides who he is. The pet of a masked player counts as masked too, as it would reveal its
    /// master.</summary>
    static bool WearsMask(Character who) =>
        (who.getType() == CharacterType.CT_PET ? (who as ICompanion)?.Master : who) is (CharacterPlayer or CharacterPlayerOther) and var person
        && person.HaveHideFaceBuff();
}
