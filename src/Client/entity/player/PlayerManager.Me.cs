namespace Qinglan;

// Makes the player's own character.
partial class PlayerManager
{
    /// <summary>The middle of the area with which the player touches things when he is on foot.</summary>
    public static readonly Vector3 TouchOnFoot = new(0, 0.3f, 0);

    /// <summary>The model of a body for this career and sex; empty if there is no such career.</summary>
    public string GetRole_PathAndResourceName(CharacterProperty record) => ViewHelper.GetModelByCareer(record.getCareer(), record.getSex());

    /// <summary>Creates the player's character. Missing parts are replaced, so that he can enter the world in any case.</summary>
    public void createPlayerMe(CharacterProperty record)
    {
        CharacterPlayer.character_property = record;
        var figure = RoleFigure.Make(record.getCareer(), record.getSex());
        figure.Persistent = true;
        var folders = ConfigDataManager.GetInstance().getInitRole().getInitRoleData((int)record.getCareer() * 10 + record.getSex());
        figure.Add<CharacterPlayer>(c => (c.animation_path, c.animation_kongshou_path) = (folders.anim_path, folders.anim_kongshou));
        var player = figure.Get<CharacterPlayer>();
        figure.Add<CharacterAnimCallback>();
        figure.Add<Sound>();
        Audio.Listener = figure;
        figure.Add<HitBox>(box =>
        {
            (box.Center, box.Size, box.Trigger) = (TouchOnFoot, new(0.2f, 0.6f, 0.2f), true);
            // Touches go through the player's own figure, as on a mount it would cover those who stand behind him.
            box.LetsTouchesThrough = true;
        });
        record.SetPropertyOwner(player);
        player.skill = CareerSkill.AddTo(figure, record.getCareer());
        player.skill.SetSkillOwner(player);
        figure.Add<FightProperty>();
        figure.Add<CoolDownProperty>();
        figure.Add<AIPathFinding>();
        figure.Add<PickUpItem>();
        figure.Add<BindProperty>();
        figure.Add<InputProperty>();
        player.m_hud = figure.Add<HUD>();
        player.AEventData = AnimationEventDataManager.Instance.getAnimationEventData(CharacterType.CT_PLAYER, (int)record.getCareer());
        player.applyProperty();
        player.setFaceDir(-Vector3.UnitZ);
        player.LoadOtherAnim();
        figure.Add<RenderProperty>();
        ShowShadow(true);
    }

    /// <summary>Gives the player a new shadow below his feet.</summary>
    /// <param name="showshadow">Not used. The settings decide whether the sun throws long shadows.</param>
    public void ShowShadow(bool showshadow)
    {
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        me.Node.FindOrNull(FootShade.Name)?.Destroy();
        FootShade.Add(me.Node);
    }

    /// <summary>For scripts: creates the bare body of a man with the player's career, which can be dressed in a window.</summary>
    public void createPlayerMeUI()
    {
        string path = ViewHelper.GetModelByCareer(CharacterPlayer.character_property.getCareer(), Constant.SEX_MALE);
        BundleMemManager.Instance.loadTemplate(path, template =>
        {
            if (template is null) Log.Error(path + " is not exist!");
            else BundleMemManager.Instance.instantiateObj(template, bDestroy: true).Add<CharacterPlayerUI>();
        });
    }
}
