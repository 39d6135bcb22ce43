using System.Collections;
using static Qinglan.EChatChanel;

namespace Qinglan;

/// <summary>The chat window: the lines of one tab, and below them the input.</summary>
sealed partial class TalkView : HelperView
{
    const int MostCounted = 50, AboveQuestions = 95;

    /// <param name="Shown">Besides these, every tab shows the lines without a channel.</param>
    /// <param name="Refusal">Why the player cannot speak there now, if so.</param>
    sealed record Tab(EChatChanel SendsOn, EChatChanel[] Shown, Func<string?>? Refusal = null)
    {
        /// <summary>The channels whose lines are added while the tab is open.</summary>
        public EChatChanel[] Arriving { get; init; } = Shown;
    }

    static readonly Dictionary<Table, Tab> tabs = new()
    {
        [Table.Table1] = new(eChatChannel_System, [eChatChannel_System, eChatChannel_Both, eChatChannel_top],
            () => "系统频道不能发言，请切换到其他频道发言") { Arriving = [eChatChannel_System, eChatChannel_Lound, eChatChannel_Both] },
        [Table.Table2] = new(eChatChannel_World, [eChatChannel_World, eChatChannel_WorldYY, eChatChannel_Lound]),
        [Table.Table3] = new(eChatChannel_Map, [eChatChannel_Map, eChatChannel_Nonce]),
        [Table.Table4] = new(eChatChannel_Guild, [eChatChannel_Guild], () => Me.getGuildID() == 0 ? "请加入公会后再使用此频道" : null),
        [Table.Table5] = new(eChatChannel_Team, [eChatChannel_Team], () => Me.teamID == 0 ? "请加入队伍后再使用此频道" : null),
        [Table.Table6] = new(eChatChannel_Group, [eChatChannel_Group], () => "此频道不能发言，请切换到其他频道发言"),
        [Table.Table10] = new(eChatChannel_Camp, [eChatChannel_Camp], () => "请加入阵营后再使用此频道"),
    };

    [Child("Content/list")] ScrollView list = null!;
    [Child("Content/empty")] Node empty = null!;
    [Child("Send")] Node send = null!;
    [Child("Send/public/Input")] TextInput input = null!;
    [Child("Send/public/Input/loud")] Node loudInInput = null!;
    [Child("Send/Button_Send/Label")] Label sendLabel = null!;
    [Child("tips/down")] Node cannotSend = null!;
    [Child("tips/down/Label")] Label cannotSendReason = null!;
    [Child("tips/massage")] Node newLines = null!;
    [Child("tips/massage/title/Label")] Label newLineCount = null!;
    [Child("Table/yaoyan")] Toggle rumour = null!;
    [Child("Table/lock/lock")] Node locked = null!;
    [Child("Table/lock/unlock")] Node unlocked = null!;
    [Child("loud")] Node loud = null!;

    /// <summary>The lines of the tab, the oldest first.</summary>
    readonly List<TalkVo> _talkContentList = [];
    Vex_LoopScrollView<TalkVo> recycler = null!;
    Panel inputPanel = null!;
    /// <summary>The lines that have come since the list was locked.</summary>
    int msgNum;
    /// <summary>The player has scrolled back, and not pressed the lock.</summary>
    bool lockedByScrolling;
    /// <summary>His last press met the world or its buttons, so the keys are theirs.</summary>
    bool plays;
    /// <summary>All other windows have closed while he was writing. Only his line has kept the chat open, so a press on what came next ends it.</summary>
    public bool OutlastsOthers { get; set; }

    static TalkManager Talk => TalkManager.Instance;
    static CharacterProperty Me => CharacterPlayer.character_property;

    public override ViewMediator Register() => new TalkMediator(this);

    public override void Wake()
    {
        Talk.IsLocked = false;
        inputPanel = F("Send/public").GetOrAdd<Panel>();
        F<PressToTalk>("Send/MC").LeastLevel = TalkManager.MIN_MAPSEND_LEVEL;
        recycler = Node.Add<Vex_LoopScrollView<TalkVo>>();
        (recycler.itemTemplate, recycler.itemParent, recycler.scrollView) = (F("Content/list/item"), F("Content/list/grid"), list);
        recycler.OnItemInit = TalkItem.Fill;
        recycler.InitLize();
        list.DragEnded += onDragFinished;
        UpdateInputValue();
        input.Changed += _ => onUIInputChange();
        input.Submitted = Submit;
        rumour.On = Talk.SpreadsRumours;
        rumour.Changed += on =>
        {
            Talk.SpreadsRumours = on;
            ShowYaoyanButton();
            GoOnWriting();
        };
        foreach (string beside in (string[])["Table/lock", "tips/massage"]) F(beside).Events.Click += _ => GoOnWriting();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // While it was hidden, as during a wedding, it has missed lines, and the main window has turned to another channel.
        Display(Talk.SelectTable);
        Run(FollowRefusal());
    }

