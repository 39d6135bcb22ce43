using Realm;

namespace Showcase;

/// <summary>Samples that open the windows of titles, fashions, wings, decorations and the medal.</summary>
static class AppearanceSamples
{
    /// <summary>Fashions for women that last one day. An ID that is higher by ForGood stands for the same fashion without a time limit, and an ID
    /// that is higher by one for that of men.</summary>
    public const uint PeachDress = 15031110, PeachHair = 15031210, StarDress = 15051110, ForGood = 30;
    public const uint Dye = 5000310, WingStone = 5000301, ButterflyWings = 5000302;
    public const uint PetalFrame = 33001012, FoxPortrait = 33003012, PeachBubble = 33002032;

    public static Playing TapRoleMenu(this Playing game, string button) => game.Open(PersonaeView.RoleWindow).Tap("menu/" + button);

    [Sample(UiNameConst.ui_chenghao)]
    static void Titles(Playing game) => game.Enter(new(Level: 40, With: Honour)).TapRoleMenu("MedalBtn");

    [Sample(FashionManager.Window)]
    static void Wardrobe(Playing game) => game.Open(FashionTipsView.Window).Tap("btn/active").See("itemInfo");

    [Sample(FashionTipsView.Window)]
    static void FashionTips(Playing game) =>
        game.Enter(new(Level: 30, Sex: 0, Items: [(PeachDress, 1), (Dye, 5)])).Tap("package").TapItem(PeachDress);

    [Sample(UiNameConst.ui_wing)]
    static void Wing(Playing game)
    {
        game.Enter(new(Level: 40, Items: [(WingStone, 20)])).TapFunction("wing").Read("流云白羽");
        // The window shows the price of one try, and this button goes on trying.
        game.Complaints.Allow("btnAuto has cost");
    }

    [Sample(ZhuangBanManager.Window)]
    static void Decorations(Playing game) => game.Enter(new(Level: 30, Items: [(PeachBubble, 1)])).Tap("package").Use(PeachBubble).See("hadUsed");

    [Sample(HonorManager.Window)]
    static void Medal(Playing game) => game.Enter(new(Level: 40, With: player => Decorate(player, 4, 900))).TapFunction("prestige");

    public static void Decorate(Realm.Player player, uint medal, int honour)
    {
        player.Role.Looks.Medal = medal;
        player.Give(Money.Of(eGoldType.rongyu, honour));
    }

    static void Honour(Realm.Player player)
    {
        foreach (int title in (int[])[1, 2, 4, 9]) player.Server.GrantTitle(player.Role, title);
        player.Server.WearTitle(player.Role, 9);
    }
}
