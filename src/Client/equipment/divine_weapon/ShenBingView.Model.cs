namespace Qinglan;

// The model of the weapon. It is drawn with the window. The table of avatars tells where its middle stands, in units from the window's centre.
partial class ShenBingView
{
    [Child("stage")] Node stage = null!;

    ShenbingHuanhuaVo? AvatarInUse => Weapon.GetShenBingHuanHuaVo((int)Weapon.uArtifatExterior);
    ShenbingHuanhuaVo? ChosenAvatar => Conf.ElementAtOrDefault(curr_select_huanhua);

    /// <summary>Shows the model on the left, beside the panels that raise the weapon.</summary>
    public void LoadModelLeft()
    {
        if ((AvatarInUse ?? Conf.FirstOrDefault()) is { } row)
            ShowArtifactModel(ModelOf(row), row.scale_tongyong, row.position_tongyong, row.rotation_tongyong);
    }

    /// <param name="istemp">True shows the chosen avatar, even while another one is in use.</param>
    public void LoadModelMiddle(bool istemp)
    {
        if ((istemp ? ChosenAvatar : AvatarInUse ?? ChosenAvatar) is { } row)
            ShowArtifactModel(ModelOf(row), row.scale_huanhua, row.position_huanhua, row.rotation_huanhua);
    }

    public void LoadModelMiddleHechen()
    {
        if ((AvatarInUse ?? ChosenAvatar) is { } row)
            ShowArtifactModel(ModelOf(row), row.scale_hecheng, row.position_hecheng, row.rotation_hecheng);
    }

    public void ShowArtifactModel(string path, float modelsize, Vector3 mountpos, Vector3 mountrot)
    {
        stage.DestroyChildren();
        if (BundleMemManager.Instance.getTemplateByName(path)?.Create() is not { } artifact) return;
        var mount = new Node("artifact", stage);
        artifact.Attach(mount, -MiddleOf(artifact));
        (mount.LocalPosition, mount.LocalAngles, mount.LocalScale) = (mountpos, mountrot, new(modelsize));
        mount.SetLayer(stage.Layer);
        Global.currentMount = artifact;
    }

    static string ModelOf(ShenbingHuanhuaVo avatar) => EquipmentManager.GetInstance().GetTemplateByTempId((uint)avatar.equip_id).model_name;

    /// <summary>The middle of a weapon's mesh, whose origin is at the grip.</summary>
    static Vector3 MiddleOf(Node weapon)
    {
        if (weapon.All<MeshPart>() is not [{ Mesh: { } mesh } part, ..]) return default;
        var (low, high) = mesh.Box(part.Node);
        return (low + high) / 2;
    }
}
