/*
 * Shows the question that HighDialogManager holds. MSG_SHOW_HIGHDIALOG reaches the mediator, which
 * has the view clear itself and, for true, copy the title, message and captions from the manager.
 * The manager must therefore be filled before it sends true.
 */
namespace Qinglan;

/// <summary>Shows the question of <see cref="HighDialogManager"/> and its answers.</summary>
sealed class HighDialogView : UIBase
{
    const int Buttons = 4;

    [Child("title")] public Label uTitle = null!;
    [Child("lbl_message")] public Label uText = null!;
    public readonly Node[] btnobj = new Node[Buttons];
    public readonly Label[] uBtnText = new Label[Buttons];

    public override ViewMediator Register() => new HighDialogMeditor(this, MediatorName.HIGHDIALOG);
    public override void Wake() => Init();

    public void Init()
    {
        uTitle.Text = uText.Text = "";
        for (int i = 0; i < Buttons; i++)
        {
            btnobj[i] = F($"btn{i}");
            // The label's path has an underscore that the button's name lacks: btn0 holds
            // btn_0/Label.
            uBtnText[i] = F<Label>($"btn_{i}/Label", btnobj[i]);
            btnobj[i].Active = false;
        }
    }

    public void showbtn(bool bShow)
    {
        // Hides the buttons of the question before: two answers after four must leave btn2 and
        // btn3 hidden.
        Init();
        if (!bShow) return;
        var question = HighDialogManager.Instance;
        (uTitle.Text, uText.Text) = (question.title, question.message);
        // Captions beyond the fourth are dropped.
        for (int i = 0; i < Math.Min(question.btnstr.Count, Buttons); i++)
        {
            uBtnText[i].Text = question.btnstr[i];
            btnobj[i].Active = true;
        }
    }
}

sealed class HighDialogMeditor(HighDialogView view, int mediatorId) : ViewMediator<HighDialogView>(view, mediatorId)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_SHOW_HIGHDIALOG] = shown => View.showbtn(shown is true),
    };
}
