namespace Qinglan;

/// <summary>The cooldown of a skill, or of the potions. All times are in seconds.</summary>
sealed class CoolDownObject(int key, float duration)
{
    public readonly int m_keyID = key;
    public readonly float m_fCDTime = duration;
    /// <summary>The seconds that have passed. Below 0 if the cooldown was made longer.</summary>
    public float m_fCurTime;
    /// <summary>Whether the skill only waits until another skill has ended.</summary>
    public bool IsCommon;
}

/// <summary>The running cooldowns of a character's skills. A cooldown at one level of a skill blocks all levels of that skill.</summary>
sealed class CoolDownProperty : Component
{
    const int Potions = -1, HighestLevel = 10;

    public readonly List<CoolDownObject> m_kCDObjContainer = [];

    public bool IsInCD(int nTemplateId) => OfFamily(nTemplateId) is not null;
    public bool IsInCD(SKILL_APPEAR skillAppear) => Exactly(skillAppear == SKILL_APPEAR.SA_MAG_FLASH_AWAY ? SkillMagFlash.Id : 0) is not null;

    /// <summary>How long the skill's cooldown has been running; 0 if the skill is ready.</summary>
    public float GetCD(int nSkillId) => (Exactly(nSkillId) ?? OfFamily(nSkillId))?.m_fCurTime ?? 0;

    /// <summary>Seconds until the skill is ready; 0 if it is. A skill also waits while another one keeps the character busy, which takes much less
    /// time.</summary>
    public float SecondsLeft(int skill) => (Exactly(skill) ?? OfFamily(skill)) is { } rest ? rest.m_fCDTime - rest.m_fCurTime : 0;

    /// <summary>Whether the skill itself was used, and its cooldown has not ended.</summary>
    public bool RestsByItself(int skill) => (Exactly(skill) ?? OfFamily(skill)) is { IsCommon: false };

    /// <summary>Another skill was used, so a running cooldown now lasts at least this many seconds more.</summary>
    public void SetCD(int nSkillId, float time)
    {
        if (Exactly(nSkillId) is not { } rest || rest.m_fCDTime - rest.m_fCurTime >= time) return;
        rest.m_fCurTime = rest.m_fCDTime - time;
        rest.IsCommon = true;
    }

    /// <summary>Starts a skill's cooldown. A cooldown that is already running goes on unchanged.</summary>
    /// <param name="isCommonCD">Whether the skill only waits because another one, <paramref name="currTemplateId"/>, was used.</param>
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

    /// <summary>Takes over a cooldown from the server: one that began before the login, or the true one of a skill that was refused.</summary>
    /// <param name="seconds">0 if the skill is ready.</param>
    public void Rest(int skill, float seconds)
    {
        while (OfFamily(skill) is { } counted) m_kCDObjContainer.Remove(counted);
        if (seconds > 0) m_kCDObjContainer.Add(new(skill, seconds));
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

    /// <summary>The running cooldown of this skill at any level. Numbers above the highest level are not counted.</summary>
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
