namespace Qinglan;

/// <summary>Shows the effects that belong to moments of a character's clips. To be written further: each stays where it has
/// begun, or flies to the target.</summary>
sealed partial class CharacterAnimCallback : Component
{
    const float Usual = 2, Speed = 6, Height = 0.45f;

    /// <summary>False if the function is none of its own.</summary>
    public bool Play(string function, string parameter, float seconds)
    {
        bool atTarget = function is "playEffectWorldCoordByTarget" or "playEffectByTarget", flies = function == "playEffectFly";
        if (!atTarget && !flies && function is not ("playEffect" or "playEffectWorldCoord" or "playEffectWorldCoordRoot")) return false;
        var me = Node.Get<Character>();
        if (EffectManager.Instance.createFX(parameter, function == "playEffect" ? Node : null, seconds > 0 ? seconds : Usual) is not { } effect) return true;
        if (function == "playEffect") return true;
        var target = me.skill?.getSkillTarget()?.Position ?? Aim(me);
        effect.WorldPosition = atTarget ? target : me.Position;
        effect.WorldRotation = Node.WorldRotation;
        if (!flies) return true;
        var lift = new Vector3(0, Height, 0);
        float time = MathF.Max(Vector3.Distance(me.Position, target) / Speed, 0.05f);
        Tween.Move(effect, time, me.Position + lift, target + lift);
        effect.DestroyLater(time);
        return true;
    }

    static Vector3 Aim(Character me) => me.skill?.getCurrentSkill() is { cur_SkillMovePoint: { nIndexX: > 0 } cell }
        ? Global.Convert3DCamera(PathGrid.Center(cell.nIndexX, cell.nIndexZ), 0)
        : me.Position + me.Node.Forward;
}
