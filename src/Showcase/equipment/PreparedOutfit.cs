using Realm;

namespace Showcase;

static class PreparedOutfit
{
    public const uint AdvanceStone = 5000201, HighAdvanceStone = 5000202, LuckStone = 5100001;
    public const int White = 1, Yellow = 2, Blue = 3, Orange = 4, Purple = 5;

    /// <summary>Younger roles have only the weapon and the coat that they were made with.</summary>
    const int DressedFrom = 10;

    [Equips]
    static void Equip(Player player, PreparedRole role)
    {
        if (role.Level >= DressedFrom) Dress(player, part => role.Rich ? Blue + (int)part % 2 : Yellow + (int)part % 2);
        if (!role.Rich) return;
        foreach (uint item in (uint[])[AdvanceStone, HighAdvanceStone, LuckStone]) PreparedRole.Give(player, item, 99);
    }

    /// <summary>Before the client logs in: all ten pieces of the role's tier.</summary>
    public static void Dress(Player player, Func<eEquipPart, int> quality)
    {
        Dressing.DressWhole(player.Server, player.Role, quality);
        player.UpdateAttributes();
    }
}
