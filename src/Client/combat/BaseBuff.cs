namespace Qinglan;

/// <summary>A buff on a character, to be written: it shows no effect yet.</summary>
partial class BaseBuff(int id, Character owner, int start, int[] values, int duration)
{
    public readonly int m_nBuffId = id;
    public readonly SkillBuffItem m_kItem = ConfigDataManager.GetInstance().getSkillBuffConfig().getSkillBuffData(id);
    /// <summary>A value for each type of the buff.</summary>
    public readonly int[] power = values;

    public Character Owner => owner;
    public int Start => start;
    public int Duration => duration;

    /// <summary>What it shows goes.</summary>
    public virtual void Exit() { }
}
