namespace Qinglan;

/// <summary>The confirm dialog. A feature asks by a purpose, which the dialog manager then answers; or somebody hands over
/// the texts and what follows, and the dialog is a message box. What stands here finds the widgets and puts the buttons in
/// order; the other files show the two kinds.</summary>
sealed partial class DialogView : HelperView
{
    [Child("lbl_message")] public Label lblMessage = null!;
    [Child("title")] public Label? title;
    [Child("sure")] public Node? _sure;
    [Child("return")] public Node? _cancle;
    [Child("sure/btn_sure/Label")] public Label? _sureTxt;
    [Child("return/btn_cancel/Label")] public Label? _cancleTxt;

    /// <summary>Touchable again when the dialog has gone.</summary>
    public HitArea? guildBG;

    string caption = "", sureCaption = "", cancelCaption = "";
    Vector3 surePlace, canclePlace;
    Action? question;

    /// <summary>The one on the screen.</summary>
    public static DialogView? _view;

    /// <summary>What is asked about, also while the dialog is hidden.</summary>
    public eDialogSureType Purpose { get; private set; }

    /// <summary>It only tells something, and its one button does no more than close it.</summary>
    public bool AsksNothing => _cancle is not { Active: true }
        && Purpose is eDialogSureType.eNone or eDialogSureType.eKillMonsterMax or eDialogSureType.eReStartAPK;

    public override ViewMediator Register() => new DialogMediator(this, MediatorName.DIALOG_MEDIATOR);

    public override void Wake()
    {
        UIManager.Instance.ResetTopCameraCullingMask();
        (caption, sureCaption, cancelCaption) = (title?.Text ?? "", _sureTxt?.Text ?? "", _cancleTxt?.Text ?? "");
        (surePlace, canclePlace) = (_sure?.LocalPosition ?? default, _cancle?.LocalPosition ?? default);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        _view = this;
        question?.Invoke();
    }

    /// <summary>While a scene of the story hides the interface, the question waits for its end. One that was hidden is asked anew.</summary>
    public void Ask(eDialogSureType purpose, Action question)
    {
        (Purpose, this.question) = (purpose, question);
        if (ReferenceEquals(_view, this)) question();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Cancel(CountClose);
        DialogManager.Instance.SureType = eDialogSureType.eNone;
        if (guildBG is not null) guildBG.Enabled = true;
        if (ReferenceEquals(_view, this)) _view = null;
    }

    /// <summary>As in the layout: the dialog may have shown another question before.</summary>
    void StartAnew()
    {
        Input.ShowsNewPage();
        StopRoutines();
        Cancel(CountClose);
        totalTime = LongCountdown;
        Put(_sure, surePlace, shown: true);
        Put(_cancle, canclePlace, shown: true);
        title?.Text = caption;
        _sureTxt?.Text = sureCaption;
        _cancleTxt?.Text = cancelCaption;
        AnswerByPurpose(true);
    }

    /// <summary>Whoever is asked the same once more has read it, and may answer at once.</summary>
    void Say(string text)
    {
        if (lblMessage.Text != text) Node.GetOrNull<RestsAtFirst>()?.ShowAnew();
        lblMessage.Text = text;
    }

    void ShowOnlySure()
    {
        _cancle?.Active = false;
        Put(_sure, surePlace with { X = 0 }, shown: true);
    }

    static void Put(Node? group, Vector3 place, bool shown)
    {
        if (group is null) return;
        group.Active = shown;
        if (group.LocalPosition != place) group.LocalPosition = place;
    }
}
