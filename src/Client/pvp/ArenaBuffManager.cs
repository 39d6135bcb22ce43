namespace Qinglan;

/// <summary>The buffs of a duel, which this client begins and ends itself: one of each type for each fighter.</summary>
sealed class ArenaBuffManager
{
    readonly Dictionary<(Character Bearer, BUFF_TYPE Type), BaseBuff> buffs = [];

    public static ArenaBuffManager Instance => One<ArenaBuffManager>.Instance;

    public bool HasBuff(Character character, BUFF_TYPE type) => buffs.ContainsKey((character, type));

    public void AddBuff(Character character, int buffId, int[] values)
    {
        var row = ConfigDataManager.GetInstance().getSkillBuffConfig().getSkillBuffData(buffId);
        int seconds = row.lastTime / 1000;
        foreach (var (i, type) in row.buffType.TakeWhile(static type => type != BUFF_TYPE.BT_NONE).Index())
        {
            Remove(buffs.GetValueOrDefault((character, type)));
            var buff = buffs[(character, type)] =
                BuffFactory.CreateBuff(buffId, character, type, 0, [values.ElementAtOrDefault(i)], (float)Time.Now + seconds);
            MainLogic.sMainLogic?.After(seconds, () => Remove(buff));
        }
    }

    /// <summary>Nothing if a later one has taken its place.</summary>
    void Remove(BaseBuff? buff)
    {
        if (buff is null || buffs.GetValueOrDefault((buff.m_kOwner, buff.thType)) != buff) return;
        buffs.Remove((buff.m_kOwner, buff.thType));
        buff.Exit();
    }
}
