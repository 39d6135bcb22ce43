namespace Rules;

/// <summary>The improvements that can be transferred from one piece of equipment to another.</summary>
public enum TransferKind : byte
{
    Strengthening = 1,
    Stars = 2,
    /// <summary>Transferring refinements uses up the piece that gives them.</summary>
    Refining = 4,
    Sharpening = 8,
}

/// <summary>The operations of sharpening, as the table and the request number them.</summary>
public enum SharpenType { None, Plain, WithElement, Transform, TransformWithElement, Wash, ChangeElement }

public static class SharpenRules
{
    public const int TransferGold = 100_000;
    const int Purple = 5, FromLevel = 90;

    /// <summary>How much one unit of a unique property counts in the score of its piece. All unique properties but one are given in hundredths of a
    /// percent.</summary>
    /// <param name="score">The score of the property in the table Darkgold.xml.</param>
    public static float WeightOf(int uniqueAttribute, float score) => score * (uniqueAttribute == (int)eUniqueAtt.eUA_CriDef ? 1 : 100);

    public static bool Admits(int quality, int usedLevel) => quality >= Purple && usedLevel >= FromLevel;
}
