/*
 * Fills the sections for attributes, sharpening, skill, suit and gems, which Show calls in turn
 * after it has scored the piece. Each method passes a condition to Section, which switches the
 * node on or off and returns null when it is off, so a hidden section keeps its old text. The
 * PiecePlace given by the caller decides whose worn pieces and sockets are consulted. GemText
 * needs no sheet and can be used from elsewhere.
 */
namespace Qinglan;

// The sections that show a piece's growth.
partial class EquipSheet
{
    const string Grey = "808080FF";

    void ShowAttributes(EquipmentStruct piece)
    {
        // For a pet's piece ScoreOf fills StrengThenAtrb from the strengthening table, so the
        // score has to be counted before this runs.
        var strengthened = piece.IsForPets ? piece.StrengThenAtrb : piece.StrengEquipAtrb;
        List("base_Attribute")!.DisplayItem(piece.BaseAtrb, "", false, true);
        List("shengXing_Attribute", piece.starLevel >= 1)?.DisplayItem(piece.astarEquipAtrb ?? [], "升星属性", true, true);
        // The pattern needs a list whose first moon is above 0; null, an empty list or a first
        // moon of 0 hides the section.
        List("starToMoon_Attribute", piece.starToMoon is [> 0, ..])
            ?.DisplayItem(AsceningStarManager.MoonAttributes(piece), $"月之属性  {piece.MoonSum}%属性加成", true, true);
        List("strengEquip_Attribute", piece.intensifyLevel != 0)?.DisplayItem(strengthened ?? [], "强化属性", true, true);
        List("fujia_Attribute", piece.Refined.Count > 0)?.DisplayItems(piece.Refined, "附加属性", true, true);
    }

    void ShowSharpening(EquipmentStruct piece, PiecePlace place)
    {
        // The value is in tenths of a percent: 125 is shown as 12.5%. When the section is hidden,
        // the right side is not evaluated at all.
        Section("sharpenAtt", piece.sharpenAtt != 0)?.Get<Label>("att").Text =
            $"{LanguageManager.GetText("thisEquiptAttAdd")}{piece.sharpenAtt / 10f}%";
        if (Section("uniqueAtt", piece.sharpenAtt != 0 && piece.uniqueAtt != 0) is not { } section) return;

        var (element, part) = SharpenManager.instance.PartnerOf(piece);
        // The property works only if the partner piece is really worn and has the wanted element.
        // Element 0 never counts, and a missing partner compares as unequal.
        bool works = element != 0 && PartnerOf(place, part)?.fiveElement == element;
        bool isSpareRing = place == PiecePlace.Carried && EquipmentRules.TablePart(piece.equipPart) == eEquipPart.eRing;
        section.Get<Label>("fiveElement").Text = SharpenView.fiveElementsStr[piece.fiveElement];
        section.Get<Label>("att").Text = (works ? SharpenView.uniqueAttStr : SharpenView.uniqueAttStrGrey)[piece.uniqueAtt]
            + SharpenView.GetUniqueAttValueStr((eUniqueAtt)piece.uniqueAtt, piece.uniqueValue, isGrey: !works);
        // The part that activates a ring's property depends on the hand that will wear the ring.
        section.Get<Label>("need").Text = works ? LanguageManager.GetText("sharpenActivated")
            : isSpareRing ? LanguageManager.GetText("sharpenLabel8_1")
            : ViewHelper.FormatLanguage("sharpenLabel7_1",
                SharpenView.fiveElementsStrGrey[element],
                ColorConst.Format(Grey, SharpenManager.HandOf(part)) + ItemManager.GetInstance().GetEquipPartStringGrey(part));
    }

    /// <summary>
    /// Looks for the partner on the same wearer as the piece. A carried or listed piece has no
    /// wearer, so it gets null and its unique property is shown in grey.
    /// </summary>
    static EquipmentStruct? PartnerOf(PiecePlace place, eEquipPart part) => place switch
    {
        PiecePlace.Worn => EquipmentManager.GetInstance().FindEquipedItemByPart(part),
        PiecePlace.OnStranger => OtherPlayerInfoManager.Instance.EquipData.GetValueOrDefault(part),
        _ => null,
    };

