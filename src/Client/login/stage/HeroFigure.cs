namespace Qinglan;

/// <summary>Puts heroes together from body, head, hair, weapon and outfit.</summary>
static class HeroFigure
{
    const string Head = "head", Weapon = "weapon";

    /// <summary>Null if the game has no such body.</summary>
    public static Node? Make(RoleLook look, Node parent)
    {
        string path = ViewHelper.GetModelByCareer(look.Career, look.Sex);
        if (!Pack.BuiltIn.Has<Template>(path) || BundleMemManager.Instance.getTemplateByName(path)?.Create(parent) is not { } body) return null;
        Dress(body, look);
        var weapon = new BodyPartInfo();
        Global.GetDefaultWeaponSkins(ref weapon, look.Career);
        Put(weapon.model_name, Weapon, Global.GetBindPoint(body, Global.bind_v_r_weapon) ?? body);
        return body;
    }

    /// <summary>Gives the figure another head, other hair and another outfit.</summary>
    public static void Dress(Node body, RoleLook look)
    {
        int usual = look.Career switch { CHARACTER_CAREER.CC_JIANXIAN => 3, CHARACTER_CAREER.CC_MOMEI => 2, _ => 1 };
        string sex = look.Sex == Constant.SEX_MALE ? "man" : "woman";
        const string parts = "Models/Prefab/Role/zhujue/";
        var head = Put(Chosen(look.Face) ?? $"{parts}head/{sex}_face0{usual}", Head, body.Find(Constant.HeadParent));
        if (head is not null) Put(Chosen(look.Hair) ?? $"{parts}hair/{sex}_hair0{usual}", "hair", head.FindOrNull(Global.HairRoot) ?? head);
        if (RoleManager.Instance.GetRoleBornEquipData(look.Outfit, false) is not { } outfit) return;
        var skin = body.Get<MeshPart>(Global.BodyRoot);
        skin.Mesh = BundleMemManager.Instance.loadResource<Mesh>(outfit.mesh);
        skin.Material.Texture = BundleMemManager.Instance.loadResource<Texture>(outfit.texture);
    }

    static string? Chosen(int id) => id == 0 ? null : RoleManager.Instance.GetBuildHeroData(id, false)?.modelTemplate;

    /// <summary>In place of what is there.</summary>
    static Node? Put(string path, string name, Node parent)
    {
        parent.FindOrNull(name)?.Destroy();
        if (BundleMemManager.Instance.getTemplateByName(path)?.Create(parent) is not { } part) return null;
        part.Name = name;
        part.SetLayer(parent.Layer);
        return part;
    }
}
