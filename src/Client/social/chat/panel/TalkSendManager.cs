using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window that the panel serves.</summary>
enum TalkSendType { Chat, Friend, Loud }

/// <summary>The panel beside an input. The player can send more than typed text from it: faces, quick lines, links and earlier lines.</summary>
sealed class TalkSendManager
{
    public const string Window = "ui_facepanel", FriendWindow = "ui_email";
    public const int MAXHISTORY = 8;

    public static TalkSendManager Instance => One<TalkSendManager>.Instance;

    /// <summary>All lines of the table, even those of pets. The next list contains only the phrases.</summary>
    public List<TalkSendWordsItem> WordList { get; set; } = [];
    public List<TalkSendWordsItem> WordMList { get; set; } = [];
    /// <summary>The lines that pets say, by the level of their master divided by ten.</summary>
    public Dictionary<int, List<TalkSendWordsItem>> PetSpeakList { get; set; } = [];
    /// <summary>The lines that the player has sent from the chat window or from this panel, the newest first.</summary>
    public List<string> HistoryList { get; set; } = [];

    /// <summary>The player's latest target, whose name is inserted into quick lines. It stays set when he has no target any more.</summary>
    public Character? wordTarget;
    public Table _curTabel = Table.Table1;
    public TalkSendType _type;

    /// <summary>The open window whose input receives what the player chooses in the panel; null if there is none.</summary>
    public static TalkSendType? Served =>
        UIManager.Instance.isWindowOpen(LoudManager.Window) ? TalkSendType.Loud
        : UIManager.Instance.isWindowOpen(FriendWindow) ? TalkSendType.Friend
        : UIManager.Instance.isWindowOpen(TalkManager.Window) ? TalkSendType.Chat : null;

    /// <summary>The key under which the draft of that window's input is kept.</summary>
    public static string ServedDraft => Served switch
    {
        TalkSendType.Loud => LoudManager.Window,
        TalkSendType.Friend => FriendManager.DraftTo(TalkManager.Instance.WhisperName),
        TalkSendType.Chat => TalkManager.Window,
        _ => "",
    };

    public void OpenWindow()
    {
        OpenTalkSend();
        Gate.Send(MSG_TALKSEND_ACTIVE_BUTTON);
        Gate.Send(MSG_TALKSEND_SWITCH_TAB, Table.Table1);
    }

    public void OpenTalkSend() => UIManager.Instance.openWindowUI(Window, null);

    /// <summary>Opens the panel for a window, or closes it.</summary>
    public void Show(TalkSendType opener, bool show)
    {
        if (show)
        {
            _type = opener;
            OpenWindow();
        }
        else if (UIManager.Instance.isWindowOpen(Window)) UIManager.Instance.closeWindow(Window);
    }

    public void AddHistoryList(string text)
    {
        if (HistoryList.Contains(text)) return;
        if (HistoryList.Count == MAXHISTORY) HistoryList.RemoveAt(MAXHISTORY - 1);
        HistoryList.Insert(0, text);
    }

    /// <summary>Sends a line and adds it to the earlier lines. False if the chat has refused it.</summary>
    public bool SendAndRemember(string text, bool typed = false)
    {
        if (!TalkManager.Instance.SendMsg(text, typed: typed)) return false;
        AddHistoryList(text);
        Gate.Send(MSG_TALKSEND_UPDATE_HISTORY);
        return true;
    }

    /// <summary>Puts a text into the input of the served window.</summary>
    public static void Insert(string text)
    {
        if (Served is { } window)
            Gate.Send(window switch
            {
                TalkSendType.Loud => MSG_LOUD_INPUT_FACE,
                TalkSendType.Friend => MSG_FRIEND_INPUT_FACE,
                _ => MSG_TALK_INPUT_FACE,
            }, text);
    }

    /// <summary>Returns the focus to the input, which has lost it to the panel. Otherwise the next typed characters would be lost.</summary>
    public static void GoOnWriting() => Insert("");

    /// <summary>Appends a text to the input. If there is no room for all of it, nothing is appended.</summary>
    public static void Append(TextInput input, string text)
    {
        if (input.Text.Length + text.Length <= input.Limit) input.Text += text;
        input.Focused = true;
    }

    public string wordTargetName() => wordTarget switch
    {
        not { Exists: true } => "",
        CharacterPlayer or CharacterPlayerOther => wordTarget.HaveHideFaceBuff() ? LanguageManager.GetText("HideFace") : NameOf(wordTarget),
        _ when wordTarget.GetProperty() is MonsterProperty monster =>
            ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(monster.template_id)?.desName ?? "",
        // The name over a pet already contains that of its master, in a line of its own.
        CharacterPetNew and ICompanion { Master: { Exists: true } master } =>
            master.HaveHideFaceBuff() ? "蒙面人的宠物" : NameOf(wordTarget).Replace("\n", ""),
        _ => "",
    };

    static string NameOf(Character who) => who.GetProperty()?.GetName() ?? "";
}
