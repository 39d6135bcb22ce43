/*
 * Plays guild matters between a client and its realm: the common stock, the boss, applicants,
 * guild wars, sieges and arrests. The tests mix taps on the client with direct changes on the
 * realm, so they wait before they look at the other side. Dates are set or skipped to where a rule
 * depends on the hour of a war.
 */
using Realm;
using Showcase;

namespace Client.Tests;

public sealed class GuildRealmTests
{
    [Fact]
    public void The_leader_cleans_up_only_a_stock_that_he_has_seen()
    {
        using var game = Playing.As(new(Level: 40, With: PreparedGuild.Lead));
        game.TapFunction("guild").Tap("cangku").Wait(1);
        var guild = game.OnRealm.Guild!;
        // Puts the goods in on the realm after the leader has opened the stock, so what he has
        // seen is out of date.
        GuildStore.Put(game.Server, guild, game.OnRealm.Role, new(GuildSamples.Iron), StockEvent.Donated);
        int entries = guild.Stock.Goods.Count;

        // The same request is sent twice. The first leaves the stock as it is, and only the second
        // takes one entry away.
        foreach (int left in (int[])[entries, entries - 1])
        {
            new C2S_434(single: true, 0, 0, 0).Send();
            game.Wait(1);
            Assert.Equal(left, guild.Stock.Goods.Count);
        }
    }

    [Fact]
    public void Changing_guilds_brings_no_second_reward_of_the_boss()
    {
        using var game = Playing.As(new(Level: 40));
        var (guilds, role) = (game.Server.Guilds, game.OnRealm.Role);
        List<int> contribution = [];
        // The copy fixes the two guilds before joining and leaving can alter the ranking during
        // the loop.
        foreach (var guild in guilds.Ranked.Take(2).ToArray())
        {
            guilds.Admit(guild, role);
            new AskFightGuildBoss().Send();
            game.Await(() => game.OnRealm.Instance is GuildLand land && land.Monsters.Any()).Wait(2);
            ActivityShowcase.StrikeAll(game);
            game.Await(() => guild.Beast.Summon == BeastState.Killed);
            contribution.Add(role.Owns(eGoldType.gongxiandu));
            guilds.Dismiss(guild, role);
            game.Await(() => Playing.IsIn(PreparedRole.City)).Wait(2);
        }
        // Without this check two missing rewards would also count as equal.
        Assert.True(contribution[0] > 0);
        Assert.Equal(contribution[0], contribution[1]);
    }

    [Fact]
    public void Applicants_are_forgotten_with_the_guild()
    {
        using var game = Playing.As(new(Level: 40, With: PreparedGuild.Lead));
        var (server, guild) = (game.Server, game.OnRealm.Guild!);
        GuildMembership.Apply(server, guild, server.Residents.All.First(role => role.Looks.Guild == 0 && role.Level >= 30));
        // The application must have reached the client first, or the empty list at the end would
        // prove nothing.
        game.Await(() => GuildManager.Instance.MbcList.Count > 0);

        server.Guilds.Dismiss(guild, game.OnRealm.Role);
        game.Await(() => !GuildManager.HasGuild);
        Assert.Empty(GuildManager.Instance.MbcList);
    }

    [Fact]
    public void A_change_among_the_members_leaves_the_open_tab()
    {
        using var game = Playing.As(new(Level: 40, With: PreparedGuild.Lead));
        game.TapFunction("guild").Tap("tabs/tab4");
        GuildManager.Instance.UpdateMemberTable();
        Assert.Equal(Table.Table4, UIManager.Instance.ViewOf<GuildView>("ui_guild")!.curTable);
    }

    [Fact]
    public void A_drum_counts_only_on_the_field()
    {
        using var game = Playing.As(WarSamples.Leader(WarSamples.Tuesday + " 20:20"));
        uint power = game.JoinGuildWar().OnRealm.Role.Power;
        game.Tap("Button_zhangu").Tap("left/btnPrice").Tap("Btn_Ok").Await(() => game.OnRealm.Role.Power > power);
        // The drum is bought before the war, and more than five minutes later it still counts.
        Assert.True(game.Wait(310).OnRealm.Role.Power > power, "its minutes begin with the war");

        game.OnRealm.LeavePrivateInstance();
        // Away from the field the power falls back to exactly what it was before the drum.
        Assert.Equal(power, game.Wait(2).OnRealm.Role.Power);
    }

