namespace Qinglan;

/// <summary>Announces the features that have just opened, one after the other: each icon flies to where it is found from now on.</summary>
sealed class NewFunctionView : UIBase
{
    public const string Window = "ui_new_function";
    const float ShowSeconds = 1.6f, FlySeconds = 0.5f;
    /// <summary>The width of the screen, in units, at which the banner fits beside the potions. On a narrower screen it stands above them.</summary>
    const float RoomBesidePotions = 1110;
    static readonly Vector3 abovePotions = new(-20, 90, 0);
    /// <summary>Where the banner stands while the chat is open: its least distance from the left edge of the screen, and how much higher than usual
    /// it is. There it lies beside the chat, between the card of a gained item and the buttons for fighting.</summary>
    const float BesideChat = 652, AboveFight = 120;

    [Child("function")] Node template = null!;

    FastOpenVo? _vo;
    Node? shown;

    public override ViewMediator Register() => new NewFunctionMediator(this);

    public override void Update()
    {
        if (shown.Exists) return;
        var waiting = FastOpenManager.Instance.FunctionEffectList;
        if (waiting.Count == 0 || MainView.mainView is not { } main) FastOpenManager.Instance.CloseNewFunctionWindow();
        else Announce(waiting[0], main.Node);
    }

    public void DestroyFunObj()
    {
        shown?.Destroy();
        FastOpenManager.Instance.FunctionEffectList.Remove(_vo!);
        Gate.instance.sendNotification(MsgConstant.MSG_SHOW_ICON, _vo);
    }

    void Announce(FastOpenVo row, Node main)
    {
        (_vo, shown) = (row, template.Clone(Node));
        shown.Get<Image>("bg/img").Sprite = row.FunctionIcon;
        shown.Get<Label>("banner/text").Text = row.noticeText;
        var (place, width) = (shown.LocalPosition, main.Root.Get<UiRoot>().Size.X);
        if (UIManager.Instance.isWindowOpen(TalkManager.Window)) place = new(Math.Max(place.X, BesideChat - width / 2), place.Y + AboveFight, 0);
        else if (width < RoomBesidePotions) place += abovePotions;
        shown.LocalPosition = place;
        shown.Active = true;
        AudioManager.Instance.PlayUIAudio("Sound/ui/Unlock");
        var icon = shown.Find("bg");
        var from = icon.LocalPosition;
        icon.WorldPosition = main.Find(row.Location == LocationType.RightTop ? row.UIUrl : "bottom_right/btnShowFunc").WorldPosition;
        Tween.Fade(shown.Find("banner"), FlySeconds, 1, 0, delay: ShowSeconds);
        Tween.Move(icon, FlySeconds, from, icon.LocalPosition, Ease.In, ShowSeconds).Finished = DestroyFunObj;
    }
}

/// <summary>This mediator listens to no notification, as the view finds the features to announce in the manager's list.</summary>
sealed class NewFunctionMediator(NewFunctionView view) : ViewMediator(MediatorName.FUNCTION_EFFECT, view);
