/*
 * Plays scenes about what a player wears: fashions, dyes, wings, titles, portraits with their
 * frames, chat bubbles and medals. Each chapter enters with a prepared player, works through the
 * windows, and compares the client's properties with the role on the realm. Restarts check that a
 * choice is kept, and skips of the clock let things expire. Events that would take long, such as a
 * kill or a marriage, are raised directly on the server. Preview is the shared step for trying on
 * goods in the shop.
 */
using Realm;
using static Rules.eFighintPropertyCate;
using static Showcase.AppearanceSamples;
using static Showcase.ItemSteps;

namespace Showcase;

static class AppearanceChapters
{
    /// <summary>
    /// The kind of monster whose death earns a title, the id of that title, and the row of a
    /// temporary buff.
    /// </summary>
    const int WolfKing = 1009, WolfTitle = 2, FightingSpirit = 1011;

    /// <summary>
    /// Looked up at each use, so checks after a restart read the properties of that moment and not
    /// an object from before.
    /// </summary>
    static CharacterProperty Me => CharacterPlayer.character_property;

    [Chapter]
    static void TryingOnInTheShop(Playing game)
    {
        game.Enter(new(Level: 30, Sex: 0)).Tap("shop_btn").Tap("Table5").Tap("AllClot");
        // The id of a fashion is the sum of the piece and its term. With ForGood it lasts for
        // ever, and PeachDress alone is the version that expires.
        Preview(game, PeachDress + ForGood).Read("桃夭").Tap("effect_open").Picture("tries on a whole set").Tap("effect_shut").Tap("Btn_CloseModel");
        Preview(game.Tap("AllChib"), ButterflyWings).Picture("tries on wings").Tap("Btn_CloseModel");
        game.Tap("AllMos").Tap("Grid/0/1/Item/Icon").Picture("tries a mount").Tap("Btn_CloseModel");
        Preview(game.Tap("AllZhuangBan"), PetalFrame).Picture("tries a frame").Tap("Btn_CloseModel");
        game.Tap("Table2").Tap("Grid/0/0/Item/Icon").See(PetFindView.Window);
        // Trying things on must leave the player himself unchanged: he wears no fashion
        // afterwards.
        game.Check(Me.fashionClothId == 0 && !BtnModelManager.Instance.isfh);
    }

    [Chapter]
    static void WearingAndDyeing(Playing game)
    {
        // PeachDress + 1 is in the bag to be refused, since this player's sex is 0. The five dyes
        // are exactly enough for dress and hair together.
        game.Enter(new(Level: 20, Sex: 0, Items: [(PeachDress + ForGood, 1), (PeachDress + 1, 1), (PeachHair + ForGood, 1), (Dye, 5)]));
        int health = game.OnRealm.Value(eFPC_MaxHP);
        game.Tap("package").TapItem(PeachDress + 1).Tap("btn/active").Read("性别不符");
        game.TapItem(PeachDress + ForGood).Picture("reads the tips of a fashion").Tap("btn/active").Read("已成功激活").Read("永久");
        game.Check(Me.fashionClothId == PeachDress && game.OnRealm.Value(eFPC_MaxHP) > health);

        // StarDress is not owned and can just be tried on, so dyeing it is refused and costs no
        // dye.
        game.Tap($"clothGrid/{StarDress}").Tap("coloration").Tap("Grid/105").Tap("btn_confirmColor").Read("试穿的时装无法进行染色");
        game.Tap("btn_backtoFashion").Picture("tries on another").Tap("clothTexture").Tap($"clothGrid/{PeachDress}");
        game.Tap("coloration").Tap("Grid/109").Tap("btn_confirmColor").Read("染色成功").Picture("has dyed the dress");
        game.Tap("btn_backtoFashion").Tap("right_ui/hair").Tap($"hairGrid/{PeachHair}").Tap("itemInfo/equip").Confirm().Read("发型穿戴成功");
        game.Tap("coloration").Tap("Grid/207").Tap("btn_confirmColor").Await(() => Owned(Dye) == 0).Picture("has dyed the hair");

        // The colours are copied before the restart. Both must differ from 0, or two lost colours
        // would count as equal to two that were never set.
        var colours = (Me.fashionclothColor, Me.fashionhairColor);
        game.Restart().Check(colours is (not 0, not 0) && colours == (Me.fashionclothColor, Me.fashionhairColor)).Picture("wears them in the city");
        game.TapRoleMenu("FashionShow").Tap($"clothGrid/{PeachDress}").Tap("clothTexture").Read("已卸下时装");
        // Taking off the dress must leave the hair in place, as the two are worn separately.
        game.Check(game.OnRealm.Role.Looks is { Fashion: 0, FashionHair: PeachHair });
    }

