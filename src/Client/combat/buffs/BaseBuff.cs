using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>One buff on a character, with the effect that it shows on the figure. The server begins and ends it, except in the arena.</summary>
class BaseBuff
{
    EffectManager.Loan? m_kSpecialEffect;
    bool ended;

    public readonly int m_nBuffId;
    public readonly Character m_kOwner;
    public readonly SkillBuffItem m_kItem;
    /// <summary>The buff's strength, with one value for each of its types.</summary>
    public readonly int[] power;
    /// <summary>The buff's duration in milliseconds; 0 if it is unknown.</summary>
    public readonly int lastTime;
    /// <summary>The <see cref="Tick"/> at which the buff began.</summary>
    public readonly int buffStartTime;

    /// <summary>The clock for the beginnings of buffs, in milliseconds.</summary>
    public static int Tick => unchecked((int)(long)(Time.RealNow * 1000));

    /// <summary>Only in the arena: the second of the game's clock at which the buff ends, and the one type of the buff for which this object
    /// stands.</summary>
    public readonly float endTime;
    public readonly BUFF_TYPE thType;

    /// <summary>In the arena: the seconds since the buff last healed or wounded its bearer. <see cref="Update"/> counts the buff's whole time here
    /// instead, as long as the second value is true.</summary>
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

    /// <summary>The whole seconds that are left.</summary>
    public int LeftSeconds => lastTime / 1000 - unchecked(Tick - buffStartTime) / 1000;

    public virtual void Init()
    {
        if (m_kItem.effectPre.Length > 0) EffectManager.Instance.Hold(m_kItem.effectPre, m_kOwner.getTagPoint(m_kItem.effPos) ?? m_kOwner.Node, Fasten);
        if (m_kOwner is CharacterPlayer me && m_kItem.buffType.Contains(BUFF_TYPE.BT_DIZZY)) Stun(me);
    }

    /// <summary>For scripts that end buffs themselves: counts the buff's time. Buffs of the server end when the server says so.</summary>
    public virtual void Update(float delta)
    {
        if (!m_bActive) return;
        m_bActive = m_fTime <= lastTime;
        if (m_bActive) m_fTime += delta;
        else Exit();
    }

    /// <summary>Removes the buff's effect from the figure. The buff itself stays in the character's list.</summary>
    public virtual void Exit() => DestroySpecialEffect();

    public void ReCalculateBuffProperty() => m_kOwner.ReCalculateBuffProperty();

    public void DestroySpecialEffect()
    {
        ended = true;
        m_kSpecialEffect?.End();
        m_kSpecialEffect = null;
    }

    /// <summary>Called when the effect has loaded, which may be after the end of the buff.</summary>
    void Fasten(EffectManager.Loan effect)
    {
        if (ended) effect.End();
        else m_kSpecialEffect = effect;
    }

    /// <summary>Interrupts a player who is stunned. Skills whose type comes after <see cref="eSkillType.eSkillType_Cyclone"/> only lose their cast.
    /// Anything else that he does ends at once, together with its effects.</summary>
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
