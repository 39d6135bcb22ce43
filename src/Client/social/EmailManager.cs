/*
 * Opens the mail window through FastOpenManager; CheckEmailState answers false in every case, and
 * ClearEmail changes nothing.
 */
namespace Qinglan;

[Unbuilt]
sealed class EmailManager
{
    public static EmailManager Instance => One<EmailManager>.Instance;

    [Unbuilt] public bool CheckEmailState() => false;
    [Unbuilt] public void OpenWindow() => FastOpenManager.Open(UiNameConst.ui_email);

    // Called at the logout.
    [Unbuilt] public void ClearEmail() { }
}
