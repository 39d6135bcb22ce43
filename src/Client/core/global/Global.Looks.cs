/*
 * Puts together the names of the models, textures, materials, effects and icons that show a role
 * without things of its own or transformed, and builds whole figures for windows. LookOf turns a
 * career into its row of careerLooks, and the names are made from that row. The methods with a
 * BodyPartInfo write only some of its fields and leave the others as the caller passed them.
 * CreateCareerMode goes further: it loads the templates and attaches head, hair and weapon to the
 * body.
 */
namespace Qinglan;

// How a role looks before it wears anything of its own, and while it is transformed.
sealed partial class Global
{
    const string Heads = "Models/Prefab/Role/zhujue/head/", Hairs = "Models/Prefab/Role/zhujue/hair/", Weapons = "Models/Prefab/Weapon/";
    const string Meshes = "Models/Mesh/Role/zhujue/";

    /// <summary>How the roles of one career look: parts of the names of their models and pictures.</summary>
    sealed record CareerLook(string Family, string Weapon, string Face, string MerryFace, string Icon, int Number);

    /// <summary>
    /// The order of the rows matters twice: LookOf picks them by index, and
    /// GetBianShenEffectByCareer numbers its effects by position. Number is separate and goes only
    /// into the default head and hair.
    /// </summary>
    static readonly CareerLook[] careerLooks =
    [
        new("wuxuan", "dao", "common_zhanshi", "wedding_man", "zhanshi", 1),
        new("xianshu", "jian", "common_gongjianshou", "wedding_woman", "cike", 3),
        new("momei", "zhang", "common_mofashi", "wedding_woman", "fashi", 2),
    ];

    /// <summary>
    /// Null for a career without a row. Methods that return text then give an empty string, and
    /// those that fill a BodyPartInfo leave its names as they were.
    /// </summary>
    static CareerLook? LookOf(CHARACTER_CAREER career) => career switch
    {
        CHARACTER_CAREER.CC_WUXUAN => careerLooks[0],
        CHARACTER_CAREER.CC_JIANXIAN => careerLooks[1],
        CHARACTER_CAREER.CC_MOMEI => careerLooks[2],
        _ => null,
    };

    public static string GetDefaultFace(CHARACTER_CAREER career) => LookOf(career)?.Face ?? "";
    public static string GetDefaultMerryFace(CHARACTER_CAREER career, int sex) => LookOf(career)?.MerryFace ?? "";
    public static string GetDefaultIcon(CHARACTER_CAREER career) => LookOf(career)?.Icon ?? "";
    public static string GetXiuLianEffect() => "Effect/Prefab/Common/effect_xiulian_01";

    /// <summary>
    /// Counts rows from 1 and ignores Number: CC_JIANXIAN has index 1 and gets effect_transform_02,
    /// although its Number is 3. The sex plays no part.
    /// </summary>
    public static string GetBianShenEffectByCareer(CHARACTER_CAREER career, int sexIndex) =>
        LookOf(career) is { } look ? $"Effect/Prefab/Role/bianshen/effect_transform_0{Array.IndexOf(careerLooks, look) + 1}" : "";

    public static void GetDefaultWeaponSkins(ref BodyPartInfo bpi, CHARACTER_CAREER career)
    {
        bpi.body_part = BodyPart.BP_WEAPON;
        if (LookOf(career) is { } look) bpi.model_name = $"{Weapons}{look.Weapon}_1";
    }

    public static void GetDefaultWeaponBianShen(ref BodyPartInfo bpi, CHARACTER_CAREER career, int sexIndex)
    {
        if (LookOf(career) is not { } look) return;
        bpi.model_name = $"{Weapons}{look.Weapon}_90";
        bpi.weapon_trail_texture = $"Models/Mesh/Weapon/tietu/{look.Weapon}_90";
        // Cleared because the caller's bpi may still hold the effect of another weapon.
        bpi.effect_name = "";
    }

    public static void GetDefaultWeaponFish(ref BodyPartInfo bpi) =>
        (bpi.model_name, bpi.weapon_trail_texture, bpi.effect_name) = (Weapons + "yugan", "", "");

