namespace Qinglan;

/// <summary>
/// Dresses the figure of a character. The figure has a skeleton whose nodes have fixed names. Parts are attached to these nodes, and clothes replace
/// the mesh of the body. The other files of this class hold the single parts, the mounts and shapes that carry the figure, and how the whole figure
/// is hidden, faded and given back.
/// </summary>
sealed partial class CharacterAvatar
{
    const string Body = "v_body", Head = "v_head", Hair = "v_hair", RightHand = "v_r_weapon", LeftHand = "v_l_weapon";
    const string Back = "v_wing", Ground = "v_mantle", Idle = "idle";

    Character owner = null!;
    Node _parent = null!;
    string layer = "";

    /// <summary>How often something else was requested for each place on the figure. A part that was requested earlier is dropped when it
    /// arrives.</summary>
    readonly Dictionary<string, int> latest = [];

    public BodyPartInfo armor, face, weapon;

    static BundleMemManager Assets => BundleMemManager.Instance;

    public void init(Character c) => init(c, c.Node);

    /// <param name="root">The node that contains the places for parts: the figure itself, unless a script names another one.</param>
    public void init(Character c, Node root) => (owner, _parent) = (c, root);

    /// <summary>Puts on a part in place of the old one.</summary>
    /// <param name="mount">Only needed if the part is a mount.</param>
    public void changeBodyPart(BodyPartInfo part, MountPictureVo? mount)
    {
        switch (part.body_part)
        {
            case BodyPart.BP_ARMOR:
                armor = part;
                if (owner.HaveHideFaceBuff()) changeTexture(Body, Masks.Mesh, Masks.Material, Masks.Texture);
                else changeTexture(Body, part.mesh_name, part.material_name, part.texture_name);
                break;
            case BodyPart.BP_WEAPON:
                installWeapon(RightHand, weapon = part);
                changeAttackAnimation(!string.IsNullOrEmpty(part.model_name));
                break;
            case BodyPart.BP_HAIR: installHair(Hair, part); break;
            case BodyPart.BP_FACE: installFace(Head, face = part); break;
            case BodyPart.BP_WING: installChiBang(Back, part); break;
            case BodyPart.BP_MOUNT: ShowShopMountModel(mount); break;
        }
    }

    /// <summary>Removes the part from a place, even if it is still loading.</summary>
    public void uninstallPart(string place)
    {
        Outdate(place);
        Place(place)?.DestroyChildren();
    }

    public Node? getUnAcitveTagPoint(string name) => Place(name);

    /// <summary>Loads a part, and calls back with a copy of it, now or later. The call is dropped if something else was requested for the place
    /// meanwhile.</summary>
    void Request(string place, string? path, Action<Node> put)
    {
        int number = Outdate(place);
        if (string.IsNullOrEmpty(path)) return;
        Assets.loadTemplate(path, template =>
        {
            if (template is not null && owner.Exists && latest[place] == number) put(Assets.instantiateObj(template, bDestroy: true));
        });
    }

    int Outdate(string place) => latest[place] = latest.GetValueOrDefault(place) + 1;

    /// <summary>Attaches a part, which is then hidden and faded together with the figure.</summary>
    void Hang(Node made, Node place, bool showInUI, Vector3 at = default)
    {
        made.Attach(place, at);
        if (showInUI) made.SetLayer(place.Layer);
        else if (layer.Length > 0) made.SetLayer(Layers.Of(layer));
        ResetRendeProperty();
    }

    Node? Place(string name) => _parent.Search(name, inactive: true);

    static void LoadClip(Node figure, string path, string name) =>
        AnimationManager.Instance.LoadAnimationAys(figure.GetOrAdd<ClipPlayer>(), path, name, null, true);

    /// <summary>The looks of players who hide their faces. Only their weapons differ.</summary>
    static class Masks
    {
        public const string Mesh = "Models/Prefab/Role/shizhuang/body/mengmianren";
        public const string Material = "Models/Mesh/Role/shizhuang/body/Materials/mengmianren";
        public const string Texture = "Models/Mesh/Role/shizhuang/body/tietu/mengmianren";
        public const string Hair = "Models/Prefab/Role/shizhuang/hair/mengmianren_hair";

        public static string WeaponOf(Character owner) => Global.weaponPath + owner.GetProperty()?.getCareer() switch
        {
            CHARACTER_CAREER.CC_MOMEI => "zhang_1",
            CHARACTER_CAREER.CC_JIANXIAN => "jian_1",
            _ => owner.SGm_EquipType == Character.Lance ? "qiang_1" : "dao_1",
        };
    }
}
