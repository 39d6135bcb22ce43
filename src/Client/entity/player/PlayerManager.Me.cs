namespace Qinglan;

// Makes the player's own character.
partial class PlayerManager
{
    /// <summary>The body of a career and sex; empty for a career that there is not.</summary>
    public string GetRole_PathAndResourceName(CharacterProperty record) => ViewHelper.GetModelByCareer(record.getCareer(), record.getSex());

    /// <summary>Whatever is missing is replaced, so that the world is entered in any case.</summary>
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
        figure.Add<HitBox>(box => (box.Center, box.Size, box.Trigger) = (new(0, 0.3f, 0), new(0.2f, 0.6f, 0.2f), true));
        record.SetPropertyOwner(player);
        player.skill = CareerSkill.AddTo(figure, record.getCareer());
        player.skill.SetSkillOwner(player);
        figure.Add<FightProperty>();
        figure.Add<CoolDownProperty>();
        figure.Add<AIPathFinding>();
        figure.Add<PickUpItem>();
        figure.Add<InputProperty>();
        player.m_hud = figure.Add<HUD>();
        player.AEventData = AnimationEventDataManager.Instance.getAnimationEventData(CharacterType.CT_PLAYER, (int)record.getCareer());
        player.applyProperty();
        player.setFaceDir(-Vector3.UnitZ);
        player.LoadOtherAnim();
        figure.Add<RenderProperty>();
    }
}
