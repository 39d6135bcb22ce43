using System.Globalization;

namespace Qinglan;

/// <summary>Handles the events in a character's clips. The table of animation events names these functions.</summary>
sealed class CharacterAnimCallback : Component
{
    const float Small = 0.1f, Big = 0.6f, Usual = 2;
    /// <summary>The height at which projectiles meet a player on foot, and on a mount.</summary>
    static readonly Vector3 breast = new(0, 0.4f, 0), saddle = new(0, 0.7f, 0);

    Character? character;

    Character Owner => character.Exists ? character : character = Node.Get<Character>();
    SkillAppear? Cast => Owner.skill?.getCurrentSkill();
    static EffectManager Effects => EffectManager.Instance;
    static SkillArea? SharedArea => MainLogic.sMainLogic?.m_SkillArea;

    /// <summary>Whether the effects of this character are shown. Those of other players and their clones can be switched off.</summary>
    bool Wanted => Owner is not (CharacterPlayerOther or CharacterFenShenOther) || Global.bInArena || SettingManager.Instance._Other_Effect_Show;
    bool Shows => Owner.m_bVisible && Wanted;

    /// <summary>Calls the effect's function by its name. False if there is no such function that takes a duration.</summary>
    /// <param name="path">The effect's path.</param>
    /// <param name="life">The effect's duration in seconds; 0 if the table gives none.</param>
    public bool Play(string function, string path, float life)
    {
        if (life <= 0) life = Usual;
        switch (function)
        {
            case nameof(playEffect): playEffect(path, life); break;
            case nameof(playEffectWorldCoord): playEffectWorldCoord(path, life); break;
            case nameof(playEffectWorldCoordRoot): playEffectWorldCoordRoot(path, life); break;
            case nameof(playEffectWorldCoordByTarget): playEffectWorldCoordByTarget(path, life); break;
            case nameof(playEffectByTarget): playEffectByTarget(path, life); break;
            case nameof(playEffectFly): playEffectFly(path, life); break;
            default: return false;
        }
        return true;
    }

    // ---- effects

    /// <summary>Shows an effect that moves with the character.</summary>
    public void playEffect(string eff, float destroytime)
    {
        if (Shows) Effects.createPlayerFXString(eff, Node, destroytime, Owner, true);
    }

    /// <summary>Shows an effect that stays where the character stands at this moment, turned as he is.</summary>
    public void playEffectWorldCoord(string eff, float destroytime)
    {
        if (Shows) Effects.createPlayerFXString(eff, Node, destroytime, Owner, false);
    }

    public void playEffectWorldCoordRoot(string eff, float destroytime) => ShineAt(eff, Owner.mirroPos, destroytime);
    public void playEffectByTarget(string eff, float destroytime) => ShineAt(eff, AimedCell, destroytime);

    public void playEffectWorldCoordByTarget(string eff, float destroytime)
    {
        if (!Shows) return;
        if (Owner is CharacterMonsterNetElse monster)
        {
            ShineAt(eff, monster.pos, destroytime);
            monster.pos = default;
        }
        // For other players the client knows only at which cell their cast aims.
        else if (Owner is CharacterPlayerOther && !Global.InMapType(MapCate.Arena)) ShineAt(eff, AimedCell, destroytime);
        else if (Owner.FightPropert?.m_kLockedEnemy is { } enemy) ShineAt(eff, enemy.mirroPos, destroytime);
    }

    public void playEffectFly(string eff, float destroytime)
    {
        if (!Shows || Cast is not { } cast) return;
        if (Owner is CharacterPlayerOther) SharedArea?.m_lockEnmyPos = AimOfOther;
        // In the arena this client deals the blows, and counts them from the beginning of the cast. Here they would begin anew.
        else if (!Global.InMapType(MapCate.Arena)) Arm(SharedArea, cast);
        MissleManager.Instance.CreatePlayerSkillCollider(eff, default, Owner, cast);
    }

