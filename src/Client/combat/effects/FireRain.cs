namespace Qinglan;

/// <summary>An effect that was made by a cast and goes on by itself.</summary>
class SpecialEffect : Component
{
    public SkillAppear? skill_cmd;
}

/// <summary>Flames fall here and there around a point of the map, each at a time of its own.</summary>
sealed class FireRain : SpecialEffect
{
    const float Height = 0.2f;

    /// <summary>Seconds that the whole rain lasts, that one flame lasts, and within which all flames have fallen.</summary>
    public float life_time = 10, step_delay = 1, unit_delta = 2;
    public int point_num;
    /// <summary>Half the side of the square into which the flames fall.</summary>
    public float range = 3;
    public string step1_res = "Effect/Effect_Prefab/Monster/Act/str_boss_skill03";
    public readonly List<Unit> rains = [];

    public sealed class Unit
    {
        public Vector3 pos;
        /// <summary>Whether this flame has fallen.</summary>
        public bool dirty1;
        /// <summary>Seconds until this flame falls.</summary>
        public float delta1;
    }

    public override void Start()
    {
        for (int i = 0; i < point_num; i++)
            rains.Add(new() { pos = Node.WorldPosition + new Vector3(Aside(), Height, Aside()), delta1 = Dice.Shared.NextSingle() * unit_delta });

        float Aside() => (Dice.Shared.NextSingle() * 2 - 1) * range;
    }

    public override void Update()
    {
        foreach (var flame in rains)
        {
            if (flame.dirty1) continue;
            if (flame.delta1 >= 0) flame.delta1 -= Time.Delta;
            else
            {
                flame.dirty1 = true;
                EffectManager.Instance.createFX(step1_res, MapCameras.Figure(flame.pos, 0), Quaternion.Identity, step_delay);
            }
        }
        if (life_time > 0) life_time -= Time.Delta;
        else Node.Destroy();
    }
}

/// <summary>For scripts: the cast that lets fire rain around its caster.</summary>
sealed class FireStorm(int nSkillId) : SkillAppear(nSkillId)
{
    public override void active()
    {
        base.active();
        BundleMemManager.Instance.loadTemplate("Skill/FireRain", template =>
        {
            if (!template.Exists || !owner.Exists) return;
            var rain = BundleMemManager.Instance.instantiateObj(template, owner.mirroPos, Quaternion.Identity, bDestroy: true);
            rain.GetOrNull<FireRain>()?.skill_cmd = this;
        });
    }
}
