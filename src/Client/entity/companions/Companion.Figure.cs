namespace Qinglan;

// How a figure becomes the companion of a player, either this client's player or another one.
abstract partial class Companion
{
    const float ShadowSize = 0.5f;

    public static bool IsOwnClone(Character one) => one is CharacterFenShen and not CharacterFenShenOther;

    /// <summary>Makes a figure the master's companion. A figure that has belonged to somebody else begins anew.</summary>
    /// <param name="clips">The folder of its clips.</param>
    public static T Of<T>(Node figure, Character master, string clips, Vector3 place) where T : Companion
    {
        figure.GetOrAdd<ClipPlayer>();
        figure.GetOrAdd<PlayerAction>();
        figure.GetOrNull<T>()?.init();
        var companion = figure.GetOrAdd<T>();
        companion.SetMaster(master);
        figure.GetOrAdd<Sound>().InWorld = !IsOwnClone(companion);
        (companion.m_kMasterInstanceID, companion.mirroPos) = (master.GetProperty()!.GetInstanceID(), place);
        // The companion's weapon is a part of its figure, so it has no other clips for bare hands.
        companion.animation_path = companion.animation_kongshou_path = clips;
        companion.LoadCommonAnimation(clips, true);
        figure.GetOrAdd<KeepPosInCamera>().changePos(place, true);
        companion.m_hud = figure.GetOrAdd<HUD>();
        companion.m_hud.SetNameShow(true);
        if (master is CharacterPlayer || Global.InMapType(MapCate.Arena))
        {
            figure.GetOrAdd<AIPathFinding>();
            figure.GetOrAdd<CoolDownProperty>();
        }
        return companion;
    }

    /// <summary>Shows the companion. Called when its data have been set.</summary>
    protected void Show(HUD_CHARACTER_TYPE board, Skill? skills, int model)
    {
        skill = skills;
        skills?.SetSkillOwner(this);
        AEventData = AnimationEventDataManager.Instance.getAnimationEventData(character_type, model);
        if (Node.FindOrNull("shadow") is null)
            CommonSourcesManager.GetInstance().addCommonEffect(CommonSourcesPathType.CommonSourcesPathType_Shadow, default, Quaternion.Identity,
                new(ShadowSize), Node, name: "shadow");
        Node.GetOrAdd<RenderProperty>().CalBounds();
        setFaceDirImediatly(m_kMaster!.mirroPos - mirroPos);
        m_hud!.GenerateHeadUI(board, 0);
    }
}
