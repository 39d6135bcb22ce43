namespace Rules;

/// <summary>What a request about the player's heroes can ask for.</summary>
public enum HeroAction : uint { Draw = 1, ClaimBox, Train, RaiseStar, Compose, Place, Decompose }

public static class HeroRules
{
    /// <summary>The row of the public data with the books that train a hero, and the experience that each of them gives.</summary>
    public const int BooksSetting = 7800001;
    public const int MaxStar = 7, Slots = 6, FreeSweeps = 5, MostSweeps = 8, TrialActivity = 57;

    /// <summary>What a hero adds to one attribute. The product is calculated in single precision, and its fraction is dropped.</summary>
    public static int Attribute(int first, int growth, int level, float multiple) => (int)((first + growth * (level - 1)) * multiple);
}
