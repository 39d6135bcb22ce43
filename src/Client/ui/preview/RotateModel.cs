namespace Qinglan;

/// <summary>For layouts of scripts: turns a figure until it nearly has its target angle, slowly at first and at the end.</summary>
sealed class RotateModel : Component
{
    const float Length = 6, Speed = -0.0295f, Near = 2;

    public Vector3 m_startRotate, m_targetRotate;
    public float multiple;
    /// <summary>When the turn began, and how long ago that was, in real seconds.</summary>
    public float m_startTime, m_sinceStartTime;
    /// <summary>Whether the turn has ended. A Lua script may then let the player turn the figure himself.</summary>
    public bool m_enableTouchRoate;

    public override void Start() => initStartRoateTime();
    public void initStartRoateTime() => m_startTime = (float)Time.RealNow;

    public void initModelRotation()
    {
        m_enableTouchRoate = false;
        Node.WorldAngles = m_startRotate;
    }

    public override void Update()
    {
        float t = m_sinceStartTime = (float)Time.RealNow - m_startTime;
        float y = Node.WorldAngles.Y;
        m_enableTouchRoate |= MathF.Abs(y - m_targetRotate.Y) <= Near;
        if (!m_enableTouchRoate) Node.WorldAngles = m_targetRotate with { Y = y + multiple * MathF.Abs(Length - t) * t * Speed };
    }
}
