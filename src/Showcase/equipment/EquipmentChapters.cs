/*
 * Follows pieces of equipment through the client's windows: worn, refused, advanced, stored, sold,
 * seen on others and lent to the clone. A chapter prepares a role with Enter, acts by taps, and
 * compares the client's managers and labels with the realm or with figures worked out before the
 * act. The helpers at the end find a piece by its place in the bag, so the bag has to be open and
 * hold the piece before it is tapped. Where a chapter calls Restart, the checks after it show that
 * a change has outlived the client's session.
 */
using Realm;
using static Rules.eEquipPart;
using static Rules.eFighintPropertyCate;
using static Showcase.PreparedOutfit;

namespace Showcase;

static class EquipmentChapters
{
    /// <summary>The place in the bag of the first item that a chapter gives: every role begins with two kinds of pills, which lie before
    /// it.</summary>
    const int FirstPlace = 3;

    /// <summary>
    /// Reads the static field at each use, so no old object is held across a Restart.
    /// </summary>
    static CharacterProperty Me => CharacterPlayer.character_property;

    [Chapter]
    static void WearingTheSmithsGift(Playing game)
    {
        uint first = Piece(eGreatSword, 1, White), gift = Piece(eGreatSword, 1, Blue);
        game.Enter(new(Level: 5, Items: [(gift, 1)])).Tap("package").Picture("wears a weapon and a coat");
        game.Check(Worn(eGreatSword) == first && Worn(eSuit) == Piece(eSuit, 1, White));
        // Both figures are taken before the change, since the checks below measure the difference.
        var (power, attack) = (Me.getFightPower(), Value(eFPC_PAttackUL));

        TapPiece(game, gift).See("ui_tips_contrast");
        game.Picture("compares the gift with the worn weapon");
        // The first score belongs to the tapped gift, the second to the worn weapon. Scores of 120
        // and 90 would give a gain of 30, and the fight power must then rise by exactly 30.
        int gain = int.Parse(game.TextOf("ui_tips/Label_score/Label_score")) - int.Parse(game.TextOf("ui_tips_contrast/Label_score/Label_score"));
        game.Tap("right_left").Read("绑定").Confirm().Await(() => Worn(eGreatSword) == gift).Picture("has put it on");
        game.Check(Me.weapon == gift && Value(eFPC_PAttackUL) > attack && Me.getFightPower() == power + gain);
        // The two pieces swap: the old weapon lies where the gift was, and is now bound.
        game.Check(ItemManager.GetInstance().GetItemByInstanceId(FirstPlace) is { bind: 1 } old && old.tempId == first);

        game.Restart().Check(Worn(eGreatSword) == gift && Me.weapon == gift && Me.getFightPower() == power + gain);
    }

    [Chapter]
    static void TakingOffAndRefusals(Playing game)
    {
        uint ring = Piece(eRing, 1, Yellow), better = Piece(eRing, 1, Blue), best = Piece(eRing, 1, Purple);
        uint foreign = Piece(eHat, 1, Blue, career: 3), tooHigh = Piece(eHat, 30, Blue);
        game.Enter(new(Level: 8, Items: [(better, 1), (ring, 1), (best, 1), (foreign, 1), (tooHigh, 1)])).Tap("package");
        // The first ring goes to eRing and the second to the free eRingRight. With both taken, the
        // third replaces the weaker one, whichever slot that is in; here this is the right.
        PutOn(game, better);
        PutOn(game, ring).Check(Worn(eRing) == better && Worn(eRingRight) == ring).Picture("wears two rings");
        PutOn(game, best).Check(Worn(eRing) == better && Worn(eRingRight) == best);

        TapPiece(game, foreign).Picture("cannot wear another career's crown").Tap("right_left").Read("职业不符");
        TapPiece(game, tooHigh).Tap("right_left").Read("等级不足");
        // The client drops its record of the piece when it sends the request. The realm refuses the request and sends the record again.
        ItemManager.GetInstance().NetPutEquip(PlaceOf(foreign));
        game.Await(() => EquipmentManager.GetInstance().GetStructByTemplateId(foreign) is not null).Check(Worn(eHat) == 0);

        // The slot and the weapon in the character's properties are separate records, so both have
        // to be empty.
        TakeOff(game, eGreatSword).Await(() => Worn(eGreatSword) == 0 && Me.weapon == 0).Picture("has put the weapon away");
        game.Check(Playing.Find($"equipList/{(int)eGreatSword}/equipIcon/xz") is null);
        // The free places are counted after the weapon has gone into the bag, so this fills it
        // exactly. The coat then has nowhere to go and has to stay on.
        game.Give(tooHigh, game.OnRealm.Role.Bag.FreePlaces).Await(BagManager.Instance.bagIsFull);
        TakeOff(game, eSuit).Read("背包").Wait(1).Check(Worn(eSuit) != 0);
        game.Restart().Check(Worn(eGreatSword) == 0 && Worn(eRingRight) == best);
    }

