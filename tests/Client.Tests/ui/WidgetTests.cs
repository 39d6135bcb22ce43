/*
 * Exercises widgets on a running stage: the endless list, textures, meshes, button sounds, check
 * boxes, screen effects and item tips. xUnit makes a new instance for each test case, so the
 * constructor gives each one a stage with an opened root, and Dispose ends it. Make turns layout
 * text into nodes below the interface camera, List builds a filled scroll list on top of it, and
 * Lines reads back which entries are shown and where. Tests then move, click or step, and compare
 * the state that results.
 */
using System.Numerics;

namespace Client.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly ClientStage stage = new();

    /// <summary>
    /// The root must be open before a test body runs, because Make hangs its nodes below
    /// UIManager's Camera2D.
    /// </summary>
    public WidgetTests() => stage.OpenRoot();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Carries the height that the OnItemInit callback in List gives to the line's widget.
    /// </summary>
    sealed class Line(int height) : Vex_LoopItemData
    {
        public int Height => height;
    }

    /// <summary>The lines of the list have three different heights. The list is scrolled to its far end and back.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(3, 499)]
    public void A_long_list_shows_all_its_entries_on_a_few_lines(int direction, int first)
    {
        // Direction 2 begins with entry 0 and direction 3 with entry 499, so the way to the far
        // end has the opposite sign.
        var (list, _) = List(direction, 500);
        var (view, seen) = (list.scrollView!, new HashSet<int>());
        var way = new Vector2(0, direction == 2 ? 50 : -50);
        foreach (int sense in (int[])[1, -1])
            for (int i = 0; i < 393; i++)
            {
                view.Position += way * sense;
                stage.Host.Step();
                var lines = Lines(list);
                seen.UnionWith(lines.Select(line => line.Entry));
                // The lines must cover the view from one edge to the other, without gaps and without overlapping.
                Assert.All(lines.Zip(lines.Skip(1)), pair => Assert.Equal((pair.First.Entry + 1, pair.First.Bottom), (pair.Second.Entry, pair.Second.Top)));
                // The view reaches 150 to either side of its middle; 149 leaves one unit of
                // tolerance.
                Assert.True(lines[0].Top >= view.Offset.Y + 149 && lines[^1].Bottom <= view.Offset.Y - 149, $"not covered at {view.Position}");
            }
        Assert.Equal(500, seen.Count);
        Assert.Contains(Lines(list), line => line.Entry == first);
        // Lines average 40 units, so filling 300 takes about eight. The upper bound proves that
        // nodes are used again instead of one being made for each of 500 entries.
        Assert.InRange(list.itemParent!.Children.Length, 8, 20);
    }

    [Fact]
    public void A_new_line_of_a_chat_comes_at_the_bottom()
    {
        var (list, data) = List(3, 100);
        // Scrolls away from the newest entry first, so that the append has to bring the view back
        // to it.
        list.scrollView!.Position = new(0, -1000);
        stage.Host.Step();
        Assert.False(list.isLastItemVisible);
        data.Add(new(40));
        list.AppendData(data[^1]);
        // Entry 100 is 40 high and ends at -150, the lower edge of the 300 high view.
        Assert.Equal((100, -110, -150), Lines(list)[^1]);
        Assert.True(list.isLastItemVisible);
    }

    [Fact]
    public void A_texture_is_kept_while_a_widget_shows_it()
    {
        foreach (string name in (string[])["a", "b"]) stage.Add(name, name + ".png", ClientStage.Dot);
        var icons = SourceManager.Instance;
        var medal = new Node("medal").Add<UITextureEx>(picture => picture.autoSize = false);
        medal.mainTexture = icons.getTextByIconName("a", "/");
        medal.mainTexture = icons.getTextByIconName("b", "/");
        var mesh = medal.Node.Get<QuadMesh>();
        // The corners run clockwise from the lower left, 45 units from the middle on both axes.
        Assert.Equal([new(-45, -45, 0), new(-45, 45, 0), new(45, 45, 0), new(45, -45, 0)], mesh.Corners.Select(corner => corner.Place));
        // Assigning "b" must have let go of "a", or both keys would remain.
        Assert.Equal(["/b"], Kept());
        // Hiding the widget also gives up its texture, without mainTexture being cleared.
        medal.Active = false;
        Assert.Empty(Kept());

        IEnumerable<string> Kept()
        {
            // Time has to move on before the unloading; the keys that are left then belong to
            // textures still held by a widget.
            stage.Host.Step(301);
            icons.UnloadTexture(false);
            return icons.IconList.Keys;
        }
    }

    [Theory]
    [InlineData(8, 8, 8)]
    [InlineData(8, 7, 4)]
    [InlineData(6, 6, 4)]
    [InlineData(0, 0, 0)]
    [InlineData(65000, 65000, 0)]
    public void Only_whole_quads_replace_a_mesh(int places, int colours, int drawn)
    {
        var shape = new Node("shape").Add<UIExtBase>();
        // A valid quad is drawn first, so a refused second filling shows as its 4 corners. That
        // happens with 7 colours for 8 places and with 6 places, which is no multiple of four. An
        // empty filling clears the mesh, and 65,000 places leave nothing drawn although they
        // divide by four.
        foreach (var (count, coloured) in ((int, int)[])[(4, 4), (places, colours)])
        {
            shape.Clear();
            shape.verts.AddRange(new Vector3[count]);
            shape.uvs.AddRange(new Vector2[count]);
            shape.cols.AddRange(new Color[coloured]);
            shape.UpdateGeometry();
        }
        Assert.Equal(drawn, shape.mMesh.Corners.Count);
    }

    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(2, false)]
    public void A_higher_click_is_over_sooner(float pitch, bool stillHeard)
    {
        // 8000 samples at 8000 a second last one second. Pitch 0.5 stretches that to 2 seconds and
        // pitch 2 shortens it to 0.5, so after 0.75 only the first still plays.
        var button = new Node("button").Add<MouseAction>(b => (b.audioClip, b.pitch) = (SoundClip.From(new short[8000], 8000), pitch));
        button.OnPress(true);
        stage.Host.Step(0.75f);
        Assert.Equal(stillHeard, button.Node.Get<Sound>().Playing);
    }

    [Fact]
    public void One_of_a_group_of_boxes_stays_checked()
    {
        var group = Make("group node", """  box{1..3} node +UICheckBoxObject(option=1, startsChecked=0, selectObj="mark")""", "    mark node");
        var boxes = group.All<UICheckBoxObject>();
        // The second click hits the box that is already checked and must not clear it; the third
        // moves the check, and the mark with it.
        foreach (int clicked in (int[])[0, 0, 2])
        {
            boxes[clicked].OnClick();
            Assert.Equal([boxes[clicked]], boxes.Where(box => box.isChecked));
            Assert.Equal([boxes[clicked]], boxes.Where(box => box.Node.Find("mark").Active));
        }
    }

    [Fact]
    public void Effects_over_the_screen_wait_for_each_other()
    {
        var manager = UIEffectManager.instance!;
        foreach (string name in (string[])["first", "absent", "second"])
        {
            // The layout for "absent" is left out on purpose: the queue must report it once and
            // still go on to "second".
            if (name != "absent") stage.Add(name + ".layout", name + " node");
            manager.effectQueue.Enqueue(new() { path = name, effectTime = 1 });
        }
        var shown = new List<string>();
        for (int i = 0; i < 150; i++)
        {
            stage.Host.Step();
            shown.Add(string.Concat(manager.Node.Children.Select(effect => effect.Name)));
        }
        // Names of effects shown together would be joined into one text, so these three values
        // prove that the two never overlap.
        Assert.Equal(["", "first(Clone)", "second(Clone)"], shown.Distinct());
        Assert.Contains("absent", Assert.Single(stage.Complaints));
    }

    [Fact]
    public void Tips_tell_only_what_holds_for_their_item()
    {
        UIManager.Instance.openWindowUI("ui_common_tips", null);
        var tips = UIManager.Instance.ViewOf<CommonTipsView>("ui_common_tips")!;
        tips.ShowInfo(new() { name = "灵芝", discription = "幽谷的灵药", usedLevel = 7, cmd = TipsCommand.OpenAndSale });
        // The whole list of texts is compared, so a label for something this item does not have
        // would fail the test.
        Assert.Equal(["灵芝", "需要等级", "7", "幽谷的灵药"], tips.Node.All<Label>().Select(label => label.Text));
    }

    (Vex_LoopScrollView<Line>, List<Line>) List(int direction, int count)
    {
        var view = Make("frame node", "  view scroll 200x300 c", "    lines node 0,0", "    -line sprite pic=white 200x30 0,0").Find("view");
        var list = view.Add<Vex_LoopScrollView<Line>>();
        (list.scrollView, list.itemParent, list.itemTemplate) = (view.Get<ScrollView>(), view.Find("lines"), view.Find("line"));
        list.arrangeDirection = (Vex_LoopScrollView<Line>.ArrangeDirection)direction;
        // The node's name carries the entry's index, which Lines parses back, so the callback must
        // be set before ResetData fills the list.
        list.OnItemInit = (item, line) => (item.tran!.Name, item.widget!.Size) = ($"{item.dataIndex}", new(200, line.Height));
        list.InitLize();
        // Heights repeat as 30, 40, 50, so a list that reckons with one fixed height would show
        // gaps or overlaps.
        List<Line> data = [.. Enumerable.Range(0, count).Select(i => new Line(30 + i % 3 * 10))];
        list.ResetData(data);
        return (list, data);
    }

    /// <summary>The visible lines of the list, beginning at the top.</summary>
    static (int Entry, float Top, float Bottom)[] Lines(Vex_LoopScrollView<Line> list) =>
    [
        .. from line in list.itemParent!.All<Image>()
           let y = line.Node.LocalPosition.Y + list.itemParent!.LocalPosition.Y
           orderby y descending
           select (int.Parse(line.Node.Name), y + line.Size.Y / 2, y - line.Size.Y / 2),
    ];

    Node Make(params string[] lines)
    {
        stage.Add("widget.layout", string.Join('\n', lines));
        // Loads the layout just added under the same name and steps once, so that the caller gets
        // nodes that have lived through a frame.
        var made = Pack.BuiltIn.Load<Template>("widget")!.Create(UIManager.Instance.Camera2D);
        stage.Host.Step();
        return made;
    }
}
