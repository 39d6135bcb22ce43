namespace Rules;

public static class FormationRules
{
    public const int FirstLevel = 80;
}
