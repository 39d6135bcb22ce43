/*
 * Drives the dialogs of the client through a stage: a test asks a question, taps a button or lets
 * time pass, and then looks at the windows and at the answers in a shared list. Open must come
 * first, as it builds the root window and subscribes the list to the sure and cancel events of the
 * dispatcher. Questions come from direct calls or from server messages that Receive builds and
 * handles without a connection. Message boxes run their caller's actions instead of raising those
 * events.
 */
namespace Client.Tests;

public class DialogTests
{
    /// <summary>
    /// The test framework makes a new instance for each test case, so the list starts empty every
    /// time.
    /// </summary>
    readonly List<string> heard = [];

    [Theory]
    [InlineData("sure/btn_sure", "sure eSureBuyChallengeNum")]
    [InlineData("return/btn_cancel", "cancel eSureBuyChallengeNum")]
    public void The_answer_goes_to_those_who_listen(string button, string answer)
    {
        using var stage = new ClientStage();
        var windows = Open(stage);
        windows.ShowDialog(eDialogSureType.eSureBuyChallengeNum, "Buy?");
        Tap(stage, button);

        Assert.Equal([answer], heard);
        Assert.False(windows.isWindowOpen("ui_dialog"));
        // The type must be reset as well, or the manager would still count the answered question
        // as pending.
        Assert.Equal(eDialogSureType.eNone, DialogManager.Instance.SureType);
    }

    [Theory]
    [InlineData(eDialogTime.eDialogTime_Show, eDialogSureType.eInviteFriendInToGangs, 30, "sure eInviteFriendInToGangs")]
    [InlineData(eDialogTime.eDialogTime_Show_Double_Sure, eDialogSureType.eSureBuyChallengeNum, 10, "sure eSureBuyChallengeNum")]
    [InlineData(eDialogTime.eDialogTime_Show_Double_Cancle, eDialogSureType.eSureBuyChallengeNum, 10, "cancel eSureBuyChallengeNum")]
    public void A_dialog_that_nobody_answers_answers_itself(object time, object purpose, float seconds, string answer)
    {
        using var stage = new ClientStage();
        Open(stage).ShowDialog((eDialogSureType)purpose, "?", null, (eDialogTime)time);

        // Time is checked on both sides of the limit: for 30 seconds, nothing may be heard after
        // about 29.5, and exactly one answer after about 30.5.
        Wait(stage, seconds - 0.5f);
        Assert.Empty(heard);
        Wait(stage, 1);
        Assert.Equal([answer], heard);
    }

    [Fact]
    public void The_answer_may_bring_the_next_question()
    {
        using var stage = new ClientStage();
        var windows = Open(stage);
        // This handler is added after the one from Open, so the first answer is recorded before
        // the second question appears. The new dialog opens while the first is still reporting its
        // answer, and closing the first must not take the new one away.
        EDispatcher.GetInstance().DialogSure += purpose =>
        {
            if (purpose == eDialogSureType.eSureBuyChallengeNum) windows.ShowDialog(eDialogSureType.eDiamonNotEnough, "Buy diamonds?");
        };
        windows.ShowDialog(eDialogSureType.eSureBuyChallengeNum, "Buy?", null, eDialogTime.showSureBtn);
        Tap(stage, "sure/btn_sure");

        var dialog = windows.getUIFromMemory("ui_dialog")!;
        Assert.Equal("Buy diamonds?", dialog.Get<Label>("lbl_message").Text);
        // The first question was shown with showSureBtn. The second is not, so its cancel button
        // must be there.
        Assert.True(dialog.Find("return").Active);
        // The test waits before it answers the next question. A click at once would be ignored, as the second half of a double click on the first
        // question.
        Wait(stage, 0.5f);
        Tap(stage, "sure/btn_sure");
        Assert.Equal(["sure eSureBuyChallengeNum", "sure eDiamonNotEnough"], heard);
    }

