namespace Qinglan;

/// <summary>
/// Items side by side, each in a cell that is as high as the row. If they are too many for its width, the cells shrink.
/// <code>awards node 300x64 use=awards +AwardRow</code>
/// </summary>
sealed class AwardRow : Component
{
    const float Gap = 8;

    public bool Centered;

    [Child("area")] Image area = null!;
    [Child("item")] Node template = null!;
    [Child("cells")] Node cells = null!;

    /// <summary>Shows these awards. Entries without an item are left out.</summary>
    public void Show(IEnumerable<(int Id, int Count)> awards)
    {
        var shown = awards.Where(award => award.Id != 0).ToList();
        var room = area.Size;
        float side = Math.Min(room.Y, (room.X + Gap) / Math.Max(shown.Count, 1) - Gap), step = side + Gap;
        float first = Centered ? -step * (shown.Count - 1) / 2 : (side - room.X) / 2;
        ViewHelper.FormatTemplate(template, cells, shown, (award, position, cell) =>
        {
            cell.Get<Widget>().Size = new(side);
            cell.LocalPosition = new(first + position * step, 0, 0);
            cell.Get<ItemCell>().Show(award.Id, award.Count);
        });
    }

    public void Show(IEnumerable<ItemInfo> awards) => Show(awards.Select(award => ((int)award.Id, (int)award.Num)));
    public void Show(IEnumerable<ItemCount> awards) => Show(awards.Select(award => ((int)award.Item.id, award.Count)));

    /// <summary>Shows the awards in a row of the loot table.</summary>
    public void ShowLoot(int lootId) => Show(LootManager.Instance.Item(lootId)?.AwardItems ?? []);
}
