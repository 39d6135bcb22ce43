/*
 * Fills a small window with a piece's header, required wearer, score, stars and basic properties,
 * and places it beside an icon. OnOpneUI turns its argument into one EquipmentStruct, hands it to
 * ShowEquipInfo and then calls StandBesideIcon. The icon comes from TipsManager.IconTrans, so
 * whoever opens the window has to set it first. After opening, Update runs only CheckShowOrHide
 * and the contents are not filled again.
 */
namespace Qinglan;

/// <summary>Short tips of a piece, with its score and its stars, but without buttons. The page of advancing uses them to show what a piece will
/// become.</summary>
sealed class EquipInfoTipsView : TipsView
{
    public const string Window = "ui_equip_info_tips";
    const string LEVEL_FORMAT = "(+{0})";
    static readonly Vector3 withoutIcon = new(90, 0, 0);

    [Child("equiptips")] Node frame = null!;
    [Child("equiptips/bg")] Image bg = null!;
    [Child("equiptips/Label_menpai/Label_menpai")] Label wearer = null!;
    [Child("equiptips/Label_score/Label_score")] Label score = null!;
    [Child("equiptips/Label_score/Label_score (1)")] Image arrow = null!;
    [Child("equiptips/Transform_baoshi")] Node stars = null!;
    [Child("equiptips/panel_attribute/base_Attribute")] AttributeItem basics = null!;

    /// <param name="args">The piece, or the <see cref="ItemInfo"/> of one.</param>
    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        // An ItemInfo gives a copy of the player's own piece, or a piece built from the item id if
        // he has none. An EquipmentStruct is used as it is; any other argument gives null and
        // leaves the window unfilled.
        var shown = args is ItemInfo info ? TipsPieces.Owned(info) ?? EquipmentStruct.OfKind(info.Id) : args as EquipmentStruct;
        if (shown is null) return;
        ShowEquipInfo(shown);
        StandBesideIcon();
    }

    public override void Update() => CheckShowOrHide();

    void ShowEquipInfo(EquipmentStruct piece)
    {
        var (item, me) = (piece.Item, CharacterPlayer.character_property);
        bool fits = Careers.Admits(item.career, me.career) && (item.eUseSex == eUseSex.NotLimit || (int)item.eUseSex == me.sex);
        var worn = item.career == me.career ? TipsPieces.WornInstead(piece) : null;
        frame.GetOrAdd<EquipHeader>().Show(piece, LEVEL_FORMAT);
        wearer.Text = EquipHeader.Requirement(ViewHelper.GetStringBySex(item.eUseSex) + ViewHelper.GetStringByCareer(item.career), fits);
        // This writes into the piece that was passed in, so a caller should hand over a copy, as
        // AdvancedView does.
        piece.score = EquipSheet.ScoreOf(piece);
        score.Text = $"{piece.score}";
        EquipHeader.ShowArrow(arrow, piece.score, worn is null ? null : EquipSheet.ScoreOf(worn));
        stars.Active = piece.starLevel > 0;
        foreach (var (i, star) in stars.Children.Index()) star.Active = i < piece.starLevel;
        basics.DisplayItem(piece.BaseAtrb, "", false, false);
    }

    /// <summary>Puts the tips beside the tapped icon, towards the middle of the screen.</summary>
    void StandBesideIcon()
    {
        if (TipsManager.Instance.IconTrans is not { Exists: true } icon)
        {
            Node.LocalPosition = withoutIcon;
            return;
        }
        // Taking over the icon's world position first makes LocalPosition the icon's place
        // relative to the parent, whose signs then tell the side of the screen.
        Node.WorldPosition = icon.WorldPosition;
        var at = Node.LocalPosition;
        // Moves half a width sideways and a sixth of the height up or down, each towards zero.
        // With a background of 300 by 600 and an icon at (-200, 100), the shift is (150, -100) and
        // the tips end at (-50, 0).
        Node.LocalPosition += new Vector3(bg.Size.X / (at.X < 0 ? 2 : -2), bg.Size.Y / (at.Y > 0 ? -6 : 6), 0);
    }
}
