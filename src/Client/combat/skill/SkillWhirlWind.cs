/*
 * Moves the caster a step in each update, turns him along his way and keeps the whirling sound
 * going. Direction picks the way from the pointer or the skill target, and once the counted time
 * exceeds Time_Length, update asks the AI for CS_IDLE.
 */
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>For scripts: the player whirls to where he points, or after his target.</summary>
sealed class SkillWhirlWind(int nSkillId) : SkillAppear(nSkillId)
{
    const string Sound = "Sound/playerSound/xuanfengzhan";
    const float Near = 1.4f, Reach = 1000;

    float m_fWindTime;
    /// <summary>
    /// Null until the load calls back; until then he whirls in silence.
    /// </summary>
    SoundClip? clip;

    public override void init()
    {
        base.init();
        AudioManager.Instance.ExtentAudioLoad(Sound, loaded => clip = loaded);
    }

    public override void update(float delta)
    {
        if (m_fWindTime > Time_Length) owner.GetAI()?.SendStateMessage(CS_IDLE);
        m_fWindTime += delta;
        float step = updateTime(delta);
        // Leaves after the time is counted, so a press on the UI or in the arena stops the steps
        // but does not lengthen the skill.
        if (Input.Held(Key.Pointer) && (Global.isUIBeTouched() || Global.InMapType(MapCate.Arena))) return;
        // The minimum length keeps him from trembling on the goal and keeps a zero vector out of
        // Normalize.
        if (Direction() is { } way && way.Length() > 0.1f)
        {
            Walk(Vector3.Normalize(way) * (step * m_kSkillInfo.moveSpeed));
            owner.FaceAlong(way);
        }
        // Starts the clip only when the source is silent, so it repeats without being cut off in
        // each frame.
        if (AudioManager.Instance.AudioActive && clip.Exists && owner.Node.GetOrNull<Sound>() is { Playing: false } source)
        {
            source.Clip = clip;
            source.Play();
        }
    }

    public override void deActive()
    {
        base.deActive();
        owner.Node.GetOrNull<Sound>()?.Stop();
    }

    /// <summary>The way along which the player whirls; null if he stays where he is.</summary>
    Vector3? Direction()
    {
        // Without a target the subtraction gives null, and he stays.
        if (!Input.Held(Key.Pointer)) return owner.skill?.getSkillTarget()?.mirroPos - owner.mirroPos;
        if (Global.cameraMain is not { } camera
            || !Physics.Cast(camera.RayAt(Input.Pointer), out var hit, Layers.Mask("Floor", "BGRenderTex"), Reach)) return null;
        var point = hit.Point with { Y = 0 };
        if (MonsterManager.Instance.GetPointNearestMonster(point, Near) is not { } monster) return point - owner.mirroPos;
        // Pointing at a monster only selects it; he goes after it once the pointer is released.
        owner.skill?.setSkillTarget(monster);
        return null;
    }
}
