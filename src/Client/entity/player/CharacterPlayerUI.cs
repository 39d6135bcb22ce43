namespace Qinglan;

/// <summary>Dresses a figure in a window, part by part. The figure neither moves nor fights.</summary>
sealed class CharacterPlayerUI : Character
{
    /// <summary>These values stand for the sex of the player himself, one for clothes and the other for hair.</summary>
    public const int OwnSex = 2, OwnSexOfHair = -1;
    const float HairColorDelay = 0.5f;

    /// <summary>The figure in a window that shows only one.</summary>
    public static CharacterPlayerUI? sPlayerMeUI;

    bool _bIsInstance;
    uint hairId;
    ulong hairColor;

    public bool bIsInstance
    {
        get => _bIsInstance;
        set
        {
            _bIsInstance = value;
            if (value) setInstance();
        }
    }

    public override CharacterBaseProperty GetProperty() => CharacterPlayer.character_property;
    public void setInstance() => sPlayerMeUI = this;

    public override void Wake() => init();
    /// <summary>The figure looks at the viewer. Its window decides how it is turned.</summary>
    public override void Start() => face_dir = -Vector3.UnitZ;
    public override void LateUpdate() { }
    public override void FixedUpdate() { }

    public override void init()
    {
        Node.Persistent = true;
        character_type = CharacterType.CT_PLAYERUI;
        character_avatar = new();
        character_avatar.init(this);
        if (!CharacterPlayer.sPlayerMe.Exists) return;
        (animation_path, animation_kongshou_path) = (CharacterPlayer.sPlayerMe.animation_path, CharacterPlayer.sPlayerMe.animation_kongshou_path);
    }

    /// <summary>Shows the clothes of a fashion, or the armour if there is none.</summary>
    public void setArmorTexture(int id, uint fashionId, ulong color, bool bShowColor, int sex)
    {
        int worn = fashionId != 0 ? (int)fashionId : id;
        var part = New(BodyPart.BP_ARMOR);
        Global.GetDefaultSkins(worn, ref part, sex == OwnSex ? GetProperty().getSex() : sex);
        Put(part);
        character_avatar!.AddsuitEffect(Tables.getEquipmentTemplate().getTemplateData(worn).effect_name, bShowColor);
        if (bShowColor) setFashionColor(fashionId, color);
    }

    /// <summary>Shows the hair style of a fashion, or the one with which the role was created if there is none.</summary>
    public void setHairTexture(uint id, uint fashionId, ulong color, bool bShowColor, int sex)
    {
        var part = New(BodyPart.BP_HAIR);
        if (fashionId != 0)
        {
            var hair = Tables.getEquipmentTemplate().getTemplateData((int)fashionId);
            bool man = (sex == OwnSexOfHair ? GetProperty().getSex() : sex) == Constant.SEX_MALE;
            part.model_name = man ? hair.model_name : hair.model_name_f;
        }
        else part.model_name = Tables.getRoleBuildHero().getBuildHeroData((int)id).modelTemplate;
        if (!string.IsNullOrEmpty(part.model_name)) Put(part);
        if (!bShowColor) return;
        (hairId, hairColor) = (fashionId, color);
        After(HairColorDelay, setHairColor);
    }

    public void setHairColor() => setFashionColor(hairId, hairColor);

    public void setWeaponTexture(int id)
    {
        var weapon = Tables.getEquipmentTemplate().getTemplateData(id);
        var part = New(BodyPart.BP_WEAPON);
        if (weapon.part == eEquipPart.eGreatSword)
            (part.model_name, part.weapon_trail_texture, part.effect_name) = (weapon.model_name, weapon.texture_name, weapon.effect_name);
        PutAndRest(part);
    }

    public void setWingTexture(int id)
    {
        var part = New(BodyPart.BP_WING);
        if (id > 0 && WingManager.Instance.WingHashModel.TryGetValue((uint)id, out var wing)) part.model_name = wing.wingModle;
        PutAndRest(part);
    }

    /// <param name="number">The number of the mount's look, counted from 1; 0 for no mount.</param>
    public void setMountTexture(int number)
    {
        var looks = MountManager.Instance.mountPictureList;
        var mount = number >= 1 && number <= looks.Count ? looks[number - 1] : null;
        character_avatar!.changeBodyPart(New(BodyPart.BP_MOUNT) with { model_name = mount?.model ?? "" }, mount);
        LeaveUntouchable();
        if (mount is not { NotDisplayWingAndWeapon: 1 } || !CharacterPlayer.sPlayerMe.Exists) return;
        if (CharacterPlayer.character_property.getWeapon() != 0) character_avatar.unactivePart("v_r_weapon", false);
        if (WingManager.Instance.CurrentWingModelId != 0) character_avatar.unactivePart("v_wing", false);
    }

    static BodyPartInfo New(BodyPart part) => new() { body_part = part, showInUI = true };

    void Put(BodyPartInfo part) => character_avatar!.changeBodyPart(part, null);

    void PutAndRest(BodyPartInfo part)
    {
        Put(part);
        SG_animation?.Play("idle");
        LeaveUntouchable();
    }

    void LeaveUntouchable()
    {
        foreach (var area in Node.All<HitArea>()) area.Enabled = false;
    }
}
