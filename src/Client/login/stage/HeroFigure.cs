namespace Qinglan;

/// <summary>Creates the figure of a hero: with the looks that the player has chosen and a first weapon, or with what the role wears.</summary>
static class HeroFigure
{
    /// <summary>Creates the figure; null if the game has no model for this career and sex.</summary>
    public static Node? Make(RoleLook look, Node parent)
    {
        if (!Pack.BuiltIn.Has<Template>(ViewHelper.GetModelByCareer(look.Career, look.Sex))) return null;
        var body = RoleFigure.Make(look.Career, look.Sex);
        body.Attach(parent);
        if (look.Worn is { } worn)
        {
            FigureStand.Dress(body, worn);
            return body;
        }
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

    /// <summary>Replaces the part at a place of the body. Nothing changes without a path or a place.</summary>
    static Node? Put(string? path, Node? place)
    {
        if (path is null || !place.Exists || BundleMemManager.Instance.getTemplateByName(path) is not { } template) return null;
        place.DestroyChildren();
        var part = template.Create(place);
        part.SetLayer(place.Layer);
        return part;
    }
}