    public static void GetDefaultSkinsBianShen(ref BodyPartInfo bpi, CHARACTER_CAREER career, int sex)
    {
        if (LookOf(career) is not { } look) return;
        // A male wuxuan gives wuxuan_man, hence a mesh ending in wuxuan_man_30 and a texture
        // ending in wuxuan_man_40. Any sex but SEX_MALE counts as female.
        string body = $"{look.Family}_{(sex == Constant.SEX_MALE ? "man" : "woman")}";
        bpi.texture_name = $"{Meshes}tietu/{body}_40";
        bpi.mesh_name = $"{Meshes}body/{look.Family}/{body}_30";
        bpi.material_name = $"{Meshes}body/{look.Family}/Materials/{body}_30";
    }

    /// <summary>The skin of an armour, or the clothes of a new role if the id is no armour.</summary>
    public static void GetDefaultSkins(int armorID, ref BodyPartInfo bpi, int sex)
    {
        var armour = ConfigDataManager.GetInstance().getEquipmentTemplate().getTemplateData(armorID);
        if (armour.id == 0 || armour.part is not (eEquipPart.eSuit or eEquipPart.EquipPart_Fashion))
        {
            // This path does not touch flux_effect, so a bpi that was used before keeps its old
            // value.
            string first = sex != 0 ? "chushi_nan" : "chushi_nv";
            bpi.texture_name = $"{Meshes}tietu/{first}";
            bpi.mesh_name = $"{Meshes}body/chushi/{first}";
            bpi.material_name = $"{Meshes}Materials/{first}";
            return;
        }
        if (sex == Constant.SEX_MALE)
            (bpi.mesh_name, bpi.texture_name, bpi.material_name) = (armour.mesh_name, armour.texture_name, armour.material_name);
        else if (sex == Constant.SEX_FEMALE)
            (bpi.mesh_name, bpi.texture_name, bpi.material_name) = (armour.mesh_name_f, armour.texture_name_f, armour.material_name_f);
        bpi.flux_effect = armour.flux_effect;
    }

    /// <summary>The model of a role as windows show it: body, head, hair and weapon. Null if the model of the body is missing.</summary>
    public static Node? CreateCareerMode(CHARACTER_CAREER career, int sexIndex, uint hairId, uint faceId)
    {
        if (Made(ViewHelper.GetModelByCareer(career, sexIndex)) is not { } body) return null;
        body.LocalPosition = Vector3.One;
        var look = LookOf(career)!;
        string sex = sexIndex == Constant.SEX_MALE ? "man" : "woman";
        // These defaults hold for ids of 0: a male CC_MOMEI gets man_face02 and man_hair02. Any
        // other id takes its path from the tables instead.
        string headPath = $"{Heads}{sex}_face0{look.Number}", hairPath = $"{Hairs}{sex}_hair0{look.Number}";
        if (faceId != 0) headPath = ConfigDataManager.GetInstance().getRoleBuildHero().getBuildHeroData((int)faceId).modelTemplate;
        if (hairId != 0)
        {
            var hairs = ConfigDataManager.GetInstance().getEquipmentTemplate().getTemplateData((int)hairId);
            hairPath = sexIndex != 0 ? hairs.model_name : hairs.model_name_f;
        }
        if (Made(headPath) is { } head)
        {
            // Hair hangs on the head, so without a head none is made. If the head has no node
            // named by HairRoot, the hair goes on the head's own node.
            Made(hairPath)?.Attach(GetBindPoint(head, HairRoot) ?? head);
            head.Attach(body.Find(Constant.HeadParent));
            foreach (var part in head.Children) part.Layer = Layers.Of("Player");
        }
        Made($"{Weapons}{look.Weapon}_1")?.Attach(body.Find(Constant.WeaponParent));
        foreach (var part in body.Children) part.Layer = Layers.Of("Player");
        return body;
    }

    static Node? Made(string path) => Pack.BuiltIn.Load<Template>(path)?.Create();
}
