namespace Qinglan;

/// <summary>A cell of the pages of growth. It shows a piece, or a material with how much of it the bag holds.</summary>
sealed class GrowthCell : ItemCell
{
    /// <summary>If false, the cell leaves a tap on a material to the page.</summary>
    public bool OpensTips = true;

    /// <summary>False if the bag held too little of the shown material.</summary>
    public bool Enough { get; private set; } = true;

    /// <summary>Shows a piece; null empties the cell. Taps pass through to what lies behind the cell.</summary>
    public void ShowPiece(PieceVo? piece, string? name = null)
    {
        Node.GetOrNull<HitArea>()?.Enabled = false;
        DrawKind(piece?.Item);
        SetText(Title, piece is null ? "" : name ?? piece.Item.name);
    }

    public void ShowMaterial(long itemId, long need)
    {
        long owned = GrowthChecks.Owned(itemId);
        Enough = owned >= need;
        if (OpensTips) Show(itemId, need);
        else Draw(ItemTemplate.Of(itemId), "", bound: false);
        SetText(Count, ColorConst.FormatSymbol(Enough ? ColorConst.Color_Green : ColorConst.Color_Red, $"{owned}", $"{need}"));
    }

    public void Empty()
    {
        Enough = true;
        if (OpensTips) Clear();
        else Draw(null, "", bound: false);
    }
}
