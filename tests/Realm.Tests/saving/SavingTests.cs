/*
 * Each test drives a Server on a temporary folder of its own, changes its state directly or
 * through requests, and then checks what has reached the disk. AfterCrash shows what could be
 * recovered at that moment, while Restart closes the server and opens the folder again. Sql
 * changes rows behind the server's back, so tests flush or restart first to have the rows there,
 * and restart afterwards to have them read. The log is shared by all servers of one test, so its
 * counts run across restarts.
 */
namespace RealmTests;

public sealed class SavingTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("realm-saving-").FullName;
    readonly List<string> log = [];
    Server server;

    public SavingTests()
    {
        server = Open();
        Visitor.Enter(server, 1, "mei");
        Visitor.Enter(server, 2, "lan");
    }

    /// <summary>
    /// This name hides System.IO.File inside the class, which is why the tests write that type out
    /// in full.
    /// </summary>
    string File => Path.Combine(folder, Database.FileName);

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_crash_costs_a_second_and_nothing_has_to_be_marked()
    {
        // The looks are fetched once and changed much later through this same reference, after two
        // saves. Such a change must be found without a call that announces it.
        var kept = Named("lan").Looks;
        server.Accounts.Residents.Add(new() { Id = 99, Name = "resident", Career = 2, Sex = 0, Looks = { Wing = 7 } });
        Wait(1);
        Named("mei").Level = 9;
        Named("mei").Bag[3] = new(5, 1) { Bound = true, Expires = 77, Equipment = new() { Refinements = [new(3, 120, true)], Maker = "梅" } };
        Wait(1);
        Assert.Equal(server.Store.Snapshot(), AfterCrash());
        kept.Medal = 4;
        Wait(5);
        Assert.Equal(server.Store.Snapshot(), AfterCrash());
        Assert.Empty(log);
    }

    [Fact]
    public void A_trade_in_the_middle_of_a_long_save_is_kept_whole()
    {
        Wait(1);
        var before = AfterCrash();
        Named("mei").Purse[eGoldType.gold] = 10;
        // The long name makes the save too big for one step, so the trade below falls into the
        // middle of it.
        Named("mei").Looks.MasterName = new('x', 200_000);
        server.Step(1);
        Assert.True(server.Store.IsSaving);
        // A save that has only begun must not show: a crash now gives the state from before it.
        Assert.Equal(before, AfterCrash());
        (Named("mei").Purse[eGoldType.gold], Named("lan").Purse[eGoldType.gold]) = (3, 7);
        while (server.Store.IsSaving) server.Step(0);
        // The purses were set to 3 and 7 while the save was running. Recovery must give both, not
        // the 10 together with the 7.
        Assert.Equal(server.Store.Snapshot(), AfterCrash());
    }

    [Theory]
    [InlineData("json = '{\"Stacks\":'", "bag")]
    [InlineData("json = '{\"Stacks\":null}'", "bag")]
    [InlineData("version = 2", "bag")]
    [InlineData("feature = 'of the future'", "bag")]
    [InlineData("json = 'null'", "role")]
    public void An_unreadable_row_keeps_out_its_role_alone_and_is_never_overwritten(string damage, string feature)
    {
        // The damaged row gets the rowid 1000 below. Were it deleted and inserted again, even with
        // the same text, it would have another rowid and this query would find nothing.
        const string rows = "SELECT group_concat(feature || version || json) FROM state WHERE owner = 'role/1' AND rowid = 1000";
        server.Store.Flush();
        Sql($"UPDATE state SET {damage}, rowid = 1000 WHERE owner = 'role/1' AND feature = '{feature}'");
        object? damaged = Sql(rows);
        Restart();
        Assert.Single(log);
        Assert.Equal([Result.RoleUnreadable, Result.Answered], server.Accounts.All.Select(Select).ToList());
        // A change to the unreadable role tempts the server to write its bag, and the row must
        // still be the damaged one after the restart.
        Named("mei").Bag.Size = 41;
        Restart();
        Assert.Equal(damaged, Sql(rows));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_damaged_row_of_the_world_is_taken_from_the_copy_or_begins_anew(bool hasCopy)
    {
        FoundGuild("mei");
        server.SendMail(Named("mei"), "first", "");
        Restart();
        // This guild is founded after the restart that made the copy, so it is lost whether or not
        // there is a copy.
        uint later = FoundGuild("lan");
        server.SendMail(Named("mei"), "second", "");
        server.Store.Flush();
        Sql("UPDATE state SET json = 'x' WHERE feature IN ('ids', 'guilds')");
        server.Dispose();
        if (!hasCopy) System.IO.File.Delete(Path.Combine(folder, Database.BackupName));
        server = Open();

        Assert.Equal((hasCopy, false), (server.Guilds.Of(Named("mei")) is not null, server.Guilds.Of(Named("lan")) is not null));
        // Lan's own row still names the lost guild, so the start has to clear it. Mei keeps hers
        // only if the copy brings the guild back.
        Assert.Equal(("", hasCopy), (Named("lan").Looks.GuildName, Named("mei").Looks.Guild != 0));
        // The copy knows one guild, so the next number is again the one lan's guild had; without a
        // copy it is one lower. Mail goes on at 3 in both cases, although the copy was made after
        // the first mail.
        Assert.Equal((later, 3u), (server.NewId("guild") + (hasCopy ? 0u : 1u), server.NewId("mail")));
        Wait(3);
        Restart();
        Assert.Equal(2, log.Count);
        Assert.Single(Directory.GetFiles(folder, "*.damaged-*"));
    }

    [Theory]
    [InlineData("account/1", "account")]
    [InlineData("role/1", "looks")]
    public void Who_cannot_be_read_keeps_his_guild_when_the_world_is_repaired(string owner, string feature)
    {
        FoundGuild("mei");
        Restart();
        // This role has no account, but its row counts: with the row of ids damaged, the next role
        // id must lie above the highest one found, hence 20001.
        Sql("INSERT INTO state VALUES ('role/20000', 'role', 1, '{}')");
        object? whole = Sql($"SELECT json FROM state WHERE owner = '{owner}' AND feature = '{feature}'");
        Sql($"UPDATE state SET json = 'x' WHERE feature = 'ids' OR owner = '{owner}' AND feature = '{feature}'");
        Restart();
        Assert.Equal(20001u, server.Accounts.NewRoleId());
        // The row is healed only after a start at which mei could not be read. Her guild must have
        // survived that start.
        Sql($"UPDATE state SET json = '{whole}' WHERE owner = '{owner}' AND feature = '{feature}'");
        Restart();
        Assert.NotNull(server.Guilds.Of(Named("mei")));
    }

    [Fact]
    public void A_value_that_no_property_takes_is_told_once_for_all_roles()
    {
        server.Store.Flush();
        Sql("UPDATE state SET json = replace(json, 'Size', 'Places') WHERE feature = 'bag'");
        Restart();
        // The bags of both roles hold the unknown name, yet there is one message.
        Assert.Contains("\"Places\" from the row \"bag\"", Assert.Single(log));
    }

    [Theory]
    [InlineData("NULL, 'bag', 1, '{}'")]
    [InlineData("'account/007', 'account', 1, '{}'")]
    [InlineData("'account/7', 'account', NULL, '{}'")]
    public void A_row_that_belongs_to_nobody_stops_nobody(string row)
    {
        server.Store.Flush();
        Sql($"INSERT INTO state VALUES ({row})");
        Restart();
        Assert.Equal(2, server.Accounts.All.Count);
    }

    [Fact]
    public void A_file_that_is_deleted_while_the_world_runs_is_written_again()
    {
        server.Store.Flush();
        Sql("UPDATE state SET json = 'x' WHERE owner = 'role/2' AND feature = 'bag'");
        Restart();
        // The restart has already reported lan's bag. Clearing leaves only the message about the
        // deleted file to be counted.
        log.Clear();
        System.IO.File.Delete(File);
        Wait(2);
        Named("mei").Level = 9;
        Wait(2);
        Assert.Single(log);
        Restart();
        // The file written anew holds the current state and also still marks lan's bag as
        // unreadable, so the damage is not replaced by an empty bag.
        Assert.Equal((9u, "bag"), (Named("mei").Level, Named("lan").States.Unreadable.Single()));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 200)]
    [InlineData(4096, 4096)]
    public void A_damaged_file_is_kept_and_the_copy_of_the_last_start_is_used(int from, int garbage)
    {
        // Level 5 goes into the copy made by the restart, and level 6 only into the file that is
        // then damaged. Finding 5 proves that the copy was used.
        Named("mei").Level = 5;
        Restart();
        Named("mei").Level = 6;
        server.Dispose();
        // No garbage means an empty file. The other cases overwrite the first 200 bytes, or bytes
        // 4096 to 8191 with the beginning left intact.
        byte[] bytes = garbage == 0 ? [] : System.IO.File.ReadAllBytes(File);
        bytes.AsSpan(from, garbage).Fill(0xAB);
        System.IO.File.WriteAllBytes(File, bytes);
        server = Open();

        Assert.Equal(5u, Named("mei").Level);
        string kept = Assert.Single(Directory.GetFiles(folder, "*.damaged-*"));
        Assert.Equal(bytes, System.IO.File.ReadAllBytes(kept));
        Assert.Contains(Path.GetFileName(kept), Assert.Single(log));
    }

    [Theory]
    [InlineData("PRAGMA user_version = 99")]
    [InlineData("UPDATE state SET version = 99 WHERE feature = 'ids'")]
    [InlineData("UPDATE state SET feature = 'of the future' WHERE feature = 'ids'")]
    public void A_file_of_a_newer_program_is_not_touched(string change)
    {
        server.NewId("guild");
        server.Store.Flush();
        Sql(change);
        byte[] bytes = System.IO.File.ReadAllBytes(File);
        // Opening must fail before it writes anything. The field keeps the first server, which
        // Dispose closes.
        Assert.Throws<IOException>(Open);
        Assert.Equal(bytes, System.IO.File.ReadAllBytes(File));
    }

    [Fact]
    public void A_full_disk_is_said_once_and_nothing_is_lost_or_half_written()
    {
        var visitor = Visitor.Enter(server, 3, "ju");
        Wait(1);
        var before = AfterCrash();
        // SQLite does not lower this limit below the present size, so from here on the file merely
        // cannot grow.
        Sql("PRAGMA max_page_count = 1");
        Named("mei").Level = 9;
        server.SendMail(Named("lan"), "long", new('x', 100_000));
        visitor.Read();
        Wait(5);
        Assert.Single(log);
        Assert.Single(visitor.Read(), message => message.Id == eG2CType.G2C_NotifyChatInfo);
        // The new level would have fitted, but it belongs to the same save as the long mail and
        // must be missing too.
        Assert.Equal(before, AfterCrash());

        Sql("PRAGMA max_page_count = 10000");
        Wait(2);
        Assert.Equal(server.Store.Snapshot(), AfterCrash());
    }

    [Fact]
    public void A_deleted_role_leaves_no_rows_and_its_id_is_not_given_again()
    {
        var account = server.Accounts.Add("ju", "secret");
        uint id = server.Accounts.NewRoleId();
        account.Roles.Add(new() { Id = id, Name = "ju", Career = 1, Sex = 1, Looks = { Wing = 1 } });
        Restart();
        var r = new FrameReader(BitConverter.GetBytes(id));
        RoleRequests.Delete(SessionOf(server.Accounts.Find("ju")!), ref r);
        Restart();
        Assert.Equal((0L, id + 1), (Sql($"SELECT count(*) FROM state WHERE owner = 'role/{id}'"), server.Accounts.NewRoleId()));
    }

    /// <summary>
    /// Sets both sides of a membership, the guild's list and the leader's looks, because the server
    /// compares them when it starts.
    /// </summary>
    uint FoundGuild(string leader)
    {
        var guild = new Guild { Id = server.NewId("guild"), Name = leader, Members = { new() { Role = Named(leader).Id, Office = Office.Leader } } };
        server.Guilds.All.Add(guild);
        (Named(leader).Looks.Guild, Named(leader).Looks.GuildName) = (guild.Id, guild.Name);
        return guild.Id;
    }

    Server Open() => new(new(Data: folder) { Log = log.Add });
    Role Named(string name) => server.Accounts.Roles.Single(role => role.Name == name);
    object? Sql(string sql) => server.Store.Writer!.Database.Execute(sql);
    SortedDictionary<string, string> AfterCrash() => Crash.Recover(server);
    Session SessionOf(Account account) => new(server, MemoryLink.Pair().Item2) { Account = account };

    Result Select(Account account)
    {
        var r = new FrameReader(BitConverter.GetBytes(account.Roles[0].Id));
        return RoleRequests.Select(SessionOf(account), ref r);
    }

    /// <summary>
    /// Dispose must come first, as it writes what is outstanding. Roles fetched before belong to
    /// the closed server, so look them up again with Named.
    /// </summary>
    void Restart()
    {
        server.Dispose();
        server = Open();
    }

    /// <summary>
    /// Step(1) lets a second pass, and Step(0) carries a save on without passing time. Waiting for
    /// the writer last makes sure that the disk is up to date when a test looks.
    /// </summary>
    void Wait(int seconds)
    {
        for (int i = 0; i < seconds; i++)
        {
            server.Step(1);
            while (server.Store.IsSaving) server.Step(0);
            server.Store.Writer!.Wait();
        }
    }
}
