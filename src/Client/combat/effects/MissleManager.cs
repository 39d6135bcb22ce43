namespace Qinglan;

/// <summary>Makes the missiles, projectiles and areas that carry a skill through the scene. Outside the arena the server decides whom they hit.
/// Missiles and projectiles that are given by name come from the pool of effects.</summary>
sealed class MissleManager
{
    /// <summary>The height of the hands, from which projectiles start, and the longest flight in seconds, which suffices to cross the
    /// screen.</summary>
    const float Hands = 0.3f, LongestFlight = 3;

    public static MissleManager Instance => One<MissleManager>.Instance;

    static EffectManager Effects => EffectManager.Instance;
    static BundleMemManager Assets => BundleMemManager.Instance;

    // ---- missiles of monsters and pets

    public void createMissle(string name, Vector3 pos, Vector3 dir, float speed, float time, Character monster) =>
        Effects.Load(name, EffectManager.Endless, copy => LentComponent.On<Missile>(copy).Fire(pos, dir, speed, time, monster), static _ => { });

    public void createMissle(Template template, Vector3 pos, Vector3 dir, float speed, float time, Character monster) =>
        LentComponent.On<Missile>(Assets.instantiateObj(template, bDestroy: true)).Fire(pos, dir, speed, time, monster);

    // ---- areas; the skill alone decides how often they strike

    public void createSkillArea(string res, Vector3 pos, Node? parent, SkillAppear? skill, float life, int hurtType, int hurtMax, float cdMax) =>
        Assets.loadTemplate(res, template => createSkillArea(template, pos, parent, skill, life, hurtType, hurtMax, cdMax));

    public void createSkillArea(Template? template, Vector3 pos, Node? parent, SkillAppear? skill, float life, int hurtType, int hurtMax,
        float cdMax) => Area(template, pos, parent, life).GetOrAdd<SkillArea>().setSkill(skill);

    public void createSkillAreaAbsorb(string res, Vector3 pos, Node? parent, SkillAppear skill, float life) =>
        Assets.loadTemplate(res, template => Area(template, pos, parent, life).GetOrAdd<SkillAreaAbsorb>().setSkill(skill));

    // ---- projectiles

    /// <summary>Sends a projectile from the caster's hands to his enemy, and turns the caster towards that enemy.</summary>
    public void CreatePlayerSkillCollider(string res, Vector3 posex, Character character, SkillAppear skill)
    {
        var start = character.Position + new Vector3(0, Hands, 0);
        // The aim is read at once, as the next cast of another player may change it while the template loads.
        var aim = MainLogic.sMainLogic?.m_SkillArea?.m_lockEnmyPos ?? default;
        Effects.Load(res, LongestFlight, copy =>
        {
            var shot = Shoot(copy, start, skill, SkillReach.MissileSpeed);
            if (!character.Exists) return;
            if (character is CharacterPlayerOther)
            {
                shot.LockEnmyPos = aim;
                if (character.AttackTarget.Exists) character.setFaceDir(aim - character.Position);
            }
            if (character.FightPropert?.m_kLockedEnemy is { } enemy) character.setFaceDir(enemy.Position - character.Position);
        });
    }

    /// <summary>For scripts: sends a projectile ahead of the caster, or behind him if the speed is below 0.</summary>
    public void CreateSkillCollider(string res, Vector3 pos, Character character, SkillAppear skill)
    {
        var look = skill.m_kSkillInfo;
        if (look.rangeFollow != 0) return;
        CreateSkillAreaMissle(character, res, character.Position, character.getFaceDir() * (look.collideSpeed < 0 ? -1 : 1),
            MathF.Abs(look.collideSpeed), skill, look.collideLife, 0, 0, 1);
    }

    public void CreateSkillAreaMissle(Character character, string res, Vector3 pos, Vector3 dir, float speed, SkillAppear skill, float life,
        int hurtType, int hurtMax, float cdMax) => Effects.Load(res, life, copy =>
    {
        var shot = Shoot(copy, pos, skill, speed);
        shot.Head(dir);
        if (character is CharacterPlayerOther && !Global.InMapType(MapCate.Arena)) shot.LockEnmyPos = skill.getSkillTargetPoint();
        if (character.Exists) AddTrail(copy, character, life);
    });

    static ShootSkill Shoot(Node copy, Vector3 from, SkillAppear skill, float speed)
    {
        copy.WorldPosition = from;
        var shot = LentComponent.On<ShootSkill>(copy);
        shot.setSkill(skill);
        shot.fly_speed = speed;
        return shot;
    }

    /// <summary>Lets a projectile that was thrown by a swing draw the streak of the weapon.</summary>
    static void AddTrail(Node missile, Character character, float life)
    {
        bool swings = character switch
        {
            CharacterPlayer => CharacterAI.IsInState(character, CharacterAI.CHARACTER_STATE.CS_ATTACK),
            CharacterPlayerOther => CharacterAI.IsInState(character, CharacterAI.CHARACTER_STATE.CS_SKILL),
            _ => false,
        };
        var weapon = ConfigDataManager.GetInstance().getEquipmentTemplate().getTemplateData(character.GetProperty()?.getWeapon() ?? 0);
        if (!swings || weapon.weapon_trail_texture.Length == 0) return;
        var loan = new EffectManager.Loan(missile);
        Assets.loadTemplate(weapon.weapon_trail_texture, template =>
        {
            if (loan.Lasts) missile.Get<ShootSkill>().Carry(Area(template, default, missile, life));
        });
    }

    /// <summary>Makes an area. Without a template the node is empty, and works all the same.</summary>
    static Node Area(Template? template, Vector3 pos, Node? parent, float life)
    {
        var area = Assets.instantiateObj(template, pos, Quaternion.Identity, bDestroy: true);
        if (parent.Exists) area.Attach(parent, pos);
        area.DestroyLater(life);
        return area;
    }
}
