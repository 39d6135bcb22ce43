/*
 * Starts the game with prepared players and leads each of them to a window of gems or of the
 * divine weapon, so that the window has contents to show. Each sample that calls Enter describes a
 * level and items, sometimes with a callback that changes the player's state, and then taps its
 * way to the window. LuckStones starts from the furnace window instead. The extension methods at
 * the end hold the steps for talking to the gem keeper and tapping list rows, and return the game
 * for chaining.
 */
using Realm;
using static Rules.eEquipPart;
using static Showcase.PreparedOutfit;

namespace Showcase;

/// <summary>Samples that open the windows of gems and of the divine weapon.</summary>
static class GemSamples
{
    public const uint Flame = 3001101, Thunder = 3001301, Blood = 3000701, Essence = 18800031, BloodCrystal = 18900101, SpiritStone = 21000001;
    const int Level = 40;

    /// <summary>
    /// Pairs of item and amount. Offsets select neighbouring ids: Flame + 2 is 3001103, of which
    /// the player gets four.
    /// </summary>
    static readonly (uint, int)[] gems = [(Flame, 8), (Flame + 2, 4), (Blood, 5), (Blood + 1, 2), (Thunder + 1, 3), (3000303, 1), (3001202, 6)];

    [Sample("ui_equip")]
    static void Inlaying(Playing game) => game.Enter(new(Level, Items: gems, With: player =>
    {
        // The gem goes into socket 0 of the sword's place, not into the sword given next. Flame +
        // 3 is 3001104.
        player.Role.State<GemSockets>()[Outfits.PlaceOf(EquipmentRules.RolePlaces, eGreatSword), 0] = new(Flame + 3);
        player.Give(Grown(player.Server, Piece(eGreatSword, 30, Orange)));
    })).TapFunction("equip").Tap("Table/Table4");

    [Sample("ui_furnace")]
    static void Furnace(Playing game) => game.Enter(new(Level, Items: gems)).OpenFurnace().TapText("四级赤炎石");

    [Sample("ui_luck")]
    static void LuckStones(Playing game) => game.Open("ui_furnace").Tap("Button_Select");

    [Sample("ui_gem_transform")]
    static void Transforming(Playing game) => game.Enter(new(Level, Items: gems)).OpenTransforming().TapGem(0).Tap("selectTar").TapTarget(0);

    [Sample("ui_shenbing")]
    static void Awake(Playing game) => game.Enter(new(Level, Career: 2, Items: [(SpiritStone, 30), (BloodCrystal, 30)], With: player =>
    {
        var weapon = player.Role.State<DivineWeapon>();
        (weapon.Composed, weapon.Level, weapon.Strengthening, weapon.Elements, weapon.Stage) = (true, 12, 9, [7, 10, 5, 6, 8], 1);
        weapon.UnlockAvatars(player.Server, player.Role.Career);
    })).TapFunction("shenbing");

    [Sample("ui_shenbing")]
    static void Sleeping(Playing game) => game.Enter(new(Level, Career: 3, Items: [(ItemSteps.Iron, 30)])).TapFunction("shenbing");

    public static Playing OpenFurnace(this Playing game) => game.TalkTo("顾琢").Answer("熔炉合成");
    public static Playing OpenTransforming(this Playing game) => game.TalkTo("顾琢").Answer("转化宝石");
    /// <summary>
    /// Taps the first child of the row, not the row itself.
    /// </summary>
    public static Playing TapGem(this Playing game, int row) => game.Tap(game.See($"ui_gem_transform/left/itemList/Grid/{row}").Children[0]);
    public static Playing TapTarget(this Playing game, int row) => game.Tap($"selectTarList/Grid/{row}/select_0");
}
