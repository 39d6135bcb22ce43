using Realm;

namespace Showcase;

/// <summary>Samples that open the windows of the mounts, and steps for chapters about riders.</summary>
static class MountSteps
{
    public const uint HorseReins = 28000001, KylinReins = 28000002, Notes = MountManager.RideSkillItem1;
    public const byte Horse = 0, Ox = 3, Kylin = 10, Tiger = 11, Dragon = 13;

    /// <summary>Gives a player the first horse and these mounts, and selects the last of them.</summary>
    public static Action<Player> Owning(params byte[] mounts) => player =>
    {
        var stable = player.Role.State<Stable>();
        stable.Owned = [Horse, .. mounts.Select(index => (int)index)];
        stable.Chosen = mounts.LastOrDefault();
    };

    public static Playing TapRide(this Playing game) => game.Gone("ride/mask").Wait(2.1f).Tap("ride/Sprite");

    public static Playing MountUp(this Playing game) => game.TapRide().Await(() => game.Me.m_mount.Exists);

    /// <summary>Takes the player from the city to the meadow, through the passage between the maps.</summary>
    public static Playing RideToMeadow(this Playing game) => game.GoTo(PreparedRole.City, (40, 5)).Wait(1)
        .TapGround(PathGrid.Center(40, 1)).Await(() => Playing.IsIn(PreparedRole.Meadow)).Wait(0.5f);

    public static CharacterPlayerOther? FigureOf(Player player) => PlayerManager.Instance.getPlayerOther((int)player.Role.Id);

    /// <summary>Puts a resident beside the player, on foot, and makes him stay there.</summary>
    public static Player Beside(this Playing game, Player resident, int cellsRight = 4)
    {
        var me = game.OnRealm;
        resident.Dismount();
        resident.Resident!.Stay();
        resident.Travel(me.Instance!.PlaceNear(me.X + cellsRight, me.Z), me.Instance);
        game.Wait(0.5f).Await(() => FigureOf(resident) is not null).Wait(1);
        return resident;
    }

    public static bool IsDrawn(Node figure) => figure.All<Visual>().Any(part => part.Enabled);

    public static Playing TapRidingTogether(this Playing game, Player other)
    {
        var figure = FigureOf(other)!;
        return game.Insist(() => game.TapFigure(figure.Node), () => game.Me.FightPropert!.m_kLockedEnemy == figure)
            .Tap("otherPlayerInfo/target").Tap("mountson");
    }

    [Sample(MountView.Window)]
    static void Window(Playing game)
    {
        game.Enter(new(Level: 40, Items: [(Notes, 30)], With: player =>
        {
            Owning(1, 2, Kylin, Ox)(player);
            (player.Role.State<Stable>().Stage, player.Role.State<Stable>().Steps) = (4, 11);
        })).TapFunction("mounts");
        // The window shows the price of the next step, and this button takes eight steps.
        game.Complaints.Allow("practice/button2 [tab1] has cost");
    }

    [Sample(DialogMountView.Window)]
    static void Unlocked(Playing game) => game.Enter(new(Level: 20, Items: [(KylinReins, 1)], With: Owning())).Tap("package").Use(KylinReins);
}
