/*
 * Plays the giving and grabbing of red packets, in the world and within a guild. The player acts
 * through the window or by sending requests, residents and guests take shares too, and the checks
 * set the realm's RedPackets against the labels and the client's purse. The chapters name exact
 * amounts of diamonds, so the purse given on entering decides the later numbers.
 */
using Realm;

namespace Showcase;

static class RedPacketChapters
{
    static int Diamonds => CharacterPlayer.character_asset!.diamond;

    /// <summary>
    /// The newest packet is the last here but the first row in the window, so [^1] belongs to
    /// grid/0.
    /// </summary>
    static List<RedPacket> Packets(Playing game) => game.Server.State<RedPackets>().All;

    [Sample("ui_hongbao")]
    static void RedPacketList(Playing game) => game.Enter(new(Level: 40)).Tap("hongbao").See("list/grid/0");

    [Chapter]
    static void GrabbingARedPacket(Playing game)
    {
        game.Enter(new(Level: 10)).Tap("hongbao").Read("已抢光").Picture("sees the packets of the day");
        game.Tap("grid/0/btnClick").See("draw/gold");
        // The role enters without diamonds, so the whole purse is the share just grabbed.
        int share = Diamonds;
        game.Check(share > 0 && game.TextOf("draw/gold/value") == $"{share}").Picture("has grabbed a share");
        game.Tap("drawPanel").Read("已抢过").Tap("grid/0/btnClick").Read("共 100 灵玉").Picture("sees who was lucky");
        var taken = Packets(game)[^1].Taken.ConvertAll(taker => taker.Diamonds);
        game.Check(game.TextOf("item1/value") == $"{taken.Max()}" && game.TextOf("item2/value") == $"{taken.Min()}");
        game.Tap("btnCloseHistory").Tap("btnRule").Picture("reads the rules").Tap("btnCloseRule");
        game.Tap("Table2").Read("您还没有加入帮派").Tap("btnSend").Read("达到40级").Gone("send");

        game.Restart().Tap("hongbao").Read("已抢过");
        // Sent past the window, so that the realm itself must refuse a second share. Neither this
        // request nor the one for the oldest packet, which is used up, may change the purse.
        RedPapperManager.Instance.SendAskLootRedPapper(eRed_Papper_Type.eType_World, Packets(game)[^1].Id);
        game.Read(LanguageManager.GetText($"{(int)Result.AlreadyClaimed}"));
        RedPapperManager.Instance.SendAskLootRedPapper(eRed_Papper_Type.eType_World, Packets(game)[0].Id);
        game.Read("来晚了").Gone("list/grid/3").Check(Diamonds == share);
    }

    [Chapter]
    static void GivingARedPacket(Playing game)
    {
        game.Enter(new(Level: 40, Diamonds: 400)).Tap("hongbao").Tap("btnSend");
        // 9999 is cut to the most a packet may hold, 1000. That is more than the 400 in the purse,
        // so sending it fails below.
        game.Tap("diamondInput").Press(Key.D9).Press(Key.D9).Press(Key.D9).Press(Key.D9).Check(game.TextOf("diamondInput/value") == "1000");
        game.Tap("btnSure").Tap("addDiamond").Read("已达最大金额").Tap("button_send").Read("灵玉不足").Gone("send");

        // Fourteen characters are typed and the first twelve are kept.
        game.Tap("btnSend").Type("beatitudeInput", "四十级啦，请大家吃糖，别客气").Check(game.TextOf("beatitudeInput") == "四十级啦，请大家吃糖，别");
        // Too small an amount is raised to the least allowed: 5 diamonds become 100, and 5 shares
        // become 20.
        game.Tap("diamondInput").Press(Key.D5).Tap("button_send").Read("至少100灵玉").Check(game.TextOf("diamondInput/value") == "100");
        game.Tap("numberInput").Press(Key.D5).Tap("btnSure").Check(game.TextOf("numberInput/value") == "20");
        game.Tap("diamondInput").Press(Key.D2).Press(Key.D8).Press(Key.D8).Picture("fills a packet").Tap("btnSure");
        // 400 less 288 leaves 112. The gift must not count as spending in the ledger.
        game.Tap("button_send").Await(() => Diamonds == 112).Read("请大家吃糖").Read("的红包，快去抢吧");
        game.Picture("has given it to the world", settle: 2).Check(game.OnRealm.Role.State<DiamondLedger>().Total.Spent == 0);
        var packet = Packets(game)[^1];
        // The packet must go to twenty different roles, one share each, with nothing left over.
        game.Await(() => packet.IsEmpty, patience: 70).Check(packet.DiamondsLeft == 0 && packet.Taken.DistinctBy(share => share.Role).Count() == 20);
        game.Read("手气最佳！").Tap("btnClose").Tap("hongbao").See("list/grid/0/empty");

        // The realm itself puts up this red packet. Residents take shares only of packets that a player has put up in the window, so the player gets
        // all the diamonds back.
        game.Server.PutUpPacket(game.OnRealm.Role, guild: 0, "", RedPacketRules.LeastDiamonds, RedPacketRules.LeastShares);
        game.Skip(TimeSpan.FromHours(25)).Relogin().Tap("bottom/friend").Tap("EmailList/Grid/0").Read("红包退回").Picture("gets it back");
        // The purse ends at 112 plus the packet, not at 112, as putting it up directly on the
        // realm took nothing from the player.
        game.Tap("Descrption/Button").Await(() => Diamonds == 112 + RedPacketRules.LeastDiamonds);
    }

    [Chapter]
    static void GivingARedPacketToTheGuild(Playing game)
    {
        game.Enter(new(Level: 40, Diamonds: 100, With: PreparedGuild.Join));
        Guest[] others = [game.Join(new(Name: "乙", Level: 40, With: PreparedGuild.Join)), game.Join(new(Name: "丙", Level: 40))];
        game.Tap("hongbao").Tap("Table2").Tap("btnSend").Tap("button_send").Read("的红包，快去抢吧");
        var packet = Packets(game)[^1];
        // Both guests ask for the same packet, but only the first is in the guild and may get
        // diamonds. Both enter with none.
        foreach (var one in others) one.Send(new GCAskLootRedPapper(eRed_Papper_Type.eType_Guild, packet.Id));
        game.Check(others[0].OnRealm.Role.Owns(eGoldType.zuanshi) > 0 && others[1].OnRealm.Role.Owns(eGoldType.zuanshi) == 0);
    }
}
