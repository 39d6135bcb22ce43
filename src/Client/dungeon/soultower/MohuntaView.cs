namespace Qinglan;

/// <summary>The best climbers of the soul tower, as the server has last told them.</summary>
sealed class MohuntaManager
{
    /// <summary>The player's place; 0 if he has not yet mastered any floor.</summary>
    public byte u8MyRank;
    public List<string> roleNames = [];

    public static MohuntaManager Instance => One<MohuntaManager>.Instance;
}

[ServerMessage(eG2CType.GS_GSNotifyMoHunTaPH)]
sealed class ToClientMoHunTaInfo : ServerMessage
{
    const int NameLength = 20;

    readonly List<string> names = [];
    byte u8RankNum, u8MyRank;

    protected override void Read(ref FrameReader r)
    {
        (u8RankNum, u8MyRank) = (r.U8(), r.U8());
        for (int i = 0; i < u8RankNum; i++) names.Add(r.Text(NameLength));
    }

    protected override void Apply()
    {
        MohuntaManager.Instance.u8MyRank = u8MyRank;
        if (u8RankNum == 0)
        {
            Log.Info("魔魂塔排行榜没有人");
            return;
        }
        MohuntaManager.Instance.roleNames = names;
        UIManager.Instance.openWindow(MohuntaView.Window, isCloseAll: true);
    }
}

sealed class MohuntaView : UIBase
{
    public const string Window = "ui_mohuntaPH";
    const string NoName = "暂无";
    const int Places = 10, Medals = 3;

    [Child("PHList/item")] Node _preItem = null!;
    [Child("PHList/Grid")] Node _grid = null!;
    [Child("PHList/Labelmy_rank")] Label _myRank = null!;

    public override void OnOpneUI(object? args) => UpdateRankInfo();

    public void UpdateRankInfo()
    {
        var names = MohuntaManager.Instance.roleNames;
        ViewHelper.FormatTemplate(_preItem, _grid, Enumerable.Range(1, names.Count == 0 ? 0 : Places).ToList(), (place, row) =>
        {
            row.Get<Label>("Label_num").Text = $"第{place}名";
            row.Get<Label>("Label_name").Text = names.ElementAtOrDefault(place - 1) ?? NoName;
            row.Find("medal").Active = place <= Medals;
            if (place <= Medals) row.Get<Image>("medal").Sprite = $"common_paihang{place}";
        });
        _myRank.Text = MohuntaManager.Instance.u8MyRank is > 0 and var own ? $"第{own}名" : NoName;
    }
}

sealed class SoulTowerAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All => [new(eDialogSureType.eSureBackCity, Leave)];

    /// <summary>The question whether to leave is also asked in the lair of a boss, which handles the answer itself. So the answer counts here only in
    /// the soul tower.</summary>
    static void Leave()
    {
        if (MainManager.Instance.isOpenUI) MessageManager.Instance.sendMessageReturnCity(true);
    }
}
