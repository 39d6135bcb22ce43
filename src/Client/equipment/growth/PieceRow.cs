namespace Qinglan;

/// <summary>A row in the list of a page of growth. Its first child takes the tap, and is named after the place of the piece. The pages name the other
/// children differently, so the layout sets their names; labels may be missing.</summary>
sealed class PieceRow : Component
{
    public string Cell = "itembg", Title = "itemName", Level = "level", Kind = "step", Frame = "select";

    public bool Selected { set => Node.Find(Frame).Active = value; }

    /// <summary>Marks this row of a grid as selected, and no other.</summary>
    public static void Select(Node row)
    {
        foreach (var other in row.Parent!.Children) other.Get<PieceRow>().Selected = other == row;
    }

    public void Show(PieceVo piece, string prefix, string name, PieceVo? selected, string levelSuffix = "")
    {
        Node.Children[0].Name = $"{prefix}{piece.instanceId}";
        Node.Get<GrowthCell>(Cell).ShowPiece(piece);
        Node.Get<Label>(Title).Text = name;
        Node.GetOrNull<Label>(Level)?.Text = $"{piece.Item.usedLevel}{levelSuffix}";
        Node.GetOrNull<Label>(Kind)?.Text = ViewHelper.GetStringByCareer(piece.Item.career) + BagManager.Instance.GetEquipPartString(piece.EquipType);
        Selected = piece.instanceId == selected?.instanceId;
        if (Node.GetOrNull<Image>("roushenOrfenshen") is not { } wearer) return;
        wearer.Active = piece.instanceId >= EquipmentRules.RolePlaces;
        wearer.Sprite = piece.instanceId < EquipmentRules.ClonePlaces ? "fenshen_rousheng" : "fenshen_fenshen";
    }

    /// <summary>Reads the piece's place from the name of a tapped widget; null if the name has another prefix.</summary>
    public static int? PlaceOf(Node tapped, string prefix) =>
        tapped.Name.StartsWith(prefix, StringComparison.Ordinal) && int.TryParse(tapped.Name.AsSpan(prefix.Length), out int place) ? place : null;
}
