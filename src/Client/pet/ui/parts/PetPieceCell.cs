namespace Qinglan;

/// <summary>A cell of the part pet_piece: a piece of a pet's equipment with its stage and strengthening.</summary>
sealed class PetPieceCell : ItemCell
{
    /// <summary>Fills the six cells of the part pet_worn with the pet's equipment.</summary>
    /// <param name="tapped">Called with the piece whose tips open.</param>
    public static void ShowWorn(Node cells, PetDataVo pet, Action<EquipmentStruct>? tapped = null)
    {
        foreach (var cell in cells.Children)
        {
            var piece = pet.petEquipments.GetValueOrDefault((ePetEquipPart)cell.Number());
            cell.Get<PetPieceCell>().ShowPiece(piece, () =>
            {
                foreach (var other in cells.Children) PetWidgets.Reveal(other, "select", other == cell);
                tapped?.Invoke(piece!);
            });
            if (piece is null) PetWidgets.Reveal(cell, "select", false);
        }
    }

    public void ShowPiece(EquipmentStruct? piece, Action? tapped = null)
    {
        Draw(piece?.Item, piece is null ? "" : $"{PetManager.RowOf(piece.templateId).UPLevel}阶", piece?.bBind == true);
        SetText("plus", piece?.intensifyLevel > 0 ? $"+{piece.intensifyLevel}" : "");
        SetActive("dsc", piece is null);
        if (piece is null) return;
        Tips?.Hold(new ItemInfo(piece.templateId, piece.instanceId, piece.itemNum, piece.bind)
        {
            petEquipPart = piece.petEquipPart,
            bEquipBody = piece.bEquipBody,
        });
        Node.Find(Icon).Events.Click = _ => tapped?.Invoke();
    }

    protected override bool Glows(ItemTemplate item) => true;
}
