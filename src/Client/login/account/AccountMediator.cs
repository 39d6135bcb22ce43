/*
 * Routes notifications about the account to actions through one table keyed by notification ID.
 * The table's keys are also the list of notifications the mediator asks for, so one new entry both
 * requests and handles a message. Most entries call the account window; a successful login instead
 * closes it and moves on to the server list, and a new guest account goes to AccLoginManager.
 */
namespace Qinglan;

/// <summary>Passes the answers of the account service to the account window.</summary>
sealed class AccountMediator(AccountLoginView view) : ViewMediator(MediatorName.ACCOUNT_LOGIN, view)
{
    /// <summary>
    /// The table is static, so the actions get the view as an argument rather than capturing one.
    /// </summary>
    static readonly Dictionary<int, Action<AccountLoginView, INotification>> answers = new()
    {
        [MsgConstant.MSG_ACCOUNT_LOGIN] = (view, _) => view.ShowLogin(),
        [MsgConstant.MSG_BACK_TO_ACCOUNT] = (view, _) => view.ShowLogin(),
        [MsgConstant.MSG_REFRESH_RECENT_ACCOUNT] = (view, _) => view.ShowRecent(),
        [MsgConstant.MSG_SELECT_ACCOUNT] = (view, notice) => view.Fill((AccountData)notice.body!),
        [MsgConstant.MSG_REGISTER_LOGIN_SUCCESS] = (_, _) => Enter(),
        [MsgConstant.MSG_LOGIN_CERTIFICATION] = (view, _) => view.ShowCertification(),
        [MsgConstant.MSG_RESET_CODE_SUCCESS] = (view, _) => view.SetPassword(),
        [MsgConstant.MSG_RESET_PASSWORD_SUCCESS] = (view, _) => view.LogInAgain(),
        [MsgConstant.MSG_PLAYER_UPDATE] = (view, _) => view.BecomeMember(),
        [MsgConstant.MSG_GEXIN_ACCOUNT_BIND_SUCCESS] = (view, _) => view.ShowLogin(),
        // The service has created a guest's account. The notification holds its name, and the device's ID as its password.
        [MsgConstant.MSG_PLAYER_LOGIN_MESSAGE] = (_, notice) => AccLoginManager.Use((string)notice.body!, notice.type!, guest: true),
    };

    public override List<int> listReferNotification() => [.. answers.Keys];

    /// <summary>
    /// The indexer throws for an ID without an entry, so only the IDs listed above may arrive here.
    /// </summary>
    public override void handleNotification(INotification notification) =>
        answers[notification.notifyId]((AccountLoginView)viewComponent!, notification);

    static void Enter()
    {
        AccountLoginView.Close();
        SDKLoginManager.Welcome();
    }
}
