namespace Qinglan;

/// <summary>Yesterday's result of the player in one difficulty of the tower.</summary>
/// <param name="Id">The player's place in the ranking.</param>
/// <param name="Gate">The number of the gate that the player has reached.</param>
sealed record HistoryRankVo(int Id, int Gate, string AwardIcon, int AwardCount, bool IsReceive, bool IsAward);

/// <summary>Used only by scripts, for their own windows. It shows a row for each difficulty with yesterday's place and its award.</summary>
sealed class DemonHistoryAward : Component
{
    const string GATE = "昨日挑战:", RANK = "排名:", TextColor = "d27910";

    public void DisPlayLvl(DemonDiffEnum lvl, HistoryRankVo vo)
    {
        if (Open(lvl, hasResult: true) is not { } row) return;
        row.Get<Label>("reLevel").Text = ColorConst.Format(TextColor, GATE + vo.Gate);
        row.Get<Label>("rank").Text = ColorConst.Format(TextColor, RANK + vo.Id);
        row.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(vo.AwardIcon);
        (row.Find("Button_Reward").Active, row.Find("Button_Gate").Active) = (!vo.IsReceive, vo.IsReceive);
    }

    public void DisPlayNone(DemonDiffEnum lvl)
    {
        if (Open(lvl, hasResult: false) is { } row) row.Find("Button_Reward").Active = row.Find("Button_Gate").Active = false;
    }

    Node? Open(DemonDiffEnum lvl, bool hasResult)
    {
        if (lvl is < DemonDiffEnum.Level1 or > DemonDiffEnum.Level3) return null;
        var row = Node.Find($"Level{(int)lvl}");
        row.Find("error").Active = !hasResult;
        foreach (string part in (string[])["reLevel", "rank", "icon"]) row.Find(part).Active = hasResult;
        return row;
    }
}
