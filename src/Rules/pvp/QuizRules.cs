/*
 * Holds the fixed numbers of a quiz as compile-time constants.
 */
namespace Rules;

public static class QuizRules
{
    public const int Questions = 10, Answers = 4, SecondsToAnswer = 20;
}
