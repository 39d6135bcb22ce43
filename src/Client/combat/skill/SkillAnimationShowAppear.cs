namespace Qinglan;

/// <summary>For scripts: plays the animation of a skill without casting the skill. Meanwhile the character slides ahead, or to a point.</summary>
sealed class SkillAnimationShowAppear : Appear
{
    const int None = -1, WithEffect = 10010, Directed = 10021;

    int skill_id = None;
    float show_time, show_speed;
    Vector3? move_to;

    public string effect_name = "";

    public int getCurrentSkillId() => skill_id;
    public void skillMoveTo(Vector3 pos) => move_to = pos;

    /// <summary>Prepares the animation. The caller must then pass this object to the character's ChangeAppear.</summary>
    public bool showSkill(int id)
    {
        var look = ConfigDataManager.GetInstance().getSkillExpressionConfig().getSkillExpressionData(SkillAppear.ConvertLevelIDToSingleID(id));
        (skill_id, show_speed) = (id, look.moveSpeed);
        if (owner.getAnimation(look.skillAction) is { } clip) show_time = clip.Length;
        return true;
    }

    public override void active()
    {
        on_active(show_time);
        LastAtLeast(show_time);
        if (skill_id == WithEffect && effect_name.Length > 0) EffectManager.Instance.createFX(effect_name, owner.Node, show_time);
    }

    public override void deActive()
    {
        base.deActive();
        skill_id = None;
    }

    public override void update(float delta)
    {
        float step = updateTime(delta) * show_speed;
        if (skill_id == None || skill_id == Directed && !Aim(step)) return;
        owner.movePosition(owner.getFaceDir() * step);
    }

    /// <summary>Turns the character towards the point. False when he has arrived, or if there is no such point.</summary>
    bool Aim(float step)
    {
        if (move_to is not { } goal) return false;
        if (Vector3.Distance(owner.Position, goal) > step)
        {
            owner.setFaceDir(goal - owner.Position);
            return true;
        }
        owner.setPosition(goal);
        move_to = null;
        return false;
    }
}
