/*
 * Opens the strengthening page and the forge for a strong role with materials in the bag. Veteran
 * builds a new role whenever it is read, so the two samples share no state.
 */
using static Rules.eEquipPart;
using static Showcase.ForgingSteps;
using static Showcase.PreparedOutfit;

namespace Showcase;

static class ForgingSamples
{
    static PreparedRole Veteran => new(Level: 92,
        Items: [(Piece(eGreatSword, 90, Purple), 1), (Copper, 40), (ColdIron, 40), (Stardust, 99), (HalfMoon, 5), (RefineStone, 20),
            (GoldSand, 9), (DarkSand, 9), (Essence, 3), (Cloth, 30), (Charm, 3)],
        With: player =>
        {
            // The record from Grown replaces the given one entirely, while the two pieces below
            // only change its strength and stars.
            player.Wear(eShoes, 90, Purple, _ => Grown(player.Server, Piece(eShoes, 90, Purple)).Equipment!);
            player.Wear(eGreatSword, 90, Purple, record => record with { StrengthenLevel = 8, StarLevel = 4 });
            player.Wear(eSuit, 90, Orange, record => record with { StrengthenLevel = 5, StarLevel = 7 });
        });

    [Sample("ui_equip")]
    static void Strengthening(Playing game) => game.Enter(Veteran).OpenTab(Table.Table1).Tap($"strengthen_{Blade}");

    [Sample("ui_equipproduce")]
    static void Forge(Playing game) => game.Enter(Veteran).TapFunction("home");
}
