using Realm;
using static Rules.eEquipPart;
using static Rules.eFighintPropertyCate;
using static Showcase.GemSamples;
using static Showcase.ItemSteps;
using static Showcase.PreparedOutfit;

namespace Showcase;

static class GemChapters
{
    const uint ColdIron = 5000102;

    static int Power => CharacterPlayer.character_property.getFightPower();
    static int Diamonds => CharacterPlayer.character_asset!.diamond;
    static InlayManager Inlays => InlayManager.Instance;

    [Chapter]
    static void SettingGems(Playing game)
    {
        game.Enter(new(Level: 10, Items: [(Flame, 3), (Flame + 2, 1)])).TapFunction("equip").Tap("Table/Table4");
        var (power, attack) = (Power, game.OnRealm.Role.Value(eFPC_PAttackUL));
        ChoosePiece(game, eGreatSword).Read("20级解锁").Check(Inlays.SelectGems.Count == 1).Picture("has a gem for the weapon");
        game.Tap("itemGrid/0").Await(() => Inlays.InlayInfo[eGreatSword].Gems[0].Id == Flame && Power > power).Picture("has set it");
        game.Check(Owned(Flame) == 2 && game.OnRealm.Role.Value(eFPC_PAttackUL) == attack + 4).Tap("itemGrid/0").Read("没有空余的孔位");
        game.Tap("itemBtn").Read("25级开放");

        // The page would not send these two requests, and the realm refuses them.
        new GCAskInlayGem { part = (byte)eGreatSword, index = 1, id = Flame }.Send();
        new GCAskInlayGem { part = (byte)eShoes, id = Flame }.Send();
        game.Read("还没有开启").Read("不能镶在这个部位");

        ChoosePiece(game, eShoes).Tap("middle/0/itembg/add").See(FeebView.Window);
        game.Picture("has no gem for the shoes").Press(Key.Escape).Gone(FeebView.Window);
        ChoosePiece(game, eRingRight).Tap("itemGrid/0").Await(() => Inlays.InlayInfo[eRingRight].Gems[0].Id == Flame);
        game.Check(Inlays.InlayInfo[eRing].Gems[0].Id == 0).Tap("middle/0/btn_remove").Await(() => Owned(Flame) == 2);
        game.Tap("btnFenShen").See("nullTip");
        game.Picture("sees that the clone wears nothing").CloseWindows();

        // Using a gem in the bag selects a piece that can take it, here the ring whose socket is empty.
        game.Open("ui_bag").Use(Flame).Await(() => Inlays.SelectVo is { } piece && InlayManager.WornPart(piece) == eRing);
        game.Picture("is led to a ring");
        game.Restart().Check(Inlays.InlayInfo[eGreatSword].Gems[0].Id == Flame && game.OnRealm.Role.Value(eFPC_PAttackUL) == attack + 4);

        // The higher gem is listed as soon as the player has its level.
        game.RiseTo(14).CloseWindows().TapFunction("equip").Tap("Table/Table4");
        ChoosePiece(game, eGreatSword).Check(Playing.Find("itemGrid/1") is null).RiseTo(15).See("itemGrid/1");
    }

    [Chapter]
    static void GemsOfTheClone(Playing game)
    {
        game.Enter(new(Level: 40, Items: [(Flame, 2)], With: player =>
            Dressing.Put(player.Server, player.Role, EquipmentRules.ClonePlaces, eGreatSword, Piece(eGreatSword, 30, Blue))));
        var (power, clonePower) = (Power, game.OnRealm.Retinue.Clone!.Power);
        game.TapFunction("equip").Tap("Table/Table4").Tap("btnFenShen").Tap("itemGrid/0");
        game.Await(() => Inlays.InlayFenShenInfo[eGreatSword].Gems[0].Id == Flame).Picture("has set a gem for the clone");
        game.Check(game.OnRealm.Retinue.Clone.Power > clonePower).Tap("itemBtn").See("Buttonmake");
        game.Restart().Check(Inlays.InlayFenShenInfo[eGreatSword].Gems[0].Id == Flame && Inlays.InlayInfo[eGreatSword].Gems[0].Id == 0);
        game.Check(Power == power);
    }

