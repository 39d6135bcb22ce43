/*
 * Shows one hero on three tabs and sends the requests to train him or raise his star. InitUIInfo
 * sets NowShowHeroId and fills all tabs; xData, sData, Level and Star are looked up by that id on
 * each use, so nothing of the hero is cached except ClickStarUpState. Requests change nothing
 * here: when the server reports heroes, S2C_814 calls InitUIInfo again. Changes in wealth or
 * growth refresh just the lower part of the level tab, through ShowOwned.
 */
using static Qinglan.HeroWidgets;

namespace Qinglan;

/// <summary>One hero, with a page each for his level, his stars and his bonds.</summary>
sealed class YXPeiYangView : UIBase
{
    const int FirstBond = 54, BondStep = 298;
    const int NotOwned = 0, TooFewFragments = 1, MayRise = 2;
    static readonly string[] pages = ["LvUp", "StarUp", "JiBan"];

    readonly TabPages<string> tabs = new();

    [Child("GLTab")] Node GLTab = null!;
    /// <summary>
    /// Worked out by StarInfo and read by ClickGoStarUp, so StarInfo must run after each change of
    /// star or fragments.
    /// </summary>
    int ClickStarUpState;

    public int NowShowHeroId { get; set; }

    public static YXPeiYangView? instance => YingXiongPuView.Page<YXPeiYangView>("Hero/YXPeiYangUI");
    static YingXiongPuData Heroes => YingXiongPuData.Instance;

    YXPuXMLData xData => Heroes.FindHeroXmlData(NowShowHeroId)!;
    YXPuServerData? sData => Heroes.FindHeroServerData(NowShowHeroId);
    /// <summary>The hero's level. A hero whom the player does not own is shown with level 1.</summary>
    int Level => Math.Max(sData?.Lv ?? 1, 1);
    int Star => sData?.StarLv ?? 0;

    public override void Wake()
    {
        foreach (var (index, page) in pages.Index())
        {
            tabs.Add($"PYTab{index}", F($"PYTab{index}"), F(page), tapped: false);
            RegistUIButton(F($"PYTab{index}"), ClickTab);
        }
        RegistUIButton("bt_close", CloseThisUI);
        RegistUIButton("LvUp/GetWay/bt_GoGet", ClickGetWay);
        RegistUIButton("LvUp/LvUpItem/bt_GoLvUp", ClickGoLvUp);
        RegistUIButton("StarUp/StarUpItem/add", ClickStarUpAdd);
        RegistUIButton("StarUp/StarUpItem/bt_GoStarUp", ClickGoStarUp);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Each opening starts on the level tab, whichever was left open before.
        ClickTab(F("PYTab0"));
        FollowWealth(ShowOwned);
        FollowGrowth(ShowOwned);
    }

    void ShowOwned()
    {
        // The page can be enabled before a hero is chosen; with id 0 there would be no template
        // row for LvBotInfo to read.
        if (NowShowHeroId != 0) LvBotInfo();
    }

    public void InitUIInfo(int id)
    {
        // Comes first, since all the lookups below go by this id.
        NowShowHeroId = id;
        F<Image>("Texture").Texture = CardOf(xData);
        F<Label>("Name").Text = ItemTemplate.Of(xData.HeroItemId).name;
        F<Label>("Words").Text = ItemTemplate.Of(xData.HeroItemId).discription;
        LvTopInfo();
        LvBotInfo();
        StarInfo();
        JiBanInfo();
    }

    void LvTopInfo()
    {
        // The table has one entry for each level, so its count is the highest level: with 60
        // entries, level 59 still has a next step and level 60 has none.
        bool rises = Level < Heroes.HeroMaxExp_quality_lv[xData.Quality].Count;
        ShowStep(F("LvUp/LvUpAtt"), Level, rises ? xData.AttributesAt(Level + 1, Star) : null);
    }

    void LvBotInfo()
    {
        var items = F("LvUp/LvUpItem");
        // Training is shown for an owned hero, the way to get him for any other. Past the return
        // below, sData is known not to be null.
        items.Active = sData is { IsOwned: true };
        F("LvUp/GetWay").Active = !items.Active;
        if (!items.Active) return;
        items.Get<Label>("Lv11").Text = $"{Level}";
        items.Get<Label>("Lv22").Text = $"{CharacterPlayer.character_property.getLevel()}";
        var pairs = ViewHelper.FindPublicById(HeroRules.BooksSetting)?.type1List ?? [];
        // The list holds pairs of item id and number. The nodes are named by the position of the
        // id, so the second pair fills Item2 and JY2, not Item1. The condition i + 1 leaves out a
        // last id without its number.
        for (int i = 0; i + 1 < pairs.Count; i += 2)
        {
            var (cell, count) = (items.Get<item>($"Item{i}"), (int)ItemManager.GetInstance().GetItemNumById((uint)pairs[i]));
            cell.SetInfo(pairs[i]);
            cell.SetItemNum(count, true);
            cell.SGCase = item.Click.TrainHero;
            cell.Node.Get<Image>("Texture").Color = count < 1 ? Grey : White;
            items.Get<Label>($"JY{i}").Text = $"{pairs[i + 1]}";
        }
        // Level 1 is at index 0. Beyond the end of the table this gives 0, and the test below then
        // leaves the bar empty instead of dividing by it.
        int most = Heroes.HeroMaxExp_quality_lv[xData.Quality].ElementAtOrDefault(Level - 1);
        items.Get<Slider>("Slider").Value = most > 0 ? (float)sData!.exp / most : 0;
        items.Get<Label>("Slider/SliderValue").Text = $"{sData!.exp}/{most}";
    }

