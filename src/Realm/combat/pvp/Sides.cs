namespace Realm;

/// <summary>Who may strike whom. Pets and clones are on the side of their masters.</summary>
static class Sides
{
    public static bool MayStrike(IFighter by, IFighter target) => (by.Leader, target.Leader) switch
    {
        // Companions would break their master's truce before he has done anything.
        (Player master, Player) when by != master && master.Buffs.Has(BUFF_TYPE.BT_PK_PROTECT) => false,
        (Player attacker, Player victim) => attacker.Instance?.MayAttack(attacker, victim) == true,
        (Player player, Monster monster) => !AreAllies(player, monster),
        (Monster monster, Player player) => !AreAllies(player, monster),
        _ => false,
    };

    /// <summary>Whoever fights with him in this place: his own companions, and his team with theirs.</summary>
    public static bool MayHelp(IFighter by, IFighter target) => by.Leader == target.Leader
        || by.Leader is Player helper && target.Leader is Player mate && helper.IsMateOf(mate) && !MayStrike(by, target);

    static bool AreAllies(Player player, Monster monster) => monster.Spot.Faction != 0 && monster.Spot.Faction == player.Faction;
}
