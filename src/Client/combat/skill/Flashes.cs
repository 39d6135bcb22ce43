namespace Qinglan;

/// <summary>The character vanishes, and stands a few steps behind a moment later.</summary>
class SkillFlash(int nSkillId) : SkillAppear(nSkillId)
{
    public const int Id = 400002001;
    const float Seconds = 0.2f, Distance = 5;

    Vector3 m_vecInitFaceDir;
    float left;

    protected virtual Vector3 Direction => -owner.getFaceDir();

    public override void active()
    {
        owner.skill!.setCurrentSkill(this, true);
        IsActive = true;
        Show(false);
        (m_vecInitFaceDir, left) = (Direction, Seconds);
    }

    public override bool isActive() => IsActive && left > 0;
    public override void update(float delta) => left -= delta;

    public override void deActive()
    {
        base.deActive();
        Show(true);
        owner.SetPos(owner.Position + m_vecInitFaceDir * Distance);
    }

    void Show(bool shown)
    {
        foreach (var part in owner.Node.All<MeshPart>(inactive: true)) part.Enabled = shown;
    }
}

sealed class SkillFlashBack(int nSkillId) : SkillFlash(nSkillId);

/// <summary>The same ahead.</summary>
sealed class SkillMagFlash(int nSkillId) : SkillFlash(nSkillId)
{
    public new const int Id = 400003001;

    protected override Vector3 Direction => owner.getFaceDir();
}

sealed class SkillRollCmd(int nSkillId) : SkillAppear(nSkillId, BATTLE_STATE.BS_ROLL);