    [Chapter]
    static void GatheringASuit(Playing game)
    {
        uint[] pieces = [.. new[] { eHat, eShoes, eCuff, eNecklace }.Select(part => Piece(part, 1, Orange))];
        game.Enter(new(Level: 9, Items: [.. pieces.Select(piece => (piece, 1))])).Tap("package");
        // The param1 of a piece's template is the key of its suit; the four pieces share one suit.
        var suit = ConfigDataManager.GetInstance().getEquipSuit().getEquipSuitData(ItemTemplate.Of(pieces[0]).param1);
        PutOn(game, pieces[0]);
        // The second piece completes the first line of the suit and the fourth completes the next.
        // The first and third add only their own values, so they are put on without this check.
        ExpectGain(pieces[1], eFPC_MaxHP, suit.StateValue0);
        PutOn(game, pieces[2]);
        ExpectGain(pieces[3], eFPC_PDefense, suit.StateValue1);
        game.Tap($"equipList/{(int)eHat}/equipIcon").Picture("has lit two lines of the suit");
        // Four pieces light two lines, and the third line has to stay dark.
        game.Check(IsLit("Label_Xiaoguo2") && !IsLit("Label_Xiaoguo3"));

        // A better piece of another suit names the effect that the player would lose, and is not put on before he has decided.
        uint next = Piece(eHat, 10, Orange);
        // The role is at level 9 and the new hat needs 10, so he rises before it is given.
        game.Press(Key.Escape).Press(Key.Escape).RiseTo(10).Give(next).Read("失去套装效果").Wait(21).Picture("is warned of the loss");
        TapPiece(game.Tap("package"), next).Read($"换上会失去：{suit.SuitName}4件效果").Picture("reads what he would lose").Press(Key.Escape);
        game.Press(Key.Escape).Tap("ButtonTrigger").Await(() => Worn(eHat) == next).Gone("tip_fast");

        void ExpectGain(uint piece, eFighintPropertyCate kind, string effect)
        {
            int own = EquipmentStruct.OfKind(piece).BaseAtrb.Find(attribute => attribute.Type == kind).Value;
            // The amount is the second field of the effect's text. With 100 now, 20 from the piece
            // and an effect of "x,50", 170 is expected. This has to be worked out before PutOn
            // changes the present value.
            int expected = Value(kind) + own + int.Parse(effect.Split(',')[1]);
            PutOn(game, piece).Await(() => Value(kind) == expected);
        }

        bool IsLit(string line) => game.See(line).Get<Label>().Color == ColorConst.ColorQuality_Yellow;
    }

