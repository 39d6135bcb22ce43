namespace Realm;

/// <summary>Who may strike whom. Pets and clones are on the side of their masters.</summary>
static class Sides
{
    public static bool MayStrike(IFighter by, IFighter target) => (by.Leader, target.Leader) switch
    {
        (Player attacker, Player victim) => attacker.MayAttack(victim),
        var (one, other) => one is Monster != other is Monster,
    };
}