    [Chapter]
    static void OthersSeeWhatOneWears(Playing game)
    {
        game.Enter(new(Level: 20));
        var other = game.Join(new(Name: "乙", Level: 20, Sex: 0, With: player =>
        {
            // Puts both pieces straight into the wardrobe, so the other player needs neither the
            // items nor their activation.
            foreach (uint id in (ReadOnlySpan<uint>)[PeachDress, PeachHair]) player.Role.State<Wardrobe>().Owned[id] = new(Terms.ForGood, 0);
        }));
        game.Await(() => PlayerManager.Instance.getPlayerOther("乙") is not null);
        // This object is kept for the whole chapter, so the checks show that the client updates
        // the player it already knows.
        var seen = PlayerManager.Instance.getPlayerOther("乙")!.SGcharacter_other_property!;
        // Each request names one piece and has 0 for the other. The second must not take off what
        // the first has put on.
        other.Send(new GCUnEquipFashionReq(PeachDress, 0, FashionManager.PutOn));
        other.Send(new GCUnEquipFashionReq(0, PeachHair, FashionManager.PutOn));
        game.Await(() => seen is { fashionClothId: (int)PeachDress, fashionHairId: (int)PeachHair });
        game.Hold(Key.D, 0.5f).Picture("sees another in a fashion");
        // The other player is wounded before he changes his clothes. The last check then shows
        // that none of the later updates makes him look healthy.
        other.OnRealm.Suffer(other.OnRealm.Hp / 2, other.OnRealm);
        // Empties the place of the suit on the realm, so that the viewer must see armour 0 besides
        // the missing fashion.
        other.OnRealm.SetPiece(Outfits.PlaceOf(EquipmentRules.RolePlaces, eEquipPart.eSuit), null);
        other.Send(new GCUnEquipFashionReq(0, PeachHair, FashionManager.TakeOff));
        other.Send(new GCUnEquipFashionReq(PeachDress, 0, FashionManager.TakeOff));
        game.Await(() => seen is { fashionClothId: 0, fashionHairId: 0, armor: 0 }).Check(seen.getHP() < seen.getHPMax());
    }

    [Chapter]
    static void AFashionExpires(Playing game)
    {
        game.Enter(new(Level: 20, Sex: 0, Diamonds: 100, Items: [(PeachDress, 1)]));
        int health = game.OnRealm.Value(eFPC_MaxHP);
        game.Tap("package").TapItem(PeachDress).Tap("btn/active").Read("剩余时间").Tap("close_role");
        // A restart before the end must neither take off the dress nor open the fashion window.
        game.Restart().Check(Me.fashionClothId == PeachDress && Playing.Find(FashionManager.Window) is null);
        // After 25 hours the dress is over its term. Its attributes must go with it, so the health
        // is again what it was before the activation.
        game.Skip(TimeSpan.FromHours(25)).Read("已过期").Check(Me.fashionClothId == 0 && game.OnRealm.Value(eFPC_MaxHP) == health);
        game.Check(game.Texts.Exists(text => text.Contains($"{FashionManager.TemplateOf(PeachDress).name}已到期"))).Confirm().See(UiNameConst.ui_buypanel);
        game.Picture("is offered the dress again").Tap("Button_BuyItem").Await(() => Owned(PeachDress) == 1).CloseWindows();
        // The dress was bought again but lies in the bag, so putting it on first asks whether to
        // use that item.
        game.TapRoleMenu("FashionShow").Tap($"clothGrid/{PeachDress}").Tap("itemInfo/equip").Read("背包中有").Confirm().Read("剩余时间");

        // Two lasting dresses are given and one is used. The wait lets the message of success
        // disappear, or the next check would still find it.
        game.CloseWindows().Give(PeachDress + ForGood, 2).Tap("ui_quickUse/ButtonQuick").Read("已成功激活").Wait(6);
        game.CloseWindows().Tap("package").TapItem(PeachDress + ForGood).Tap("btn/active").Read("已永久拥有").Check(!Playing.Shows("已成功激活"));
        // The refused activation must not use up the second dress.
        game.Check(Owned(PeachDress + ForGood) == 1).Wait(6).Give(Dye, 5);

        // The answer to a dyeing must not be taken for the answer to the activation that was refused before.
        FashionManager.Instance.requestColoration(109, 0);
        // The colour shows that the answer has arrived. Half a second more gives a wrong message
        // time to appear before the check.
        game.Await(() => Me.fashionclothColor != 0).Wait(0.5f).Check(!Playing.Shows("已成功激活") && !Playing.Shows("时装已穿戴"));
    }

