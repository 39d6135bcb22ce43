namespace Qinglan;

/// <summary>Lets missiles fly. They only show what the server has decided: it strikes by itself.</summary>
sealed partial class MissleManager
{
    public static MissleManager Instance => One<MissleManager>.Instance;

    /// <summary>From the breast of the caster to his enemy, or to the cell at which he aims.</summary>
    public void CreatePlayerSkillCollider(string res, Vector3 posex, Character character, SkillAppear skill)
    {
        var target = character.FightPropert?.m_kLockedEnemy ?? character.skill?.getSkillTarget();
        if (target is null && skill.cur_SkillMovePoint.nIndexX <= 0) return;
        var aim = target is null ? skill.getSkillTargetPoint() : target.Position;
        EffectManager.Instance.Launch(res, character.Position, target, aim);
    }
}

/// <summary>Flies to its target and goes out there.</summary>
sealed class ShootSkill : Component
{
    const float fly_speed = 6, Height = 0.45f;

    Character? target;
    Vector3 aim;
    int life;

    public void Fly(Vector3 from, Character? target, Vector3 aim)
    {
        (this.target, this.aim, life) = (target, aim, Node.Life);
        Node.WorldPosition = from + new Vector3(0, Height, 0);
        Turn();
    }

    public override void OnDisable() => life = -1;

    public override void Update()
    {
        if (life != Node.Life) return;
        if (target.Exists) aim = target.Position;
        var way = aim + new Vector3(0, Height, 0) - Node.WorldPosition;
        float step = fly_speed * Time.Delta;
        if (way.Length() <= step) EffectManager.GiveBack(Node);
        else
        {
            Node.WorldPosition += Vector3.Normalize(way) * step;
            Turn();
        }
    }

    void Turn()
    {
        var way = aim - Node.WorldPosition;
        if (way.X != 0 || way.Z != 0) Node.WorldAngles = new(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0);
    }
}
