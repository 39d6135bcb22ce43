namespace Qinglan;

// The parts of a figure. Clothes, head and hair are put on at once. If clothes are missing, the old ones stay; a missing head is replaced by its
// substitute, and so is missing hair. Weapons, wings and lights appear when they have been loaded.
partial class CharacterAvatar
{
    static readonly Vector3 suitPlace = new(0, -0.368f, 0);

    /// <summary>Puts on clothes. Clothes without a material of their own only change the colours of the old mesh.</summary>
    public void changeTexture(string place, string? mesh, string? material, string? texture)
    {
        if (string.IsNullOrEmpty(mesh) || string.IsNullOrEmpty(material)) changeTexture(place, texture);
        else if (Place(place) is { } body && Assets.getAssetByName<Mesh>(mesh) is { } shape) createModel(shape, body, texture);
    }

    public void changeTexture(string place, string? texture) => Paint(Place(place)?.GetOrNull<MeshPart>(), texture);

    /// <summary>Puts a mesh on the body. It finds its bones in the figure's skeleton by their names.</summary>
    public void createModel(Mesh asset, Node child, string? texture)
    {
        if (child.GetOrNull<MeshPart>() is not { } body) return;
        body.Mesh = asset;
        Paint(body, texture);
        ResetRendeProperty();
    }

    public void installHair(string place, BodyPartInfo part)
    {
        if (Made(owner.HaveHideFaceBuff() ? Masks.Hair : part.model_name) is not { } hair) return;
        uninstallPart(place);
        Hang(hair, Place(place) ?? _parent, part.showInUI);
    }

    /// <summary>Puts on a head. The hair is attached to the head, and moves to the new one.</summary>
    public void installFace(string place, BodyPartInfo part)
    {
        if (Made(part.model_name) is not { } head) return;
        if (Place(Hair)?.Children is [var hair, ..]) hair.Attach(head.Search(Hair, inactive: true) ?? head);
        uninstallPart(place);
        Hang(head, Place(place) ?? _parent, part.showInUI);
    }

    public void installWeapon(string place, BodyPartInfo part)
    {
        uninstallPart(place);
        if (string.IsNullOrEmpty(part.model_name) || Place(place) is not { } hand) return;
        var (model, effect) = owner.HaveHideFaceBuff() ? (Masks.WeaponOf(owner), "") : (part.model_name, part.effect_name);
        Request(place, model, made => setWeaponEff(made, effect, hand, part.showInUI));
    }

    /// <param name="eff_name">What glows on the weapon, if anything.</param>
    public void setWeaponEff(Node? asset, string? eff_name, Node hand, bool showInUI)
    {
        if (!asset.Exists)
        {
            Log.Error("传入的武器为空");
            return;
        }
        Made(eff_name)?.Attach(asset);
        Hang(asset, hand, showInUI);
        asset.GetOrNull<Weapon>()?.setHolder(owner);
        owner.SG_WuQi = asset;
    }

    /// <summary>Loads the clips that fit the hands, as bare hands move in their own way.</summary>
    public void changeAttackAnimation(bool withWeapon)
    {
        if (owner.character_type is CharacterType.CT_PLAYER or CharacterType.CT_PLAYEROTHER)
            owner.LoadCommonAnimation(withWeapon ? owner.animation_path : owner.animation_kongshou_path, true);
    }

    /// <summary>Shows the wings that a character wears in the world. For the player himself 0 stands for his present wings.</summary>
    public void installWing(uint id, bool showInUI)
    {
        if (id == 0 && owner is CharacterPlayer) id = WingManager.Instance.CurrentWingModelId;
        if (owner.HaveHideFaceBuff() || WingOf(id) is not { wingModle.Length: > 0 } look) uninstallWing();
        else if (Place(Back) is not null) Request(Back, look.wingModle, wing => addWingToOwner(wing, showInUI, id));
    }

    public void addWingToOwner(Node wing, bool showInUI, uint id)
    {
        if (Place(Back) is not { } back) return;
        back.DestroyChildren();
        Hang(wing, back, showInUI);
        Flap(wing, id);
        // A setting hides the wings of players in the world. In a window they are always shown, as the player has opened it to see them.
        if (showInUI) return;
        WingManager.Instance.wingList.AddLiving(wing);
        wing.Active = SettingManager.Instance._Player_Wing_Show;
    }

    /// <summary>Takes off the wings. On figures that scripts bring, the name of their place may end with a blank.</summary>
    public void uninstallWing()
    {
        uninstallPart(Back);
        Place(Back + " ")?.DestroyChildren();
    }

    /// <summary>Shows the wings that the player tries on in a window.</summary>
    public void installChiBang(string place, BodyPartInfo part)
    {
        uninstallPart(place);
        uint tried = (uint)BtnModelManager.Instance.wingId;
        if (Place(place) is { } back) Request(place, part.model_name, wing =>
        {
            Hang(wing, back, part.showInUI);
            Flap(wing, tried);
        });
    }

    /// <summary>Shows the light around the feet that a suit gives. Without a path there is none.</summary>
    public void AddsuitEffect(string? path, bool showInUI)
    {
        uninstallPart(Ground);
        if (Place(Ground) is { } ground) Request(Ground, path, effect => Hang(effect, ground, showInUI, suitPlace));
    }

    /// <summary>Gives the body another texture, and removes the dye of the old clothes.</summary>
    static void Paint(MeshPart? body, string? texture)
    {
        if (body is null || string.IsNullOrEmpty(texture) || Assets.loadPictureSyn(texture) is not { } picture) return;
        foreach (var material in body.Materials)
        {
            material.Texture = picture;
            material.Set("dye", Vector4.Zero);
        }
    }

    static void Flap(Node wing, uint id)
    {
        if (WingOf(id) is not { } look) return;
        LoadClip(wing, $"{look.anim_path}/{Idle}", Idle);
        wing.Get<ClipPlayer>().Play(Idle);
    }

    static WingModelVo? WingOf(uint id) => WingManager.Instance.WingHashModel.GetValueOrDefault(id);
    static Node? Made(string? path) => string.IsNullOrEmpty(path) ? null : Assets.getTemplateByName(path)?.Create();
}
