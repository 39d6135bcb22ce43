using static Rules.BUFF_TYPE;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Sits on the player and handles what the stick does besides walking: it interrupts automatic fighting and steers a whirlwind. The keys
/// steer the whirlwind, too.</summary>
[Order(-40)]
sealed class InputProperty : Component
{
    Character m_kOwner = null!;
    Vector2 m_kJoyStickPt;

    /// <summary>The stick is held, or a key that steers the player.</summary>
    public bool m_bInJoyStickStatus;
    /// <summary>For scripts: set when the player seizes the stick in the middle of a blow or a skill, and when the hunt for the goblins is over. The
    /// game itself does not read this.</summary>
    public bool m_bNeedLeaveFight;
    /// <summary>The direction on the map in which the stick or the keys point; zero if none is held, or if the player cannot move.</summary>
    public Vector3 m_kXuanFengZhanDir;

    bool MaySteer => m_kOwner.GetAI()?.GetCharacterState() != CS_DIE && !Global.m_bCameraCruise
        && MainLogic.sMainLogic?.isGameSuspended() != true && !TeamManager.Instance.BFollowState(false)
        && !m_kOwner.HasBuff(BT_DIZZY) && !m_kOwner.HasBuff(BT_FREEZE) && !m_kOwner.HasBuff(BT_FOLLOWER_MOUNT) && !m_kOwner.HasBuff(BT_DINGSHEN);

    public override void Wake() => m_kOwner = Node.Get<Character>();

    public override void OnEnable()
    {
        JoyStick.Started += Seized;
        JoyStick.Moved += Moved;
        JoyStick.Ended += ResetData;
    }

    public override void OnDisable()
    {
        JoyStick.Started -= Seized;
        JoyStick.Moved -= Moved;
        JoyStick.Ended -= ResetData;
    }

    public override void Update()
    {
        var stick = m_bInJoyStickStatus ? m_kJoyStickPt : Input.Move;
        m_kXuanFengZhanDir = stick != default && MaySteer ? Vector3.Normalize(new(stick.X, 0, stick.Y)) : default;
    }

    public void ResetData() => (m_bInJoyStickStatus, m_kJoyStickPt, m_kXuanFengZhanDir) = (false, default, default);

    void Seized()
    {
        if (TeamManager.Instance.BFollowState(true)) return;
        (m_bInJoyStickStatus, m_kJoyStickPt) = (true, default);
        if (m_kOwner.GetAI()?.GetCharacterState() is CS_ATTACK or CS_SKILL) m_bNeedLeaveFight = true;
        ShortcutManager.Instance.ChangeFightAutoState(false, false);
    }

    void Moved(Vector2 stick) => m_kJoyStickPt = stick;
}
