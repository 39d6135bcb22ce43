namespace Qinglan;

/// <summary>Where a piece is, which decides whether its unique property works.</summary>
enum PiecePlace { Worn, Carried, OnStranger, Listed }

/// <summary>The options of a window that shows a piece.</summary>
/// <param name="LevelFormat">The format in which the level of strengthening follows the name.</param>
/// <param name="Bound">Whether the piece is bound; null if that is not known.</param>
/// <param name="Rival">The piece whose score the arrow compares with that of the shown one.</param>
/// <param name="Sockets">The gems; they belong to the part of the body, not to the piece.</param>
sealed record SheetOptions(string LevelFormat, bool? Bound, PiecePlace Place, EquipmentStruct? Rival, InlayEquipVo? Sockets);

/// <summary>Everything about one piece of equipment, for its tips and for those of the worn piece beside them. A section shows only if the piece has
/// that kind of growth; the layout closes the gaps and scrolls what is too long.</summary>
sealed partial class EquipSheet : Component
{
    [Child("Label_lock")] Label bound = null!;
    [Child("Label_menpai/Label_menpai")] Label career = null!;
    [Child("Label_xingbie/Label_xingbielabel")] Label sex = null!;
    [Child("StarList")] Node stars = null!;
    [Child("StarSprite")] Node starTemplate = null!;
    [Child("panel_attribute")] Node sections = null!;
    [Child("panel_attribute/Label_score/Label_score")] Label score = null!;
    [Child("panel_attribute/Label_score/Label_score (1)")] Image arrow = null!;
    [Child("panel_attribute/loses")] Label loses = null!;
    [Child("panel_attribute/naijiudu")] Label durability = null!;
    [Child("panel_attribute/Label_builder/Label_builder")] Label maker = null!;

    /// <summary>Counts the piece's score. Also writes into the piece what its stars and its strengthening give.</summary>
    public static int ScoreOf(EquipmentStruct piece)
    {
        if (!piece.IsForPets) return StrengThenManager.Instance.getEuipPingFen(piece);
        var row = ConfigDataManager.GetInstance().getPetEquipStrengthenTemplate().getTemplateData((int)piece.intensifyLevel);
        piece.StrengThenAtrb = [.. row.ePetEquipPartAttrDic.GetValueOrDefault(piece.petEquipPart) ?? []];
        return PetManager.Instance.GetEquipPower(piece);
    }

    /// <param name="piece">The piece to show. Pass a copy, as its score is written into it.</param>
    public void Show(EquipmentStruct piece, SheetOptions options)
    {
        piece.score = ScoreOf(piece);
        Node.GetOrAdd<EquipHeader>().Show(piece, options.LevelFormat);
        ShowRequirements(piece, options.Bound);
        ShowStars(piece);
        SetNaiJiuDu(piece);
        score.Text = $"{piece.score}";
        int? rival = options.Rival is null ? null : ScoreOf(options.Rival);
        EquipHeader.ShowArrow(arrow, piece.score, rival);
        bool tempts = piece.score > rival && options.Place is PiecePlace.Carried or PiecePlace.Listed
            && Careers.Admits(piece.Item.career, CharacterPlayer.character_property.career);
        ShowLosses(tempts ? piece : null);

        ShowAttributes(piece);
        ShowSharpening(piece, options.Place);
        ShowSkill(piece.u32PassivitySkill);
        ShowSuit(piece);
        ShowGems(options.Sockets, piece.equipPart, options.Place);
        maker.Node.Parent!.Active = !string.IsNullOrEmpty(piece.szMakeRoleName);
        maker.Text = piece.szMakeRoleName ?? "";
    }

    /// <param name="piece">The piece that the player may want to put on; null if he has no reason to.</param>
    void ShowLosses(EquipmentStruct? piece)
    {
        var lost = piece is null ? [] : EquipmentManager.GetInstance().LostBy(piece, TipsPieces.IsForClone(piece));
        loses.Active = lost.Count > 0;
        loses.Text = $"换上会失去：{string.Join('、', lost.Select(effect => effect.Name))}";
    }

    void ShowRequirements(EquipmentStruct piece, bool? isBound)
    {
        var item = piece.Item;
        bool admitted = Careers.Admits(item.career, CharacterPlayer.character_property.career);
        bound.Text = isBound switch { true => "已绑定", false => "未绑定", null => "" };
        sex.Text = EquipHeader.Requirement(ViewHelper.GetStringBySex(item.eUseSex), met: true);
        career.Text = EquipHeader.Requirement(ViewHelper.GetStringByCareer(item.career), admitted);
        career.Node.Parent!.Active = !piece.IsForPets;
    }

    /// <summary>Shows the piece's stars, or its moons once it has all stars.</summary>
    void ShowStars(EquipmentStruct piece)
    {
        const string star = "IMG_shengxing_xing";
        var rows = AsceningStarManager.Instance;
        int places = Math.Max(rows.GetEndStarEquipData((int)piece.Item.usedLevel), piece.starLevel);
        string?[] sprites = piece.starLevel < AsceningStarManager.FullStars
            ? [.. Enumerable.Range(0, places).Select(i => i < piece.starLevel ? star : null)]
            : [.. piece.starToMoon.Select(moon => moon < 1 ? star : rows.StarToMoonSelectMoonIcon(moon))];
        stars.Active = !piece.IsForPets && sprites.Length > 0;
        ViewHelper.FormatTemplate(starTemplate, stars, sprites, (sprite, place) =>
        {
            var lit = place.Get<Image>("StarsSprite");
            lit.Active = sprite is not null;
            lit.Sprite = sprite ?? star;
        });
    }

    /// <summary>Shows the durability in whole points, rounded up.</summary>
    void SetNaiJiuDu(EquipmentStruct piece)
    {
        const int unit = EquipmentRules.DurabilityUnit;
        durability.Active = piece.Row.Endure != 0;
        durability.Text = $"{(piece.u32Durability + unit - 1) / unit}/{piece.Row.Endure}";
    }
}
