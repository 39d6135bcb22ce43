/*
 * Draws the clone's record as bars and rows of labels, taking the figures from the summoned
 * figure, from the stored record or, while the clone has no body yet, from formulas of its level
 * alone. OnLoadUI writes the captions and binds the buttons, OnOpneUI draws the current values,
 * and the events followed in OnEnable redraw single parts afterwards. Rows are found by node path,
 * so the names in the layout, in the captions table and in the calls of Show must agree. The pet's
 * bonus list is left out of the general redraw and has a method of its own.
 */
using static Rules.eFighintPropertyCate;

namespace Qinglan;

/// <summary>The right half of the clone's window: its bars and values, and what the pet adds to them.</summary>
sealed class FenShenAttributeView : UIBase
{
    const string Basics = "baseScrollView/Grid", Extras = "equipScrollView/Grid", Bonuses = "jiachengScrollView/Grid";
    const int SpeedRow = 8210022, RuleLines = 4;
    /// <summary>
    /// As a float it makes the division in RefreshEquipAttribute keep its fraction.
    /// </summary>
    const float TenThousand = 10000;

    /// <summary>The key of each row's caption, for the rows of all three lists.</summary>
    static readonly Dictionary<string, string> captions = new()
    {
        ["hpNum"] = "f_eFPC_MaxHP", ["mpNum"] = "f_eFPC_MaxMP", ["paNum"] = "f_eFPC_PAttack", ["pdNum"] = "f_eFPC_PDefense",
        ["maNum"] = "f_eFPC_MAttack", ["mdNum"] = "f_eFPC_MDefense", ["hitNum"] = "f_eFPC_Precise", ["dodgeNum"] = "f_eFPC_Dodge",
        ["GongSu"] = "f_eFPC_AttackSpeed", ["RenXing"] = "f_eFPC_Tenacity", ["HuiXinYiJi"] = "f_eFPC_Knowing",
        ["HuiXinYiJiMax"] = "f_eFPC_KnowingResult", ["XingYunYiJi"] = "f_eFPC_LuckyAttack", ["WuShiFangYu"] = "f_eFPC_DefenseReduce",
        ["YiSu"] = "f_eFPC_MoveSpeed", ["pkNum"] = "f_PK_Value", ["huiF"] = "f_eFPC_n32Rever1", ["luckyF"] = "f_eFPC_n32Rever2",
        ["zhuanshengCount"] = "fenshen_zhuansheng_count",
    };

    [Child("jiachengScrollView")] Node bonusPanel = null!;
    [Child("exp/RuleExplain/RuleTips")] Node rules = null!;

    static FenShenProperty Record => FenShenManager.Clone.fenshen_property;
    /// <summary>The record with the present health and mana: while the clone is summoned, that of its figure.</summary>
    static FenShenProperty Vitals => CharacterPlayer.sPlayerMe?.m_kFenShen is { Exists: true } clone ? clone.fenshen_property : Record;
    static int Level => Record.getLevel();

