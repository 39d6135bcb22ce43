/*
 * Names a single number, so that its users share one value.
 */
namespace Rules;

public static class RenamingRules
{
    public const int Card = 19000000;
}
