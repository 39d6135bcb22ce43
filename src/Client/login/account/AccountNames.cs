using System.Text.RegularExpressions;

namespace Qinglan;

/// <summary>What the account service takes, so that the player hears at once what is wrong.</summary>
static partial class AccountNames
{
    public static bool IsName(string text) => Name().IsMatch(text);
    public static bool IsPassword(string text) => Password().IsMatch(text);
    public static bool IsMail(string text) => text.Contains('@');

    [GeneratedRegex(Constant.AccountRegex)] private static partial Regex Name();
    [GeneratedRegex(Constant.PasswordRegex)] private static partial Regex Password();
}
