/*
 * Checks what is kept on disk between two runs: accounts and settings, damaged settings files,
 * separate data for each server, and the log. stage.Restart stands for a new start of the program,
 * so whatever is read after it must come from the files.
 */
using System.Text;

namespace Client.Tests;

public sealed class UserFileTests : IDisposable
{
    /// <summary>
    /// Holds letters beyond ASCII and the signs &amp; and =, which a careless format would garble.
    /// </summary>
    const string Secret = "密码 & Pass=word";

    readonly ClientStage stage = new();

    public void Dispose() => stage.Dispose();

    string OnDisk => Encoding.UTF8.GetString(Files.Read("UserInfo.txt")!);

    [Fact]
    public void Accounts_and_choices_survive_a_restart_and_no_password_can_be_read()
    {
        var cache = CacheManager.GetInstance();
        var file = cache.GetCacheInfo();
        (file.UserName, file.UserPassword, file.Volume) = ("青岚", Secret, 40);
        file.accountDatas!.Add(new() { userName = "mei", userPassword = Secret });
        cache.SetAutoUseHpData(5, 2100001, 50, true);
        // A role has one entry only, so this one replaces the potion set before. For role 6, the
        // medicine ID 0 removes the entry again, which leaves a single one in the file.
        cache.SetAutoUseHpData(5, 2100002, 30, false);
        cache.SetAutoUseHpData(6, 2100001, 50, true);
        cache.SetAutoUseHpData(6, 0, 50, true);
        cache.SetAutoBuyMedicine(5, false);
        cache.SaveCache();
        // Field names such as UserPassword contain "Pass" as well, so "Password" is taken out
        // first. The secret is spelled "Pass=word" and would still be found.
        Assert.DoesNotContain("Pass", OnDisk.Replace("Password", ""));
        Assert.Contains("青岚", OnDisk);

        stage.Restart();
        PasswordLock.Forget();
        file = CacheManager.GetInstance().GetCacheInfo();
        Assert.Equal((Secret, Secret), (file.UserPassword, file.accountDatas![0].userPassword));
        Assert.Equal(40, file.Volume);
        var potion = Assert.Single(file.autoUseHpDatas!);
        Assert.Equal((5, 2100002u, 30u, false), (potion.RoleId, potion.MedicineId, potion.Percent, potion.IsOpen));
        Assert.Single(file.autoBuyMedic!);
        Assert.Null(file.fixedRangeHookDatas);
    }

    /// <summary>
    /// Unknown fields, an empty file and an old password in plain text are accepted, and a locked
    /// password that cannot be opened becomes empty. Broken JSON, a wrong type or a null where a
    /// value is needed makes the file count as damaged, and all settings return to their defaults.
    /// </summary>
    [Theory]
    [InlineData("{\"ServerId\":7,\"unknown\":[1]}", 7, true, "")]
    [InlineData("{\"UserPassword\":\"old\"}", -1, true, "old")]
    [InlineData("{\"UserPassword\":\"locked:AAAA\"}", -1, true, "")]
    [InlineData("", -1, true, "")]
    [InlineData("{\"ServerId\":7", -1, false, "")]
    [InlineData("{\"ServerId\":\"seven\"}", -1, false, "")]
    [InlineData("{\"UserName\":null}", -1, false, "")]
    [InlineData("{\"accountDatas\":[null]}", -1, false, "")]
    [InlineData("null", -1, false, "")]
    public void A_damaged_file_is_kept_under_another_name(string text, int server, bool sound, string password)
    {
        Files.Write("UserInfo.txt", Encoding.UTF8.GetBytes(text));
        var file = CacheManager.GetInstance().GetCacheInfo();
        Assert.Equal((server, password, 100), (file.ServerId, file.UserPassword, file.Volume));
        // A damaged file is moved away, so none is left under the old name, and its text is kept
        // unchanged in the other one.
        Assert.Equal(sound ? 1 : 0, Directory.GetFiles(stage.Data, "UserInfo.txt").Length);
        string[] kept = Directory.GetFiles(stage.Data, "*damaged*");
        Assert.Equal(sound ? [] : [text], kept.Select(File.ReadAllText));
        _ = stage.Complaints;
    }

    /// <summary>The device's ID serves as a guest's password, so each server must get another one. Only sound and picture are taken over from the
    /// player's own world.</summary>
    [Fact]
    public void Passwords_stay_with_the_server_that_they_were_saved_for()
    {
        // The own world comes first, because its volume of 40 is what the others must take over.
        // The last host contains ../ and a colon, which must not disturb where its data is kept.
        ClientSettings[] servers = [new() { IsOwnWorld = true }, new(), new() { AccountHost = "../a:8080" }];
        var devices = new List<string>();
        foreach (var server in servers)
        {
            ClientSettings.Current = server;
            Assert.Equal(("", 0), (CacheManager.GetInstance().GetCacheInfo().UserPassword, AccLoginManager.AccountDataList.Count));
            Assert.Equal(server.IsOwnWorld ? 100 : 40, CacheManager.GetInstance().GetCacheInfo().Volume);
            CacheManager.GetInstance().GetCacheInfo().Volume = 40;
            Assert.DoesNotContain(Global.GetDeviceIdentifier(), devices);
            devices.Add(Global.GetDeviceIdentifier());
            // The host serves as the password here, so the check at the end shows whose password
            // has come back.
            AccLoginManager.Use("mei", server.AccountHost);
            AccLoginManager.Remember();
            stage.Restart();
        }
        ClientSettings.Current = servers[2];
        Assert.Equal(("../a:8080", devices[2]), (CacheManager.GetInstance().GetCacheInfo().UserPassword, Global.GetDeviceIdentifier()));
    }

    [Fact]
    public void The_log_holds_this_run_only()
    {
        Log.Written += Loger.OnLog;
        Loger.log("first");
        // Braces in a value must stay as they are and not be read as another place to fill in.
        Loger.Error("{0} is {1}", "it", "{late}");
        Log.Info("plain lines stay out");
        Log.Warn("warnings too");
        Log.Exception(new InvalidOperationException("oh"));
        string[] lines = File.ReadAllLines(Loger.outpath);
        Assert.Equal(["<Log0 [I]:first>", "<Log1 [E]:it is {late}>", "<Log2 [Ex]:InvalidOperationException: oh"], lines[1..4]);
        _ = stage.Complaints;
        stage.Restart();
        Loger.log("anew");
        // After the restart the old lines are gone and the count begins at 0 again.
        Assert.Equal(["<Log0 [I]:anew>"], File.ReadAllLines(Loger.outpath)[1..]);
    }
}
