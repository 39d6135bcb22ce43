namespace Rules;

/// <summary>Fragments of the heavenly book are deciphered into written characters. The items of these characters have consecutive numbers.</summary>
public static class HeavenlyBookRules
{
    public const int Fragment = 34000005, FirstCharacter = 13000001, Characters = 10;
}
