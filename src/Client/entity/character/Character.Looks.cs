namespace Qinglan;

// What the character wears. Its data and the tables decide on it, and its avatar puts it on.
partial class Character
{
    public const int Lance = 13;
    const float LanceForward = 0.2f;
    const string Hair = "Models/Prefab/Role/zhujue/hair/";

    /// <summary>The distance of the weapon from the hand.</summary>
    Vector3 m_PianYi;

    /// <summary>The kind of the weapon in hand.</summary>
    public int SGm_EquipType { get; set; }
    public Node? SG_WuQi { get; set; }
    public Node? L_Weapon { get; set; }
    public Node? R_Weapon { get; set; }

    protected static ConfigDataManager Tables => ConfigDataManager.GetInstance();

    /// <summary>Puts the character's weapon into his hand, with the clips that go with it.</summary>
    public void equipItem(CharacterBaseProperty? record)
    {
        if (record is null)
        {
            Log.Warn("需要切换武器,但是武器信息为空");
            return;
        }
        var weapon = Tables.getEquipmentTemplate().getTemplateData(record.getWeapon());
        var part = new BodyPartInfo { body_part = BodyPart.BP_WEAPON };
        if (weapon.part == eEquipPart.eGreatSword)
            (part.model_name, part.weapon_trail_texture, part.effect_name) = (weapon.model_name, weapon.texture_name, weapon.effect_name);
        SGm_EquipType = weapon.EquipType;
        bool lance = SGm_EquipType == Lance;
        var folders = Tables.getInitRole().getInitRoleData((int)record.getCareer() * 10 + record.getSex());
        m_PianYi.Z = lance ? LanceForward : 0;
        AttactEffectPath = lance ? "_lance" : "";
        animation_path = lance ? folders.Anim_Weap : folders.anim_path;
        character_avatar?.changeBodyPart(part, null);
    }

    /// <summary>Shows the character's fashion, or else his armour.</summary>
    public void setArmorTexture()
    {
        if (GetProperty() is not { } record) return;
        bool fashion = record.getFashionClothId() != 0;
        int id = fashion ? (int)record.getFashionClothId() : record.getArmor();
        var part = new BodyPartInfo { body_part = BodyPart.BP_ARMOR };
        Global.GetDefaultSkins(id, ref part, record.getSex());
        character_avatar?.changeBodyPart(part, null);
        character_avatar?.AddsuitEffect(Tables.getEquipmentTemplate().getTemplateData(id).effect_name, false);
        if (fashion) setFashionClothColor();
    }

    public void setHairTexture()
    {
        if (character_avatar is null || GetProperty() is not { } record) return;
        if (record.getFashionHairId() is var id and not 0)
        {
            var hair = Tables.getEquipmentTemplate().getTemplateData((int)id);
            bool man = record.getSex() == Constant.SEX_MALE;
            Wear(BodyPart.BP_HAIR, man ? hair.model_name : hair.model_name_f);
            After(HairDelay, setFashionHairColor);
        }
        else Wear(BodyPart.BP_HAIR, Born((int)record.getHairId()).modelTemplate);
    }

    public void setFaceTexture()
    {
        if (GetProperty() is { } record) Wear(BodyPart.BP_FACE, Born(record.getFaceId()).modelTemplate);
    }

    public void setBianShen(bool show)
    {
        if (show) setBianShenHairTexture();
        else setHairTexture();
        setBianshenEffect(EBIANSHENEFFECT.eContinue, show);
    }

    /// <summary>Shows the hair of a transformed player, which depends only on the sex.</summary>
    public void setBianShenHairTexture() => setBianShenHairTexture(GetProperty()?.getSex() ?? 0);
    public void setBianShenHairTexture(int sex) => Wear(BodyPart.BP_HAIR, Hair + (sex != 0 ? "man_hair06" : "woman_bianshen"));

    public void fishEquipItem()
    {
        var part = new BodyPartInfo { body_part = BodyPart.BP_WEAPON };
        Global.GetDefaultWeaponFish(ref part);
        character_avatar?.changeBodyPart(part, null);
    }

    /// <summary>Puts a tool into the character's hand, if the work needs one.</summary>
    public void collectEquip(EMotion motion)
    {
        string? tool = motion switch
        {
            EMotion.eDig => "wakuang_chutou",
            EMotion.eCollect => CollectionManager.Instance.GatheredBy(this)?.tools,
            _ => null,
        };
        if (!string.IsNullOrEmpty(tool)) Wear(BodyPart.BP_WEAPON, Global.weaponPath + tool);
    }

    /// <summary>Dyes something that the character wears. A colour of 0 restores the thing's own colour.</summary>
    /// <param name="colour">16 bits each for red, green and blue. The last 16 bits are not used.</param>
    public void setFashionColor(uint fashion, ulong colour)
    {
        // The colours would tell who is hiding behind the mask.
        if (HaveHideFaceBuff()) return;
        if (FashionManager.Instance.noclothIDList.Contains(fashion) || FashionManager.Instance.nohairIDList.Contains(fashion)) return;
        var item = Tables.getEquipmentTemplate().getTemplateData((int)fashion);
        string? place = item.part switch
        {
            eEquipPart.EquipPart_Hair => Global.HairRoot,
            eEquipPart.EquipPart_Fashion => Global.BodyRoot,
            _ => null,
        };
        if (place is null || getTagPoint(place) is not { } root) return;
        var hsv = Global.RGBToHSV((byte)(colour >> 48), (byte)(colour >> 32), (byte)(colour >> 16));
        var dye = colour == 0 ? default : new Vector4(hsv.X / 360, hsv.Y, hsv.Z, 1);
        var mask = item.coloration_name.Length > 0 ? BundleMemManager.Instance.loadPictureSyn(item.coloration_name) : null;
        // While a character is shown as a cart or a beast, his own parts are inactive, but he may be dressed anew.
        foreach (var part in root.All<MeshPart>(inactive: true))
            foreach (var material in part.Materials)
            {
                material.Set("dye", dye);
                material.Set("mask", mask);
            }
    }

    /// <summary>For scripts: restores the real colours after the player has tried on others.</summary>
    public void RestoreFashionColor(FashionType type)
    {
        var (fashions, mine) = (FashionManager.Instance, CharacterPlayer.character_property);
        if (type == FashionType.FashionType_Hair)
            setFashionColor(fashions.fashionHairId, fashions.IsHairIdOnBody ? mine.getFashionHairColor() : 0);
        else if (type == FashionType.FashionType_Cloth)
            setFashionColor(fashions.fashionClothId, fashions.IsClothIdOnBody ? mine.getFashionClothColor() : 0);
    }

    static RoleBuildHeroData Born(int id) => Tables.getRoleBuildHero().getBuildHeroData(id);

    void Wear(BodyPart where, string model) => character_avatar?.changeBodyPart(new() { body_part = where, model_name = model }, null);

    /// <summary>Puts the weapon back at its place in the hand, whichever clip is playing.</summary>
    public void SetWuQiPianYi(string clip)
    {
        if (SG_WuQi.Exists) SG_WuQi.LocalPosition = m_PianYi;
    }
}
