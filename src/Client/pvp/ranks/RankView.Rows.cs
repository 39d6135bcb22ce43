/*
 * Fills the row area that ordinary rankings, married couples and the tournament share. Their
 * drawing methods set the title, the player's own place and the hint for an empty list, then clone
 * a template for an entry through AddRow. Ordinary rankings grow page by page: OnDragFinished
 * raises curPage and requests that page, and displayList appends the entries that have no row yet.
 * The other two clear the area and draw everything anew.
 */
namespace Qinglan;

// The rows of the chosen ranking.
partial class RankView
{
    public const string NotListed = "未上榜";
    const string color = "CB9653", NoGuild = "NULL";
    const float RowHeight = 55.5f, CoupleHeight = 96;
    const int LevelTab = 1, WingTab = 2, MedalTab = 3;

    /// <summary>The kinds of rankings, by what their columns show.</summary>
    enum Shown { Amount = 1, Grade, Guild, Pet, Realm, Trial = 8 }

    [Child("rankPanel")] ScrollView _scrollView = null!;
    [Child("rankPanel/rows")] Node rows = null!;
    [Child("item")] Node _listTemplate = null!;
    [Child("item2")] Node _listMarryTemplate = null!;
    [Child("item3")] Node _listZhuanShengPre = null!;
    [Child("top/Label")] Label _myRankIndex = null!;
    [Child("uiMainBg/title1")] Node _title1 = null!;
    [Child("uiMainBg/title2")] Node _title2 = null!;
    [Child("dikuang")] Node emptyHint = null!;

    static ConfigDataManager Tables => ConfigDataManager.GetInstance();

    /// <summary>Adds the rows of the newest page; the rows of earlier pages stay.</summary>
    public void displayList()
    {
        if (ShowCaptions() is not { } tab) return;
        var page = Ranks.getRankDataCache(Ranks.CurSeverTable);
        updateMyRankIndex(page.rankIndex);
        // Page 0 begins a ranking, so the old rows go. On later pages they stay, and their number
        // tells the loop below how many entries to skip.
        if (page.curPage == 0) clearList();
        emptyHint.Active = page.rankList.Count == 0;
        // Index comes before Skip, so k counts from the start of the whole list. With 20 rows
        // present the first new entry has k = 20 and lies 1110 below the template, and the stripes
        // go on without a break.
        foreach (var (k, entry) in page.rankList.Index().Skip(rows.Children.Length))
        {
            var row = AddRow(tab.id == LevelTab ? _listZhuanShengPre : _listTemplate, k, RowHeight);
            ShowRankBgIcon(entry.rankIndex, $"{entry.rankIndex}名", row);
            row.Get<Image>("bg").Sprite = k % 2 == 1 ? "IMG_jichuxuxingshujudikuang" : "IMG_bangpai_hengtiao_qian";
            row.Get<Image>("icon").Sprite = ZhuangBanManager.Instance.SetCurrentTitleIcon(entry.curUsedTitleID, entry.career, entry.eGender);
            row.Get<Image>("career").Sprite = ViewHelper.GetMenPaiIcon(entry.career) ?? "";
            row.Find("icon").Active = row.Find("career").Active = (Shown)tab.rankShowType is Shown.Amount or Shown.Grade;
            var (name, second, value) = TextsOf(tab, entry);
            row.Get<Label>("name").Text = ColorConst.Format(color, name);
            row.Get<Label>("name_2").Text = ColorConst.Format(color, second);
            row.Get<Label>("value").Text = ColorConst.Format(color, value);
        }
        // Resetting for an added page would lose the place to which the player has scrolled.
        if (page.curPage == 0) _scrollView.Reset();
    }

    public void disMarryList()
    {
        (_title1.Active, _title2.Active) = (false, true);
        var couples = Ranks.getRankMarryCache(Ranks.CurSeverTable);
        updateMyRankIndex(couples.rankIndex);
        clearList();
        emptyHint.Active = couples.rankMarryList.Count == 0;
        foreach (var (k, couple) in couples.rankMarryList.Index())
        {
            var row = AddRow(_listMarryTemplate, k, CoupleHeight);
            row.Get<Label>("rank").Text = $"{couple._rankIndex}";
            row.Get<Image>("bg").Sprite = couple._rankIndex % 2 == 1 ? "yxb_qbg" : "yxb_sbg";
            row.Get<Label>("name1").Text = ColorConst.Format(color, couple._hubbyName);
            row.Get<Label>("name2").Text = ColorConst.Format(color, couple._wifeName);
        }
        _scrollView.Reset();
    }

    public void DisplayWudaohuiList()
    {
        clearList();
        ShowCaptions();
        var tournament = WudaohuiManager.instance;
        updateMyRankIndex(tournament.myRank, tournament.myGroup, Ranks.CurSeverTable);
        var entries = tournament.wudaohuiRankData;
        emptyHint.Active = entries.Count == 0;
        foreach (var (k, entry) in entries.Index())
        {
            // The tournament counts its places from 0.
            int place = (int)entry.Rank + 1;
            var row = AddRow(_listTemplate, k, RowHeight);
            ShowRankBgIcon(place, $"{place}", row);
            row.Find("icon").Active = row.Find("career").Active = row.Find("value").Active = false;
            (row.Get<Label>("name_2").Text, row.Get<Label>("name").Text) = (entry.Name, $"{entry.Lvl}");
            row.Find("award").Active = true;
            row.Get<ItemCell>("award").Show(TournamentAward(place, (int)entry.Type));
        }
        _scrollView.Reset();
    }

