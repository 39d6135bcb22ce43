namespace Qinglan;

/// <summary>Dresses figures as the player chooses, weapon included.</summary>
static class HeroFigure
{
    /// <summary>Null if the game has no such body.</summary>
    public static Node? Make(RoleLook look, Node parent)
    {
        if (!Pack.BuiltIn.Has<Template>(ViewHelper.GetModelByCareer(look.Career, look.Sex))) return null;
        var body = RoleFigure.Make(look.Career, look.Sex);
        body.Attach(parent);
        Dress(body, look);
        var weapon = new BodyPartInfo();
        Global.GetDefaultWeaponSkins(ref weapon, look.Career);
        Put(weapon.model_name, body.Search(Global.bind_v_r_weapon));
        return body;
    }

    /// <summary>Gives the figure another head, other hair and another outfit.</summary>
    public static void Dress(Node body, RoleLook look)
    {
        var rows = RoleManager.Instance;
        var head = Put(rows.GetBuildHeroData(look.Face, false)?.modelTemplate, body.Search(Global.HeadRoot));
        Put(rows.GetBuildHeroData(look.Hair, false)?.modelTemplate, head?.Search(Global.HairRoot));
        if (rows.GetRoleBornEquipData(look.Outfit, false) is not { } outfit) return;
        var skin = body.Get<MeshPart>(Global.BodyRoot);
        skin.Mesh = BundleMemManager.Instance.loadResource<Mesh>(outfit.mesh);
        skin.Material.Texture = BundleMemManager.Instance.loadResource<Texture>(outfit.texture);
    }

    /// <summary>In place of what is there; nothing changes if there is no such part.</summary>
    static Node? Put(string? path, Node? place)
    {
        if (path is null || !place.Exists || BundleMemManager.Instance.getTemplateByName(path) is not { } template) return null;
        place.DestroyChildren();
        var part = template.Create(place);
        part.SetLayer(place.Layer);
        return part;
    }
}
