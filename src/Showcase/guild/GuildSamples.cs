/*
 * Brings the game to the guild windows, each sample by its own chain of taps. Some samples enter
 * with a prepared role, while the rest open another window first and go on from there, so a
 * changed path to ui_guild also affects the samples that begin at it. The extension methods at the
 * end hold the shared ways into a building, an event and the activity list.
 */
using Realm;

namespace Showcase;

static class GuildSamples
{
    public const uint Feed = 34000003, Ticket = 34000002, Iron = 5000101;
    public const int TasksRow = 12, BossRow = 16;

    /// <summary>
    /// Lead has to run first, since the loop reads player.Guild, which is null until the guild has
    /// admitted the player. Up to three residents of level 30 or more who have no guild then apply,
    /// so the leader has applications waiting.
    /// </summary>
    static readonly PreparedRole leader = new(Level: 40, Gold: 60000, Items: [(Feed, 15), (Iron, 30), (Ticket, 2)], With: player =>
    {
        PreparedGuild.Lead(player);
        player.Give(Money.Of(eGoldType.gongxiandu, 800));
        foreach (var role in player.Server.Residents.All.Where(role => role.Looks.Guild == 0 && role.Level >= 30).Take(3))
            GuildMembership.Apply(player.Server, player.Guild!, role);
    });

    [Sample("ui_guild_list")]
    static void List(Playing game) => game.Enter(new(Level: 20)).TapFunction("guild");

    [Sample("ui_create_guild")]
    static void Founding(Playing game) => game.Open("ui_guild_list").Tap("btn/create");

    [Sample("ui_guild")]
    static void Main(Playing game) => game.Enter(leader).TapFunction("guild");

    [Sample("ui_guild_center")]
    static void Centre(Playing game) => game.Open("ui_guild").EnterBuilding(0);

    [Sample("ui_guild_flag")]
    static void Flag(Playing game) => game.Open("ui_guild").EnterBuilding(1);

    [Sample("ui_guild_shop")]
    static void Shop(Playing game) => game.Open("ui_guild").EnterBuilding(2);

    [Sample("ui_guild_skill")]
    static void Skills(Playing game) => game.Open("ui_guild").EnterBuilding(3);

    [Sample("ui_guild_donate")]
    static void Donation(Playing game) => game.Open("ui_guild").Tap("levelup/donate");

    [Sample("ui_guild_evinfo")]
    static void Expeditions(Playing game) => game.Open("ui_guild").JoinEvent(1);

    [Sample("ui_CangKu")]
    static void Warehouse(Playing game) => game.Open("ui_guild").Tap("cangku");

    [Sample("ui_guildTask")]
    static void Tasks(Playing game) => game.Enter(leader).JoinFromList(TasksRow);

    [Sample("ui_guild_boss")]
    static void Boss(Playing game) => game.Enter(leader).JoinFromList(BossRow);

    /// <summary>
    /// The with expression copies the role, so the other samples keep a leader without these
    /// diamonds. The last wait needs both the guild's map and the window.
    /// </summary>
    [Sample("ui_ZhanLiGuWu")]
    static void Cheering(Playing game) => game.Enter(leader with { Diamonds = 100 }).JoinFromList(BossRow).Tap("Supperbutton").Confirm()
        .Tap("zhanBtn").Await(() => Playing.IsIn(GuildLand.MapId) && Playing.Find("ui_ZhanLiGuWu") is not null);

    [Sample("ui_guildFlag")]
    static void Drums(Playing game) => game.Enter(leader).OpenAsScript("ui_guildFlag");

    [Sample("ui_skill")]
    static void LifeSkills(Playing game) => game.Enter(leader).TapFunction("skill").Tap("tab/tab3");

    public static Playing EnterBuilding(this Playing game, int row) => game.Tap("ui_guild/tabs/tab4").Tap($"build/list/{row}/enter");
    public static Playing JoinEvent(this Playing game, int row) => game.Tap("ui_guild/tabs/tab3").Tap($"event/list/{row}/btn/join");
    public static Playing JoinFromList(this Playing game, int activity) => game.TapFunction("event").TapText("帮派").Join(activity);
}