    /// <summary>
    /// The row's key joins career and level: a career numbered 2 at level 35 gives 20035. The
    /// career is the player's own, the level is the clone's.
    /// </summary>
    static RoleDataItem LevelRow =>
        ConfigDataManager.GetInstance().getRoleConfig().getRoleData((int)CharacterPlayer.character_property.career * 10000 + Level);

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.FenShenExp += RefreshExp, () => Dispatcher.FenShenExp -= RefreshExp);
        WhileShown(() => Dispatcher.FenShenPropertyChange += RefreshVitals, () => Dispatcher.FenShenPropertyChange -= RefreshVitals);
        // The remark behind the experience compares the clone's level with the player's, so it
        // must be redrawn when the player's level changes too.
        FollowLevel(RefreshExp);
        FollowWealth(RefreshPrestige);
        FollowWealth(RefreshOtherExp);
    }

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        // The indexer throws for a name it doesn't know, so a row added to one of these grids
        // needs an entry in captions.
        foreach (string list in (string[])[Basics, Extras, Bonuses])
            foreach (var row in F(list).Children) row.Get<Label>("Label (2)").Text = LanguageManager.GetText(captions[row.Name]);
        // The first label has no number in its name while the text keys count from 1: i = 0 fills
        // "Tips/Label" with fenshen_disc1, i = 3 fills "Tips/Label (3)" with fenshen_disc4.
        for (int i = 0; i < RuleLines; i++)
            rules.Get<Label>(i == 0 ? "Tips/Label" : $"Tips/Label ({i})").Text = LanguageManager.GetText($"fenshen_disc{i + 1}");
        F<Label>("btnFenShenEmport/Label (1)").Text = LanguageManager.GetText("fenshen_emport");
        RegistUIButton("btnFenShenEmport", OpenFenShenEmportPanel);
        RegistUIButton("jiachengScrollView/bt_fenshen_jiacheng_close", HideFenShenEmportPanel);
        RegistUIButton("huoyue/openShop", OpenShopBuyEnergy);
        RegistUIButton("exp/RuleExplain/ruleButton", () => rules.Active = Input.Switched(rules.Active));
        RegistUIButton(rules, _ => rules.Active = false);
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        RefreshAllPropertyInfo();
    }

    /// <summary>
    /// Leaves out the bonus list, which RefreshFenShenJiaChengPanel draws when its panel is opened
    /// or the mediator asks for it.
    /// </summary>
    public void RefreshAllPropertyInfo()
    {
        RefreshVitals();
        RefreshExp();
        RefreshPrestige();
        RefreshOtherExp();
        RefreshBaseAttribute();
        RefreshEquipAttribute();
    }

    public void RefreshHp()
    {
        // Without a body there is no health to read, so the bar is drawn full with an amount made
        // from the level: level 10 gives 20 * 10 + 100 = 300 of 300.
        if (FenShenManager.HasBody) ShowBar("life", Vitals.getHP(), Vitals.getHPMax());
        else ShowBar("life", 20 * Level + 100, 20 * Level + 100);
    }

    public void RefreshMp()
    {
        if (FenShenManager.HasBody) ShowBar("magic", Vitals.getMP(), Vitals.getMPMax());
        else ShowBar("magic", 10 * Level + 100, 10 * Level + 100);
    }

    public void RefreshExp()
    {
        RoleManager.ShowExperience(F<Slider>("exp/Slider"), F<Label>("exp/num"), Record.getExp(), Level);
        // Appended after ShowExperience has been given the same label. This relies on that call
        // writing the text anew, or the remarks would pile up with each refresh.
        F<Label>("exp/num").Text += WhyItCannotRise();
    }

    public void RefreshPrestige() => PersonaeAttributeView.ShowRepute(Node);
    public void RefreshOtherExp() => F<Label>("otherExp/Label (3)").Text = $"{CharacterPlayer.character_asset?.CurFortuneExp}";

    /// <summary>
    /// Passes on the function that supplies the values, so body and egg share the same rows.
    /// </summary>
    public void RefreshBaseAttribute() => ShowFightValues(Basics, FenShenManager.HasBody ? Value : OfEgg);

    public void RefreshEquipAttribute()
    {
        // The integer division drops the last two digits before the fraction is made, so two
        // decimals are left at most: 12345 becomes 123, then 12300, then 1.23.
        Show(Extras, "GongSu", Value(eFPC_AttackSpeed) / 100 * 100 / TenThousand);
        Show(Extras, "HuiXinYiJi", Value(eFPC_Knowing));
        Show(Extras, "XingYunYiJi", Value(eFPC_n32Lucky));
        // This changes the record, not just the display: while the clone is not out, its speed is
        // the first number of the table row, or 0 if the row is absent or its list empty. It has
        // to come before the next line, which may read the same record through Vitals.
        if (!FenShenManager.Instance.fenshenIsOutOrBack) Record.move_speed = ViewHelper.FindPublicById(SpeedRow)?.type1List.FirstOrDefault() ?? 0;
        Show(Extras, "YiSu", $"{Vitals.move_speed:G7}");
        Show(Extras, "HuiXinYiJiMax", "0%");
        foreach (string row in (string[])["pkNum", "WuShiFangYu", "RenXing", "huiF", "luckyF"]) Show(Extras, row, 0);
        Show(Extras, "zhuanshengCount", CharacterPlayer.character_property.GetFenShenZhuanShengLv());
    }

    public void RefreshFenShenJiaChengPanel()
    {
        // The clone gets a percentage of the pet's totals, set by its level row and rounded
        // towards zero: a total of 255 at 30 percent gives 76. Unless both the clone and the pet
        // are out, the array holds zeros, so the panel still draws.
        int[] bonus = FenShenManager.Instance.fenshenIsOutOrBack && PetManager.Instance.CurrentPet is { BOutFight: true } pet
            ? [.. PetManager.SetPetAttribute(pet).Totals.Select(total => total * LevelRow.fenshen_AddProperty / 100)]
            : new int[PetSlot.Count];
        Show(Bonuses, "hpNum", bonus[PetSlot.Hp]);
        Show(Bonuses, "mpNum", bonus[PetSlot.Mp]);
        // OfProperty is indexed by the distance of an attribute from eFPC_MaxHP, so this depends
        // on the order of that enum.
        ShowFightValues(Bonuses, kind => bonus[PetSlot.OfProperty[kind - eFPC_MaxHP]]);
        bonusPanel.Get<Label>("power/num").Text = $"{PetWidgets.PowerForMaster(bonus)}";
    }

    public void OpenFenShenEmportPanel()
    {
        // Filled before it is shown, as the general redraw doesn't keep this list up to date.
        RefreshFenShenJiaChengPanel();
        bonusPanel.Active = true;
    }

    public void HideFenShenEmportPanel() => bonusPanel.Active = false;
    public void OpenShopBuyEnergy() => ShopManager.Instance.OfferItem(Pills.Vigour);

    /// <summary>The value of a combat attribute; 0 while the clone is still an egg.</summary>
    static int Value(eFighintPropertyCate kind) => FenShenManager.HasBody ? FenShenManager.Clone.FenShenShuXingValue[(int)kind] : 0;

    /// <summary>
    /// Stands in for Value while there is no body; the cast cuts off fractions. At level 20 the
    /// upper physical attack is 0.45 * 20 + 10 = 19 and the lower 0.6 * 19 = 11.4, so the row reads
    /// 11-19. Of the attributes that ShowFightValues asks for, dodge alone reaches the last case.
    /// </summary>
    static int OfEgg(eFighintPropertyCate kind) => (int)(kind switch
    {
        eFPC_PAttackDL => 0.6 * (0.45 * Level + 10),
        eFPC_PAttackUL => 0.45 * Level + 10,
        eFPC_MAttackDL => 0.6 * (0.4 * Level + 10),
        eFPC_MAttackUL or eFPC_MDefense => 0.4 * Level + 10,
        eFPC_PDefense => 0.5 * Level + 10,
        eFPC_Precise => 0.7 * Level + 10,
        _ => 0.6 * Level + 10,
    });

    /// <summary>Why the clone can't reach its next level, as a remark behind its experience; else empty. The clone goes on gaining experience
    /// meanwhile, so the numbers alone don't show that it is held up.</summary>
    static string WhyItCannotRise()
    {
        var (rebirths, rows) = (CharacterPlayer.character_property.GetFenShenZhuanShengLv(), FenShenManager.Instance.FenShenZhuanShengLevelXML);
        // The limit of the present rebirth counts only if a further rebirth exists. If the present
        // one has no row, the comparison with null is false and the check falls through to the
        // player's level.
        if (rows.ContainsKey(rebirths + 1) && Level >= rows.GetValueOrDefault(rebirths)?.fenshen_LevelLimit) return "（需转生）";
        // A need of zero or less never counts as full.
        bool isFull = RoleManager.ExperienceNeeded(Level) is > 0 and var needed && Record.getExp() >= needed;
        // With full experience, a clone at level 50 is held up while the player is at 50 or lower,
        // and the remark goes once the player reaches 51.
        return isFull && Level >= CharacterPlayer.character_property.getLevel() ? "（需本尊升级）" : "";
    }

    void RefreshVitals()
    {
        RefreshHp();
        RefreshMp();
    }

    /// <summary>
    /// Both attacks are shown as a range from lower to upper value. The list must contain all six
    /// rows named here.
    /// </summary>
    void ShowFightValues(string list, Func<eFighintPropertyCate, int> value)
    {
        Show(list, "paNum", $"{value(eFPC_PAttackDL)}-{value(eFPC_PAttackUL)}");
        Show(list, "pdNum", value(eFPC_PDefense));
        Show(list, "maNum", $"{value(eFPC_MAttackDL)}-{value(eFPC_MAttackUL)}");
        Show(list, "mdNum", value(eFPC_MDefense));
        Show(list, "hitNum", value(eFPC_Precise));
        Show(list, "dodgeNum", value(eFPC_Dodge));
    }

    void Show(string list, string row, object value) => F<Label>($"{list}/{row}/Label (3)").Text = $"{value}";
    void ShowBar(string row, long value, long most) => ViewHelper.ShowProgress(F<Slider>($"{row}/Slider"), F<Label>($"{row}/num"), value, most);
}
