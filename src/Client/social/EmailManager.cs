namespace Qinglan;

sealed class EmailManager
{
    public static EmailManager Instance => One<EmailManager>.Instance;

    public bool CheckEmailState() => false;
    public void OpenWindow() => FastOpenManager.Open(UiNameConst.ui_email);
}
