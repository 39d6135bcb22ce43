using System.Globalization;

namespace Qinglan;

/// <summary>What happens at moments of a character's clips. The table of animation events names these functions.</summary>
sealed partial class CharacterAnimCallback : Component
{
    const float Small = 0.1f, Big = 0.6f, Usual = 2;

    Character? character;

    Character Owner => character ??= Node.Get<Character>();
    static EffectManager Effects => EffectManager.Instance;

    /// <summary>Who hides has no effects, and those of other players can be switched off.</summary>
    bool Shows => Node.ActiveInTree && !Owner.HasBuff(BUFF_TYPE.BT_HIDING)
        && (Owner is not CharacterPlayerOther || Global.bInArena || SettingManager.Instance._Other_Effect_Show);

    /// <summary>False if the function is none of its own.</summary>
    /// <param name="path">Of the effect.</param>
    /// <param name="life">Seconds; 0 if the table gives none.</param>
    public bool Play(string function, string path, float life)
    {
        if (life <= 0) life = Usual;
        switch (function)
        {
            case "playEffect": if (Shows) Effects.createPlayerFXString(path, Node, life, Owner, true); break;
            case "playEffectWorldCoord": if (Shows) Effects.createPlayerFXString(path, Node, life, Owner, false); break;
            case "playEffectWorldCoordRoot": if (Shows) ShineAt(path, Owner.mirroPos, life); break;
            case "playEffectWorldCoordByTarget": if (Shows && Target is { } target) ShineAt(path, target, life); break;
            case "playEffectByTarget": if (Shows && AimedCell is { } cell) ShineAt(path, cell, life); break;
            case "playEffectFly":
                if (Shows && Owner.skill?.getCurrentSkill() is { } cast) MissleManager.Instance.CreatePlayerSkillCollider(path, default, Owner, cast);
                break;
            default: return false;
        }
        return true;
    }

    void ShineAt(string path, Vector3 place, float life) => Effects.createPlayerFX(path, place, Node.WorldRotation, life);

    /// <summary>Where the locked enemy stands on the map. Of others only the aim of their cast is known.</summary>
    Vector3? Target => Owner is CharacterPlayerOther && !Global.bInArena || Owner is CharacterMonster
        ? Owner.skill?.getSkillTarget()?.mirroPos ?? AimedCell
        : Owner.FightPropert?.m_kLockedEnemy?.mirroPos;

    Vector3? AimedCell => Owner.skill?.getCurrentSkill() is { cur_SkillMovePoint: { nIndexX: > 0 } cell } ? PathGrid.Center(cell.nIndexX, cell.nIndexZ) : null;

    // ---- called by name

    [Callable] public void playAudio(string sound) => AudioManager.Instance.PlayAudio(Node, sound);
    [Callable] public void shakeCameraSmallPlayerFront(string time) => Shake(0, Small, time);
    [Callable] public void shakeCameraBigPlayerFront(string time) => Shake(0, Big, time);
    [Callable] public void shakeCameraSmallUpDown(string time) => Shake(1, Small, time);
    [Callable] public void shakeCameraBigUpDown(string time) => Shake(1, Big, time);
    [Callable] public void shakeCameraSmall(string time) => Shake(2, Small, time);
    [Callable] public void shakeCameraBig(string time) => Shake(2, Big, time);

    [Callable]
    public void clearMonsterFightDirty() => BattleManager.Instance.ClearFightDirty();

    /// <summary>Only the player's own blows shake his view.</summary>
    void Shake(int type, float amplitude, string time)
    {
        if (Owner is CharacterPlayer && float.TryParse(time, CultureInfo.InvariantCulture, out float seconds)) Effects.createCameraShake(type, amplitude, seconds);
    }
}
