namespace Qinglan;

/// <summary>A line in a list of the chat. Lines of other players stand at the left, the player's own lines at the right. The same object shows other
/// lines while the list scrolls.</summary>
sealed partial class TalkItem : HelperView
{
    public enum talkItemType { SYSTEM_TALKITEM, NORMAL_TALKITEM, SELF_TALKITEM }

    const string VoiceTemplate = "UI/Template/Chat/ui_voice";
    const float WidestText = 265, SystemRoom = 10, SpeakerRoom = 90;

    static readonly Color ink = Color.Bytes(68, 34, 29);
    static readonly Vector2 plainMargin = new(33, 18), ornateMargin = new(75, 51);
    /// <summary>The upper corner of another player's bubble, beside his portrait. It is measured from the middle of the line's upper edge.</summary>
    static readonly Vector2 bubbleCorner = new(-116, -40);

    [Child("item1")] Node others = null!;
    [Child("item2")] Node own = null!;
    [Child("item3")] Node? system = null;

    TalkVo? _data;
    talkItemType _talkItemType;
    float _txtheight;
    /// <summary>The size of the screen for which the line was laid out.</summary>
    Vector2 screen;
    VoiceView? voice;

    /// <summary>True to show the time beside each line, as the windows for whispers do.</summary>
    public bool ShowsTime;

    bool IsOwn => _talkItemType == talkItemType.SELF_TALKITEM;
    bool IsSystem => _talkItemType == talkItemType.SYSTEM_TALKITEM;
    Node? Layout => IsSystem ? system : IsOwn ? own : others;
    Label? Content => Layout?.Get<Label>(IsSystem ? "contentLabel" : "talkbg/contentLabel");

    public override void Wake()
    {
        others.Find("top/headBg/icon").Events.Click = _ => OnClickIcon();
        others.Find("top/headBg/name").Events.Click = _ => OnClickName();
        // The player can't open a menu about himself.
        foreach (string part in (string[])["icon", "name"]) own.Get<HitArea>($"top/headBg/{part}").Enabled = false;
    }

    /// <summary>Lays the line out anew after a change of the screen's size, as its text may then need a little more room than its bubble has.</summary>
    public override void Update()
    {
        if (_data is not { } line || screen == App.ScreenSize) return;
        _data = null;
        displayItem(line);
    }

    /// <summary>Shows a line in an item of the scrolling list, which uses its items again and again.</summary>
    public static void Fill(Vex_LoopItemObject item, TalkVo line)
    {
        var shown = item.tran!.Get<TalkItem>();
        shown.displayItem(line);
        item.widget!.Size = item.widget.Size with { Y = shown.getHeight() };
    }

    public int getHeight() => (int)(_txtheight + (IsSystem ? SystemRoom : SpeakerRoom));

    public void displayItem(TalkVo? data)
    {
        if (data is null || data == _data) return;
        (_data, _talkItemType, screen) = (data, KindOf(data), App.ScreenSize);
        (others.Active, own.Active) = (!IsOwn && !IsSystem, IsOwn);
        system?.Active = IsSystem;
        if (Layout is not { } layout || Content is not { } content) return;
        layout.Get<Image>("type").Sprite = ViewHelper.GetChannelIcon(data);
        content.Text = data.Content;
        if (IsSystem) ShowSystemText(content);
        else
        {
            ShowSpeaker(layout.Find("top"), data);
            ShowBubble(layout.Get<Image>("talkbg"), content, data);
        }
        ShowVoice(data.Content);
    }

    public static void ShowMysteryPerson(Label name, TalkVo data) =>
        name.Text = data is { Type: EChatChanel.eChatChannel_WorldYY, SenderLevel: 0 }
            ? TalkManager.MysteryPerson
            : ColorConst.Format("CB9653", TalkManager.FormatSender(data.Sender ?? ""));