    /// <summary>Called when the present cast begins. Starts the blows that this client counts, and sends the skill's projectile, if it has
    /// one.</summary>
    [Callable]
    public void GeneradeCollider()
    {
        if (!Owner.m_bVisible || Cast is not { } cast) return;
        if (Owner is CharacterPlayer) Arm(SharedArea, cast);
        else if (Global.InMapType(MapCate.Arena)) Arm(Node.GetOrNull<SkillArea>(), cast);
        else if (Owner is CharacterPlayerOther) SharedArea?.m_lockEnmyPos = cast.getSkillTargetPoint();
        if (cast.m_kSkillInfo.skillRangePre is { Length: > 0 } path) MissleManager.Instance.CreatePlayerSkillCollider(path, default, Owner, cast);
    }

    /// <summary>For scripts that replace the two methods called here, which do nothing themselves.</summary>
    public static void ClearFightDirty(Character? _)
    {
        MonsterManager.Instance.ClearHasBeenDamagedFlag();
        PlayerManager.Instance.ClearHasBeenDamagedFlag();
    }

    [Callable]
    public void clearMonsterFightDirty()
    {
        ClearFightDirty(Owner);
        BattleManager.Instance.ClearFightDirty();
    }

    /// <summary>Shows an effect at a point of the map, unless the point is zero, which stands for no place.</summary>
    void ShineAt(string path, Vector3 place, float life)
    {
        if (Shows && place != default) Effects.createPlayerFX(path, place, Quaternion.Identity, life);
    }

    Vector3 AimedCell => Cast is { cur_SkillMovePoint: var cell } ? PathGrid.Center(cell.nIndexX, cell.nIndexZ) : default;

    Vector3 AimOfOther => Owner.AttackTarget switch
    {
        { Exists: true, m_mount: { Exists: true } mount } => mount.Node.WorldPosition + saddle,
        { Exists: true } target and not CharacterMonster => target.Position + breast,
        null when Global.InMapType(MapCate.Arena) && CharacterPlayer.sPlayerMe is { } me => me.Position,
        _ => Global.Convert3DCamera(AimedCell, SkillAppear.AimHeight),
    };

    void Arm(SkillArea? area, SkillAppear cast)
    {
        area?.setSkill(cast);
        area?.owner = Owner;
    }

    // ---- sounds and the weapon, whose streak the character shows himself

    [Callable]
    public void playAudio(string clip)
    {
        if (!Wanted) return;
        if (Owner is CharacterPlayer || Companion.IsOwnClone(Owner)) AudioManager.Instance.playCommonAudio(clip, Node);
        else AudioManager.Instance.PlayAudio(Node, clip);
    }

    [Callable]
    public void playWeaponSound()
    {
        if (Shows && Node.All<Weapon>() is [var weapon, ..]) weapon.playWeaponSound();
    }

    [Callable] public void createAddDefend() => Owner.hideWeaponTrail();

    // ---- shaking the view, whichever character strikes

    [Callable] public void shakeCameraUpDown(string time) => Effects.Shake(ECameraShakeType.CST_UP_DOWN, Seconds(time));
    [Callable] public void shakeCameraLeftRight(string time) => Effects.Shake(ECameraShakeType.CST_LEFT_RIGHT, Seconds(time));
    [Callable] public void ShakeCameraFrontBack(string time) => Effects.Shake(ECameraShakeType.CST_FRONT_BACK, Seconds(time));
    [Callable] public void shakeCameraRandomRadius(string time) => Effects.Shake(ECameraShakeType.CST_SPHERE, Seconds(time));
    [Callable] public void shakeCameraSmallPlayerFront(string time) => Effects.createCameraShake(0, Small, Seconds(time));
    [Callable] public void shakeCameraBigPlayerFront(string time) => Effects.createCameraShake(0, Big, Seconds(time));
    [Callable] public void shakeCameraSmallUpDown(string time) => Effects.createCameraShake(1, Small, Seconds(time));
    [Callable] public void shakeCameraBigUpDown(string time) => Effects.createCameraShake(1, Big, Seconds(time));
    [Callable] public void shakeCameraSmall(string time) => Effects.createCameraShake(2, Small, Seconds(time));
    [Callable] public void shakeCameraBig(string time) => Effects.createCameraShake(2, Big, Seconds(time));

    static float Seconds(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float seconds) ? seconds : 0;
}
