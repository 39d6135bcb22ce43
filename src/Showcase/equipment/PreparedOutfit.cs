using Realm;

namespace Showcase;

static class PreparedOutfit
{
    public const uint AdvanceStone = 5000201, HighAdvanceStone = 5000202, LuckStone = 5100001;
    public const int White = 1, Yellow = 2, Blue = 3, Orange = 4, Purple = 5;

    /// <summary>The level from which on prepared roles wear a whole outfit. Below it, they have only the weapon and the coat that every new role
    /// gets.</summary>
    const int DressedFrom = 10;

    [Equips]
    static void Equip(Player player, PreparedRole role)
    {
        if (role.Level >= DressedFrom) Dress(player, part => role.Rich ? Blue + (int)part % 2 : Yellow + (int)part % 2);
        if (!role.Rich) return;
        foreach (uint item in (uint[])[AdvanceStone, HighAdvanceStone, LuckStone]) PreparedRole.Give(player, item, 99);
    }

    /// <summary>A piece of equipment, by default for the career that prepared roles have by default.</summary>
    public static uint Piece(eEquipPart part, int level, int quality, int career = 1) => Dressing.PieceFor(career, part, level, quality);

    /// <summary>A piece with every kind of growth. Its element is fire, which a worn piece with the element wood activates.</summary>
    public static Goods Grown(Server server, uint item) => new(item)
    {
        Equipment = EquipmentRecord.New(server, item) with
        {
            StrengthenLevel = 12,
            StarLevel = 9,
            Moons = [10, 7, 4, 2, 1, 0, 0, 0, 0],
            Refinements = [new(4, 12), new(6, 28), new(9, 24), new(16, 7, Locked: true)],
            PassiveSkill = 201004001,
            Maker = "雷大锤",
            Sharpening = 125,
            Element = 1,
            UniqueAttribute = (byte)eUniqueAtt.eUA_IgnoreDef,
            UniqueValue = 250,
        },
    };

    /// <summary>Puts on all ten pieces that suit the role's level. To be called before the client logs in.</summary>
    public static void Dress(Player player, Func<eEquipPart, int> quality)
    {
        Dressing.DressWhole(player.Server, player.Role, quality);
        player.UpdateAttributes();
    }
}
