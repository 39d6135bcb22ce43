namespace Qinglan;

/// <summary>Makes buffs from messages.</summary>
sealed partial class BuffManager
{
    /// <summary>How many values a message holds for each buff.</summary>
    const int Values = 10;

    public static BuffManager Instance => One<BuffManager>.Instance;

    public NetSkillBuff createSkillBuff(int buffID, int[] power, int startTime, int lastTime) =>
        new() { id = buffID, power = power, startTime = startTime, lastTime = lastTime };

    /// <summary>Reads a buff from the message with which its bearer appears.</summary>
    public static NetSkillBuff Read(ref FrameReader r)
    {
        int id = r.I32();
        var power = new int[Values];
        for (int i = 0; i < Values; i++) power[i] = r.I32();
        return Instance.createSkillBuff(id, power, 0, 0);
    }
}

sealed class NetSkillBuff
{
    public int id, startTime, lastTime;
    public int[] power = new int[GSNotifyBuffAdd.c_u8MaxPropBuffCount];
}
