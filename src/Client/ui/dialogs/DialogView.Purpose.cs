namespace Qinglan;

// The dialog as a question of a feature, whose answer the dialog manager handles.
partial class DialogView
{
    const int LongCountdown = 180, ShortCountdown = 10, CallCountdown = 30;

    /// <summary>The seconds that are left for the answer.</summary>
    public int totalTime = LongCountdown;

    public void Show(string msg)
    {
        Active = true;
        StartAnew();
        var manager = DialogManager.Instance;
        if (manager.SureType == eDialogSureType.eFromLua && !ReadScriptText(ref msg)) return;
        if (manager.SureType is eDialogSureType.eKillMonsterMax or eDialogSureType.eReStartAPK) ShowOnlySure();
        Say(LanguageManager.GetText(msg));
        CountFor(manager.TimeType);
    }

    void CountFor(eDialogTime time)
    {
        switch (time)
        {
            case eDialogTime.eDialogTime_Show:
                Run(CountDown(confirms: true));
                ShowOnlySure();
                break;
            case eDialogTime.eDialogTime_Show_Double_Sure or eDialogTime.eDialogTime_Show_Double_Cancle:
                totalTime = ShortCountdown;
                Run(CountDown(confirms: time == eDialogTime.eDialogTime_Show_Double_Sure));
                break;
            case eDialogTime.eDialogTime_Show_Convoy_Cancle:
                Run(CountCall(CallCountdown - Global.curentTime));
                break;
            case eDialogTime.showSureBtn:
                ShowOnlySure();
                break;
        }
    }

    /// <summary>Reads the text of a question by the server, which is written as "text|cancel|sure". If the part for "cancel" is empty, there is no
    /// cancel button.</summary>
    bool ReadScriptText(ref string msg)
    {
        if (_sure is null || _cancle is null)
        {
            Log.Error("弹框缺少按钮");
            return false;
        }
        if (msg.Split('|') is not [var text, var cancel, _])
        {
            Log.Error("Lua配错");
            return false;
        }
        msg = text;
        if (cancel.Length == 0) Put(_cancle, canclePlace with { X = 0 }, shown: false);
        return true;
    }

    /// <summary>Shows the seconds on the button that is pressed by itself in the end.</summary>
    IEnumerator CountDown(bool confirms)
    {
        var manager = DialogManager.Instance;
        totalTime = manager.SureType switch
        {
            eDialogSureType.eFromLua => manager.GTime,
            eDialogSureType.eInviteFriendInToGangs or eDialogSureType.eAskTeamLeader => CallCountdown,
            _ => totalTime,
        };
        do
        {
            if (confirms) _sureTxt?.Text = ViewHelper.FormatLanguage("ui_dialog_lable_sure", totalTime);
            else _cancleTxt?.Text = ViewHelper.FormatLanguage("ui_dialog_lable_cancel", totalTime);
            totalTime--;
            yield return Wait.Seconds(1);
        }
        while (totalTime >= 1);
        if (confirms) manager.Sure();
        else manager.Cancel();
    }

    /// <summary>Counts down for as long as a call for help can be followed. The question is cancelled after that.</summary>
    IEnumerator CountCall(int seconds)
    {
        for (; Global.isadd && seconds > 0; seconds--)
        {
            _cancleTxt?.Text = $"取消([ff0000]{seconds}[-])";
            yield return Wait.Seconds(1);
        }
        DialogManager.Instance.Cancel();
    }
}
