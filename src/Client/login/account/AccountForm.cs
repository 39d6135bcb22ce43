namespace Qinglan;

/// <summary>A form in which the player proves by a code that a telephone number, a mail address or an account is his.</summary>
/// <param name="Send">The numbers of the request for a code, to a telephone or by mail, in the list of requests in MainLogic.Accounts.cs.</param>
/// <param name="Submit">The numbers of the request that submits the form, with a telephone number or with a mail address.</param>
/// <param name="HasPassword">True if the form also asks for a new password.</param>
/// <param name="Asks">What the player can enter in the first field.</param>
sealed record AccountForm(string Title, (int Phone, int Mail) Send, (int Phone, int Mail) Submit, bool HasPassword = true,
    string Asks = "手机号或邮箱")
{
    public static readonly AccountForm
        Join = new("注册账号", (1, 2), (3, 4)),
        Reset = new("找回密码", (5, 5), (6, 6), Asks: "账号、手机号或邮箱"),
        Upgrade = new("升级账号", (1, 2), (9, 9)),
        Bind = new("绑定账号", (1, 2), (13, 13), HasPassword: false);
}
