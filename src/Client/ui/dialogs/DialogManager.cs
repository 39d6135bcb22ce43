namespace Qinglan;

/// <summary>Knows what the open confirm dialog asks about, and does what the player decides.</summary>
sealed class DialogManager
{
    readonly Dictionary<eDialogSureType, DialogAnswer> answers = Entries<DialogAnswer>.OfAllFeatures().ToDictionary(a => a.Purpose);
    int asked;

    public static DialogManager Instance => One<DialogManager>.Instance;

    public eDialogSureType SureType { get; set; }
    public object? SureParam { get; set; }
    public eDialogTime TimeType { get; set; }
    QuestionSubject? about;

    /// <summary>For a question by the server: two values that are sent back with the answer, and the seconds of its countdown.</summary>
    public uint GIndex { get; set; }
    public uint GValue { get; set; }
    public int GTime { get; set; }

    public event Action<string>? OnSetDialogMsg;
    public void SetDialogMsg(string msg) => OnSetDialogMsg?.Invoke(msg);

    /// <summary>The window that asks the question of a purpose.</summary>
    public static string WindowOf(eDialogSureType purpose) =>
        purpose == eDialogSureType.eKillMonsterMax ? UIManager.BigDialog : UIManager.Dialog;

    public void Show(eDialogSureType type, string msg, object? param, eDialogTime time, QuestionSubject? about = null)
    {
        SureType = type;
        SureParam = param;
        TimeType = time;
        this.about = about;
        asked++;
        Log.Info($"{type}: {msg}");
        Gate.instance.sendNotification(MsgConstant.MSG_DIALOG_SHOW, msg);
    }

    public void Sure()
    {
        var (purpose, question) = (SureType, asked);
        if (about is { Stands: false } changed)
        {
            End(purpose, question);
            changed.AskAnew();
            return;
        }
        var listeners = EDispatcher.GetInstance();
        listeners.OnDialogSure(purpose);
        Gate.instance.sendNotification(MsgConstant.MSG_SURE_DIALOG, purpose);
        if (purpose == eDialogSureType.eApplicationExit)
        {
            listeners.OnApplicationExit();
            return;
        }
        End(purpose, question);
        answers.GetValueOrDefault(purpose)?.Sure();
    }

    public void Cancel()
    {
        var (purpose, question) = (SureType, asked);
        if (purpose != eDialogSureType.eApplicationExit)
        {
            EDispatcher.GetInstance().OnDialogCancel(purpose);
            answers.GetValueOrDefault(purpose)?.Cancel?.Invoke();
        }
        End(purpose, question);
    }

    /// <summary>Withdraws a question that no longer matters, whether it is shown or still waits. Nothing happens if another question is
    /// open.</summary>
    public void Withdraw(eDialogSureType purpose)
    {
        if (UIManager.Instance.ViewOf<DialogView>(WindowOf(purpose))?.Purpose == purpose) End(purpose, asked);
    }

    /// <summary>Closes the dialog, unless the answer has led to the next question in it.</summary>
    void End(eDialogSureType purpose, int question)
    {
        if (question != asked) return;
        SureType = eDialogSureType.eNone;
        UIManager.Instance.closeWindow(WindowOf(purpose));
    }
}
