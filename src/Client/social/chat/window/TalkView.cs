using System.Collections;
using static Qinglan.EChatChanel;

namespace Qinglan;

/// <summary>The chat window. It shows the lines of one tab, with the input below.</summary>
sealed partial class TalkView : HelperView
{
    const int MostCounted = 50, AboveQuestions = 95;

    /// <param name="Shown">The channels whose lines the tab shows. Lines without a channel appear on every tab.</param>
    /// <param name="Refusal">Returns the reason why the player can't write on this tab at the moment; null if he can.</param>
    sealed record Tab(EChatChanel SendsOn, EChatChanel[] Shown, Func<string?>? Refusal = null)
    {
        /// <summary>The channels whose lines are added while the tab is open.</summary>
        public EChatChanel[] Arriving { get; init; } = Shown;
    }

    static readonly Dictionary<Table, Tab> tabs = new()
    {
        [Table.Table1] = new(eChatChannel_System, [eChatChannel_System, eChatChannel_Both, eChatChannel_top],
            () => "系统频道不能发言，请切换到其他频道发言")
        { Arriving = [eChatChannel_System, eChatChannel_Lound, eChatChannel_Both] },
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
    /// <summary>The number of lines that have arrived since the list was locked.</summary>
    int msgNum;
    /// <summary>True if the list was locked because the player has scrolled back, and not because he has pressed the lock.</summary>
    bool lockedByScrolling;
    /// <summary>True if the player's last click was on the world or on one of its buttons. Keys then control the game instead of the input.</summary>
    bool plays;
    /// <summary>True if only the chat stayed open when all other windows closed, because the player was writing. The input then lies above windows
    /// that open by themselves, until the player clicks.</summary>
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
        // While the window was hidden, for example during a wedding, it has missed lines, and the main window may have selected another channel.
        Display(Talk.SelectTable);
        Run(FollowRefusal());
    }

    public override void OnDisable()
    {
        base.OnDisable();
        if (inputPanel.OverWindows) ShowInputOverWindows(false);
        Talk._tempSaveInput = input.Text;
        if (!Talk.m_bOpen) return;
        // The chat is still marked as open if it was closed together with all other windows.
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

    /// <summary>Called when the player presses Enter in order to write. If the current tab has no input, it selects the tab of the map, where a line
    /// costs nothing. Otherwise his next keys would control the game.</summary>
    public static void LeaveTabWithoutInput()
    {
        if (tabs.GetValueOrDefault(Talk.SelectTable)?.Refusal?.Invoke() is null) return;
        Talk.SelectTable = Table.Table3;
        Gate.Send(MsgConstant.MSG_TALK_SWTING_TABLE, Table.Table3);
    }

    /// <summary>Shows or hides the input, as the player may join or leave a team or a guild while the window is open. If he is writing, the input
    /// stays until he has finished, since his keys would else control the game.</summary>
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
        UpdateInputDisplay();
    }

    static bool IsOf(EChatChanel[] channels, TalkVo line) => line.Type == eChatChannel_None || channels.Contains(line.Type);

    // ---- the list

    public void UpdateCurTable(TalkVo line)
    {
        if (tabs.GetValueOrDefault(Talk.SelectTable) is not { } tab || !IsOf(tab.Arriving, line)) return;
        // The mouse wheel can scroll the list back without a drag, so the lock is also set here.
        if (!Talk.IsLocked && IsScrolledBack) Talk.IsLocked = lockedByScrolling = true;
        _talkContentList.Add(line);
        DisplayTalkList(line);
    }

    /// <summary>Adds a line to the list. If the line is null, the whole list is drawn again.</summary>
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
        // A click that answers a question or closes tips does not decide whether the player's keys control the game or the input.
        if (IsWriting) plays = false;
        else if (Input.Down(Key.Pointer) && Input.LastHit is not { Exists: false }) plays = TurnsToGame(Input.LastHit);
        // The input gets the focus back after a click on a line, or when a window that covered the chat has closed.
        if (!plays && !IsWriting && Input.Touches == 0 && UIManager.Instance.IsOnTop(TalkManager.Window)) GoOnWriting();
        // The list is unlocked when the player scrolls back to the newest line, also with the mouse wheel.
        if (lockedByScrolling && Talk.IsLocked && !recycler.IsDragged && !IsScrolledBack) Talk.IsLocked = false;
        bool covered = UIManager.Instance.IsCovered(TalkManager.Window);
        // After this click, the next window may be one that the player has opened himself, so the input must not lie above it.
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
    /// <summary>Whether the player is writing. This includes choosing a face for his line.</summary>
    public bool IsWriting => HasFocus || send.Active && ChoosesFace;
    public string GetInputValue() => input.Text;

    /// <param name="sent">The text that was sent. If the input contains another text by now, this text stays. Null clears the input in any
    /// case.</param>
    public void ClearInput(string? sent)
    {
        if (sent is null || sent == input.Text) input.Text = "";
    }

    /// <summary>Returns the focus to the input, which has lost it to a button. Otherwise the next keys would control the game.</summary>
    public void GoOnWriting() => input.Focused = send.Active;

    /// <summary>Shows the input, so that the player can finish his line. After a lost connection, the client does not know yet whether he has a guild
    /// or a team to which he can write.</summary>
    public void FinishLine()
    {
        CanInput(true);
        GoOnWriting();
    }

    public void UpdateInputValue() => input.Text = Talk._tempSaveInput;

    public void UpdateInputDisplay()
    {
        loudInInput.Active = Talk.SelectTable == Table.Table2 && !inputPanel.OverWindows;
        input.Hint = Talk.SendType == eChatChannel_World ? $"每句话{TalkManager.CONSUMPTION_QUANTITY}金币" : "说点什么……";
    }

    /// <summary>Moves the input above all windows, or back into the chat. Above windows, the loudspeaker beside the input is hidden, and so is the
    /// figure of an NPC who talks to the player, as it would cover the input.</summary>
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

    /// <summary>Sends the line. If it is empty, Enter closes the chat.</summary>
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
