/*
 * Turns a click on a button of the chat window into the action that Clicks lists for it. Perform
 * closes the open tips before it runs that action. Many actions do no work themselves but send a
 * message through Gate, and the handlers in TalkMediator then change the view or call a manager.
 */
using static Qinglan.EChatChanel;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the chat window.</summary>
sealed class BtnTalkMsg : Buttons
{
    static TalkManager Talk => TalkManager.Instance;

    /// <summary>
    /// Select runs while the dictionary is built and returns the action for its channel. The
    /// lambdas run at the click, so they read the lock, the loudspeaker item and the label's text
    /// as they are then.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["FaceButton"] = () => Gate.Send(MSG_TALK_DISPLAY_FACE),
        ["F0"] = () => Gate.Send(MSG_TALK_FAST_ADD_FRIEND),
        ["F1"] = () => Gate.Send(MSG_TALK_WHISPER_PLAYER),
        ["F4"] = () => Gate.Send(MSG_TALK_SHOW_XINXI),
        ["F5"] = () => Gate.Send(MSG_TALK_ADDTEAM),
        ["Table1"] = ShowTab, ["Table2"] = ShowTab, ["Table3"] = ShowTab, ["Table4"] = ShowTab,
        ["Table5"] = ShowTab, ["Table6"] = ShowTab, ["Table7"] = ShowTab, ["Table10"] = ShowTab,
        ["Type"] = () => Gate.Send(MSG_TALK_DISPALY_CHANNELLIST, true),
        ["0"] = Select(eChatChannel_System), ["1"] = Select(eChatChannel_World), ["2"] = Select(eChatChannel_Map),
        ["3"] = Select(eChatChannel_Guild), ["5"] = Select(eChatChannel_Person), ["6"] = Select(eChatChannel_Group),
        ["10"] = Select(eChatChannel_Camp),
        ["Close"] = Close,
        ["Button_Send"] = () => Gate.Send(MSG_TALK_SEND_MSG),
        ["massage"] = () => Talk.IsLocked = false,
        ["lock"] = () => Talk.IsLocked = Input.Switched(Talk.IsLocked),
        ["loud"] = () => OpenLoudspeaker(ChatRules.Loudspeaker),
        ["loudbutton"] = () => OpenLoudspeaker(LoudManager.Instance.selectedMatId),
        ["LabelPanel"] = () => Gate.Send(MSG_TALK_SELECT_FRIEND, Node.Get<Label>("Label").Text),
        ["help"] = HideTips,
        ["boxSprite"] = HideFacePanel, ["mask"] = HideFacePanel, ["bg"] = HideFacePanel,
    };

    protected override void Perform(Action click)
    {
        // The tips go first, because after the action this would also hide a tip that the action
        // has just opened.
        HideTips();
        click();
    }

    public static void HideTips()
    {
        Gate.Send(MSG_TALK_HIDDEN_PLAYER_TIP);
        Gate.Send(MSG_TALK_HIDDEN_TASK_HELP);
    }

    /// <summary>
    /// The button's own name tells which tab to show, so it must be the name of a Table member, or
    /// Enum.Parse throws.
    /// </summary>
    void ShowTab() => Gate.Send(MSG_TALK_SWTING_TABLE, Enum.Parse<Table>(Node.Name));

    static Action Select(EChatChanel channel) => () => Gate.Send(MSG_TALK_SELECT_CHANNEL, channel);

    public static void Close()
    {
        Gate.Send(MSG_TALK_HIDDEN_FACE);
        VoiceChatManager.Instance.AutoPlayState = false;
        Talk.CloseWindow();
    }

    /// <summary>Opens the window of the loudspeaker. The way of paying that the player has chosen last stays selected.</summary>
    static void OpenLoudspeaker(uint item)
    {
        Close();
        // The item is set before the window opens, so that the window can already read it while it
        // opens.
        LoudManager.Instance.selectedMatId = item;
        UIManager.Instance.openWindowUI(LoudManager.Window, null);
    }

    /// <summary>Closes the panel of faces in whichever window it is open.</summary>
    static void HideFacePanel()
    {
        Gate.Send(MSG_TALK_HIDDEN_FACE);
        Gate.Send(MSG_FRIEND_HIDDEN_FACE);
        Gate.Send(MSG_LOUD_HIDDEN_FACE);
        TalkSendManager.GoOnWriting();
    }
}
