/*
 * Drives a whole client through login against a server in memory, once down the good path and once
 * for each way in which it can break. World owns the client, the server and the texts shown to the
 * player. A case replaces World.Dial, which decides what link a connection gets, before it starts
 * the login, or logs in first and then spoils the session. Every failing case then passes the same
 * checks at the end.
 */
using System.Net;

namespace Client.Tests;

public class WorldTests
{
    [Fact]
    public void Player_comes_from_the_login_into_the_world()
    {
        using var world = new World();
        world.Login();
        Assert.Empty(RoleListManager.Instance.Roles);
        world.CreateRole("青岚");
        Assert.True(world.Until(() => world.Main.getMessageCount >= 3), string.Join("\n", world.Texts));
    }

    /// <summary>Wherever the login fails, the player must be in the login scene again and know the reason.</summary>
    [Theory]
    [InlineData("nobody", "No connection")]
    [InlineData("deaf", "login_busy")]
    [InlineData("deaf later", "login_busy")]
    [InlineData("no name", "ls_login_-1")]
    [InlineData("deaf to roles", "login_busy")]
    [InlineData("crash", "client_disconnected")]
    [InlineData("closed", "client_disconnected")]
    [InlineData("kick-out", "client_kicked")]
    public void Every_step_has_its_end(string trouble, string text)
    {
        using var world = new World();
        MemoryLink? end = null;
        // Gives the client one end of a pair and keeps the other in end, which nothing reads or
        // answers. The connection therefore stands, but each request stays without a reply.
        Link? Deaf(IPEndPoint _)
        {
            (var client, end) = MemoryLink.Pair();
            return client;
        }
        switch (trouble)
        {
            case "nobody":
                world.Dial = _ => null;
                world.Main.ConnectLoginServer();
                break;
            case "deaf":
                world.Dial = Deaf;
                world.Main.ConnectLoginServer();
                break;
            case "deaf later":
                // The login server answers as usual. Only the second connection, recognised by the
                // game port, is deaf.
                world.Dial = to => to.Port == world.Server.GamePort ? Deaf(to) : world.Server.Dial(to);
                world.Main.ConnectLoginServer();
                break;
            case "no name":
                CacheManager.GetInstance().GetCacheInfo().UserName = "";
                world.Main.ConnectLoginServer();
                break;
            case "deaf to roles":
                world.Login();
                world.Main.AwaitsWorld = true;
                break;
            case "crash" or "closed":
                world.Dial = Deaf;
                world.Main.ConnectLoginServer();
                // The link may only break once it stands, or the case would test a failed
                // connection like "nobody".
                world.Until(() => !NetBase.GetInstance().isConnecting);
                if (trouble == "crash") end!.Reset();
                else end!.Close();
                break;
            case "kick-out":
                world.Login();
                // ToList copies the sessions first, so the loop stays valid if a kick-out changes
                // the collection.
                foreach (var session in world.Server.Sessions.ToList()) session.Send(Realm.LoginMessages.Kickout(0));
                break;
        }
        Assert.True(world.Until(() => world.Texts.Any(t => t.Contains(LanguageManager.GetText(text), StringComparison.Ordinal))),
            string.Join("\n", world.Texts));
        // Waits longer than the time limit for a login, after which the player must not read a second reason.
        world.Until(() => false, limit: 22);
        // Compares both ways: the three login_busy cases must show this text, and the others must
        // not show it even after the time limit.
        Assert.Equal(text == "login_busy", world.Texts.Exists(t => t.Contains(LanguageManager.GetText("login_busy"), StringComparison.Ordinal)));
        Assert.Equal("CreateRole", Scenes.Current);
        Assert.Equal(0, world.Main.getMessageCount);
        Assert.False(NetBase.GetInstance().IsConnected);
    }
}