    [Chapter]
    static void GrowingWings(Playing game)
    {
        // Starts one level below the wings, so that their unlocking is seen when the player rises
        // to 26.
        game.Enter(new(Level: 25, Items: [(WingStone, 9), (ButterflyWings, 1)])).RiseTo(26).Read("雏羽已解锁").Wait(6);
        game.TapFunction("wing").Tap("downArrow").Read("青岚之翼").Tap("change").Read("解锁条件未达成");
        game.Tap("btnEvolution").Read("祝福值+10").Picture("has failed and gained luck");
        game.Gain("power/num", () => game.Tap("btnAuto").Await(() => WingManager.Instance.CurrentLevel == 2)).Picture("has evolved the wing", settle: 0.5f);
        uint stones = Owned(WingStone);
        // Some stones must be left, so that the refusal comes from the missing level 27 and not
        // from a lack of stones. Their number may not change.
        game.Wait(2).Tap("btnEvolution").Read("27级").Wait(1).Check(stones > 0 && Owned(WingStone) == stones);
        game.Tap("btnAuto").Wait(1).Check(game.TextOf("btnAuto/Label") == "自动进阶", "what would be refused each time does not begin");
        // The same button has three uses in turn: it unlocks the wing, puts it on and takes it
        // off. At the end the realm must have no wing in the player's looks.
        game.Tap("change").Read("翅膀解锁成功").Tap("change").Read("取消幻化").Tap("change").Await(() => game.OnRealm.Role.Looks.Wing == 0);

        game.Tap("closeWing").Tap("package").Use(ButterflyWings).Read("需要道具").Tap("change").Read("翅膀解锁成功").Tap("change").Read("取消幻化");
        // Unlocking uses up the item, while the level of the player's own wing stays at 2.
        game.Restart().Check(WingManager.Instance is { CurrentLevel: 2, CurrentModelIndex: 3 } && Owned(ButterflyWings) == 0);
        game.Picture("wears them in the city");
    }

    [Chapter]
    static void EarningATitle(Playing game)
    {
        game.Enter(new(Level: 20, Map: PreparedRole.Meadow));
        // The wolf must be on the map that the player has entered, which is why the chapter begins
        // in the meadow.
        var wolf = game.OnRealm.Instance!.Beings.OfType<Realm.Monster>().First(monster => monster.Spot.Kind == WolfKing);
        // Reports the kill without a fight. The title has to follow from the event alone.
        Events.Killed(new(game.Server, game.OnRealm.Instance, wolf, game.OnRealm));
        game.Read("狼口夺路").Picture("has earned a title", settle: 3);
        game.TapRoleMenu("MedalBtn").Tap("hasgetSelect").Check(game.See("hasgetSelect").GetOrNull<Sound>() is not null);
        game.Gone("table/0").Tap("attributeSelect").Tap("table/1/equip").Read("卸下称号");
        game.Tap("left/grid/1/leftSprite").See("right/tip");
        game.Tap("recents/recent").See("table/1/equip");
        game.Restart().Check(Me.currentChenghao == WolfTitle).Picture("wears it");

        game.Server.GrantTitle(game.OnRealm.Role, 21, seconds: 60);
        // The title is granted first and worn second. It lasts 60 seconds, so 20 of waiting and a
        // skipped minute go past its end.
        game.Server.WearTitle(game.OnRealm.Role, 21);
        // When the title ends, the player wears none. He does not fall back to the one of the
        // wolf.
        game.Wait(20).Picture("wears one that shines").Skip(TimeSpan.FromMinutes(1)).Read("已过期").Check(Me.currentChenghao == 0);
    }

