namespace Qinglan;

/// <summary>The road through the maze, seen at an angle from above, with the player's head on his cell.</summary>
sealed class MazeView : UIBase
{
    /// <summary>The kinds of cells. Select stands for the cell of a guard.</summary>
    public enum RoadType { Normal, Start, End, Select, Box }

    /// <param name="X">The row of the cell.</param>
    /// <param name="Y">The column of the cell.</param>
    public sealed record Road(int X, int Y, RoadType Type);

    const string START = "migong_qidian", END = "migong_zhongdian", BOX = "migong_baoxiang_guan", Guard = "migong_shouwei";
    const float TWEENTIME = 0.15f, LargestIcon = 70, WalkSeconds = 0.3f;

    [Child("road")] Node _road = null!;
    [Child("root")] Node _root = null!;
    [Child("root/walker")] Node walker = null!;
    [Child("side/hint")] Label hint = null!;
    [Child("side/progress")] Label progress = null!;
    [Child("side/prize")] Node prize = null!;
    [Child("side/prize/awards")] AwardRow nextAwards = null!;
    [Child("side/guarded")] Node guarded = null!;
    [Child("side/guarded/price")] Cost price = null!;
    [Child("side/step")] Node step = null!;

    bool drawn;

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.eventNewDayCome += AskAnew, () => Dispatcher.eventNewDayCome -= AskAnew);
    }

    /// <summary>Asks for the maze again when a new day begins, as the player then starts from the first cell.</summary>
    static void AskAnew() => LuaAction.sendAction(DungeonActions.ShowMaze, 0, 0);

    public void Show(List<Road> roads, List<MazeAwardVo> awards, MazeTaskVo task)
    {
        var place = PlaceOf(roads[task.Id].X, roads[task.Id].Y);
        if (drawn) Tween.Move(walker, WalkSeconds, walker.LocalPosition, place, Ease.InOut);
        else
        {
            var me = CharacterPlayer.character_property;
            walker.Get<Image>("head").Sprite = ViewHelper.GetStringByCareerAndSex(me.career, (eUseSex)me.sex);
            (walker.LocalPosition, drawn) = (place, true);
            Run(DrawRoads(roads));
        }
        var next = awards.Skip(task.Id + 1).FirstOrDefault(award => roads[award.Index].Type is RoadType.Box or RoadType.End);
        prize.Active = next is not null;
        nextAwards.Show(next?.AwardItems.Select(item => (item.Id, item.Value)) ?? []);
        (hint.Text, progress.Text) = (LanguageManager.GetText($"maze_{task.Type}"), $"{task.Id}/{roads.Count - 1}");
        (guarded.Active, step.Active) = (task.Type == MazeTaskType.Task, task.Type is MazeTaskType.Start or MazeTaskType.Normal);
        price.Show(eGoldType.zuanshi, task.NowComplatePrice);
    }

    public IEnumerator DrawRoads(List<Road> list)
    {
        foreach (var road in list)
        {
            string icon = road.Type switch
            {
                RoadType.Start => START,
                RoadType.End => END,
                RoadType.Box => BOX,
                RoadType.Select => Guard,
                _ => "Gem3LV2",
            };
            CreateRoad(road.X, road.Y, icon, false);
            yield return Wait.Seconds(TWEENTIME);
        }
    }

    /// <param name="debug">True to show the cell's name on it.</param>
    public void CreateRoad(int row, int col, string icon, bool debug)
    {
        var cell = _road.Clone(_root, $"{row},{col}");
        cell.LocalPosition = PlaceOf(row, col);
        var (label, picture) = (cell.Get<Label>("tween/Label"), cell.Get<Image>("tween/icon"));
        (label.Text, label.Active) = (cell.Name, debug);
        // Cells further down are drawn over the cells above them.
        int depth = row + col;
        (cell.Get<Image>("tween/back").Depth, cell.Get<Image>("tween/mask").Depth) = (depth, depth + 1);
        (picture.Depth, label.Depth) = (depth + 2, depth + 3);
        picture.Texture = SourceManager.Instance.getTextByIconName(icon);
        picture.FitPicture();
        picture.Size = Vector2.Min(picture.Size, new(LargestIcon));
        cell.Active = true;
    }

    Vector3 PlaceOf(int row, int col)
    {
        var size = _road.Get<Image>("tween/back").Size;
        return new((int)size.X / 2 * (col - row), -(row + col) * ((int)size.Y / 2), 0);
    }
}
