using System.Text.RegularExpressions;

namespace Qinglan;

/// <summary>Checks names and passwords by the rules of the account service, so that the player learns of a mistake before the request is
/// sent.</summary>
static partial class AccountNames
{
    public static bool IsName(string text) => Name().IsMatch(text);
    public static bool IsPassword(string text) => Password().IsMatch(text);
    public static bool IsMail(string text) => text.Contains('@');

    [GeneratedRegex(Constant.AccountRegex)] private static partial Regex Name();
    [GeneratedRegex(Constant.PasswordRegex)] private static partial Regex Password();
}