    [Chapter]
    static void EachKeepsTheNameInHisTitle(Playing game)
    {
        game.Enter(new(Level: 30));
        var other = game.Join(new(Name: "乙")).OnRealm.Role;
        // Waits until the client knows the other player, so that his title reaches somebody who is
        // already there.
        game.Await(() => PlayerManager.Instance.getPlayerOther((int)other.Id) is not null);
        game.Server.WearTitle(game.OnRealm.Role, ChenghaoManager.SHIFU_ID, "小甲");
        game.Server.WearTitle(other, ChenghaoManager.TUDI_ID, "老丙");
        // The player's own name is kept in JiangHuManager and the other's in his own properties.
        // Two different names show that neither overwrites the other.
        game.Wait(1).Check(JiangHuManager.Instance.chenghaoMasterName == "小甲");
        game.Check(PlayerManager.Instance.getPlayerOther((int)other.Id)!.GetProperty() is CharacterOtherProperty { masterName: "老丙" });
    }

    [Chapter]
    static void TitlesNameTheRightPeople(Playing game)
    {
        game.Enter(new(Level: 45, Sex: 1));
        var (me, server) = (game.OnRealm.Role, game.Server);
        // One name is the beginning of the other, so a search that compares just a part of the
        // name would pick the wrong pupil.
        Guest[] pupils = [.. from name in (string[])["阿月", "阿月儿"] select game.Join(new(Name: name, Level: 15))];
        foreach (var one in pupils) Mentoring.Join(server, me, one.OnRealm.Role);
        Marriages.Join(server, me, game.Join(new(Name: "小满", Level: 45, Sex: 0)).OnRealm.Role);
        game.Wait(8).TapRoleMenu("MedalBtn").Tap("left/grid/8/leftSprite").Read("小满的夫君").Tap("table/130/equip").Read("卸下称号");
        // With two pupils, the title shown among the recent ones names the pupil who joined last.
        game.Check(game.TextOf("recents/129/label") == "阿月儿的师父").Picture("is named after his wife");
        game.Tap(Entry("阿月的师父").Find("equip")).Await(() => Me.currentChenghao == ChenghaoManager.SHIFU_ID).Wait(0.5f);
        // Both pupils' titles have the same id. Exactly one row may count as worn, so the name has
        // to be compared too.
        game.Check(Entries().Count(row => row.Get<Label>("equip/Label").Text == "卸下称号") == 1);

        Marriages.Part(server, me);
        game.Read("夫妻称号");
        foreach (var one in pupils) one.Send(new GSMasterARequest(Rules.eMasterABaseOptType.eDeleMaster, me.Name));
        // Without wife and pupils no title can be put on, and the master's title goes back to its
        // general wording without a name.
        game.Await(() => Entries().All(row => !row.Find("equip").Active)).Check(game.TextOf("recents/129/label") == "为人师表");

        // Compares the whole text and fails unless exactly one row has it. The rows are read anew
        // at each call, as the table changes during the chapter.
        Node Entry(string words) => Entries().Single(row => row.Get<Label>("name").Text == words);
        static Node[] Entries() => Playing.Find("right/scroll/table")!.Children.ToArray();
    }

    [Chapter]
    static void Decorating(Playing game)
    {
        game.Enter(new(Level: 30, Items: [(PetalFrame, 1), (FoxPortrait, 1), (PeachBubble, 1)]));
        game.Tap("package").Use(PetalFrame).Await(() => Me.curUsedTitleKuangID == PetalFrame).Picture("has put on a frame");
        game.Tap("leftButtonGrid/3").Tap("useButton").Confirm().Await(() => Me.curUsedTitleID == FoxPortrait);
        // This bubble is not owned, so its use is refused, while the next one is in the bag.
        game.Tap("leftButtonGrid/1").Tap("useButton").Read("背包中没有竹简").Press(Key.Escape);
        game.Tap($"{PeachBubble}/normal").Tap("useButton").Confirm().Read("剩余").Await(() => Me.curUsedTalkID == PeachBubble);

        game.Restart().Check(Me is { curUsedTitleID: FoxPortrait, curUsedTitleKuangID: PetalFrame });
        game.Open("ui_chat").Picture("speaks in the new bubble").Press(Key.Escape);
        // The skip stops a minute before the seven days are over. The rest passes while the player
        // waits, which takes at most 60 seconds and fits into the patience of 70.
        game.Skip(TimeSpan.FromDays(7) - TimeSpan.FromMinutes(1)).Await(() => Me.curUsedTalkID == 0, patience: 70).Read("聊天框“桃花笺”已过期");
        // He hears of the next one's end too.
        game.Give(PeachBubble).Tap("package").Use(PeachBubble).Await(() => Me.curUsedTalkID == PeachBubble).CloseWindows().Texts.Clear();
        // The texts were cleared after the second bubble was put on, so a message found here
        // cannot be the one about the first.
        game.Skip(TimeSpan.FromDays(7)).Await(() => game.Texts.Exists(text => text.Contains("聊天框“桃花笺”已过期")));
        game.TapRoleMenu("ZhuangBan").Tap("leftButtonGrid/2").Tap("useButton").Await(() => game.OnRealm.Role.Looks.PortraitFrame == 0);
    }

