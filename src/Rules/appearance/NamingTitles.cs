namespace Rules;

/// <summary>The titles that name a master, an apprentice or a spouse.</summary>
public static class NamingTitles
{
    public const int OfMaster = 129, OfApprentice = 130, OfHusband = 131, OfWife = 132;
}