    [Chapter]
    static void AdvancingToPurple(Playing game)
    {
        uint orange = Piece(eSuit, 10, Orange), purple = Piece(eSuit, 10, Purple);
        // Both loops below draw on this gold and these stones until chance has given a failure and
        // a success.
        game.Enter(new(Level: 13, Gold: 500_000, Items: [(HighAdvanceStone, 300), (LuckStone, 1)]));
        game.TapFunction("equip").Tap("wenhao").Picture("reads the help").Tap("colse");
        // One level short, the tap on the advancing page only names level 14, and the view stays
        // on Table4.
        game.Tap("Table/Table2").Read("14").Check(EquipView._curTabel == Table.Table4).Tap("ui_equip/Close");

        game.RiseTo(14);
        // The strengthening of 3 is there to be kept: the last check wants it on the purple coat
        // too.
        var grown = new Goods(orange) { Equipment = EquipmentRecord.New(game.Server, orange) with { StrengthenLevel = 3 } };
        ushort place = Outfits.PlaceOf(EquipmentRules.RolePlaces, eSuit);
        game.OnRealm.SetPiece(place, grown);
        game.TapFunction("equip").Tap("Table/Table2").Tap($"userinfo/{(int)eSuit}/icon").Check(game.TextOf("Center/UpRate") == "40%");
        // The luck stone adds 30 points to the chance, from 40% to 70%.
        game.Tap("UpRateItem/select").Check(game.TextOf("Center/UpRate") == "70%").Picture("has ticked the luck stone");
        Advance(game);
        // The only luck stone is spent whether or not the attempt succeeds, so the answer of
        // Advance is not used.
        game.Check(game.OnRealm.Role.Owns(LuckStone) == 0).Tap("Table/Table4");

        // Whether an attempt succeeds is up to chance, so the player gets the old coat back until an attempt has failed.
        for (bool failed = false; !failed; game.Tap("Table/Table4"))
        {
            game.OnRealm.SetPiece(place, grown);
            game.Wait(0.2f).Tap("Table/Table2").Tap($"userinfo/{(int)eSuit}/icon");
            // A tick that is left from the first attempt is taken away, as no luck stone remains.
            if (StrengThenManager.Instance.isUseLuckStone) game.Tap("UpRateItem/select");
            failed = !Advance(game);
            if (failed) game.Picture("has failed", settle: 0.5f);
        }
        // The loop ends on Table4, so the coat has to be chosen again before its preview can be
        // opened.
        game.Tap("Table/Table2").Tap($"userinfo/{(int)eSuit}/icon");
        game.Tap("Item2/more").Picture("previews the better coat");
        // The preview names the score of the next quality. It is kept here, because the advanced
        // coat has to reach just this score.
        int promised = int.Parse(game.TextOf("ui_equip_info_tips/Label_score/Label_score"));
        game.Press(Key.Escape);
        while (!Advance(game)) game.Wait(0.2f);
        game.Check(EquipSheet.ScoreOf(BagManager.Instance.GetEquipByPart(eSuit)!.Clone()) == promised);
        game.Picture("has advanced the coat", settle: 0.5f).Wait(3).See("labelMaxQuality");
        game.Tap("Button_Advance").Read("已达最高阶").Picture("sees the top page");
        // A coat of the highest quality allows no further attempt, so the effect is started
        // directly.
        EquipView.Instance!.DisplayEffect(game.See("Button_Advance").WorldPosition);
        game.Wait(3);
        game.Restart().Check(Worn(eSuit) == purple && BagManager.Instance.GetEquipByPart(eSuit)!.intensifyLevel == 3);
    }

    [Chapter]
    static void BuyingAMissingStone(Playing game)
    {
        game.Enter(new(Level: 14, Gold: 50_000, Diamonds: 100)).TapFunction("equip").Tap("Table/Table2").Tap($"userinfo/{(int)eSuit}/icon");
        game.Tap("Button_Advance");
        // The count begins at 1, so three taps make it 4, which is what one attempt on this coat
        // uses up.
        for (int more = 3; more > 0; more--) game.Tap("Button_Add");
        game.Picture("buys the stones that he lacks").Tap("Button_BuyItem").Await(() => ItemSteps.Owned(AdvanceStone) == 4);
        game.Gone(FeebView.Window);
        Advance(game);
        // The stones are gone after success and failure alike, so this holds whatever Advance has
        // answered.
        game.Check(ItemSteps.Owned(AdvanceStone) == 0);
    }