    [Fact]
    public void A_guild_war_in_which_nobody_takes_the_flag_is_drawn()
    {
        using var game = Playing.As(WarSamples.Leader(WarSamples.Tuesday + " 20:20"));
        game.JoinGuildWar().Wait(2);
        // Everybody leaves, so nobody can take the flag. The copy is needed because leaving
        // changes the list that the loop runs through.
        foreach (var resident in game.OnRealm.Instance!.Residents.ToArray()) resident.Player.LeavePrivateInstance();

        game.SkipTo(WarSamples.Tuesday + " 21:00").See("Function/pingju");
    }

    [Fact]
    public void A_resident_leader_signs_up_for_the_players_in_his_guild()
    {
        using var game = Playing.As(new(Level: 40, Date: WarSamples.Saturday + " 18:00"));
        var cities = game.Server.Cities;
        var guild = game.Server.Guilds.Ranked.First(guild => !cities.State.Siege!.Guilds.Contains(guild.Id));
        game.Server.Guilds.Admit(guild, game.OnRealm.Role);
        Assert.Contains(guild.Id, game.Wait(2).Server.Cities.State.Siege!.Guilds);

        for (int week = 1; week <= 3; week++)
        {
            // The weeks give the 17th, 24th and 31st. A fourth would name a day that January does
            // not have.
            game.SkipTo($"2026-01-{10 + 7 * week} 20:01");
            Assert.Contains(guild.Id, cities.State.Siege!.Guilds);
        }
        Assert.Equal(Result.Answered, SiegeField.Join(game.OnRealm, SiegeField.Outside));
    }

    [Fact]
    public void Only_defenders_enter_before_the_battle()
    {
        using var game = Playing.As(WarSamples.Leader());
        var (server, player) = (game.Server, game.OnRealm);
        // The guild is entered only as a bidder, so fifteen minutes before the hour its leader is
        // turned away.
        server.Cities.State.Siege!.Bidders.Add(player.Guild!.Id);
        game.SkipTo(WarSamples.Saturday + " 19:45");
        Assert.Equal(WarRefusal.OnlyDefenders, SiegeField.Join(player, SiegeField.Outside));
    }

    [Fact]
    public void An_arrest_costs_crystals_and_leads_into_the_prison()
    {
        using var game = Playing.As(WarSamples.Castellan);
        game.Join(new(Name: "乙", Level: 40));
        var culprit = game.Server.Roles.PlayerOf(game.Server.Roles.Find("乙")!.Id)!;
        game.OnRealm.Give(Money.Crystals(1000));

        new GCUseSpecialDroit(EDroitType.eDT_JIYA, (int)culprit.Role.Id).Send();
        game.Await(() => Edicts.IsJailed(culprit));
        // The arrest uses up all 1000 crystals that the leader was given.
        Assert.Equal((0, 8999u), (game.OnRealm.Role.Owns(eGoldType.shuijing), culprit.Role.Place.Map));
        Assert.Equal(WarRefusal.Jailed, SceneRequests.Leave(culprit, 0, 0));
        // The prisoner is held in two ways: he cannot leave the scene, and he is marked as
        // hindered.
        Assert.Equal(WarRefusal.Jailed, culprit.Hindrance);
    }

    [Fact]
    public void Changes_of_the_stock_keep_its_positions_dense()
    {
        const byte insert = 0, remove = 1, setCount = 2;
        using var game = Playing.As(new(Level: 40));
        (byte Change, ushort Position, int Count)[] changes = [(insert, 0, 1), (insert, 0, 2), (insert, 9, 3), (remove, 1, 1), (setCount, 1, 7)];
        game.OnRealm.Send(new FrameWriter(eG2CType.s2c_441).U8(0).U32(5).I32(changes.Length)
            .All(changes, (w, one) => ItemMessages.WriteListed(w.U8(one.Change), one.Position, new(GuildSamples.Iron, one.Count))));
        game.Wait(1);

        var stock = MessageManager.Instance.message.p441!.CangKuItemStruct;
        // The instanceId carries the position, so it has to be renumbered when an entry before it
        // comes or goes.
        Assert.Equal([(0, 2), (1, 7)], stock.Select(entry => ((int)entry.Item.instanceId, (int)entry.Item.num)));
    }
}
