namespace Qinglan;

/// <summary>
/// The confirm dialog, which has two kinds. A feature asks about a purpose, and the dialog manager handles the answer; or a caller hands over the
/// texts and the actions, as for a message box. This file finds the widgets and arranges the buttons; the other files show the two kinds.
/// </summary>
sealed partial class DialogView : HelperView
{
    [Child("lbl_message")] public Label lblMessage = null!;
    [Child("title")] public Label? title;
    [Child("sure")] public Node? _sure;
    [Child("return")] public Node? _cancle;
    [Child("sure/btn_sure/Label")] public Label? _sureTxt;
    [Child("return/btn_cancel/Label")] public Label? _cancleTxt;

    /// <summary>For scripts: an area behind the dialog that can be touched again once the dialog has closed.</summary>
    public HitArea? guildBG;

    string caption = "", sureCaption = "", cancelCaption = "";
    Vector3 surePlace, canclePlace;
    Action? question;

    /// <summary>The confirm dialog that is on the screen; null for none.</summary>
    public static DialogView? _view;

    /// <summary>What this dialog asks about, even while it is hidden.</summary>
    public eDialogSureType Purpose { get; private set; }

    /// <summary>Whether the dialog only tells something, so that its one button does no more than close it.</summary>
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

    /// <summary>Asks a question. While a scene of the story hides the interface, the question waits for the end of the scene. A question that was
    /// hidden is asked again.</summary>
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

    /// <summary>Restores the buttons and captions of the layout, as the dialog may have shown another question before.</summary>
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

    /// <summary>Shows the text of a question. If the text is new, and no press of the player has led to it, the buttons ignore clicks for a
    /// moment.</summary>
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