    [Chapter]
    static void AFullyGrownPiece(Playing game)
    {
        uint blade = Piece(eGreatSword, 50, Purple), ring = Piece(eRing, 50, Blue);
        game.Enter(new(Level: 50, With: player =>
        {
            player.Give(Grown(player.Server, blade), Grown(player.Server, blade));
            // The record is copied with another element; this ring is worn from the start and
            // activates the element of the blade.
            var wood = Grown(player.Server, ring).Equipment! with { Element = 2, UniqueAttribute = 0 };
            player.SetPiece(Outfits.PlaceOf(EquipmentRules.RolePlaces, eRing), new(ring) { Equipment = wood });
        }));
        // Sets two gems on the client's side only, for the tips to list.
        InlayManager.Instance.SetSockets([new((int)eGreatSword, 0, 3001103), new((int)eGreatSword, 1, 3001202)], ofRole: true);
        uint old = Worn(eGreatSword);
        TapPiece(game.Tap("package"), blade).Read("后激活").Picture("looks at a blade that has grown in every way");
        // The bag still holds a second blade, so PutOn, which waits until none is left, would not
        // finish here. The 250 shows that the ring has activated the blade's element.
        game.Tap("right_left").Confirm().Await(() => Worn(eGreatSword) == blade && Value(eFPC_DefenseReduce) == 250);
        // The realm and the client work out the score separately, and both have to reach the same
        // number.
        int score = EquipmentShare.ScoreOf(game.Server, eGreatSword, game.OnRealm.PieceAt(Outfits.PlaceOf(EquipmentRules.RolePlaces, eGreatSword))!);
        game.Check(EquipSheet.ScoreOf(BagManager.Instance.GetEquipByPart(eGreatSword)!.Clone()) == score);

        TapPiece(game, old).See("ui_tips_contrast");
        game.Picture("compares his old blade, which has less to tell");
        // The old blade has fewer lines, yet the titles of the two tips have to stand level, to
        // within a pixel.
        game.Check(MathF.Abs(HeightOf("ui_tips") - HeightOf("ui_tips_contrast")) < 1).Press(Key.Escape);

        game.Tap($"equipList/{(int)eGreatSword}/equipIcon");
        foreach (string words in (string[])["升星属性", "24%属性加成", "强化属性", "附加属性", "12.5%", "已激活", "特技", "套装效果", "可镶嵌", "雷大锤"])
            game.Read(words);
        // The list is longer than its panel, so its position is set by hand to bring the lower
        // lines into the pictures.
        var list = game.See("ui_tips/panel_attribute").Get<ScrollView>();
        list.Position = new(0, 330);
        game.Picture("has scrolled to the middle");
        list.Position = new(0, 660);
        game.Picture("has scrolled to the end").Press(Key.Escape);

        // The wood of the player's ring also activates the fire of the blade that his clone wears.
        game.OnRealm.SetPiece(Outfits.PlaceOf(EquipmentRules.ClonePlaces, eGreatSword), Grown(game.OnRealm.Server, blade));
        PreparedClone.Call(game.OnRealm);
        game.Check(game.OnRealm.Retinue.Clone!.Value(eFPC_DefenseReduce) == 250);

        // The height of the window's title on the screen, in pixels.
        float HeightOf(string tips) => UIManager.Instance.GetUICamera()!.ToScreen(game.See($"{tips}/Label_name").WorldPosition).Y;
    }

    [Chapter]
    static void AStoredPieceKeepsItsGrowth(Playing game)
    {
        uint blade = Piece(eGreatSword, 50, Purple);
        game.Enter(new(Level: 50, With: player => player.Give(Grown(player.Server, blade)))).Tap("package").Tap("tab/btnDepot");
        // The score in the bag is the measure: a piece that lost its growth in the depot would
        // show another one.
        string score = TapPiece(game, blade).TextOf("ui_tips/Label_score/Label_score");
        game.Tap("btnmoveTodepot").Await(() => PlaceOf(blade) == 0);
        game.Tap("storehosePanel/0/bankIcon").Read("特技").Check(game.TextOf("ui_tips/Label_score/Label_score") == score);
        game.Tap("btnmoveToBag").Await(() => PlaceOf(blade) != 0);

        // The tips of a piece that the player does not own have no button, whichever window has shown tips before.
        TipsManager.Instance.ShowCommonInfo(new ItemInfo(blade, 0, 1, 0), null);
        game.Read("套装效果").Gone("btnmoveToBag").Press(Key.Escape);
    }

