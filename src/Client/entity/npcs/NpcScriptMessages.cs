/*
 * Handles three types of script message, in which param2 chooses the step. Menu and Answer ignore
 * values that they do not know. The handlers work on openNPC, the NPC to whom the player talked
 * last, and a question or quiz can end that talk through EndTalk.
 */
namespace Qinglan;

/// <summary>How the server continues a talk with an NPC: by menus, questions and results.</summary>
sealed class NpcScriptMessages : Entries<ScriptMessage>
{
    static NPCManager People => NPCManager.Instance;

    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.ShowMenu, Menu),
        new(ScriptType.AnswerTalk, Answer),
        new(ScriptType.Fish, Fish),
    ];

    /// <summary>Shows a menu: "words$action|words$action". The message also tells where the menu is shown. The server can close the dialogue in the
    /// same way.</summary>
    static void Menu(NotifyClientLuaMsg m)
    {
        // The first two are values of param2, the last two of param3, so the same number has two
        // meanings.
        const uint add = 3, close = 4, inDialogue = 3, atFurniture = 4;
        if (m.param2 == close && People.openNPC is { } npc)
        {
            npc.changeNPCLayer(false);
            UIManager.Instance.closeWindow(NPCTaskDialogView.Window);
        }
        if (m.param2 != add) return;
        // "Trade$120|Leave$7" adds two entries, with the actions 120 and 7. An entry needs its
        // "$", as both halves are read.
        foreach (string[] entry in m.Pieces('|').Select(piece => piece.Split('$')))
            People.LuaDatas.Add(new() { str = entry[0], actionId = Cells.UInt(entry[1]) });
        if (m.param3 == inDialogue) NPCTaskDialogView.Instance?.showLuaEvent(People.LuaDatas);
        else if (m.param3 == atFurniture) NewHomeJiaJuFunction.Instance?.SetButton(People.LuaDatas);
        else return;
        // Entries are dropped only after they were handed on. With another param3 they stay, and
        // the next menu is added to them.
        People.LuaDatas.Clear();
    }

    static void Answer(NotifyClientLuaMsg m)
    {
        const uint question = 1, notice = 2, window = 3, result = 4;
        switch (m.param2)
        {
            case question: Ask(m); break;
            case notice: ViewHelper.DisplayLanguageByTime(m.text, (int)m.param3); break;
            case window when m.text == LolManager.Window: BeginQuiz(); break;
            // A param3 of 0 means victory. The same param4 goes to the result and to the delay
            // before the return to the city.
            case result:
                CameraManager.Instance.ShowResult(won: m.param3 == 0, m.param4);
                MainLogic.sMainLogic?.DelayInvokeAction(static () => MessageManager.Instance.sendMessageReturnCity(true), m.param4);
                break;
        }
    }

    /// <summary>Asks the player a question: "question$value".</summary>
    static void Ask(NotifyClientLuaMsg m)
    {
        string[] pieces = m.text.Split('$');
        uint value = Cells.UInt(pieces[1]);
        UIManager.Instance.closeAllUI(false, false);
        // With 1 the question also ends the talk; otherwise only the windows close.
        if (m.param3 == 1)
        {
            UIManager.Instance.SetActiveUI("ui_notice", false);
            People.openNPC?.changeNPCLayer(false);
            EndTalk();
        }
        UIManager.Instance.ShowDialog(eDialogSureType.eLuaDialog, pieces[0], value, eDialogTime.eDialogTime_Show_Double_Cancle);
    }

    static void BeginQuiz()
    {
        UIManager.Instance.closeAllUI(false, false);
        EndTalk();
        UIManager.Instance.openWindow(LolManager.Window, false);
        // The action is sent only if the window has really opened.
        if (UIManager.Instance.isWindowOpen(LolManager.Window)) LuaAction.sendAction(LuaAction.ACTION_GET_LOL_SET_ANSWER, 0, 0);
    }

    static void EndTalk()
    {
        // This also destroys the figures that the camera shows. ModelCamera creates a new one when
        // it is next read.
        People.createCamera(false);
        NPCFunctionManager.Instance.CancelEvent();
    }

    static void Fish(NotifyClientLuaMsg m)
    {
        // 1 starts the fishing, and any other value returns the player to idle.
        if (m.param2 == 1) People.openNPC?.GoToFishing();
        else CharacterPlayer.sPlayerMe?.ChangeAppear(Appear.BATTLE_STATE.BS_IDLE);
    }
}