    [Chapter]
    static void RaisingTheMedal(Playing game)
    {
        game.Enter(new(Level: 24, With: player => Decorate(player, 1, 150)));
        int health = game.OnRealm.Value(eFPC_MaxHP);
        // The attack is read before the buff is added. The exact rise of 8 below would fail if the
        // buff were counted in.
        int attack = Me.fightProperty.GetValue(eFPC_PAttackUL);
        game.TapFunction("prestige");
        // The page shows the player's lasting attributes, without those of a temporary buff.
        game.OnRealm.Buffs.Add(BuffRow.Read(game.Server.Tables, FightingSpirit)!, 25, game.OnRealm);
        game.Tap("ShengjiButton").Read("28级解锁").Check(game.OnRealm.Value(eFPC_MaxHP) == health + 80);
        game.Check(Me.fightProperty.GetValue(eFPC_PAttackUL) == attack + 8).Picture("has raised the medal");
        // The second raise is refused because of the level. At level 28 the same button is refused
        // for lack of honour, so both limits are seen.
        game.Tap("ShengjiButton").Read("已达到解锁等级上限");
        game.RiseTo(28).Wait(6).TapFunction("prestige").Tap("ShengjiButton").Read("荣誉不足");
        game.Restart().Open(PersonaeView.RoleWindow).Tap("btnMedal").Read("青铜勋章").Picture("sees the medal in the role window");
        game.Tap("ShengjiButtonTips").Read("初出茅庐·三阶").Check(MedalManager.Instance.CurLevel == 2);
    }

    [Chapter]
    static void TheLastWingAndMedal(Playing game)
    {
        // The wing starts at level 98 with much luck, so one successful step brings it to the last
        // level. The medal is likewise one step from its end.
        game.Enter(new(Level: 100, Items: [(WingStone, 10)], With: player =>
        {
            (player.Role.State<WingState>().Level, player.Role.State<WingState>().Luck) = (98, 140);
            Decorate(player, 19, 1_000_000);
        }));
        game.TapFunction("wing").Tap("btnEvolution").Read("已达最高阶").Gone("btnAuto").Picture("has the last wing", settle: 3).Tap("closeWing");
        game.TapFunction("prestige").Tap("ShengjiButton").See("fullLevelLabel");
        game.Gone("ShengjiButton").Picture("has the last medal");
    }

    [Chapter]
    static void TheRichestGetsATitle(Playing game)
    {
        const int Richest = 23;
        // The title is given when the day changes, so being rich is not enough until a day has
        // been skipped.
        game.Enter(new(Level: 30, Gold: 900_000_000)).Skip(TimeSpan.FromDays(1)).Await(() => Me.GetChenghaoActive(Richest));
        // Counts over all roles of the server, as the title may belong to one role at a time.
        game.Check(game.Server.Roles.All.Count(role => role.HasTitle(Richest)) == 1);
        game.Join(new(Name: "财神", Level: 30, Gold: 950_000_000));
        // The newcomer has 950 million against 900 million. The title moves at the next change of
        // day, and its former owner is told.
        game.Skip(TimeSpan.FromDays(1)).Read("称号“富甲一方”已过期").Picture("hears that somebody else is richer").Check(!Me.GetChenghaoActive(Richest));
    }

    /// <summary>
    /// Opens the preview of an item in the tab of the shop that is shown. The cells hold ids of the
    /// shop, so each is translated to its item first, and one without an entry is passed over. The
    /// wait lets the grid fill after a change of tab; if the item is not there, First fails.
    /// </summary>
    static Playing Preview(Playing game, uint item) => game.Tap(game.Wait(0.5f).See("Items/Grid").All<ShopDisplayItem>()
        .First(cell => ShopManager.Instance.FindVoByShopId(cell.Id)?.ItemId == item).Node.Find("Item/Icon"));
}
