namespace Qinglan;

/// <summary>Lets the guide for new players point at an item, whose cell no layout can name beforehand.</summary>
static class GuideMarks
{
    /// <summary>The potion at whose row a step of the guide can point. The guide's mark for it has the same number.</summary>
    public const int FirstPotion = 13000001;
    const int BagMark = 3;

    public static void MarkInBag(Node icon, ItemTemplate? item) => Mark(icon, BagMark, item is not null && item.id == GuidedItem());
    public static void MarkPotion(Node row, uint potion) => Mark(row, FirstPotion, potion == FirstPotion);
    public static void MarkIfGuided(Node row, int id) => Mark(row, id, GuideManager.Instance.Hash.Values.Any(step => step.TipBindId == id));

    /// <summary>The item in the bag at which the guide points; 0 for none. Only steps 3 and 7 can name such an item, one for each career, and it is
    /// also marked during the step before. The present guide has neither of them.</summary>
    static int GuidedItem()
    {
        int step = Global.tipBindVo?.Id switch { 2 or 3 => 3, 6 or 7 => 7, _ => 0 };
        if (GuideManager.Instance.Hash.GetValueOrDefault(step) is not { } row) return 0;
        string? item = row.ItemId.Split(',').ElementAtOrDefault((int)CharacterPlayer.character_property.getCareer() - 1);
        return Cells.TryInt(item ?? "", out int id) ? id : 0;
    }

    static void Mark(Node widget, int id, bool marked)
    {
        var mark = widget.GetOrNull<TipBind>();
        if (!marked) mark?.Destroy();
        else if (mark is null) widget.Add<TipBind>(added => added.Id = id);
    }
}
