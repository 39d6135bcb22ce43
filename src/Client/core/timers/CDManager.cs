namespace Qinglan;

/// <summary>The cooldown of one skill: its length, and how much of it has passed, in seconds.</summary>
sealed class CDObject
{
    public float m_fCDTime, m_fCurTime;
}

/// <summary>For scripts: cooldowns of skills, by the skills' ids. They run only while a script calls Update in each frame. The game's own cooldowns
/// are in <see cref="CoolDownProperty"/>.</summary>
sealed class CDManager
{
    const int FlashAway = 400003001;

    readonly Dictionary<int, CDObject> m_kCDObjContainer = [];
    readonly List<int> m_kNeedRemove = [];

    public static CDManager Instance => One<CDManager>.Instance;

    /// <summary>Starts the cooldown of a skill. A cooldown that is already running goes on unchanged.</summary>
    public void AddCDObj(int nTemplateId)
    {
        if (IsInCD(nTemplateId)) return;
        int milliseconds = ConfigDataManager.GetInstance().getSkillConfig().getSkillData(nTemplateId).cool_down;
        m_kCDObjContainer[nTemplateId] = new() { m_fCDTime = milliseconds * 0.001f };
    }

    public bool IsInCD(int nTemplateId) => m_kCDObjContainer.ContainsKey(nTemplateId);
    public bool IsInCD(SKILL_APPEAR skillAppear) => IsInCD(skillAppear == SKILL_APPEAR.SA_MAG_FLASH_AWAY ? FlashAway : 0);

    public void Start() { }

    public void Update()
    {
        m_kNeedRemove.Clear();
        foreach (var (id, cooling) in m_kCDObjContainer)
            if ((cooling.m_fCurTime += Time.Delta) > cooling.m_fCDTime)
                m_kNeedRemove.Add(id);
        foreach (int id in m_kNeedRemove) m_kCDObjContainer.Remove(id);
    }
}