    /// <summary>
    /// The string names the window of the second question: eInviteGuild uses ui_dialog and
    /// eKillMonsterMax uses ui_dialogBig, so each case crosses from one window to the other.
    /// </summary>
    [Theory]
    [InlineData(eDialogSureType.eKillMonsterMax, "ui_dialog")]
    [InlineData(eDialogSureType.eInviteGuild, "ui_dialogBig")]
    public void A_question_takes_the_place_of_the_one_in_the_other_window(object first, string shown)
    {
        using var stage = new ClientStage();
        var windows = Open(stage);
        windows.ShowDialog((eDialogSureType)first, "Before");
        var next = shown == "ui_dialog" ? eDialogSureType.eInviteGuild : eDialogSureType.eKillMonsterMax;
        windows.ShowDialog(next, "Now");
        Assert.Equal("Now", windows.getUIFromMemory(shown)!.Get<Label>("lbl_message").Text);
        Assert.False(windows.isWindowOpen(shown == "ui_dialog" ? "ui_dialogBig" : "ui_dialog"));
        Assert.Equal(next, DialogManager.Instance.SureType);
    }

    [Fact]
    public void A_question_waits_until_the_interface_is_shown_again()
    {
        using var stage = new ClientStage();
        var windows = Open(stage);
        var root = windows.getUIFromMemory("ui_root")!;
        // While the root is inactive the question is only kept. Activating the root again must
        // show it without another call.
        root.Active = false;
        windows.ShowDialog(eDialogSureType.eSureBuyChallengeNum, "Buy?");
        root.Active = true;
        Assert.Equal("Buy?", windows.getUIFromMemory("ui_dialog")!.Get<Label>("lbl_message").Text);
        Tap(stage, "sure/btn_sure");
        Assert.Equal(["sure eSureBuyChallengeNum"], heard);

        // A question that has been withdrawn must not be shown later.
        root.Active = false;
        windows.ShowDialog(eDialogSureType.eTeamFollowSure, "Follow?");
        DialogManager.Instance.Withdraw(eDialogSureType.eTeamFollowSure);
        root.Active = true;
        Assert.False(windows.isWindowOpen("ui_dialog"));
    }

    [Fact]
    public void A_message_box_runs_what_its_caller_gave()
    {
        using var stage = new ClientStage();
        var windows = Open(stage);
        windows.ShowMessageBox("Leave?", () => heard.Add("left"), () => heard.Add("waited"), 0, "Title", "Leave", "Stay");
        Tap(stage, "sure/btn_sure");
        Assert.Equal(["left"], heard);

        // The caller's second action runs only when the player has waited too long. The cancel button just closes the dialog.
        windows.ShowMessageBox("Leave?", () => heard.Add("left"), () => heard.Add("waited"), 3, "Title", "Leave", "Stay");
        // The limit given is 3, and the action must have run by the time 2.5 seconds have passed.
        // The test sets no lower bound.
        Wait(stage, 2.5f);
        Assert.Equal(["left", "waited"], heard);
        Assert.False(windows.isWindowOpen("ui_dialog"));

        // A dialog that replaces an open message box must report its own type again.
        windows.ShowMessageBox("Leave?", () => heard.Add("left"), null, 0, "Title", "Leave", "Stay");
        // If the actions of the message box were still in place, the tap would add "left" instead
        // of the dialog's own answer.
        windows.ShowDialog(eDialogSureType.eSureBuyChallengeNum, "Buy?");
        Tap(stage, "sure/btn_sure");
        Assert.Equal("sure eSureBuyChallengeNum", heard[^1]);
    }

