namespace Qinglan;

/// <summary>A skill, or the potions, that have to rest. All times in seconds.</summary>
sealed class CoolDownObject(int key, float duration)
{
    public readonly int m_keyID = key;
    public readonly float m_fCDTime = duration;
    /// <summary>Below 0 if the rest was made longer.</summary>
    public float m_fCurTime;
    /// <summary>It waits only until another skill is over.</summary>
    public bool IsCommon;
}

/// <summary>Which skills of a character have to rest. One level of a skill keeps all its levels back.</summary>
sealed class CoolDownProperty : Component
{
    const int Potions = -1, HighestLevel = 10;

    public readonly List<CoolDownObject> m_kCDObjContainer = [];

    public bool IsInCD(int nTemplateId) => OfFamily(nTemplateId) is not null;
    public bool IsInCD(SKILL_APPEAR skillAppear) => Exactly(skillAppear == SKILL_APPEAR.SA_MAG_FLASH_AWAY ? SkillMagFlash.Id : 0) is not null;

    /// <summary>How long it has rested already; 0 if it need not.</summary>
    public float GetCD(int nSkillId) => (Exactly(nSkillId) ?? OfFamily(nSkillId))?.m_fCurTime ?? 0;

    /// <summary>0 if it is ready. A skill also waits while another keeps the character busy, and that is over much sooner.</summary>
    public float SecondsLeft(int skill) => (Exactly(skill) ?? OfFamily(skill)) is { } rest ? rest.m_fCDTime - rest.m_fCurTime : 0;

    /// <summary>It was used itself, and its rest is not over.</summary>
    public bool RestsByItself(int skill) => (Exactly(skill) ?? OfFamily(skill)) is { IsCommon: false };

    /// <summary>At least so long from now on, as another skill was used.</summary>
    public void SetCD(int nSkillId, float time)
    {
        if (Exactly(nSkillId) is not { } rest || rest.m_fCDTime - rest.m_fCurTime >= time) return;
        rest.m_fCurTime = rest.m_fCDTime - time;
        rest.IsCommon = true;
    }

    /// <summary>Whatever rests already goes on as it is.</summary>
    /// <param name="isCommonCD">It rests because another skill was used, which is <paramref name="currTemplateId"/>.</param>
    public void AddCDObj(int nTemplateId, bool isCommonCD, int currTemplateId)
    {
        if (nTemplateId == 0)
        {
            Log.Warn("nTemplateId = 0");
            return;
        }
        if (IsInCD(nTemplateId)) return;
        var skills = ConfigDataManager.GetInstance().getSkillConfig();
        int milliseconds = isCommonCD ? skills.getSkillData(currTemplateId).action_persist_time : skills.getSkillData(nTemplateId).cool_down;
        m_kCDObjContainer.Add(new(nTemplateId, milliseconds * 0.001f) { IsCommon = isCommonCD });
    }

    /// <summary>It has begun to rest before this client ran.</summary>
    public void Rest(int skill, float seconds)
    {
        if (!IsInCD(skill)) m_kCDObjContainer.Add(new(skill, seconds));
    }

    public void AddUseHPMPObj()
    {
        if (Exactly(Potions) is null) m_kCDObjContainer.Add(new(Potions, Global.drupCoolDownTime));
    }

    public override void Update()
    {
        for (int i = m_kCDObjContainer.Count - 1; i >= 0; i--)
        {
            var rest = m_kCDObjContainer[i];
            if ((rest.m_fCurTime += Time.Delta) > rest.m_fCDTime) m_kCDObjContainer.RemoveAt(i);
        }
    }

    CoolDownObject? Exactly(int key)
    {
        foreach (var rest in m_kCDObjContainer)
            if (rest.m_keyID == key) return rest;
        return null;
    }

    /// <summary>Higher levels than there are do not count.</summary>
    CoolDownObject? OfFamily(int skill)
    {
        foreach (var rest in m_kCDObjContainer)
            if (rest.m_keyID / 100 == skill / 100 && rest.m_keyID % 100 is >= 1 and <= HighestLevel) return rest;
        return null;
    }
}

sealed class RestScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(ScriptType.TellRests, GoOn)];

    static void GoOn(NotifyClientLuaMsg m)
    {
        foreach (int[] rest in m.Numbers().Chunk(2)) CharacterPlayer.sPlayerMe?.SGCoolDown?.Rest(rest[0], rest[1] / 1000f);
        Gate.Send(MsgConstant.MSG_UPDATE_SHOW_CD);
    }
}
