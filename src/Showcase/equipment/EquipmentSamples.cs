/*
 * Brings up the equipment windows for a role of level 40. Details and NextQuality start from
 * ui_equip and tap its buttons, so they rely on a piece being selected there.
 */
using static Rules.eEquipPart;
using static Showcase.PreparedOutfit;

namespace Showcase;

/// <summary>Samples that open the windows of equipment.</summary>
static class EquipmentSamples
{
    const int Level = 40;

    [Sample("ui_equip")]
    static void Advancing(Playing game) =>
        game.Enter(new(Level)).TapFunction("equip").Tap("Table/Table2").Tap("userinfo/5/icon");

    /// <summary>
    /// The sword lies in place 3, the first one after the pills that a role begins with.
    /// </summary>
    [Sample("ui_tips_contrast")]
    static void Comparing(Playing game) =>
        game.Enter(new(Level, Items: [(Piece(eGreatSword, Level, Purple), 1)])).Tap("package").Tap("bagPanel/3/icon");

    [Sample("ui_equip_tips")]
    static void Details(Playing game) => game.Open("ui_equip").Tap("Top/Item1/more");

    [Sample("ui_equip_info_tips")]
    static void NextQuality(Playing game) => game.Open("ui_equip").Tap("Top/Item2/more");
}
