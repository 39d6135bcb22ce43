/*
 * Fills the ranking page of the office window one server page at a time. AskForRanking starts at
 * page 0, and RefreshBaiGuanPanel draws the rows from the current page onwards. LateUpdate asks
 * for the next page when the list is scrolled to its end. All three share the page data cached in
 * RankManager, whose curPage counts from 0.
 */
namespace Qinglan;

// The office holders in the order of their prestige.
partial class GuanZhiView
{
    const string Ranking = "BaiGuanPanel/center/guanZhiScroll";
    const float RankRowHeight = 64;

    static readonly string[] medals = ["IMG_paihangbang_diyi", "IMG_paihangbang_dier", "IMG_paihangbang_disan"];

    [Child(Ranking)] ScrollView holdersList = null!;
    Node? _playercheck;

    static RankPageData Holders => RankManager.Instance.getRankDataCache(GuanZhiXiTongManager.GuanZhiBaiGuanBangTable);

    public void RefreshBaiGuanPanel()
    {
        // Rows are hidden only for the first page; later pages are added below the rows that are
        // already shown.
        if (Holders.curPage == 0) HideRows(Ranking);
        // Index comes before Skip, so i stays the position in the whole list. With curPage 1 the
        // first i equals MaxRankList, which puts the row right below the first page.
        foreach (var (i, holder) in Holders.rankList.Index().Skip(Holders.curPage * RankManager.MaxRankList))
        {
            var row = RowOf(Ranking, "itemPre", i, i * RankRowHeight);
            row.Get<Image>("bg").Sprite = StripeOf(i);
            // Rank 1 takes medals[0] and rank 3 takes medals[2]. Rank 4 or rank 0 falls outside
            // the array and gives null, so the number is shown instead of a medal.
            string? medal = medals.ElementAtOrDefault(holder.rankIndex - 1);
            row.Find("paihangicon").Active = medal is not null;
            row.Get<Image>("paihangicon").Sprite = medal ?? "";
            row.Get<Label>("paihangLabel").Text = medal is null ? $"{holder.rankIndex}" : "";
            row.Get<Image>("titleicon").Sprite = ZhuangBanManager.Instance.SetCurrentTitleIcon(holder.curUsedTitleID, holder.career, holder.eGender);
            row.Find("titleicon").Events.Click = _ => ShowOtherPlayerTips(i);
            row.Get<Label>("label_wanjianame").Text = holder.name;
            row.Get<Label>("label_guanzhiname").Text = Offices.GetCurrentSelectGuanZhiVoByID(holder.value)?.name ?? "";
            row.Get<Label>("label_weiwangnum").Text = $"{holder.value2}";
        }
    }

    void AskForRanking()
    {
        // Marks this ranking as the current one; LateUpdate loads no more pages while another
        // ranking's data is current.
        var holders = RankManager.Instance.CurRankPageData = Holders;
        (holders.rankCate, holders.curPage) = (GuanZhiXiTongManager.GuanZhiBaiGuanBangTable, 0);
        RankManager.Instance.requestRankData(holders.rankCate, 0);
        RankManager.Instance.clearCache(holders.rankCate);
        holdersList.Reset();
    }

    /// <summary>Requests the next page as soon as the end of the list is in sight.</summary>
    public override void LateUpdate()
    {
        var holders = Holders;
        int asked = (holders.curPage + 1) * RankManager.MaxRankList;
        if (!holdersList.Node.ActiveInTree || RankManager.Instance.CurRankPageData != holders) return;
        // Fewer rows than asked for means that the last requested page has not come or was not
        // full, so no further request goes out.
        if (holders.rankList.Count < asked || holders.curPage + 1 >= holders.totalPage || !holdersList.AtEnd) return;
        // The page number rises before the answer arrives. On the next frame the row count is
        // therefore below the new target, which stops the same page from being requested again.
        RankManager.Instance.requestRankData(holders.rankCate, ++holders.curPage);
    }

    void ShowOtherPlayerTips(int index)
    {
        // An index past the end of the list and the player's own row both end here.
        if (Holders.rankList.ElementAtOrDefault(index) is not { IsMe: false } holder) return;
        holder.Select();
        if (_playercheck is not null) ShowCard(_playercheck);
        else BundleMemManager.Instance.loadTemplate("UI/Prefab/main_ui/playerCheck", template =>
        {
            // The window may be gone by the time the template arrives. The ??= keeps a second
            // click during loading from adding a second card.
            if (Node.Exists && template is not null) ShowCard(_playercheck ??= PlayerMenus.Add(template, F("BaiGuanPanel")));
        });

        static void ShowCard(Node card)
        {
            card.Active = true;
            card.Get<PlayerCheckView>().Init();
        }
    }
}