    void ShowSkill(uint id)
    {
        if (Section("xiaoJiPin_Attribute", id != 0) is not { } section) return;
        var skill = ConfigDataManager.GetInstance().getSkillConfig().getSkillData((int)id);
        section.Get<Label>("title").Text = LanguageManager.GetText("[FFFF00FF]小极品属性[-]");
        section.Get<Label>("content").Text = ColorConst.Format(ColorConst.Color_Quality_Purple, $"{skill.name} {skill.szDesc}");
    }

    void ShowSuit(EquipmentStruct piece)
    {
        // The suit panel is filled only for an item that belongs to a suit, because filling it
        // reads the suit's table row.
        if (Section("suit_Attribute", ConfigDataManager.GetInstance().getEquipSuit().CurrentItemIsSuitChildren(piece.Item.param1)) is { } section)
            EquipmentManager.GetInstance().ShowTaoZhuangInfo(section, piece.Item, TipsPieces.IsForClone(piece));
    }

    /// <summary>Shows the open sockets, and the next one with the level that opens it. For another player only the gems are shown.</summary>
    void ShowGems(InlayEquipVo? sockets, eEquipPart part, PiecePlace place)
    {
        if (Section("kong_Attribute", sockets is { Gems.Count: > 0 }) is not { } section) return;
        // The number of open sockets is looked up by part alone, with no player given, so for a
        // stranger it is set to 0 and only his gems decide what appears.
        int open = place == PiecePlace.OnStranger ? 0 : StrengThenManager.Instance.GetGemSlotByEquipPart(part);
        var levels = StrengThenManager.Instance.GetEquipPartByPart(part)?.UnLockLevel ?? [];
        for (int i = 0; i < EquipmentRules.GemsOfPart; i++)
        {
            // A position beyond the end of the list becomes id 0. The list itself cannot be null
            // here, as the section is shown only when it holds at least one entry.
            var gem = MergeManager.Instance.GetGemVoById(sockets!.Gems.ElementAtOrDefault(i)?.Id ?? 0);
            var item = ItemTemplate.Of(gem?.Id ?? 0);
            section.Get<Image>($"kong{i}/icon").Texture = gem is null ? null : SourceManager.Instance.getTextByIconName(item.icon);
            // With 2 open sockets and 5 levels, sockets 0 and 1 are shown as open, socket 2 is
            // shown with the level that opens it, and the later ones stay hidden unless they hold
            // a gem.
            section.Find($"kong{i}").Active = gem is not null || place != PiecePlace.OnStranger && i <= open && i < levels.Count;
            section.Get<Label>($"kong{i}/value").Text = gem is not null ? GemText(item.name, gem)
                : ColorConst.Format(Grey, i < open ? "可镶嵌" : $"{levels.ElementAtOrDefault(i)}级开启");
        }
    }

    /// <summary>A gem's name and the property that it raises: "一级血玉 气血+30".</summary>
    public static string GemText(string name, GemVo gem)
    {
        string property = ColorConst.GetClearColorString(GemRaise.PropertyOf(gem));
        return $"[2DB813]{ColorConst.GetClearColorString(name)}[-]   [FFAA00]{property}+{GemRaise.AmountOf(gem)}[-]";
    }

    /// <summary>Shows or hides a section. Returns null for a hidden one.</summary>
    Node? Section(string name, bool shown)
    {
        var section = sections.Find(name);
        section.Active = shown;
        return shown ? section : null;
    }

    /// <summary>
    /// The default of true means that a call without a condition never returns null, which
    /// ShowAttributes relies on for the basic list.
    /// </summary>
    AttributeItem? List(string name, bool shown = true) => Section(name, shown)?.Get<AttributeItem>();
}
