namespace Qinglan;

/// <summary>One chapter of the row, with its gates while it is unfolded.</summary>
sealed class CopyItemDisplayer : Component
{
    const int gridWidth = 202;

    [Child("story")] Node template = null!;
    [Child("grid")] Node grid = null!;
    [Child("chapter/title")] Label title = null!;
    [Child("chapter/name")] Label name = null!;
    [Child("chapter/star/number")] Label stars = null!;
    [Child("chapter/normal")] Node normal = null!;
    [Child("chapter/select")] Node select = null!;
    [Child("chapter/icon")] Image icon = null!;
    [Child("chapter/figure")] Image figure = null!;
    [Child("chapter/gift")] Node gift = null!;

    ChapterVo chapter = new();

    /// <summary>The width that the gates of the unfolded chapter take up.</summary>
    public int xExtend { get; private set; }

    static RaidManager Raids => RaidManager.Instance;

    public override void Wake()
    {
        icon.Node.Events.Click = OnSelfClick;
        gift.Events.Click = OnSelfClick;
    }

    public void setChapterInfo(ChapterVo shown)
    {
        chapter = shown;
        if (chapter.chapterName.Split('：') is [var first, var second, ..]) (title.Text, name.Text) = (first, second);
        icon.Texture = GatePictures.Of(chapter.chapterIcon);
        figure.Texture = chapter.mapVos is [.., var last] ? Portraits.Whole(last.Map.icon) : null;
        stars.Text = ChapterVo.StarsOf(chapter.mapVos);
        icon.Grey = figure.Grey = chapter.mapVos is [{ canEnter: false }, ..];
    }

    public void setSelect()
    {
        xExtend = chapter.mapVos.Count * gridWidth;
        Raids.selectCopyItem = this;
    }

    public void showMap(bool b)
    {
        if (!b) xExtend = 0;
        displayChapter(b ? chapter.mapVos : []);
        (normal.Active, select.Active) = (!b, b);
    }

    /// <summary>The tile of the current gate, if it is in this chapter.</summary>
    public Node? getTaskRaid() => Raids.CurrentRaid is { } gate ? grid.FindOrNull($"{chapter.mapVos.IndexOf(gate)}") : null;

    void displayChapter(List<MapVo> gates)
    {
        // Takes the pointing finger away first, as it may be attached to a tile that is destroyed here.
        Gate.Send(MsgConstant.MSG_RAID_SHOW_SELECT);
        ViewHelper.FormatTemplate(template, grid, gates, (MapVo gate, int index, Node tile) =>
        {
            tile.LocalPosition = template.LocalPosition;
            tile.Get<RaidItemDisplayer>().setMapVoInfo(gate);
            tile.Get<RaidItemDisplayer>().beginTween(template.LocalPosition + new Vector3(index * gridWidth, 0, 0));
        });
    }

    void OnSelfClick(Node clicked)
    {
        if (clicked.Name == gift.Name)
        {
            Raids.CurrentChapter = chapter;
            ChapterAwardManager.Instance.ShowChapterAwardUI();
        }
        else if (chapter.mapVos is [var first, ..] && RaidItemDisplayer.Refuses(first)) return;
        else
        {
            Input.MeantOnce();
            if (ReferenceEquals(Raids.selectCopyItem, this)) Raids.selectCopyItem = null;
            else
            {
                setSelect();
                Raids.CurrentChapter = chapter;
            }
        }
    }
}

/// <summary>One gate of an unfolded chapter.</summary>
sealed class RaidItemDisplayer : Component
{
    const float SlideSeconds = 0.5f, SlideDelay = 0.1f;

    [Child("name/Label")] Label name = null!;
    [Child("bg1")] Image icon = null!;
    [Child("level")] Label level = null!;

    MapVo gate = new();

    /// <summary>Tells the player why he may not enter a gate; false if he may enter it.</summary>
    public static bool Refuses(MapVo gate)
    {
        int needed = gate.Map.nEnterLevel;
        string? reason = !gate.canEnter ? "通关上一关卡" : CharacterPlayer.character_property.getLevel() < needed ? $"等级不足{needed}级" : null;
        if (reason is not null) ViewHelper.DisplayMessage(reason);
        return reason is not null;
    }

    public void setMapVoInfo(MapVo shown)
    {
        gate = shown;
        (name.Text, level.Text) = (gate.gateName, $"{gate.Map.nEnterLevel}级");
        (icon.Texture, icon.Grey) = (GatePictures.Of(gate.Map.icon), !gate.canEnter);
        for (int i = 0; i < GateRules.MostStars; i++) Node.Find($"star/star{i}").Active = gate.isPass && i < gate.FormatStarNum;
    }

    public void beginTween(Vector3 end) => Tween.Move(Node, SlideSeconds, Node.LocalPosition, end, Ease.Out, SlideDelay);

    public override void OnClick()
    {
        if (!Refuses(gate)) SweepMdiator.ShowGate((int)gate.mapID);
    }
}

/// <summary>The pictures that tables name for chapters and maps: a ground from above, or the card of a monster.</summary>
static class GatePictures
{
    public static Texture? Of(string name) => SourceManager.Instance.getTextByIconName(name, "UI/Texture/smallmap/");
}