    void StarInfo()
    {
        // The stars count from 0, so with Star 2 those numbered 0 and 1 are lit.
        foreach (var star in F("StarUp/Star").Children) star.Get<Image>().Sprite = star.Number() < Star ? YingXiongPuView.LitStar : "IMG_xing_an";
        ShowStep(F("StarUp/StarUpAtt"), Star, Star == YingXiongPuView.StarMax ? null : xData.AttributesAt(Level, Star + 1));
        // The entry at the present star is the price of the next one. It is read at the highest
        // star too, so both tables need an entry there.
        var (have, need) = (sData?.uFragmentNum ?? 0, xData.FragmentNum[Star]);
        F<item>("StarUp/StarUpItem/Item").ShowNamed(xData.FragmentID[Star]);
        F<Label>("StarUp/StarUpItem/num").Write($"{have}/{need}", have < need ? Red : Green);
        // Ownership goes first: a hero who is not owned can't rise, however many fragments there
        // are.
        ClickStarUpState = sData is not { IsOwned: true } ? NotOwned : have < need ? TooFewFragments : MayRise;
    }

    /// <param name="next">The attributes after the next step; null if there is none.</param>
    void ShowStep(Node block, int step, List<(eFighintPropertyCate Kind, int Value)>? next)
    {
        block.Get<Label>("lv1").Text = $"{step}";
        block.Get<Label>("lv2").Text = $"{step + 1}";
        block.Find("lv2").Active = block.Find("arrow").Active = next is not null;
        // Both lists are built from the same table entries, so an index into this one also fits
        // next. Without a next step, its column stays blank.
        var now = xData.AttributesAt(Level, Star);
        foreach (var (index, row) in block.Find("Grid").Children.Index())
        {
            row.Active = index < now.Count;
            if (!row.Active) continue;
            row.Get<Label>().Text = LanguageManager.GetText($"{now[index].Kind}");
            row.Get<Label>("now").Text = $"{now[index].Value}";
            row.Get<Label>("next").Text = $"{next?[index].Value}";
            row.Find("Sprite").Active = next is not null;
        }
    }

    void JiBanInfo()
    {
        var blocks = F("JiBan/Scroview");
        // The blocks keep their state from the hero shown before, who may have had other bonds.
        foreach (var block in blocks.Children) block.Active = false;
        foreach (var (index, bond) in xData.Bonds.Index())
        {
            // The block is chosen by the bond's number but placed by its order. A hero with just
            // the second bond gets JiBan2 at height 54; with both, it stands at 54 - 298 = -244.
            var block = blocks.Find($"JiBan{bond.Number}");
            (block.Active, block.LocalPosition) = (true, new(0, FirstBond - BondStep * index, 0));
            // Runs over the cells of the block, not over the members, so that cells without a
            // member get hidden too.
            for (int i = 0; block.FindOrNull($"JiBanHero{i}") is { } cell; i++) ShowMember(cell, bond.Members.ElementAtOrDefault(i));
            block.Get<Label>("skDes").Write(bond.Skill.szDesc, bond.IsActive ? Green : Grey);
            block.Get<Label>("zzDes").Write(ViewHelper.FormatLanguage("zzDes", bond.Skill.name), bond.IsActive ? Green : Grey);
            block.Get<Label>("skName").Text = bond.Skill.name;
        }
    }

    static void ShowMember(Node cell, int heroId)
    {
        var hero = Heroes.FindHeroXmlData(heroId);
        cell.Active = hero is not null;
        if (hero is null) return;
        cell.Get<item>().ShowNamed(hero.HeroItemId);
        // White marks a hero for whom pdShangZhen holds; owning him is not asked for here.
        cell.Get<Image>("Texture").Color = Heroes.pdShangZhen(heroId) ? White : Grey;
    }

    void ClickTab(Node tab)
    {
        GLTab.MoveOnto(tab, new(-8, 2, 0));
        tabs.Select(tab.Name);
    }

    void ClickGoLvUp() => YingXiongPuData.Ask(HeroAction.Train, NowShowHeroId);

    void ClickGoStarUp()
    {
        if (ClickStarUpState == NotOwned) ViewHelper.DisplayMessageLanguage("YXP_NoStarUp1");
        else if (ClickStarUpState == TooFewFragments) ViewHelper.DisplayMessageLanguage("YXP_NoStarUp2");
        else if (Star >= YingXiongPuData.MaxStar) ViewHelper.DisplayMessageLanguage("YXP_MaxStar");
        else YingXiongPuData.Ask(HeroAction.RaiseStar, NowShowHeroId);
    }

    static void ClickStarUpAdd() => YingXiongPuView.instance?.OpenZJ(3);
    static void ClickGetWay() => ClickStarUpAdd();
    void CloseThisUI() => Active = false;
}
