namespace Qinglan;

/// <summary>
/// Dresses the figure of a character. The figure brings a skeleton whose nodes have fixed names; parts are hung on them,
/// and clothes exchange the mesh of the body. The other file of this class hides, fades and gives back what hangs there.
/// </summary>
sealed partial class CharacterAvatar
{
    const string Body = "v_body", Head = "v_head", RightHand = "v_r_weapon", LeftHand = "v_l_weapon", Back = "v_wing", Ground = "v_mantle";
    static readonly Vector3 suitPlace = new(0, -0.368f, 0);

    Character owner = null!;
    Node _parent = null!;
    string layer = "";

    /// <summary>How many times each place has been dressed anew. What arrives for an earlier time is dropped.</summary>
    readonly Dictionary<string, int> latest = [];

    public BodyPartInfo armor, face, weapon;

    public void init(Character c) => init(c, c.Node);

    /// <param name="root">Holds the nodes: the figure itself, or the mount of a rider.</param>
    public void init(Character c, Node root) => (owner, _parent) = (c, root);

    /// <summary>Puts one part on in place of the old one.</summary>
    /// <param name="mount">Only for mounts.</param>
    public void changeBodyPart(BodyPartInfo part, MountPictureVo? mount)
    {
        switch (part.body_part)
        {
            case BodyPart.BP_ARMOR:
                Dress(armor = part);
                break;
            case BodyPart.BP_WEAPON:
                Arm(weapon = part);
                break;
            case BodyPart.BP_HAIR:
                Replace(Global.HairRoot, owner.HaveHideFaceBuff() ? Masks.Hair : part.model_name, part.showInUI);
                break;
            case BodyPart.BP_FACE:
                ReplaceHead(face = part);
                break;
            case BodyPart.BP_WING:
                Request(Back, part.model_name, wing => Hang(wing, Back, part.showInUI));
                break;
            case BodyPart.BP_MOUNT:
                ShowShopMountModel(mount);
                break;
        }
    }

    public void uninstallPart(string place)
    {
        latest[place] = latest.GetValueOrDefault(place) + 1;
        Place(place)?.DestroyChildren();
    }

    /// <summary>The wing that is worn in the world. The player's own is known to its manager.</summary>
    public void installWing(uint id, bool showInUI)
    {
        var wings = WingManager.Instance;
        if (id == 0 && owner is CharacterPlayer) id = wings.CurrentWingModelId;
        if (owner.HaveHideFaceBuff() || !wings.WingHashModel.TryGetValue(id, out var look) || look.wingModle.Length == 0)
        {
            uninstallWing();
            return;
        }
        Request(Back, look.wingModle, wing =>
        {
            Hang(wing, Back, showInUI);
            var clips = wing.GetOrAdd<ClipPlayer>();
            AnimationManager.Instance.LoadAnimationAys(clips, look.anim_path + "/idle", "idle", null, true);
            clips.Play("idle");
            wings.wingList.AddLiving(wing);
            wing.Active = SettingManager.Instance._Player_Wing_Show;
            ResetRendeProperty();
        });
    }

    public void uninstallWing() => uninstallPart(Back);

    /// <summary>The light around the feet that a suit gives; none without a path.</summary>
    public void AddsuitEffect(string? path, bool showInUI) => Request(Ground, path, effect => Hang(effect, Ground, showInUI, suitPlace));

    public Node? getUnAcitveTagPoint(string name) => Place(name);

    /// <summary>Clothes that are missing leave the figure in the old ones.</summary>
    void Dress(BodyPartInfo part)
    {
        if (owner.HaveHideFaceBuff()) (part.mesh_name, part.texture_name) = (Masks.Mesh, Masks.Texture);
        if (Place(Body)?.GetOrNull<MeshPart>() is not { } body) return;
        var assets = BundleMemManager.Instance;
        if (!string.IsNullOrEmpty(part.mesh_name) && assets.getAssetByName<Mesh>(part.mesh_name) is { } mesh) body.Mesh = mesh;
        if (!string.IsNullOrEmpty(part.texture_name) && assets.loadPictureSyn(part.texture_name) is { } picture)
            foreach (var material in body.Materials) material.Texture = picture;
    }

    /// <summary>Bare hands move in their own way.</summary>
    void Arm(BodyPartInfo part)
    {
        if (owner.HaveHideFaceBuff() && !string.IsNullOrEmpty(part.model_name))
            (part.model_name, part.effect_name) = (Masks.WeaponOf(owner), "");
        Request(RightHand, part.model_name, made =>
        {
            if (!string.IsNullOrEmpty(part.effect_name)) BundleMemManager.Instance.getTemplateByName(part.effect_name)?.Create(made);
            Hang(made, RightHand, part.showInUI);
            owner.SG_WuQi = made;
            ResetRendeProperty();
        });
        changeAttackAnimation(!string.IsNullOrEmpty(part.model_name));
    }

    public void changeAttackAnimation(bool withWeapon)
    {
        if (owner.character_type is not (CharacterType.CT_PLAYER or CharacterType.CT_PLAYEROTHER)) return;
        owner.RemoveCommonAnimation();
        owner.LoadCommonAnimation(withWeapon ? owner.animation_path : owner.animation_kongshou_path, true);
    }

    /// <summary>The hair hangs on the head and moves to the new one.</summary>
    void ReplaceHead(BodyPartInfo part)
    {
        var hair = Place(Global.HairRoot)?.Children.FirstOrDefault();
        if (hair.Exists) hair.Attach(_parent);
        Replace(Head, part.model_name, part.showInUI);
        if (hair.Exists) hair.Attach(Place(Global.HairRoot) ?? Place(Head) ?? _parent);
    }

    void Replace(string place, string path, bool showInUI)
    {
        if (BundleMemManager.Instance.getTemplateByName(path)?.Create() is not { } made) return;
        uninstallPart(place);
        Hang(made, place, showInUI);
    }

    /// <summary>Clears a place and asks for what shall hang there; nothing more for an empty path.</summary>
    void Request(string place, string? path, Action<Node> put)
    {
        uninstallPart(place);
        if (string.IsNullOrEmpty(path)) return;
        int number = latest[place];
        BundleMemManager.Instance.loadTemplate(path, template =>
        {
            if (template is not null && _parent.Exists && latest[place] == number)
                put(BundleMemManager.Instance.instantiateObj(template, bDestroy: true));
        });
    }

    void Hang(Node made, string place, bool showInUI, Vector3 at = default)
    {
        made.Attach(Place(place) ?? _parent, at);
        if (showInUI) made.SetLayer(Layers.Of("TopUI"));
        else if (layer.Length > 0) made.SetLayer(Layers.Of(layer));
    }

    Node? Place(string name) => _parent.Search(name, inactive: true);

    /// <summary>Whoever hides his face looks like all others who do.</summary>
    static class Masks
    {
        const string Folder = "Models/Mesh/Role/shizhuang/body/";
        public const string Mesh = Folder + "mengmianren", Texture = Folder + "tietu/mengmianren";
        public const string Hair = "Models/Prefab/Role/shizhuang/hair/mengmianren_hair";

        public static string WeaponOf(Character owner) => Global.weaponPath + owner.GetProperty()?.getCareer() switch
        {
            CHARACTER_CAREER.CC_MOMEI => "zhang_1",
            CHARACTER_CAREER.CC_JIANXIAN => "jian_1",
            _ => owner.SGm_EquipType == Character.Lance ? "qiang_1" : "dao_1",
        };
    }
}
