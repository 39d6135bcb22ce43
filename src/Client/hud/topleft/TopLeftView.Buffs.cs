namespace Qinglan;

// The buffs of the player, his pet and his clone, a row for each.
partial class TopLeftView
{
    const int MostBuffs = 7, BuffStep = 33;

    [Child("FightBuff/Scroll View/item")] Node buffItem = null!;
    [Child("FightBuff/Scroll View/Grid")] Node playerBuffs = null!;
    [Child("petBuff/Scroll View/Grid")] public Node? petBuffs;
    [Child("fenshenBuff/Scroll View/Grid")] public Node? fenshenBuffs;

    /// <summary>Icons that were made stay, and are used again by their position.</summary>
    readonly List<Image> m_roleBuffIcon = [], m_petBuffIcon = [], m_fenshenBuffIcon = [];

    public void ShowBuffIconList(Character? c)
    {
        if (!c.Exists || RowOf(c) is not (var icons, { } row)) return;
        foreach (var icon in icons) icon.Node.Parent!.Active = false;
        int next = 0;
        for (int place = 0; place < Math.Min(c.Buffs.Count, MostBuffs); place++)
        {
            if (c.Buffs[place] is not { m_kItem.icon: { Length: > 0 } picture }) continue;
            if (next == icons.Count) icons.Add(buffItem.Clone(row, "buff").Get<Image>("icon"));
            var icon = icons[next++];
            icon.Texture = BundleMemManager.Instance.loadPictureSyn(picture);
            icon.Node.Parent!.LocalPosition = new(BuffStep * place, 0, 0);
            icon.Node.Parent.Active = true;
        }
    }

    /// <summary>None for strangers and their companions.</summary>
    (List<Image>, Node?)? RowOf(Character c)
    {
        if (c is CharacterPlayer) return (m_roleBuffIcon, playerBuffs);
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me) return null;
        if (ReferenceEquals(c, me.m_kPet)) return (m_petBuffIcon, petBuffs);
        return ReferenceEquals(c, me.m_kFenShen) ? (m_fenshenBuffIcon, fenshenBuffs) : null;
    }
}