    [Chapter]
    static void AtTheFurnace(Playing game)
    {
        const uint Rare = Blood + 6, Third = Flame + 2, GreatLuck = 5100002;
        game.Enter(new(Level: 20, Gold: 3_000_000, Diamonds: 80, Items: [(Third, 15), (Flame, 5), (GreatLuck, 1), (Iron, 99)])).OpenFurnace();
        game.Tap("Button_Select").Tap("Grid/1/CheckBox").Picture("picks a luck stone").Tap("Button_Ok").Check(game.TextOf("prenum") == "85%(25%)");
        game.Picture("is sure to succeed").Tap("Buttom/Button").Read("合成成功").Check(Owned(Third + 1) == 1 && Owned(GreatLuck) == 0);
        game.Tap("max").Check(game.TextOf("Input/Label") == "4").Tap("Buttom/Button").Read("灵玉都不够");

        // The luck stone is used up, so the player is asked before he pays diamonds in its place.
        game.Tap("Buttom/Input").Press(Key.D1).Tap("keys/btnSure").Tap("Buttom/Button").See("ui_luck");
        game.Picture("reads what a stone costs that he lacks").Check(Diamonds == 80).Tap("Button_Ok").Picture("pays diamonds for the stone");
        game.Tap("Buttom/Button").Await(() => Owned(Third + 1) == 2).Check(Diamonds == 50);

        // The player is asked again whenever another luck stone has been used up.
        game.Give(GreatLuck).Tap("Buttom/Button").Await(() => Owned(GreatLuck) == 0).Tap("Buttom/Button").See("ui_luck");
        game.Press(Key.Escape).Gone("ui_luck").Check(Diamonds == 50);

        // Plain gems merge without a luck stone. One bound gem binds only the new gem that it goes into.
        game.OnRealm.Give(new Goods(Flame) { Bound = true });
        game.Await(() => Owned(Flame) == 6).Tap("ItemPanel/Grid/0").Gone("Button_Select").Tap("max").Tap("Buttom/Button").Await(() => Owned(Flame + 1) == 2);
        game.Check(ItemManager.GetInstance().GetBindItemById(Flame + 1) == 1);

        // Whether a merge succeeds is up to chance, so the player merges gems until one merge has failed.
        game.Give(Rare, 99).Tap("TableFormula").Tap("TableGem").Check(LuckStoneManager.Instance.SelectedStone is null);
        while (Owned(Rare) == 99 - 3 * Owned(Rare + 1))
        {
            uint before = Owned(Rare);
            game.Tap("Buttom/Button").Await(() => Owned(Rare) < before).Wait(0.2f);
        }
        game.Read("合成失败").Picture("has failed", settle: 0.3f);

        game.Tap("TableFormula").Tap("max").Picture("makes ore by a formula").Tap("Buttom/Button").Await(() => Owned(Iron) == 4);
        uint ore = Owned(ColdIron);
        game.Check(ore > 0 && FormulaManager.Instance.SelectVo?.Id == (int)ColdIron).Restart().Check(Owned(ColdIron) == ore);
    }

    [Chapter]
    static void TransformingAGem(Playing game)
    {
        game.Enter(new(Level: 20, Diamonds: 3, Items: [(Flame, 2)])).OpenTransforming().Tap("selectTar").Read("请先选择要转化的宝石");
        game.TapGem(0).Tap("btnTransform").Read("请先选择想要的宝石").Tap("selectTar").Picture("chooses what it shall become").TapTarget(0);

        // Closing the window clears the selected gem.
        game.Tap("btnCloseEquipProduce").OpenTransforming().Tap("btnTransform").Read("请先选择要转化的宝石").Check(Diamonds == 3);

        game.TapGem(0).Tap("selectTar").TapTarget(0).Tap("btnTransform").Await(() => Owned(Thunder) == 1).Check(Owned(Flame) == 1 && Diamonds == 1);
        game.Tap("btnTip").Picture("has transformed it, and reads the help").Tap("btnTip").Gone("right/tip").Tap("btnTip").Tap("tipClose");
        game.TapGem(0).Tap("selectTar").TapTarget(1).Tap("btnTransform").Read("灵玉不足").Restart().Check(Owned(Thunder) == 1 && Owned(Flame) == 1);
    }

    [Chapter]
    static void InheritingFromAnOldBlade(Playing game)
    {
        uint old = Piece(eGreatSword, 30, Orange);
        game.Enter(new(Level: 40, Gold: 60_000, With: player => player.Give(Grown(player.Server, old))));
        game.TapFunction("equip").Tap("Table/Table5").Tap("Button_Inherit").Read("请先选择要继承的装备");
        game.Tap("Inherit/Item2").Picture("picks the old blade").Tap($"EquipPanel/{old}").Tap("Button_Inherit").Read("请先选择继承的内容");
        game.Tap("choose2").Picture("will pass on its strengthening");
        int power = Power;
        game.Tap("Button_Inherit").Read("继承成功").Check(Blade.intensifyLevel == 12 && Power > power && Gold == 57_700).Picture("has inherited");

        // New properties that were rolled and not saved yet are inherited together with the refined ones.
        game.Change(game.PlaceOf(old), record => record with { NextRefinements = record.Refinements });
        // The request for refining alone uses the number that means stars in other requests, so the stars must stay as they are.
        game.Tap("Inherit/Item2").Tap($"EquipPanel/{old}").Tap("choose2").Read("须高于");
        game.Tap("choose1").Picture("compares what refining has given").Tap("Button_Inherit");
        game.Await(() => Gold == 55_400).Restart();
        game.Check(Blade is { intensifyLevel: 12, starLevel: 0, RefineAtrb: [{ Value: 12 }, _, _, _], RefineAtrbNext.Count: 4 });
    }

    static EquipmentStruct Blade => BagManager.Instance.GetEquipByPart(eGreatSword)!;

    static Playing ChoosePiece(Playing game, eEquipPart part) =>
        game.Tap($"InlayGrid/{Inlays.ShownPieces.FindIndex(piece => InlayManager.WornPart(piece) == part)}");
}