    /// <summary>
    /// Acts only on true, while ActiveFuncTab sends false. It leaves the list empty with the hint
    /// showing, and gives the player's place without comparing groups.
    /// </summary>
    public void ShowWudaohuiAwards(bool flg)
    {
        if (!flg) return;
        clearList();
        ShowCaptions();
        emptyHint.Active = true;
        updateMyRankIndex(WudaohuiManager.instance.myRank);
    }

    public static int TournamentAward(int place, int mode) => place == 0 ? 0 : TournamentRules.Award(place, mode);

    /// <summary>
    /// The index counts from 0, and -1 means not listed. A negative group on either side, as by
    /// default, turns the comparison off. Index 4 with groups 2 and 2 gives 5, with groups 1 and 2
    /// it gives NotListed.
    /// </summary>
    void updateMyRankIndex(int index, int myGroup = -1, int group = -1) =>
        _myRankIndex.Text = index != -1 && (myGroup == group || myGroup < 0 || group < 0) ? $"{index + 1}" : NotListed;

    /// <summary>Requests the next page as soon as the end of the list is in sight, whether the player has dragged the list, turned the wheel or used
    /// the scroll bar.</summary>
    void OnDragFinished()
    {
        // Another window may have received the last answer for its own ranking.
        if (Ranks.CurRankPageData is not { reqAll: false } page || page.rankCate != Ranks.CurSeverTable || page.curPage + 1 >= page.totalPage) return;
        // An answer does not tell its page, and counts as the page that was last requested. So there may be only one request at a time.
        if (page.rankList.Count > page.curPage * RankManager.MaxRankList && _scrollView.AtEnd) Ranks.requestRankData(page.rankCate, ++page.curPage);
    }

    void clearList() => rows.DestroyChildren();

    /// <summary>
    /// Pairs columns with the captions in rankShow until the shorter list ends, so a column without
    /// a caption keeps its former text. The column names are part of the node paths: palce has to
    /// keep its spelling. Null means that the chosen tab has no data.
    /// </summary>
    RankData? ShowCaptions()
    {
        (_title1.Active, _title2.Active) = (true, false);
        var tab = Ranks.getRankDataByIndex(Ranks.CurTable);
        foreach (var (column, caption) in ((string[])["palce", "head", "name", "power"]).Zip(tab?.rankShow ?? []))
            _title1.Get<Label>($"title/{column}").Text = caption;
        return tab;
    }

    /// <summary>
    /// The index becomes the number of the row, by which a click later finds its entry, so it has
    /// to be the entry's position in the list. Index 2 at a height of 96 lies 192 below the
    /// template.
    /// </summary>
    Node AddRow(Node template, int index, float height)
    {
        var row = ViewHelper.AddItemTemplateObject(template, rows, index);
        row.LocalPosition = template.LocalPosition - new Vector3(0, index * height, 0);
        return row;
    }

    /// <summary>
    /// If the row holds a badge for the place, such as Num1 for the first, the badge is shown and
    /// the label emptied; otherwise the label shows the text.
    /// </summary>
    static void ShowRankBgIcon(int place, string text, Node row)
    {
        var badge = row.FindOrNull($"Num{place}");
        badge?.Active = true;
        row.Get<Label>("rank").Text = badge is null ? text : "";
    }

    static (string Name, string Second, string Value) TextsOf(RankData tab, RankInfo entry)
    {
        string guild = entry.guildName == NoGuild ? "" : entry.guildName;
        // Guild, Realm and Trial put the guild in the first column and the player in the second,
        // the others begin with the player. A kind without a case, such as 6, gives three empty
        // texts.
        return (Shown)tab.rankShowType switch
        {
            Shown.Amount => (entry.name, "", $"{entry.value}"),
            Shown.Grade => (entry.name, "", GradeName(tab.id, entry.value) ?? ""),
            Shown.Guild => (guild, entry.name, $"{entry.value}"),
            Shown.Pet => (entry.name, $"{Tables.GetPetDataConfig().getPetData((int)entry.petTplId).desName}{entry.petLevel}级", $"{entry.value}"),
            Shown.Realm => (guild, entry.name, $"{RealmName(entry.value)}{entry.value}级"),
            Shown.Trial => (guild.Length > 0 ? guild : "无", entry.name, StageName(entry.value)),
            _ => ("", "", ""),
        };
    }

    /// <summary>
    /// Null means that the tab has no named grades or that the grade is not in its table; TextsOf
    /// then shows an empty text.
    /// </summary>
    static string? GradeName(int tab, int grade) => tab switch
    {
        MedalTab => MedalManager.Instance.MedalHash.GetValueOrDefault(grade)?.Title,
        WingTab => WingManager.Instance.WingHash.GetValueOrDefault((uint)grade)?.wingName,
        _ => null,
    };

    /// <summary>
    /// The division drops the remainder: if LevelsOfAmbit were 10, level 25 and career 2 would lead
    /// to the id 2002. A level below the first full step has no name, so TextsOf shows the level
    /// alone.
    /// </summary>
    static string RealmName(int level) => level < SkillRules.LevelsOfAmbit ? ""
        : Tables.getAmbitConfig().getAmbitData(level / SkillRules.LevelsOfAmbit + 1000 * (int)CharacterPlayer.character_property.getCareer()).name;

    static string StageName(int sequence) =>
        Tables.ShenJiangShiLianData.AllSJSLXMLDatas.Find(stage => stage.Sequence == sequence) is { } found ? $"{found.ChapterName}-{found.level}" : "";
}
