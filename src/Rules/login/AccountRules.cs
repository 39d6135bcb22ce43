/*
 * Caps the roles of one account at a shared constant.
 */
namespace Rules;

public static class AccountRules
{
    public const int MostRoles = 4;
}
