namespace Qinglan;

/// <summary>The buffs of a duel, which this client begins and ends itself: one of each type for each fighter.</summary>
sealed class ArenaBuffManager
{
    public const string Added = "add", Removed = "remove";
    /// <summary>The time until a buff first heals or wounds the fighter; then it does so each second. The first time comes slightly early, so that
    /// the last one comes before the buff ends.</summary>
    const float Second = 0.99f;

    /// <summary>The buffs of one fighter.</summary>
    sealed class BuffUser(Character charcter, Action<Character, BuffEvent>? onOperator)
    {
        /// <summary>The fighter's buffs; the one that ends first stands first.</summary>
        public List<BaseBuff> m_list { get; } = [];

        public void AddBuff(int buffId, int[] values)
        {
            var row = ConfigDataManager.GetInstance().getSkillBuffConfig().getSkillBuffData(buffId);
            int seconds = row.lastTime / 1000;
            foreach (var (i, type) in row.buffType.TakeWhile(static type => type != BUFF_TYPE.BT_NONE).Index())
            {
                RemoveBuff(type);
                // A buff can have several types. The first value holds for all types that have no value of their own.
                int value = values.ElementAtOrDefault(i) is not 0 and var own ? own : values.FirstOrDefault();
                var buff = BuffFactory.CreateBuff(buffId, charcter, type, 0, [value], (float)Time.Now + seconds);
                m_list.Add(buff);
                charcter.SetBuffState(type);
                onOperator?.Invoke(charcter, new(Added, buff));
            }
            m_list.Sort((one, other) => one.endTime.CompareTo(other.endTime));
        }

        /// <summary>Lets the buffs heal or wound the fighter each second, as the server does outside of duels.</summary>
        public void Tick()
        {
            foreach (var buff in m_list)
            {
                if (buff.thType is not (BUFF_TYPE.BT_EFFECT_HUIXUE or BUFF_TYPE.BT_EFFECT_DEMAGE) || (buff.m_fTime += Time.Delta) < Second) continue;
                buff.m_fTime--;
                if (buff.thType == BUFF_TYPE.BT_EFFECT_DEMAGE) BattleManager.Bleed(charcter, buff.power[0]);
                else BattleManager.Heal(charcter, buff.power[0] * 1000f / Math.Max(buff.m_kItem.lastTime, 1000));
            }
        }

        public void RemoveOne() => RemoveBuff(m_list[0].thType);

        void RemoveBuff(BUFF_TYPE type)
        {
            if (m_list.Find(held => held.thType == type) is not { } buff) return;
            m_list.Remove(buff);
            buff.Exit();
            charcter.ClearBuffState(type);
            onOperator?.Invoke(charcter, new(Removed, buff));
        }
    }

    readonly Dictionary<Character, BuffUser> users = [];

    public static ArenaBuffManager Instance => One<ArenaBuffManager>.Instance;

    public void CreateUser(Character character, Action<Character, BuffEvent>? handler) => users[character] = new(character, handler);

    public IReadOnlyList<BaseBuff> BuffsOf(Character character) => users.GetValueOrDefault(character)?.m_list ?? [];
    public bool HasBuff(Character character, BUFF_TYPE type) => BuffsOf(character).Any(buff => buff.thType == type);
    /// <summary>True if a buff keeps the fighter from acting, for example when he is stunned or frozen.</summary>
    public bool Holds(Character character) => BuffsOf(character).Any(buff => BuffRules.Holds(buff.thType));

    public void AddBuff(Character character, int buffId, int[] values)
    {
        if (!users.ContainsKey(character)) CreateUser(character, null);
        users[character].AddBuff(buffId, values);
    }

    /// <summary>Applies the buffs in each frame, and ends those whose time is over. Each fighter loses at most one buff in a frame.</summary>
    public void OnUpdate()
    {
        foreach (var user in users.Values)
        {
            if (ArenaCoreControl.IsFighting) user.Tick();
            if (user.m_list is [var first, ..] && first.endTime <= Time.Now) user.RemoveOne();
        }
    }

    /// <summary>Forgets all buffs without ending them.</summary>
    public void Reset() => users.Clear();

    public void CleanUp()
    {
        foreach (var user in users.Values)
            while (user.m_list.Count > 0) user.RemoveOne();
        Reset();
    }
}
