/*
 * Brings each window of crafting, farm and house into view once, by the way a player would take to
 * it. Every sample enters with a fresh role that has just the goods its window needs to show
 * something, and stops when the window is open. Nothing is bought, made or placed through the
 * windows.
 */
using Realm;
using static Showcase.HomeSteps;

namespace Showcase;

static class HomeSamples
{
    /// <summary>
    /// Seeds for the crops and fir for the console. Each use gives a new role, so a sample can
    /// change its copy.
    /// </summary>
    static PreparedRole Farmer => new(Level: 40, Items: [(HerbSeed, 5), (Fir, 30)]);

    [Sample("ui_homeSteadProduce")]
    static void Production(Playing game) => game.Enter(new(Level: 40, Items: [(Gem3, 7), (Gem4, 2), (3001101, 9), (Hammer, 1)])).TapFunction("hecheng");

    [Sample("ui_drink")]
    static void Drinks(Playing game) => game.Enter(new(Level: 40, Items: [(RiceWine, 3), (Rice, 10)])).TalkTo("花四娘").Answer("小酌一杯");

    [Sample("ui_main_farm")]
    static void Crops(Playing game) => game.Enter(Farmer).GoToFarm().GoTo(FarmMap, (26, 62)).Wait(1).TapField(2);

    [Sample("ui_home")]
    static void Console(Playing game) => game.Enter(Farmer).GoToFarm().TalkTo("阿禾").Answer("打理田庄");

    /// <summary>
    /// The level is set in the farm's state before the player enters, instead of being raised by
    /// play.
    /// </summary>
    [Sample("ui_homeSteadShop")]
    static void Seeds(Playing game) =>
        game.Enter(Farmer with { With = player => player.Role.State<Farm>().Level = 3 }).GoToFarm().TalkTo("阿禾").Answer("买些种子");

    [Sample("ui_NewHomeBuy")]
    static void Houses(Playing game) => game.Enter(new(Level: 40)).TapFunction("HomeBtn");

    [Sample("ui_NewHome")]
    static void House(Playing game) => game.Enter(Owner()).TapFunction("HomeBtn");

    [Sample("ui_NewHomeQiFu")]
    static void Prayer(Playing game) => game.Enter(Owner()).TapFunction("HomeBtn").Tap("HomeQiFuBtn");

    [Sample("ui_NewHomeStyle")]
    static void Styles(Playing game) => game.Enter(Owner()).TapFunction("HomeBtn").Tap("HomeStyleBtn");

    [Sample("ui_NewHomeZhiZuo")]
    static void Making(Playing game) => game.Enter(Owner()).TapFunction("HomeBtn").Tap("HomeZhiZuo").Tap("BtnShiNei").Tap("ShiNeiBtnClass/3");

    [Sample("ui_NewHomeHouseView")]
    static void Arranging(Playing game) => game.Enter(Owner(TeaTable, Chair)).GoHome().Tap("NewHomeModeBtn");

    /// <summary>
    /// Stops at the preview, before the style is confirmed and the rooms change.
    /// </summary>
    [Sample("ui_NewHomeYuLan")]
    static void StylePreview(Playing game) => game.Enter(Owner(RedStyle)).GoHome().Tap("NewHomeModeBtn").Tap("HomeViewSwitch/2").Preview(kind: 5, cell: 0);

    [Sample("ui_NewHomeJiaJuFunction")]
    static void Menu(Playing game)
    {
        game.Enter(Owner());
        // The bed is put into the realm's state before the player goes home, so that its figure is
        // there to be tapped when he arrives.
        game.OnRealm.Role.State<House>().Rooms.Placed.Add(new(Bed, 19, 14, 0));
        game.GoHome().TapFigure(Piece(Bed)!._sceneNPC!);
    }
}
