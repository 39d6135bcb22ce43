namespace Qinglan;

/// <summary>A form that proves a telephone number or an address by a code.</summary>
/// <param name="Send">Kinds of the account service: sends a code, to a telephone or by mail.</param>
/// <param name="Submit">Does what the form is for, likewise.</param>
/// <param name="HasPassword">A new password is part of it.</param>
sealed record AccountForm(string Title, (int Phone, int Mail) Send, (int Phone, int Mail) Submit, bool HasPassword = true)
{
    public static readonly AccountForm
        Join = new("注册账号", (1, 2), (3, 4)),
        Reset = new("找回密码", (5, 5), (6, 6)),
        Upgrade = new("升级账号", (1, 2), (9, 9)),
        Bind = new("绑定账号", (1, 2), (13, 13), HasPassword: false);
}