    /// <summary>
    /// The bars divide the message into text, cancel label and sure label. An empty middle field
    /// means that there is no cancel button.
    /// </summary>
    [Theory]
    [InlineData("text|no|yes", "text", true)]
    [InlineData("text||yes", "text", false)]
    public void Scripts_of_the_server_write_their_own_dialogs(string message, string text, bool canCancel)
    {
        using var stage = new ClientStage();
        var windows = Open(stage);
        Receive(49, 7, 1, 2, 0, message);
        var dialog = windows.getUIFromMemory("ui_dialog")!;
        Assert.Equal(text, dialog.Get<Label>("lbl_message").Text);
        Assert.Equal(canCancel, dialog.Find("return").Active);
    }

    [Fact]
    public void The_server_lets_the_player_choose()
    {
        using var stage = new ClientStage();
        var windows = Open(stage);
        // The part before the dollar sign is the title, then come the question and up to four
        // button labels. Three labels are given here, so btn3 stays hidden.
        Receive(60, 0, 12, 13, 0, "Title$Which way?|Left|Right|Back");
        Assert.True(stage.Host.StepUntil(() => windows.isWindowOpen("ui_highdialog")));

        var dialog = windows.getUIFromMemory("ui_highdialog")!;
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(i => dialog.Find($"btn{i}").Active));
        Assert.Equal("Right", dialog.Get<Label>("btn1/btn_1/Label").Text);
        // The IDs are the third and fourth numbers of the message. The fifth is 0 and gives no
        // entry, so the button "Back" has no action.
        Assert.Equal([12u, 13u], HighDialogManager.Instance.actionId);
        // Button 2 has no action ID, so the window stays open. Button 1 has 13, so its choice is
        // sent and the window closes.
        HighDialogManager.Instance.SendBtnMsg(2);
        Assert.True(windows.isWindowOpen("ui_highdialog"));
        HighDialogManager.Instance.SendBtnMsg(1);
        Assert.False(windows.isWindowOpen("ui_highdialog"));
        // The stage has no connection, so an attempt to send leaves a warning. A single warning
        // proves that button 2 tried to send nothing.
        Assert.StartsWith($"Warning: Message {(int)eC2GType.C2G_GCAction} is not sent", Assert.Single(stage.Complaints));
    }

    /// <summary>
    /// Opens the root window and records each answer as "sure" or "cancel" with its type. Call it
    /// once per stage, or each answer would be recorded twice.
    /// </summary>
    UIManager Open(ClientStage stage)
    {
        var windows = stage.OpenRoot();
        EDispatcher.GetInstance().DialogSure += purpose => heard.Add($"sure {purpose}");
        EDispatcher.GetInstance().DialogCancel += purpose => heard.Add($"cancel {purpose}");
        return windows;
    }

    /// <summary>
    /// Looks for the button in ui_dialog only, so it does not fit questions shown in ui_dialogBig.
    /// The step after the tap lets its effects happen before the test checks them.
    /// </summary>
    static void Tap(ClientStage stage, string button)
    {
        stage.Host.Step();
        Assert.True(stage.Host.Tap(UIManager.Instance.getUIFromMemory("ui_dialog")!.Find(button)));
        stage.Host.Step();
    }

    /// <summary>
    /// Passes the time in steps of 0.05 seconds, so that timers run as they would over many frames.
    /// The total may exceed the request by up to one step.
    /// </summary>
    static void Wait(ClientStage stage, float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.05f) stage.Host.Step(0.05f);
    }

    /// <summary>
    /// Builds the message as the server would send it: five numbers, then the text with its length
    /// in front. The length counts UTF-8 bytes, not characters, which matters for text beyond
    /// ASCII.
    /// </summary>
    static void Receive(uint type, uint p2, uint p3, uint p4, uint p5, string text)
    {
        var frame = new FrameWriter(eG2CType.GS_NotifyClientLuaMsg).U32(type).U32(p2).U32(p3).U32(p4).U32(p5);
        byte[] bytes = System.Text.Encoding.UTF8.GetBytes(text);
        new NotifyClientLuaMsg().ToObject(frame.U16((ushort)bytes.Length).Bytes(bytes).ToFrame());
    }
}
