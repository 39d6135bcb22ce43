namespace Rules;

/// <summary>The combat power: one number that tells how strong a role or a piece of equipment is.</summary>
public static class CombatPower
{
    /// <param name="factorOf">The column "factor" of ZhanLi.xml for a kind of attribute; 0 if it has no row.</param>
    public static long Of(IEnumerable<(int Kind, int Value)> attributes, Func<int, int> factorOf) =>
        attributes.Sum(attribute => (long)attribute.Value * factorOf(attribute.Kind)) / EquipmentRules.PowerUnit;
}
