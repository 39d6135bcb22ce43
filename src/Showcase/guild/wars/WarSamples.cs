using Realm;

namespace Showcase;

static class WarSamples
{
    public const string Saturday = "2026-01-10", Tuesday = "2026-01-06";

    /// <summary>A strong player who leads the best guild. The guild holds no city and has not signed up for the siege.</summary>
    public static PreparedRole Leader(string? date = null) => new(Level: 60, Gold: 50000, Date: date, With: player =>
    {
        PreparedGuild.Lead(player);
        player.Server.Cities.State.Siege!.Bidders.Remove(player.Guild!.Id);
    });

    /// <summary>A player who leads the guild that holds the capital.</summary>
    public static PreparedRole Castellan => new(Level: 60, Gold: 50000, With: player =>
    {
        var guild = player.Server.Cities.HolderOf(Cities.Capital)!;
        player.Server.Guilds.Admit(guild, player.Role);
        player.Server.Guilds.Appoint(guild, player.Role, Office.Leader);
        player.Server.Cities.Update();
    });

    [Sample("ui_wucheng")]
    static void FiveCities(Playing game) => game.Enter(Castellan).TapFunction("fiveCheng");

    [Sample("ui_king_sign")]
    static void CityWar(Playing game) => game.Enter(Leader()).TapFunction("event").TapText("城战");

    [Sample("ui_kingpower")]
    static void Edicts(Playing game) => game.Open("ui_wucheng").Tap("Btn/kingPower");

    [Sample("ui_king_shop")]
    static void Shop(Playing game) => game.Enter(Leader() with { Items = [(1000010, 400)] }).TapFunction("fiveCheng").Tap("btnShop");

    [Sample("ui_kingWorship")]
    static void Statue(Playing game) => game.Enter(new(Level: 45)).GoToStatue();

    [Sample("ui_king_list")]
    static void Scores(Playing game) => game.Enter(Leader()).JoinSiege().Tap("btnCount/grades");

    [Sample("ui_king_result")]
    static void Balance(Playing game) => game.Enter(Leader()).JoinSiege().SkipTo(Saturday + " 20:30");

    [Sample("ui_guild_result_new")]
    static void Result(Playing game)
    {
        game.Enter(Leader(Tuesday + " 20:31")).JoinGuildWar();
        ((GuildWarField)game.OnRealm.Instance!).Seize(game.OnRealm);
        game.Skip(TimeSpan.FromMinutes(10));
    }

    public static Playing GoToStatue(this Playing game) => game.GoTo(PreparedRole.City, (40, 26))
        .Await(() => NPCManager.Instance.castellanNPC.Exists)
        .Insist(() => game.TapFigure(NPCManager.Instance.castellanNPC!), () => Playing.Find(CityWarAdoreView.Window) is not null);

    public static Playing JoinGuildWar(this Playing game) => game.TapFunction("guild").Tap("tabs/tab7").Tap("guildwar/left/Sprite")
        .Await(() => Playing.IsIn(1003)).Wait(1);

    public static Playing JoinSiege(this Playing game)
    {
        game.Server.Cities.State.Siege!.Bidders.Add(game.OnRealm.Guild!.Id);
        // The realm counts the scores every ten seconds. This moment is chosen so that no count changes them just while the player looks at them.
        game.SkipTo(Saturday + " 20:11:56");
        SiegeField.Join(game.OnRealm, SiegeField.Outside);
        return game.Await(() => Playing.IsIn(SiegeField.Outside)).Wait(2);
    }
}
