namespace Qinglan;

// For windows of scripts: the player's own figure, a copy of the one in the world, with what he tries on.
partial class UIBase
{
    const float Narrow = 1.5f, VeryNarrow = 1.34f;

    /// <param name="asset">Has no effect.</param>
    public void setModel(string asset, ModelPos modelPos, Vector3 rootPos)
    {
        if (!CharacterPlayer.sPlayerMe.Exists) return;
        var copy = CopyOf(CharacterPlayer.sPlayerMe.Node);
        copy.Add<rolRotation>();
        copy.Add<CharacterPlayerUI>();
        var figure = copy.Get<CharacterPlayerUI>();
        figure.bIsInstance = isSingle;
        var me = CharacterPlayer.character_property;
        uint wing = WingManager.Instance.CurrentWingModelId;
        if (isSingle)
        {
            figure.setWeaponTexture(me.weapon);
            if (wing != 0 && !CharacterPlayer.sPlayerMe.HasBuff(BUFF_TYPE.BT_DISTORTION)) figure.character_avatar!.installWing(wing, true);
            NPCManager.Instance.createCamera(false);
        }
        TryOn();
        figure.Enabled = false;
        Place(copy, modelPos, rootPos, ScaleFor(modelPos.modelScale));
        copy.Name = rolRotation.Player;
        if (wing != 0 && ViewHelper.FindChildByName(copy, Wing)?.Children is [var worn, ..]) worn.LocalScale = new(0.5f);
        PutOnMount();
        ViewHelper.FindChildByName(copy, "v_foot")?.DestroyChildren();
        if (me.getFashionClothId() is var suit and not 0)
            figure.character_avatar!.AddsuitEffect(ConfigDataManager.GetInstance().getEquipmentTemplate().getTemplateData((int)suit).effect_name, true);
    }

    /// <summary>Copies only what can be seen of a figure. The copy stays inactive until the components that play the game are removed, so that none
    /// of them starts.</summary>
    static Node CopyOf(Node figure)
    {
        var shelter = new Node("copy") { Active = false };
        var copy = figure.Clone(shelter);
        foreach (var part in copy.All<Component>(inactive: true))
            if (part.Node == copy && part is not (ClipPlayer or Visual) || part is HitArea or Sound) part.Destroy();
        foreach (var mesh in copy.All<MeshPart>(inactive: true))
        {
            mesh.Enabled = true;
            foreach (var material in mesh.Materials) material.Alpha = 1;
        }
        copy.Active = true;
        copy.Parent = null;
        shelter.Destroy();
        return copy;
    }

    static void TryOn()
    {
        if (CharacterPlayerUI.sPlayerMeUI is not { Exists: true } figure) return;
        var (chosen, me) = (BtnModelManager.Instance, CharacterPlayer.character_property);
        if (chosen.isfh)
        {
            var part = ConfigDataManager.GetInstance().getEquipmentTemplate().getTemplateData(chosen.fhid).part;
            if (part == eEquipPart.EquipPart_Hair)
                figure.setHairTexture(me.getHairId(), (uint)chosen.fhid, 0, false, CharacterPlayerUI.OwnSexOfHair);
            else if (part == eEquipPart.EquipPart_Fashion)
                figure.setArmorTexture(me.getArmor(), (uint)chosen.fhid, 0, false, CharacterPlayerUI.OwnSex);
            chosen.isfh = false;
        }
        if (!chosen.iswingtrue) return;
        figure.setWingTexture(chosen.wingId);
        chosen.iswingtrue = false;
    }

    void PutOnMount()
    {
        if (!BtnModelManager.Instance.isMount) return;
        waitFor();
        BtnModelManager.Instance.isMount = false;
    }

    /// <summary>The scale of the figure. It is smaller on narrow screens, where there is less room beside the widgets.</summary>
    static Vector3 ScaleFor(Vector3 usual) => (App.ScreenSize.X / App.ScreenSize.Y) switch
    {
        < VeryNarrow => usual - new Vector3(0.7f),
        <= Narrow => usual - new Vector3(0.5f),
        _ => usual,
    };
}
