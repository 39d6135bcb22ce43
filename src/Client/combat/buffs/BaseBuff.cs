using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>One buff on a character, with what it shows on his figure. The server begins and ends it.</summary>
class BaseBuff
{
    EffectManager.Loan? m_kSpecialEffect;
    bool ended;

    public readonly int m_nBuffId;
    public readonly Character m_kOwner;
    public readonly SkillBuffItem m_kItem;
    /// <summary>A value for each type of the buff.</summary>
    public readonly int[] power;
    /// <summary>Milliseconds; 0 if nobody knows.</summary>
    public readonly int lastTime;
    /// <summary>The tick at which it began.</summary>
    public readonly int buffStartTime;

    /// <summary>The milliseconds in which its start is counted.</summary>
    public static int Tick => unchecked((int)(long)(Time.RealNow * 1000));

    /// <summary>Only in the arena: the second of the game's clock at which it ends, and the one type for which it stands.</summary>
    public readonly float endTime;
    public readonly BUFF_TYPE thType;

    /// <summary>What <see cref="Update"/> has counted, and whether it still does.</summary>
    public float m_fTime;
    public bool m_bActive = true;

    public BaseBuff(int buffid, Character character, int startTime, int[] value, int param)
    {
        (m_nBuffId, m_kOwner, power, lastTime, buffStartTime) = (buffid, character, value, param, startTime);
        m_kItem = ConfigDataManager.GetInstance().getSkillBuffConfig().getSkillBuffData(buffid);
        Init();
    }

    public BaseBuff(int buffid, Character character, int startTime, int[] value, float endTime, BUFF_TYPE type, int param)
        : this(buffid, character, startTime, value, param) => (this.endTime, thType) = (endTime, type);

    public static int Bit(int bit) => 1 << bit;

    /// <summary>Seconds that are left, as players read them.</summary>
    public int LeftSeconds => lastTime / 1000 - unchecked(Tick - buffStartTime) / 1000;

    public virtual void Init()
    {
        if (m_kItem.effectPre.Length > 0) EffectManager.Instance.Hold(m_kItem.effectPre, m_kOwner.getTagPoint(m_kItem.effPos) ?? m_kOwner.Node, Fasten);
        if (m_kOwner is CharacterPlayer me && m_kItem.buffType.Contains(BUFF_TYPE.BT_DIZZY)) Stun(me);
    }

    /// <summary>For whoever ends a buff by its own clock; the server's buffs end when it says so.</summary>
    public virtual void Update(float delta)
    {
        if (!m_bActive) return;
        m_bActive = m_fTime <= lastTime;
        if (m_bActive) m_fTime += delta;
        else Exit();
    }

    /// <summary>What it shows goes; it stays in its bearer's list.</summary>
    public virtual void Exit() => DestroySpecialEffect();

    public void ReCalculateBuffProperty() => m_kOwner.ReCalculateBuffProperty();

    public void DestroySpecialEffect()
    {
        ended = true;
        m_kSpecialEffect?.End();
        m_kSpecialEffect = null;
    }

    /// <summary>The effect may come when its buff is over.</summary>
    void Fasten(EffectManager.Loan effect)
    {
        if (ended) effect.End();
        else m_kSpecialEffect = effect;
    }

    /// <summary>Long casts only break off; from everything else the player is torn away.</summary>
    static void Stun(CharacterPlayer me)
    {
        if (CharacterAI.IsInState(me, CS_SKILL) && me.skill?.getCurrentSkill() is { m_kData.type: > eSkillType.eSkillType_Cyclone })
        {
            me.skill.setCurrentSkill(null, true);
            return;
        }
        me.GetAI().SendStateMessage(CS_IDLE);
        me.DestoryAllSkillEffect();
    }
}