    [Chapter]
    static void ASoldPieceKeepsItsGrowth(Playing game)
    {
        uint blade = Piece(eGreatSword, 50, Purple);
        game.Enter(new(Level: 50, Gold: 5000, With: player => player.Give(Grown(player.Server, blade)))).Tap("package");
        string score = TapPiece(game, blade).TextOf("ui_tips/Label_score/Label_score");
        game.TapText("出售").Tap("Button_SaleItem").Confirm().Await(() => PlaceOf(blade) == 0);
        // After the restart the list of sold pieces cannot come from the client's memory, so the
        // growth must have been kept by the realm.
        game.Restart().Tap("package").Tap("recovery").Tap("HuiShouPanel/0/HuiShouIcon").Read("特技").Picture("finds the sold blade");
        game.Check(game.TextOf("ui_tips/Label_score/Label_score") == score).Tap("btnHSToBag").Confirm().Await(() => PlaceOf(blade) != 0);
        game.Tap("Sprite_back").Check(TapPiece(game, blade).TextOf("ui_tips/Label_score/Label_score") == score);
    }

    [Chapter]
    static void DiscardingAWornOutRod(Playing game)
    {
        game.Enter(new(Level: 20));
        // Only MaxDurability is given, so the rod's remaining durability stays at its default.
        game.OnRealm.SetPiece(
            Outfits.PlaceOf(EquipmentRules.RolePlaces, eGreatSword), new(EquipmentRules.FishingRod) { Equipment = new() { MaxDurability = 5000 } });
        game.Tap("package").See($"equipList/{(int)eGreatSword}/sprite_mask");
        // A worn-out rod does not return to the bag: it is gone, and the player has 10 gold.
        TakeOff(game, eGreatSword).Read("钓竿").Await(() => ItemSteps.Gold == 10).Check(PlaceOf(EquipmentRules.FishingRod) == 0);
    }

    [Chapter]
    static void SeeingAnotherDisarm(Playing game)
    {
        var guest = game.Enter(new(Level: 20)).Join(new(Level: 20, Name: "白鹿青崖"));
        game.Await(() => WeaponInSight() > 0);
        guest.Send(new TakeOffEquipment((uint)eGreatSword));
        game.Await(() => WeaponInSight() == 0);

        // Gives null while the guest is out of sight. Null is neither above 0 nor equal to 0, so a
        // guest who vanishes does not pass for one who has put his weapon away.
        long? WeaponInSight() => PlayerManager.Instance.getPlayerOther((int)guest.Id)?.SGcharacter_other_property?.weapon;
    }

    /// <summary>Players see the pieces of others by links in the chat and by the window of another player. This chapter calls the tips of both
    /// directly.</summary>
    [Chapter]
    static void PiecesOfOthers(Playing game)
    {
        uint blade = Piece(eGreatSword, 30, Orange);
        game.Enter(new(Level: 30));
        var tips = TipsManager.Instance;
        tips.ShowOtherPlayerUrlInfo(new(blade, 0, 1, 0), blade, 7, 3, "乙", 0, 5001, [], ["", "4/20", "0/0"], 30, 2, 4, 35);
        game.Read("+7").Read("会心抵抗").Picture("sees the piece of a link").Gone("right_left").Press(Key.Escape);
        // A text that is no pair of numbers must open no tips at all.
        tips.ShowOtherPlayerUrlInfo(new(blade, 0, 1, 0), blade, 7, 3, "乙", 0, 5001, [], ["", "nonsense"], 0, 0, 0, 0);
        game.Wait(0.2f).Gone("ui_tips");

        // The entry has to be there before the call below, which passes only the piece and its
        // slot. The +5 and the 33 can be read only if the tips look them up here.
        OtherPlayerInfoManager.Instance.EquipData[eGreatSword] =
            new() { templateId = blade, intensifyLevel = 5, shuxingtype = [4, 0, 0, 0], shuxingvalue = [33, 0, 0, 0] };
        tips.ShowOtherPlayerCommonInfo(new(blade, 0, 1, 1) { wearPos = eGreatSword }, null);
        game.Read("+5").Read("附加属性").Read("33");
    }

