namespace Qinglan;

// The buffs of the player, his pet and his clone, a row for each.
partial class TopLeftView
{
    const int MostBuffs = 7, BuffStep = 33, BuffSize = 28;

    [Child("FightBuff/Scroll View/item")] Node buffItem = null!;
    [Child("FightBuff")] Node playerBuffs = null!;
    [Child("petBuff")] Node petBuffs = null!;
    [Child("fenshenBuff")] Node fenshenBuffs = null!;

    /// <summary>The icons for the buffs of the player, the pet and the clone, by position. They are kept and reused.</summary>
    readonly List<Image> m_roleBuffIcon = [], m_petBuffIcon = [], m_fenshenBuffIcon = [];

    public void ShowBuffIconList(Character? c)
    {
        if (!c.Exists || RowOf(c) is not var (icons, row)) return;
        var grid = row.Find("Scroll View/Grid");
        string[] pictures = [.. PicturesOf(c).Take(MostBuffs)];
        while (icons.Count < pictures.Length) icons.Add(buffItem.Clone(grid, "buff").Get<Image>("icon"));
        for (int place = 0; place < icons.Count; place++)
        {
            var item = icons[place].Node.Parent!;
            item.Active = place < pictures.Length && pictures[place].Length > 0;
            if (item.Active) (icons[place].Texture, item.LocalPosition) = (BuffTipsView.Picture(pictures[place]), new(BuffStep * place, 0, 0));
        }
        // Only the icons take taps. A tap beside them is meant for the world.
        row.Active = pictures.Length > 0;
        var touch = row.GetOrAdd<HitBox>();
        touch.Center = grid.LocalPosition + new Vector3(BuffStep * (pictures.Length - 1) / 2f, 0, 0);
        touch.Size = new(BuffStep * (pictures.Length - 1) + BuffSize, BuffSize, 0);
    }

    /// <summary>The icons of a character's buffs. Those of the player's long-lasting medicines come last.</summary>
    static IEnumerable<string> PicturesOf(Character c) => c.Buffs.Select(static buff => buff?.m_kItem.icon ?? "")
        .Concat(c is CharacterPlayer ? BuffManager.Instance.BuffDatas.Keys.Select(MedicineBuffItem.IconOf) : []);

    /// <summary>The row that shows a character's buffs. Null for other players and their companions.</summary>
    (List<Image>, Node)? RowOf(Character c)
    {
        if (c is CharacterPlayer) return (m_roleBuffIcon, playerBuffs);
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me) return null;
        if (ReferenceEquals(c, me.m_kPet)) return (m_petBuffIcon, petBuffs);
        return ReferenceEquals(c, me.m_kFenShen) ? (m_fenshenBuffIcon, fenshenBuffs) : null;
    }
}
