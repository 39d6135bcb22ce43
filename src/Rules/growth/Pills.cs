/*
 * Names three numbers as constants, which the compiler copies into their users.
 */
namespace Rules;

public static class Pills
{
    public const int Vigour = 1000025, DoubleExperience = 1000034, Cultivation = 5000001;
}
