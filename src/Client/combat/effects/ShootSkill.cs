namespace Qinglan;

/// <summary>The projectile of a skill. That of any player, or of the clone of this client's player, flies to the caster's enemy, or to the
/// point at which he aims, and disappears there. That of a pet, a monster or another player's clone disappears at once. The server deals the damage
/// after the same time of flight.</summary>
sealed class ShootSkill : LentComponent
{
    /// <summary>The projectiles of these skills stay at their aim until their time is over.</summary>
    const int MageLingers = 203002, SwordLingers = 202002;
    const float LingerSeconds = 1.33f;

    SkillAppear? skill;
    Character? lock_character;
    Node? carried;
    float age;

    /// <summary>The point of the stage at which the projectile aims; zero for none.</summary>
    public Vector3 LockEnmyPos { get; set; }
    /// <summary>The direction of the flight. Straight up the map stands for no direction.</summary>
    public Vector3 fly_dir { get; private set; }
    public float fly_speed;
    public Character? owner;

    public SkillAppear? getSkill() => skill;

    bool Lingers => skill!.SkillId / 1000 is MageLingers or SwordLingers;

    public void setSkill(SkillAppear? s)
    {
        if ((skill = s) is null) return;
        (owner, lock_character, LockEnmyPos, fly_dir, fly_speed, age) = (s!.getOwner(), null, default, Vector3.UnitZ, 0, 0);
        if (!owner.Exists) return;
        var me = CharacterPlayer.sPlayerMe;
        if (owner is CharacterPlayerOther or CharacterMonster) LockEnmyPos = s.getSkillTargetPoint() with { Y = Node.WorldPosition.Y };
        else if ((owner == me || owner == me?.m_kFenShen || owner == me?.m_kPet) && owner.FightPropert?.m_kLockedEnemy is { } enemy)
        {
            LockEnmyPos = Breast(enemy);
            if (owner is not CharacterPetNew) lock_character = enemy;
        }
        if (LockEnmyPos != default) Face(LockEnmyPos - Node.WorldPosition);
    }

    public void Head(Vector3 dir) => Face(fly_dir = dir);

    /// <summary>Hands over a node that is destroyed when the flight ends.</summary>
    public void Carry(Node part) => carried = part;

    public override void OnDisable()
    {
        base.OnDisable();
        carried?.Destroy();
        (skill, owner, lock_character, carried) = (null, null, null, null);
    }

    public override void Update()
    {
        if (MainLogic.sMainLogic?.isGameSuspended() == true || skill is null) return;
        bool aimed = owner is CharacterPlayerOther || lock_character is not null;
        if (aimed && !CharacterPlayer.sPlayerMe.Exists) return;
        age += Time.Delta;
        if (!aimed || !Fly() || Lingers && age >= LingerSeconds) EffectManager.GiveBack(Node);
    }

    /// <summary>Moves the projectile one step. False when it has arrived, or cannot move.</summary>
    bool Fly()
    {
        // The projectile follows its enemy, who runs during the flight, mostly towards the caster.
        if (lock_character is { Exists: true, Active: true } enemy && enemy.GetProperty()?.getHP() > 0) LockEnmyPos = Breast(enemy);
        var way = LockEnmyPos - Node.WorldPosition;
        if (way == default) return Lingers;
        Head(Vector3.Normalize(way));
        if (fly_dir == Vector3.UnitZ || fly_speed == 0) return false;
        float step = fly_speed * Time.Delta;
        bool arrives = step >= way.Length();
        Node.WorldPosition = arrives ? LockEnmyPos : Node.WorldPosition + fly_dir * step;
        return Lingers || !arrives;
    }

    void Face(Vector3 way)
    {
        if (way.X != 0 || way.Z != 0) Node.WorldRotation = Character.Looking(way);
    }

    static Vector3 Breast(Character enemy) => enemy.getTagPoint("v_mantle")?.WorldPosition ?? enemy.Position;
}