    public override void OnDisable()
    {
        base.OnDisable();
        if (inputPanel.OverWindows) ShowInputOverWindows(false);
        Talk._tempSaveInput = input.Text;
        if (!Talk.m_bOpen) return;
        // It was closed with all other windows.
        Talk.m_bOpen = false;
        Gate.Send(MsgConstant.MSG_MAIN_CHAT_DISPLAY);
    }

    // ---- tabs

    public void Display(Table table)
    {
        if (tabs.GetValueOrDefault(table) is { } tab)
        {
            Talk.SelectTable = table;
            Talk.SelectChannel(tab.SendsOn);
            ActiveFunctionTable(table);
            ShowLoud(false);
            ShowYaoYan(table == Table.Table2);
            if (table == Table.Table2) ShowYaoyanButton();
            _talkContentList.Clear();
            _talkContentList.AddRange(Talk.Contents.Where(line => IsOf(tab.Shown, line)));
        }
        ShowRefusal();
        UpdateInputDisplay();
        DisplayTalkList(null);
    }

    /// <summary>Whoever presses Enter wants to write, also before the window is open. Where his tab takes no line, his letters would play the
    /// game, and a line to the map costs nothing.</summary>
    public static void LeaveTabWithoutInput()
    {
        if (tabs.GetValueOrDefault(Talk.SelectTable)?.Refusal?.Invoke() is null) return;
        Talk.SelectTable = Table.Table3;
        Gate.Send(MsgConstant.MSG_TALK_SWTING_TABLE, Table.Table3);
    }

    /// <summary>The player may join a team or a guild, or leave it, while the window is open. Whoever is writing there finishes his
    /// sentence: without the input, his letters would play the game.</summary>
    IEnumerator FollowRefusal()
    {
        while (true)
        {
            yield return WaitHelp.Instance.Wait(1);
            if (!IsWriting) ShowRefusal();
        }
    }

    void ShowRefusal()
    {
        string? reason = tabs.GetValueOrDefault(Talk.SelectTable)?.Refusal?.Invoke();
        CanInput(reason is null);
        if (reason is not null) cannotSendReason.Text = LanguageManager.GetText(reason);
    }

    public void ActiveFunctionTable(Table table) => F<Toggle>($"Table/{table}").On = true;
    public void CanInput(bool can) => (send.Active, cannotSend.Active) = (can, !can);
    public void ShowLoud(bool show) => loud.Active = show;

    public void ShowYaoYan(bool show)
    {
        rumour.Active = show;
        if (!show) sendLabel.Text = "发送";
    }

    public void ShowYaoyanButton()
    {
        Talk.SelectChannel(rumour.On ? eChatChannel_WorldYY : eChatChannel_World);
        sendLabel.Text = rumour.On ? "谣言" : "发送";
    }

    static bool IsOf(EChatChanel[] channels, TalkVo line) => line.Type == eChatChannel_None || channels.Contains(line.Type);

    // ---- the list

    public void UpdateCurTable(TalkVo line)
    {
        if (tabs.GetValueOrDefault(Talk.SelectTable) is not { } tab || !IsOf(tab.Arriving, line)) return;
        // The wheel scrolls back without a drag.
        if (!Talk.IsLocked && IsScrolledBack) Talk.IsLocked = lockedByScrolling = true;
        _talkContentList.Add(line);
        DisplayTalkList(line);
    }

    /// <summary>Adds a line, or without one shows all anew.</summary>
    public void DisplayTalkList(TalkVo? line)
    {
        msgNum = line is not null && Talk.IsLocked ? msgNum + 1 : 0;
        newLines.Active = msgNum > 0;
        newLineCount.Text = $"{Math.Min(msgNum, MostCounted)}";
        empty.Active = _talkContentList.Count == 0;
        if (line is null) recycler.ResetData(_talkContentList);
        else if (!Talk.IsLocked) recycler.AppendData(line);
    }

