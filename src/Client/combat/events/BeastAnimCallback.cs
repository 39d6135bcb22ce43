using System.Globalization;

namespace Qinglan;

/// <summary>Handles the events in the clips of pets, and of monsters whose models ask for it. These events don't tell how long an effect
/// lasts.</summary>
/// <param name="effectLife">Seconds that effects on and below the beast last.</param>
/// <param name="missileLife">Seconds that the missiles of the beast last.</param>
abstract class BeastAnimCallback(float effectLife, float missileLife) : Component
{
    const string Models = "Model/prefab/", Hand = "left_hand";
    const string HandBone =
        "Bip01/Bip01 Pelvis/Bip01 Spine/Bip01 Spine1/Bip01 Neck/Bip01 L Clavicle/Bip01 L UpperArm/Bip01 L Forearm/Bip01 L Hand/" + Hand;
    const float Mouth = 0.5f, ChopSeconds = 0.2f, HandSeconds = 2, BoneSeconds = 2.5f, TargetSeconds = 5;

    protected static EffectManager Effects => EffectManager.Instance;
    protected static bool Leads => CharacterPlayer.character_property.getHostComputer();

    /// <summary>The beast whose effects are shown. Null if there is none, or if its effects are switched off.</summary>
    protected abstract Character? Shown { get; }
    /// <summary>Whether this client counts the blows of the beast.</summary>
    protected abstract bool Strikes { get; }

    /// <summary>The point of the stage at which the beast aims; null for none.</summary>
    protected virtual Vector3? Target => Shown?.skill?.getCurrentSkill()?.getSkillTargetPoint();

    [Callable]
    public void shoot(string path)
    {
        if (Shown is { } beast)
            MissleManager.Instance.createMissle(path, beast.Position + new Vector3(0, Mouth, 0), beast.getFaceDir(),
                SkillReach.MissileSpeed, missileLife, beast);
    }

    [Callable]
    public void chop(string path)
    {
        if (Strikes && Shown is { } beast && beast.getTagPoint("attack") is { } claw)
            MissleManager.Instance.createSkillArea(path, default, claw, beast.skill?.GetCommonAttack(), ChopSeconds, 0, 0, 1);
    }

    [Callable]
    public void playEffect(string path)
    {
        if (Shown is not null) Effects.createFX(path, Node, effectLife);
    }

    [Callable]
    public void playEffectOnLeftHand(string path)
    {
        bool bare = Node.GetOrNull<Character>() is null;
        if (path.Length > 0 && (bare ? Node.FindOrNull(HandBone) : Shown?.getTagPoint(Hand)) is { } hand)
            Effects.createFX(path, hand, bare ? BoneSeconds : HandSeconds);
    }

    [Callable]
    public void playEffectWorldCoord(string path)
    {
        if (Shown is { } beast) Effects.createFX(path, beast.Position, Node.WorldRotation, effectLife);
    }

    [Callable]
    public void playEffectWorldCoordByTarget(string path)
    {
        if (Target is { } place) Effects.createFX(path, place, Node.WorldRotation, TargetSeconds);
    }

    [Callable]
    public void playAudio(string sound)
    {
        if (Shown is not null) AudioManager.Instance.PlayAudio(Node, sound);
    }

    [Callable] public void playEffectFly() => GeneradeCollider();

    /// <summary>Called when the player's pet begins a cast, and by events in the clips of scripts. Starts the pet's blows, and sends the skill's
    /// projectile, if it has one.</summary>
    [Callable]
    public void GeneradeCollider()
    {
        if (Shown is not { } beast || beast.skill?.getCurrentSkill() is not { } cast) return;
        if (beast == CharacterPlayer.sPlayerMe?.m_kPet && cast.m_kData.type != eSkillType.eSkillType_AssistantSkill)
            Node.GetOrNull<SkillArea>()?.setSkill(cast);
        if (cast.m_kSkillInfo.skillRangePre is { Length: > 0 } name)
            MissleManager.Instance.CreatePlayerSkillCollider(Models + name, default, beast, cast);
    }
}

sealed class PetAnimCallback() : BeastAnimCallback(effectLife: 5, missileLife: 10)
{
    Character? monster => Node.GetOrNull<CharacterPetNew>();
    bool IsOwn => monster is { } pet && pet == CharacterPlayer.sPlayerMe?.m_kPet;

    protected override Character? Shown => IsOwn || SettingManager.Instance._Other_Effect_Show ? monster : null;
    protected override bool Strikes => Leads;
    protected override Vector3? Target => IsOwn ? monster!.FightPropert?.m_kLockedEnemy?.Position : base.Target;
}

sealed class MonsterAnimCallback() : BeastAnimCallback(effectLife: 10, missileLife: 1.2f)
{
    protected override Character? Shown => Node.GetOrNull<CharacterMonster>();
    protected override bool Strikes => Leads || !Global.InMapType(MapCate.Dungeon);

    /// <summary>For scripts: warns of the ground that the present cast will strike.</summary>
    /// <param name="mark">"path,width,height,seconds"</param>
    [Callable]
    public void playEffectWorldCoordDamagaRange(string mark)
    {
        if (mark.Split(',') is not [var path, var wide, var high, var seconds, ..] || Shown is not { } monster) return;
        if (!Number(wide, out float width) || !Number(high, out float height) || !Number(seconds, out float life)) return;
        var place = monster.skill?.getCurrentSkill()?.m_kData.type switch
        {
            eSkillType.eSkillType_RangeTargetRange => Target!.Value,
            eSkillType.eSkillType_RangeTargetLine => monster.Position + Node.Forward * (width / 2),
            eSkillType.eSkillType_RangeTargetSelf => monster.Position,
            _ => default,
        };
        Effects.createFX(path, place, Node.WorldRotation, width, height, life, monster.GetProperty()!.GetInstanceID());

        static bool Number(string text, out float number) => float.TryParse(text, CultureInfo.InvariantCulture, out number);
    }
}