    [Chapter]
    static void DressingTheClone(Playing game)
    {
        uint blade = Piece(eGreatSword, 10, White);
        game.Enter(new(Level: 40, Gold: 100_000, Items: [(blade, 1), (AdvanceStone, 99)]));
        // At level 40 the button only tells when the clone becomes available.
        game.Tap("package").Tap("btnFenShenChange").Read("分身二转后开放").Press(Key.Escape);

        PreparedClone.Call(game.RiseTo(42).OnRealm);
        // The realm calls the clone, and the client learns of him a little later.
        game.Await(() => FenShenManager.HasBody);
        var clone = game.OnRealm.Retinue.Clone!;
        var (own, attack) = (Worn(eGreatSword), clone.Value(eFPC_PAttackUL));
        game.Tap("package").Tap("btnFenShenChange").Read("青岚的分身");
        TapPiece(game, blade).Tap("right_left").Confirm().Await(() => OnClone() == blade).Picture("has armed the clone");
        game.Check(Worn(eGreatSword) == own && clone.Value(eFPC_PAttackUL) > attack);
        // The tap marks the clone's slot, so that the check after the shop can show that the mark
        // has gone.
        game.Tap($"equipList/{(int)eGreatSword}/equipIcon").Press(Key.Escape).See($"equipList/{(int)eGreatSword}/equipIcon/xz");
        // A shop has covered the bag. When the bag shows again, it names the one who would wear the next piece, here the player himself.
        game.Tap("btnDaiBi").Tap("80000107").Tap("close_active").Tap("tab/bag").Check(game.TextOf("sprite_menpai/name") == "青岚");
        game.Check(Playing.Find($"equipList/{(int)eGreatSword}/equipIcon/xz") is null).Press(Key.Escape);

        game.TapFunction("equip").Tap("Table/Table2").Tap("userinfo/btnFenShenChange").Picture("has chosen an empty slot of the clone");
        game.Tap($"userinfo/{(int)eGreatSword}/icon");
        while (!Advance(game)) game.Wait(0.2f);
        // One success leads from white to yellow. The player's own weapon has to stay as it was,
        // since only the clone's was chosen.
        game.Check(OnClone() == Piece(eGreatSword, 10, Yellow) && Worn(eGreatSword) == own);

        game.Restart().Tap("package").Tap("btnFenShenChange");
        // What the clone takes off goes into the player's bag.
        TakeOff(game, eGreatSword).Await(() => OnClone() == 0 && PlaceOf(Piece(eGreatSword, 10, Yellow)) != 0);

        static uint OnClone() => BagManager.Instance.GetFenShenEquipByPart(eGreatSword)?.templateId ?? 0;
    }

    /// <summary>
    /// An empty slot gives 0, which the chapters use to check that nothing is worn.
    /// </summary>
    static uint Worn(eEquipPart part) => BagManager.Instance.GetEquipByPart(part)?.templateId ?? 0;
    static int Value(eFighintPropertyCate kind) => Me.fightProperty.GetValue(kind);

    /// <summary>The place of an item in the bag, or 0 if the bag holds none.</summary>
    static ushort PlaceOf(uint item) => ItemManager.GetInstance().GetItemByTempId((int)item)?.instanceId ?? 0;

    /// <summary>
    /// A missing item would give the path bagPanel/0/icon, so the piece has to be in the bag.
    /// </summary>
    static Playing TapPiece(Playing game, uint item) => game.Tap($"bagPanel/{PlaceOf(item)}/icon");
    /// <summary>
    /// Done when the bag holds no such item, so this works only for a piece of which there is a
    /// single copy.
    /// </summary>
    static Playing PutOn(Playing game, uint item) => TapPiece(game, item).Tap("right_left").Confirm().Await(() => PlaceOf(item) == 0);
    /// <summary>
    /// Returns right after the tap, because the outcome differs: callers wait for the empty slot or
    /// for a refusal.
    /// </summary>
    static Playing TakeOff(Playing game, eEquipPart part) => game.Tap($"equipList/{(int)part}/equipIcon").TapText("卸下");

    /// <summary>Pays for one attempt to advance the selected piece. True if the attempt has succeeded.</summary>
    static bool Advance(Playing game)
    {
        // Both are noted before the tap. The gold falls with success and failure alike, so it
        // tells that the realm has answered; the kind changes only when the piece has become one
        // of the next quality. A piece has to be selected.
        var (kind, gold) = (AdvancedManager.Instance.SelectVo!.Id, CharacterPlayer.character_asset!.gold);
        // The short wait lets the selected piece follow the gold.
        game.Tap("Button_Advance").Await(() => CharacterPlayer.character_asset!.gold < gold).Wait(0.1f);
        return AdvancedManager.Instance.SelectVo!.Id != kind;
    }
}
