using Qinglan;
using Realm;

namespace Showcase;

/// <summary>What others do reaches the windows that are open: whoever closes one and opens it again finds the same.</summary>
static class ReopeningChapters
{
    static readonly string[] marks = ["tips", "notify", "offline", "hasNotify"];

    static FriendManager Friends => FriendManager.Instance;

    [Chapter]
    static void ReopeningTheContacts(Playing game)
    {
        game.Enter(new(Level: 40));
        Guest friend = game.Join(new(Name: "小李", Level: 20)), stranger = game.Join(new(Name: "路人甲", Level: 20));
        game.Befriend([friend.OnRealm.Role]);
        friend.OnRealm.Whisper(game.OnRealm, "我到了");
        stranger.OnRealm.Whisper(game.OnRealm, "少侠留步");
        game.Wait(1);
        int newcomers = 0;
        (string, Action)[] deeds =
        [
            ("a friend writes", () => friend.OnRealm.Whisper(game.OnRealm, "在吗")),
            ("a stranger writes", () => stranger.OnRealm.Whisper(game.OnRealm, "在吗")),
            ("a friend leaves", friend.Leave),
            ("a stranger leaves", stranger.Leave),
            ("a friend comes", () => friend = game.Join(new(Name: "小李"))),
            ("a stranger comes", () => stranger = game.Join(new(Name: "路人甲"))),
            ("somebody applies", () => game.Join(new(Name: $"阿{++newcomers}", Level: 20)).Send(new RequestApplyMakeFriendByName(game.OnRealm.Role.Name))),
            ("a letter comes", () => game.Server.SendMail(game.OnRealm.Role, "城门告示", "今夜宵禁取消。")),
            ("a day begins", () => game.Skip(TimeSpan.FromDays(1))),
        ];
        foreach (string page in (string[])["tab/tab1", "btn_mySpace", "btn_haoYou", "tab/tab4"])
            Compare(game, page, "ui_email", () =>
            {
                game.Tap("bottom/friend");
                if (page.StartsWith("btn")) game.Tap("tab/tab2");
                game.Tap(page).Wait(0.5f);
                foreach (var contact in (ContactVo[])[.. Friends.MyFriendList, .. Friends.MyRecentChatList, .. Friends.MyChatList])
                    game.Check(contact.IsOnline == game.Server.Players.ContainsKey((uint)contact.RoleId), $"{contact.Name} is shown as he is");
            }, deeds);
    }

    [Chapter]
    static void ReopeningTheRedPackets(Playing game)
    {
        game.Enter(new(Level: 40));
        var giver = game.Join(new(Name: "小李", Level: 40, Diamonds: 1000));
        Compare(game, "the world's", RedPapperManager.Window, () => game.Tap("hongbao").See("list/grid/0"),
        [
            ("a packet is given", () => giver.Send(new GCAskActiveRedPacket(eRed_Papper_Type.eType_World, 20, 100, "同喜"))),
            ("it is emptied", () => game.Await(() => game.Server.State<RedPackets>().All[^1].IsEmpty, patience: 90)),
        ]);
    }

    static void Compare(Playing game, string page, string window, Action open, (string What, Action Do)[] deeds)
    {
        open();
        foreach (var (what, act) in deeds)
        {
            act();
            game.Wait(1.5f);
            string[] before = Read(window);
            game.CloseWindows();
            open();
            game.Wait(0.5f);
            string[] after = Read(window);
            if (!before.SequenceEqual(after))
                game.Complaints.Add($"After {what}, {page} shows [{string.Join('|', before.Except(after))}], and once reopened [{string.Join('|', after.Except(before))}]");
        }
        game.CloseWindows();
    }

    /// <summary>The texts, and whose marks are shown. The order of rows may change.</summary>
    static string[] Read(string window)
    {
        var top = Playing.Find(window) ?? throw new Trouble($"The window {window} has closed.");
        return [.. LookCheck.TextsOf(top).Concat(MarksBelow(top)).Order()];
    }

    static IEnumerable<string> MarksBelow(Node node) => !node.ActiveInTree ? []
        : marks.Contains(node.Name) ? [$"{node.Name} of {node.Parent!.All<Label>().FirstOrDefault(label => label.Text != "")?.Text ?? node.Parent.Name}"]
        : node.ChildList.SelectMany(MarksBelow);
}
