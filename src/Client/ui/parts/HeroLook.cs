namespace Qinglan;

/// <summary>What a hero wears and holds, as a window shows him. 0 stands for the usual look, or for nothing.</summary>
sealed record HeroLook(CHARACTER_CAREER Career, int Sex)
{
    /// <summary>Face and hair are ids in the table of faces and hair.</summary>
    public int Face { get; init; }
    public int Hair { get; init; }

    /// <summary>These are ids in the table of equipment. Fashion hides the coat, and its hair style hides the hair.</summary>
    public int Weapon { get; init; }
    public int Coat { get; init; }
    public uint Fashion { get; init; }
    public uint FashionHair { get; init; }

    public ulong FashionColor { get; init; }
    public ulong HairColor { get; init; }
    public uint Wing { get; init; }

    /// <summary>The folder of the hero's animations. How he stands depends on his weapon.</summary>
    public string ClipFolder
    {
        get
        {
            var tables = ConfigDataManager.GetInstance();
            var folders = tables.getInitRole().getInitRoleData((int)Career * 10 + Sex);
            bool lance = Career == CHARACTER_CAREER.CC_WUXUAN && tables.getEquipmentTemplate().getTemplateData(Weapon).EquipType == Character.Lance;
            return Weapon < 1 ? folders.anim_kongshou : lance ? folders.Anim_Weap : folders.anim_path;
        }
    }

    /// <summary>The player as he looks now. To try something on: <c>HeroLook.OfPlayer() with { Wing = id }</c>.</summary>
    public static HeroLook OfPlayer()
    {
        var me = CharacterPlayer.character_property;
        return new(me.career, me.sex)
        {
            Face = me.faceId,
            Hair = (int)me.hairId,
            Weapon = me.weapon,
            Coat = me.armor,
            Fashion = me.fashionClothId,
            FashionHair = me.fashionHairId,
            FashionColor = me.fashionclothColor,
            HairColor = me.fashionhairColor,
            Wing = WingManager.Instance.CurrentWingModelId,
        };
    }
}
