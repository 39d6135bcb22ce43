/*
 * Builds figures of other players from loose ids for career, weapon, coat, fashion and wing.
 * ShowOtherModel first offers them as one HeroLook to ShowOnStand; only if that returns false does
 * it fall back to the window's model, which ShowModel builds if none exists. ShowModel makes its
 * body from the career, while setOtherModel instantiates the templates it is given. Both pass the
 * finished body to Place, and Dress puts on weapon, armor and wing.
 */
namespace Qinglan;

// Figures of other players, put together from what the server tells of them.
partial class UIBase
{
    static readonly Vector3 nearer = new(0, 0, -1.4f);

    public void ShowOtherModel(string modelName, string model_headName, ModelPos modelPos, CHARACTER_CAREER career, int weaponId, int coatId,
        int fashionId, uint wingId, int sexIndex, uint hairId, uint faceId, uint hairTypeEquip, ulong fashionColor, ulong hairColor, bool isrotate)
    {
        var look = new HeroLook(career, sexIndex)
        {
            Face = (int)faceId,
            Hair = (int)hairId,
            Weapon = weaponId,
            Coat = coatId,
            Fashion = (uint)fashionId,
            FashionHair = hairTypeEquip,
            FashionColor = fashionColor,
            HairColor = hairColor,
            Wing = wingId,
        };
        if (ShowOnStand(OtherFoot, look)) return;
        // A figure that exists already is only switched on again; the ids of this call take effect
        // only when a new one is built.
        if (model.Exists) model.Active = true;
        else ShowModel(modelName, model_headName, modelPos, FootOf(OtherFoot), career, weaponId, coatId, fashionId, wingId,
            sexIndex, hairId, faceId, hairTypeEquip, fashionColor, hairColor, isrotate);
    }

    /// <summary>Shows the figure of another player. Several figures may stand beside each other.</summary>
    /// <param name="modelName">Has no effect, like <paramref name="model_headName"/>.</param>
    public void ShowModel(string modelName, string model_headName, ModelPos modelPos, Vector3 rootPos, CHARACTER_CAREER career, int weaponId,
        int coatId, int fashionId, uint wingId, int sexIndex, uint hairId, uint faceId, uint hairTypeEquip, ulong fashionColor,
        ulong hairColor, bool isrotate)
    {
        if (Global.CreateCareerMode(career, sexIndex, hairId, faceId) is not { } body) return;
        if (isrotate) body.Add<rolRotation>();
        body.Name = isrotate ? rolRotation.Player : "ui_player_team";
        // Career, sex and weapon are enough here, because ClipFolder reads nothing else of the
        // look. With weapon 0, for example, it returns anim_kongshou.
        Stand(body.GetOrAdd<ClipPlayer>(), new(career, sexIndex) { Weapon = weaponId });
        var figure = Dress(body, weaponId, coatId, (uint)fashionId, fashionColor, sexIndex, wingId);
        // Skipped only if both ids are 0; a hair style from the equipment is applied even when
        // hairId is 0.
        if (hairTypeEquip != 0 || hairId != 0) figure.setHairTexture(hairId, hairTypeEquip, hairColor, true, sexIndex);
        figure.Enabled = false;
        Place(body, modelPos, rootPos, modelPos.modelScale, nearer);
    }

    /// <summary>Shows a figure whose body and head are given. The head is only kept in <see cref="model_head"/>.</summary>
    public void setOtherModel(Template? asset, Template? headModel, ModelPos modelPos, Vector3 rootPos, CHARACTER_CAREER career,
        int weaponId, int coatId, int fashionId, uint wingId)
    {
        var body = BundleMemManager.Instance.instantiateObj(asset, bDestroy: true);
        model_head = BundleMemManager.Instance.instantiateObj(headModel, bDestroy: true);
        body.Add<rolRotation>();
        // Only a single figure is dressed here. The parameters carry neither color nor sex, so 0
        // and OwnSex stand in for them.
        if (isSingle)
        {
            Dress(body, weaponId, coatId, (uint)fashionId, 0, CharacterPlayerUI.OwnSex, wingId).Enabled = false;
            NPCManager.Instance.createCamera(false);
        }
        Place(body, modelPos, rootPos, modelPos.modelScale);
        body.Name = rolRotation.Player;
    }

    CharacterPlayerUI Dress(Node body, int weapon, int coat, uint fashion, ulong color, int sex, uint wing)
    {
        var figure = body.GetOrAdd<CharacterPlayerUI>();
        figure.bIsInstance = isSingle;
        figure.setWeaponTexture(weapon);
        figure.setArmorTexture(coat, fashion, color, true, sex);
        // Wing 0 means none. For any other id, character_avatar must exist by now.
        if (wing != 0) figure.character_avatar!.installWing(wing, true);
        return figure;
    }

    static void Stand(ClipPlayer player, HeroLook look)
    {
        // A body that brings its own idle clip keeps it, and ClipFolder is not evaluated.
        if (player[Idle] is null) AnimationManager.Instance.LoadAnimationAys(player, $"{look.ClipFolder}/{Idle}", Idle, null, true);
        player.Play(Idle);
    }
}
