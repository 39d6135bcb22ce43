namespace Qinglan;

/// <param name="leftTime">The seconds for which a newly won title lasts; 0 for titles that stay, and for all that the player had at the
/// login.</param>
readonly record struct ChenghaoState(bool bValid, uint leftTime);

// The titles that the player owns, the one he bears, and the two that he won last.
partial class CharacterProperty
{
    const int Recent = 2;

    public Dictionary<byte, ChenghaoState> allChenghao { get; } = [];

    /// <summary>The titles that the player has won last, the newest first.</summary>
    public readonly List<byte> recentlyChenghao = [];
    public byte currentChenghao { get; set; }

    public override byte GetChenghao() => currentChenghao;
    public override void SetChenghao(byte id) => currentChenghao = id;

    /// <summary>Replaces all titles. Each byte holds eight of them, the first in its highest bit.</summary>
    public void SetChenghao(byte[] owned)
    {
        allChenghao.Clear();
        for (int id = 0; id < Math.Min(owned.Length * 8, byte.MaxValue + 1); id++)
            allChenghao[(byte)id] = new((owned[id / 8] << id % 8 & 0x80) != 0, 0);
    }

    public void SetChenghaoWithTime(byte id, uint time) => allChenghao[id] = new(time != 0, time);

    public void AddChenghao(byte id, uint time)
    {
        allChenghao[id] = new(true, time);
        if (recentlyChenghao.Count < Recent)
        {
            recentlyChenghao.Add(id);
            return;
        }
        recentlyChenghao.RemoveAt(Recent - 1);
        recentlyChenghao.Insert(0, id);
    }

    /// <summary>Removes a title whose time has run out, or which has gone to another role, and tells the player.</summary>
    public void RemoveChenghao(byte id)
    {
        if (ChenghaoManager.Instance.GetChenghaoVoById(id) is { } title)
            UIManager.Instance.ShowDialog(eDialogSureType.eNone, ViewHelper.FormatLanguage("ChengHaoOutTime", title.name),
                null, eDialogTime.showSureBtn);
        allChenghao[id] = default;
    }

    public void SetRecentChenghao(byte id1, byte id2)
    {
        recentlyChenghao.Clear();
        recentlyChenghao.AddRange(id1, id2);
    }

    public bool GetChenghaoActive(int id) => GetChenghaoState(id).bValid;
    public ChenghaoState GetChenghaoState(int id) => allChenghao.GetValueOrDefault((byte)id);

    /// <summary>How many titles the player owns. Number 0 is no title.</summary>
    public int GetChenghaoActiveNum() => allChenghao.Count(t => t.Key != 0 && t.Value.bValid);
}
