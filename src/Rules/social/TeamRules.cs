/*
 * Holds the size of a team as a compile-time constant.
 */
namespace Rules;

public static class TeamRules
{
    public const int Size = 5;
}
