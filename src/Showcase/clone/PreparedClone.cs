using Realm;

namespace Showcase;

/// <summary>Gives prepared roles a clone that suits their level.</summary>
static class PreparedClone
{
    /// <summary>The clone has had every rebirth that the player's level allows, knows the left skill of its first pair, and has been
    /// called.</summary>
    [Equips]
    static void Equip(Player player, PreparedRole role) => GrowUp(player);

    /// <summary>Raises and calls the clone of a player who is in the world already.</summary>
    public static void Call(Player player)
    {
        GrowUp(player);
        CloneGrowth.Renew(player);
    }

    /// <summary>The number that all levels of a clone's skill share. In each pair, side 0 is the left skill.</summary>
    public static uint Family(int order, int side, int career = 1) => (uint)(2003000 + career * 10000 + order * 10 + side);

    static void GrowUp(Player player)
    {
        var state = CloneGrowth.GrowUp(player.Server, player.Role);
        if (state is { Rebirths: > Clone.Egg, Skills: [] }) state.Skills.Add(new() { Id = Family(1, 0, player.Role.Career) * 100 + 1 });
    }
}
