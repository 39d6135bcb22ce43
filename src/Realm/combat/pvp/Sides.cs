namespace Realm;

/// <summary>Who may strike whom. Pets and clones are on the side of their masters.</summary>
static class Sides
{
    public static bool MayStrike(IFighter by, IFighter target) => (by.Leader, target.Leader) switch
    {
        // The companions of a protected player strike no other players, because that would end his protection before he has done anything himself.
        (Player master, Player) when by != master && master.Buffs.Has(BUFF_TYPE.BT_PK_PROTECT) => false,
        (Player attacker, Player victim) => attacker.Instance?.MayAttack(attacker, victim) == true,
        (Player player, Monster monster) => !AreAllies(player, monster),
        (Monster monster, Player player) => !AreAllies(player, monster),
        _ => false,
    };

    /// <summary>Whether a fighter may help another here: his own companions, his team mates and their companions.</summary>
    public static bool MayHelp(IFighter by, IFighter target) => by.Leader == target.Leader
        || by.Leader is Player helper && target.Leader is Player mate && helper.IsMateOf(mate) && !MayStrike(by, target);

    static bool AreAllies(Player player, Monster monster) => monster.Spot.Faction != 0 && monster.Spot.Faction == player.Faction;
}
