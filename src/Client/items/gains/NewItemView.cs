namespace Qinglan;

/// <summary>Lets the icons of a list of items fly to the bag button one after the other, and names each in the chat.</summary>
sealed class NewItemView : HelperView
{
    const int MaxCount = 10;
    /// <summary>How many seconds the icon flies on the first leg of its way, on the second, and shrinks at the end.</summary>
    const float aniTime1 = 0.3f, aniTime2 = 0.7f, aniTime3 = 0.5f;
    /// <summary>The share of the way that the first leg covers.</summary>
    const float firstSectionVal = 0.3f;

    [Child("itemTemp")] Node template = null!;

    readonly Queue<ItemInfo> itemQueue = [];
    readonly List<Node> flying = [];
    /// <summary>The number of icons that wait or fly.</summary>
    int Length;
    /// <summary>True while an icon is on the first leg of its way.</summary>
    bool isPlaying;

    public override ViewMediator Register() => new NewItemMediator(this);

    /// <summary>Lets the icons of these items fly, and empties the list. Items beyond the number of icons that can fly at once are not shown. If all
    /// icons are flying already, the list stays as it is until the next call.</summary>
    public void Show(List<ItemInfo> items)
    {
        if (Length == MaxCount) return;
        foreach (var item in items.Take(MaxCount - Length))
        {
            itemQueue.Enqueue(item);
            Length++;
            TalkManager.Instance.AddSystemLine($"您获得了{ColorConst.Format(ColorConst.Color_Green, item.Item.name)}*{item.Num}");
        }
        items.Clear();
    }

    /// <summary>Removes all icons: those in flight would otherwise hang in the window when it is shown again.</summary>
    public override void OnDisable()
    {
        base.OnDisable();
        foreach (var icon in flying) icon.Destroy();
        flying.Clear();
        itemQueue.Clear();
        (Length, isPlaying) = (0, false);
    }

    public override void Update()
    {
        if (!isPlaying && itemQueue.TryDequeue(out var item)) Run(PlayAnimation(item));
    }

    IEnumerator PlayAnimation(ItemInfo item)
    {
        var (icon, start, bag) = (template.Clone(Node), template.LocalPosition, BagButton.PositionIn(Node));
        var turn = Vector3.Lerp(start, bag, firstSectionVal);
        flying.Add(icon);
        icon.Active = isPlaying = true;
        icon.Get<ItemShow>().Draw(item);
        Tween.Move(icon, aniTime1, start, turn);
        yield return Wait.Seconds(aniTime1);
        isPlaying = false;
        Tween.Move(icon, aniTime2, turn, bag);
        yield return Wait.Seconds(aniTime2);
        Tween.Scale(icon, aniTime3, Vector3.One, Vector3.Zero);
        yield return Wait.Seconds(aniTime3);
        flying.Remove(icon);
        icon.Destroy();
        Length--;
    }
}

sealed class NewItemMediator(NewItemView view) : ViewMediator<NewItemView>(view, MediatorName.NEWITEM_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_NEWITEM_SHOW] = _ => View.Show(MainManager.Instance.NewItemList),
    };
}
