/*
 * Runs two clients on one server and lets their players, 甲 here and 乙 in the second client, chat,
 * trade, form a team and fight. Steps of 乙 go through SecondClient.Does, which hands them a
 * Playing of their own. Their static lambdas capture nothing, so the helpers find players by name.
 * The scenes follow on from one another: the stone must be on sale before 乙 buys it.
 */
using static Rules.eGoldType;

namespace Showcase;

static class TwoClientsChapter
{
    const uint Stone = 5000202;
    const string ChatInput = "Send/public/Input";

    [Chapter]
    static void TwoClients(Playing game)
    {
        game.Enter(new(Name: "甲", Level: 40, Gold: 1000, Items: [(Stone, 1)]));
        using var other = new SecondClient(game);
        other.Does(static game => game.Enter(new(Name: "乙", Level: 40, Gold: 1000, Diamonds: 500, Career: 2, Sex: 1)));
        var (me, him) = (game.OnRealm, game.Server.Players.Values.Single(player => player.Role.Name == "乙"));

        game.Tap("TextListBoard").Type(ChatInput, "乙在吗").Tap("Button_Send");
        other.Does(static game => game.Tap("TextListBoard").Read("乙在吗").Type(ChatInput, "我在城门口").Tap("Button_Send").Tap("ui_chat/Close"));
        game.Read("我在城门口").Picture("is answered by another client").Tap("ui_chat/Close");

        game.Open(ConSaleManager.Window).Tap("Table2").Tap(MarketShowcase.Cell(Stone)).Tap("panel/tradeDeal").Read("1/8").Press(Key.Escape);
        // Read while the stone is still on sale, as the checks after the purchase need the price.
        uint price = ConSaleManager.Instance.SelfSaleList[0].SalesMoney;
        other.Does(BuyFromFirst);
        var proceeds = me.Role.State<Realm.Mailbox>().Mails.Single(mail => mail.Title == "交易行售出").Attachments.Single();
        // The buyer pays the full price, while the seller's mail brings it less the fee. At a
        // price of 20, 乙 keeps 480 of his 500 diamonds and 甲 receives 20 - Fee(20).
        game.Check(him.Role.Owns(Stone) == 1 && me.Role.Owns(Stone) == 0 && him.Role.Owns(zuanshi) == 500 - price);
        game.Check(proceeds == Realm.Money.Diamonds(price - MarketRules.Fee(price)));

        game.Tap("table/Table1").Tap("创建").Tap("yaoQingDuiYuan").Tap("btn_nearby").Tap(RowOf(game, "乙").Find("btn_invite")).Tap("btn_close");
        other.Does(static game => game.Read("甲邀请您加入队伍").TapText("确定").Read("是否跟随队长").Tap("btn_cancel"));
        game.Await(() => TeamManager.Instance.TeamMemList.Count == 2).Picture("has a team with him").Tap("ui_team/close");
        game.Tap("grid/0/tips").Tap("popup/quit").See("创建");

        game.GoTo(PreparedRole.Meadow).Hold(Key.D, 0.5f);
        other.Does(static game => game.GoTo(PreparedRole.Meadow));
        game.Tap("PVPstate").TapText("自由").Await(() => me.MayAttack(him));
        Strike(game, "乙").Picture("attacks him", settle: 0.1f);
        other.Does(static game => Strike(game, "甲"));
    }

    static void BuyFromFirst(Playing game)
    {
        var market = ConSaleManager.Instance;
        // Relies on 甲 having exactly one sale. Its id tells his row from other offers of the same
        // item.
        ulong id = Realm.Market.Own(PlayerNamed(game, "甲")).Single().Id;
        game.Open(ConSaleManager.Window).TapText("材料").Wait(1.1f).Type("trade/name", Realm.Item.Of(game.Server, Stone)!.Name).Tap("trade/select");
        // The row must have arrived before the next line looks it up without a check for null.
        game.Await(() => market.TradeList.Exists(row => row.ConSaleItemID == id));
        game.Tap(MarketShowcase.Button(market.TradeList.Find(row => row.ConSaleItemID == id)!)).Tap("itemBuy");
        game.Read("购买成功").Press(Key.Escape).Gone(ConSaleManager.Window);
    }

    static Realm.Player PlayerNamed(Playing game, string name) => game.Server.Players.Values.Single(player => player.Role.Name == name);

    static Playing Strike(Playing game, string name)
    {
        var foe = PlayerNamed(game, name);
        // Links the server's player to his figure in this client by the role's id, so the figure
        // must already be present here.
        var figure = PlayerManager.Instance.player_other_list.Single(one => one.GetProperty()!.GetInstanceID() == foe.Role.Id);
        // Taken before the first blow, so that success means a loss counted by the server, not
        // just a shown attack.
        int health = foe.Hp;
        return game.Insist(() => game.TapFigure(figure.Node).Press(Key.Space), () => foe.Hp < health);
    }

    /// <summary>
    /// Compares whole label texts, and fails unless exactly one row bears the name.
    /// </summary>
    static Node RowOf(Playing game, string name) =>
        game.Read(name).See("ui_inviteTeam/grid").Children.Single(row => row.All<Label>().Any(label => label.Text == name));
}
