namespace Qinglan;

/// <summary>The window with the scores of guilds and players during the battle. The page for the player's team stays empty.</summary>
sealed class CityWarGradeView : UIBase
{
    readonly TabPages<Table> tabs = new();
    [Child("guild")] Node guildObj = null!;
    [Child("self")] Node selfObj = null!;
    [Child("team")] Node teamObj = null!;

    public override void Wake()
    {
        foreach (var (index, page) in new[] { guildObj, selfObj, teamObj }.Index()) tabs.Add(Table.Table1 + index, F($"Table{index + 1}"), page);
        tabs.Selected += _ => RefreshAll();
        tabs.Select(Table.Table1);
    }

    public override void OnEnable() => WhileShown(() => Dispatcher.updateCityWarList += RefreshAll, () => Dispatcher.updateCityWarList -= RefreshAll);

    public void RefreshAll()
    {
        Show(guildObj, CityWarManager.Instance.GuildGradeList);
        Show(selfObj, CityWarManager.Instance.PersonalGradeList);
    }

    /// <summary>Draws the scores. The castellan's guild always comes first in the list, so each rank is computed from the scores.</summary>
    static void Show(Node page, List<WarGrade> grades)
    {
        if (!page.Active) return;
        ViewHelper.FormatTemplate(page.Find("list/item"), page.Find("list/Grid"), grades,
            (grade, row) => row.Get<WarGradeItem>().FillInfo(grade, grade.Grade == 0 ? 0 : 1 + grades.Count(other => other.Grade > grade.Grade)));
    }
}

sealed class WarGradeItem : Component
{
    /// <param name="rank">The rank by score; 0 without any points.</param>
    public void FillInfo(WarGrade info, int rank)
    {
        string medal = SourceManager.GetLadderIconByNum(rank);
        var (rankIcon, rankNumb) = (Node.Get<Image>("Sprite"), Node.Get<Label>("number"));
        (rankIcon.Active, rankNumb.Active, rankNumb.Text) = (medal.Length > 0, medal.Length == 0, rank > 0 ? $"{rank}" : "-");
        if (medal.Length > 0) rankIcon.Sprite = medal;
        Node.SetLabel("Name", info.Name);
        Node.SetLabel("count", info.Grade);
    }
}

/// <summary>The window after the battle: the scores of the first four guilds and of the player.</summary>
sealed class CityWarBalanceView : UIBase
{
    public const string Window = "ui_king_result";

    static readonly string[] items = ["bottom/item", "bottom/item1", "bottom/item2", "bottom/item3"];

    public override void Wake()
    {
        var war = CityWarManager.Instance;
        foreach (var (rank, row) in items.Select(F).Index())
        {
            row.Active = rank < war.GuildGradeList.Count;
            if (!row.Active) continue;
            row.SetLabel("name", war.GuildGradeList[rank].Name);
            row.SetLabel("Label", war.GuildGradeList[rank].Grade);
        }
        Node.SetLabel("myScore", war.myScore);
    }
}
