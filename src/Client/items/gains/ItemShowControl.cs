namespace Qinglan;

/// <summary>Lets the icons of gained items pop up on an arc left of the bag button, five at a time.</summary>
sealed class ItemShowControl : Component
{
    /// <summary>How many seconds to wait for more gains, and how many lie between two batches.</summary>
    const float GatherSeconds = 0.3f, BatchSeconds = 0.9f;
    const int BatchSize = 5;
    const float DegreesApart = 30;

    /// <summary>The radius of the arc.</summary>
    public int distance = 217;

    [Child("template")] Node template = null!;

    readonly Queue<ItemInfo> items = [];
    Pool icons = null!;

    public override void Wake()
    {
        icons = new("gains", Node);
        icons.Register(template.Name, new(template), new());
    }

    public static void StartShowItem(ItemInfo item) => UIManager.Instance.ViewOf<ItemShowControl>(NewitemManager.Window)?.addNewItem(item);

    public void addNewItem(ItemInfo item)
    {
        items.Enqueue(item);
        StopRoutines();
        Run(beginShow());
    }

    /// <summary>The position of an icon in a batch, relative to the bag button. With an even number, one more icon stands above the middle than below
    /// it.</summary>
    public static Vector3 OnArc(int position, int count, float radius)
    {
        float angle = float.DegreesToRadians((count / 2 - position) * DegreesApart);
        return new Vector3(-MathF.Cos(angle), MathF.Sin(angle), 0) * radius;
    }

    IEnumerator beginShow()
    {
        yield return Wait.Seconds(GatherSeconds);
        while (items.Count > 0)
        {
            var bag = BagButton.PositionIn(Node);
            for (int position = 0, count = Math.Min(items.Count, BatchSize); position < count; position++)
            {
                var (icon, item) = (icons.Take(template.Name)!, items.Dequeue());
                icon.LocalPosition = bag + OnArc(position, count, distance);
                icon.Get<ItemShow>().Fly(item, bag, () => icons.Return(icon));
            }
            yield return Wait.Seconds(BatchSeconds);
        }
    }
}

/// <summary>The icon of a gained item: it grows, stays a moment, and shrinks on its way into the bag button.</summary>
sealed class ItemShow : ItemCell
{
    public float showTime = 0.5f, stayTime = 0.5f, flyTime = 0.5f;

    /// <summary>Draws the item without tips, so that taps reach what lies beneath the icon.</summary>
    public void Draw(ItemInfo item) => Draw(item.Item, CountText(item.Num), bound: false);

    public void Fly(ItemInfo item, Vector3 terminalPos, Action arrived)
    {
        Draw(item);
        Tween.Scale(Node, showTime, Vector3.Zero, Vector3.One, Ease.Out);
        After(showTime + stayTime, () =>
        {
            Tween.Scale(Node, flyTime, Vector3.One, Vector3.Zero, Ease.In);
            Tween.Move(Node, flyTime, Node.LocalPosition, terminalPos, Ease.In).Finished = arrived;
        });
    }
}
