namespace Qinglan;

// The panel of the five elements. Each level of an element lies in a stage, and a breakthrough opens the next stage for all of them.
partial class ShenBingView
{
    /// <summary>For each element: the key in the names of its widgets, the name of its progress widget, and its Chinese word.</summary>
    public static readonly (string Key, string Progress, string Word)[] Elements =
        [("jin", "txtBgJin", "金"), ("mu", "txtBgMu", "木"), ("shui", "txtBgShui", "水"), ("huo", "txtBgHuo", "火"), ("tu", "txtBgTu", "土")];

    /// <summary>The chosen element.</summary>
    public int baozhu_select_state;
    /// <summary>What the refined elements and the breakthroughs add to the weapon's power.</summary>
    int xueLianZhanLi, tuPoZhanLI;

    static IEnumerable<int> AllElements => Enumerable.Range(0, ShenBingManager.Elements);

    /// <summary>The table row for a level of an element, with the lists of the player's career; null if there is no such level.</summary>
    /// <param name="type">The element, from 0.</param>
    public static ShenbingXuelianVo? GetXuelianConf(int type, int level)
    {
        if (Tables.readShenbingXuelian.getData().Values.FirstOrDefault(one => one.type == type + 1 && one.level == level) is not { } row)
            return null;
        row.att_num = OfCareer(row.att_num_wuxuan, row.att_num_jianxian, row.att_num_momei);
        row.att = OfCareer(row.att_wuxuan, row.att_jianxian, row.att_momei);
        return row;
    }

    /// <summary>How much of its main property an element has gained within the stage of this level.</summary>
    public static int GetCurrExAttCurr(int type, int lvl)
    {
        int before = lvl - 1;
        while (before > 0 && StageOf(type, before) == StageOf(type, lvl)) before--;
        return MainValue(type, lvl) - (before >= 2 ? MainValue(type, before) : 0);
    }

    /// <summary>How much of its main property an element gains in the whole stage of this level.</summary>
    public static int GetCurrExAtt(int type, int lvl)
    {
        if (lvl < 0) return 0;
        int top = Math.Max(lvl, 1);
        while (StageOf(type, top + 1) is { } stage && stage == StageOf(type, top)) top++;
        return GetCurrExAttCurr(type, top);
    }

    /// <summary>True if a breakthrough is possible: every element is at the end of its stage, and has a further stage.</summary>
    public static bool IsTupoable() =>
        AllElements.All(type => StageOf(type, LevelOf(type)) is { } stage && StageOf(type, LevelOf(type) + 1) is { } next && stage != next);

    public void SwitchBaozhu() => CalcViewAttXuelian();

    public void CalcViewAttXuelian()
    {
        var panel = Panel(Refine);
        var breakthroughs = Tables.readShenbingTupo.getData();
        ShenbingXuelianVo[] reached = [.. AllElements.Select(type => GetXuelianConf(type, LevelOf(type)) ?? new())];
        xueLianZhanLi = reached.Sum(row => row.add_zhanli);
        tuPoZhanLI = breakthroughs.GetValueOrDefault((int)Weapon.uLevel4)?.tuPoZhanLi ?? 0;

        int chosen = baozhu_select_state;
        var next = GetXuelianConf(chosen, LevelOf(chosen) + 1) ?? reached[chosen];
        ShowProperties(panel.Find("right_up/xuelian_att"), RefineList, Sum, id => Sum(id) + Amount(next, id) - Amount(reached[chosen], id));
        panel.Get<Image>("right_up/icon").Sprite = $"img_{Elements[chosen].Key}";
        Write(Refine, "right_up/baozhu_name", $"{Elements[chosen].Word}+{LevelOf(chosen)}");

        bool atLimit = next.bloodpowerEX > Weapon.uLevel4;
        if (atLimit && breakthroughs.GetValueOrDefault((int)Weapon.uLevel4 + 1) is { } step)
            ShowCost(Refine, step.need_item, step.need_item_num, step.need_gold);
        else ShowCost(Refine, next.need_item, next.need_item_num, next.need_gold);
        panel.Find("btn_tupo").Active = atLimit;
        foreach (var (type, element) in Elements.Index())
        {
            panel.Find($"btn_xuelian_{element.Key}").Active = type == chosen && !atLimit;
            panel.Find($"left/{element.Key}_icon/Sprite").Active = type == chosen;
        }
        ShowBldpwrLeftAtt();

        int Sum(int id) => reached.Sum(row => Amount(row, id));
        static int Amount(ShenbingXuelianVo row, int id) => AmountOf(id, row.att_num, row.att);
    }

    /// <summary>Shows how far each element has come in its current stage.</summary>
    public void ShowBldpwrLeftAtt()
    {
        foreach (var (type, element) in Elements.Index())
        {
            int level = LevelOf(type);
            bool begins = level == 0 || StageOf(type, level) < Weapon.uLevel4;
            var (gained, total) = begins ? (0, GetCurrExAtt(type, level + 1)) : (GetCurrExAttCurr(type, level), GetCurrExAtt(type, level));
            var property = (eFighintPropertyCate)(GetXuelianConf(type, Math.Max(level, 1))?.att_num.FirstOrDefault() ?? 0);
            Write(Refine, $"left/attTxt/{element.Progress}/Label", $"{EquipmentManager.GetEquipAttributeName(property, false, false)}：{gained}/{total}");
        }
    }

    static int LevelOf(int type) => (int)Weapon.uLevel3[type];
    static int? StageOf(int type, int level) => GetXuelianConf(type, level)?.bloodpowerEX;
    static int MainValue(int type, int level) => GetXuelianConf(type, level)?.att.FirstOrDefault() ?? 0;
}