    public void UpdateLockState()
    {
        (locked.Active, unlocked.Active) = (Talk.IsLocked, !Talk.IsLocked);
        if (Talk.IsLocked) return;
        lockedByScrolling = false;
        DisplayTalkList(null);
    }

    bool IsScrolledBack => _talkContentList.Count > 0 && !recycler.isLastItemVisible;

    void onDragFinished() => Talk.IsLocked = lockedByScrolling = IsScrolledBack;

    public override void LateUpdate()
    {
        // Whoever answers a question or closes tips goes on with what he did before.
        if (IsWriting) plays = false;
        else if (Input.Down(Key.Pointer) && Input.LastHit is not { Exists: false }) plays = TurnsToGame(Input.LastHit);
        // A line was tapped, or what it has opened is closed again.
        if (!plays && !IsWriting && Input.Touches == 0 && UIManager.Instance.IsOnTop(TalkManager.Window)) GoOnWriting();
        // The wheel can bring him back to the newest line, too.
        if (lockedByScrolling && Talk.IsLocked && !recycler.IsDragged && !IsScrolledBack) Talk.IsLocked = false;
        bool covered = UIManager.Instance.IsCovered(TalkManager.Window);
        // He may have asked for what opens next, and uses it.
        if (!covered && Input.Down(Key.Pointer)) OutlastsOthers = false;
        bool over = covered && HasFocus && !ChoosesFace && (OutlastsOthers || UIManager.Instance.AsksPlayer);
        if (over != inputPanel.OverWindows) ShowInputOverWindows(over);
    }

    bool TurnsToGame(Node? pressed)
    {
        if (pressed is null || !UIManager.Instance.IsOverWorld(pressed)) return true;
        var window = UIManager.Instance.WindowAround(pressed)!;
        return !ReferenceEquals(window, Node) && (plays || OutlastsOthers && !UIManager.Asks(window.Name));
    }

    // ---- the input

    static bool ChoosesFace => UIManager.Instance.isWindowOpen(TalkSendManager.Window);
    public bool HasFocus => send.Active && input.Focused;
    /// <summary>Or chooses a face for his line.</summary>
    public bool IsWriting => HasFocus || send.Active && ChoosesFace;
    public string GetInputValue() => input.Text;

    /// <param name="sent">Any other line is still being written, and stays. Null for whatever stands there.</param>
    public void ClearInput(string? sent)
    {
        if (sent is null || sent == input.Text) input.Text = "";
    }

    /// <summary>The tap on the button has taken the focus; what is typed next would steer the player.</summary>
    public void GoOnWriting() => input.Focused = send.Active;

    /// <summary>Behind a lost link it is not known yet whether he has a guild or a team to which he writes.</summary>
    public void FinishLine()
    {
        CanInput(true);
        GoOnWriting();
    }

    public void UpdateInputValue() => input.Text = Talk._tempSaveInput;
    public void UpdateInputDisplay() => loudInInput.Active = Talk.SelectTable == Table.Table2 && !inputPanel.OverWindows;

    /// <summary>What has opened by itself lies over the chat, but not over his line. The horn that belongs to the field goes meanwhile, and so does
    /// whoever talks to him there, since his figure lies over all widgets.</summary>
    void ShowInputOverWindows(bool over)
    {
        (inputPanel.OverWindows, inputPanel.Depth) = (over, over ? AboveQuestions : 0);
        NPCManager.Instance.ShowCamera(!over);
        UpdateInputDisplay();
    }

    public void AddFace(string code)
    {
        TalkSendManager.Append(input, code);
        GoOnWriting();
    }

    public void ShowFaceTip(bool show) => TalkSendManager.Instance.Show(TalkSendType.Chat, show);

    /// <summary>Enter has opened the chat, and without a word it closes it again.</summary>
    static void Submit(string text)
    {
        BtnTalkMsg.HideTips();
        if (text.Length == 0) BtnTalkMsg.Close();
        else Gate.Send(MsgConstant.MSG_TALK_SEND_MSG);
    }

    public void onUIInputChange()
    {
        if (VoiceChatManager.Instance.AutoPlayState) VoiceChatManager.Instance.AutoPlayState = false;
    }

    public void DisplayChat(bool open)
    {
        if (open) input.Focused = send.Active;
        else CloseChatWindow();
    }

    public void CloseChatWindow() => UIManager.Instance.closeWindow(TalkManager.Window);
}