    static talkItemType KindOf(TalkVo line) => line.Sender switch
    {
        null or "" => talkItemType.SYSTEM_TALKITEM,
        _ when line.Id == CharacterPlayer.character_property.GetInstanceID() => talkItemType.SELF_TALKITEM,
        "1" or "2" => talkItemType.SYSTEM_TALKITEM,
        _ => talkItemType.NORMAL_TALKITEM,
    };

    void ShowSystemText(Label content)
    {
        content.Node.GetOrAdd<LableToFace>().TextToFace();
        _txtheight = content.PrintedSize.Y;
    }

    void ShowSpeaker(Node top, TalkVo data)
    {
        var decorations = ZhuangBanManager.Instance;
        ShowMysteryPerson(top.Get<Label>("headBg/name"), data);
        top.Get<Image>("headBg/icon").Sprite = decorations.SetCurrentTitleIcon(data.curUsedTitleID, data.SenderCareer, data.Sex);
        decorations.SetCurrentTitleKuangIcon(top.Get<Image>("headBg/liaotianTitleKuang"), data.curUsedTitleKuangID);
        top.Get<Label>("headBg/timeLabel").Text = ShowsTime ? data.timeStamp : "";
        top.Get<Label>("level/Label").Text = data.SenderLevel == 0 ? "?" : $"{data.SenderLevel}";
    }

    void ShowBubble(Image bubble, Label content, TalkVo data)
    {
        bool decorated = data.curUsedTalkID != 0, lordly = !decorated && TalkManager.SpeaksAsCastellan(data.Sender);
        bool bright = data.Content.Split('_')[0] is "[url=4" or "[url=6" or "[url=marry" || data.Content.Contains(TalkManager.Escort);
        // The bubbles of decorations are as pale as the plain one, so their text is dark, too. Labels themselves darken white until it can be read.
        content.Color = bright && !decorated ? Color.White : ink;
        var margin = decorated || lordly ? ornateMargin : plainMargin;
        float widest = WidestText - (margin.X - plainMargin.X);
        content.Size = new(widest, float.NaN);
        var faces = content.Node.Get<LableToFace>();
        faces.TextToFace();
        var printed = content.PrintedSize;
        bool oneLine = printed.Y < content.FontSize * 2;
        content.Size = printed with { X = oneLine ? printed.X + 1 : widest };
        faces.PlaceFaces();
        _txtheight = printed.Y;

        bubble.Sprite = ZhuangBanManager.Instance.SetCurrentTalkIcon(lordly, data.curUsedTalkID);
        bubble.Size = content.Size + margin;
        PutBesideHead(bubble.Node, bubble.Size);
    }

    void PutBesideHead(Node bubble, Vector2 size) =>
        bubble.LocalPosition = new((bubbleCorner.X + size.X / 2) * (IsOwn ? -1 : 1), bubbleCorner.Y - size.Y / 2, 0);

    void ShowVoice(string text)
    {
        bool spoken = !IsSystem && TalkManager.FUNCTION_VOICE_SYMOL_URL_SYMBOL.Match(text).Length == text.Length && text.Length > 0;
        if (!IsSystem) Layout!.Find("talkbg").Active = !spoken;
        voice?.Active = spoken;
        if (spoken) voice ??= MakeVoice();
        if (!spoken || voice is null) return;
        string[] fields = text[1..^1].Split('_');
        voice.Node.Attach(Layout!);
        voice.VoiceKey = TalkManager.Instance.getVoiceKey(TalkManager.Number<int>(fields[1]));
        voice.Mirrored = IsOwn;
        voice.totalTime = TalkManager.Number<int>(fields[2]);
        PutBesideHead(voice.Node, voice.Size);
    }

    VoiceView? MakeVoice()
    {
        var bubble = BundleMemManager.Instance.getTemplateByName(VoiceTemplate)?.Create(Layout);
        bubble?.Name = "ui_voice";
        return bubble?.Get<VoiceView>();
    }
}
