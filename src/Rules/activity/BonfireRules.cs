/*
 * Gives the bonfire's NPC number as a constant, fixed at compile time.
 */
namespace Rules;

public static class BonfireRules
{
    public const int Npc = 10001115;
}
