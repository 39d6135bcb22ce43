/*
 * Plays pet scenes with a real client and a realm in one process, and compares what both sides and
 * the open windows say. Playing.As prepares a role that already has a fox; the With callback adds
 * or changes pets before the client sees them. The tests then tap through windows, send messages
 * as the client would, or change the realm's pet directly. Because answers arrive later, each step
 * awaits a visible effect before the next one or the final check relies on it.
 */
using Showcase;
using static Showcase.PreparedPets;

namespace Client.Tests;

public sealed class PetTests
{
    static PetManager Pets => PetManager.Instance;

    [Fact]
    public void A_deleted_skill_leaves_the_pet_that_the_server_names()
    {
        using var game = Playing.As(new(Level: 20, With: player => Add(player, Hare)));
        // The fox that every prepared role has comes first in the list, and an added pet follows
        // at index 1.
        var (fox, hare) = (Pets.DictionaryPetData[0], Pets.DictionaryPetData[1]);
        var (ofFox, ofHare) = (fox.SkillIdList[0].tpl_id, hare.SkillIdList[0].tpl_id);
        game.TapFunction("pet").See("btnout");
        // The window has the fox selected while the message names the hare, so a client that
        // applied the answer to the selected pet would change the wrong one.
        new GCAskPetSkillActive(hare.InstanceId, 0, deletes: true).Send();
        game.Await(() => hare.SkillIdList[0].tpl_id != ofHare);
        Assert.Equal((fox, ofFox), (Pets.SelectPetData, fox.SkillIdList[0].tpl_id));
    }

    [Fact]
    public void A_fallen_pet_that_becomes_a_partner_is_not_out_at_the_next_login()
    {
        using var game = Playing.As(new(Level: 20));
        game.OnRealm.Retinue.Pet!.Fall(game.OnRealm);
        // The partner request must not go out before the client has seen the fall, since the test
        // is about a pet that is already down.
        game.Await(() => !game.Me.m_kPet.Exists);
        PetManager.SendAskSZpet(Pets.DictionaryPetData[0].InstanceId, 0);
        // The new login rebuilds the client's state from the realm, which shows whether the realm
        // itself still counts the pet as out.
        game.Await(() => Pets.IsPartner(Pets.DictionaryPetData[0])).Wait(12).Relogin().Wait(1);
        Assert.Equal((0ul, false), (Pets.OutPetId, game.Me.m_kPet.Exists));
    }

    [Fact]
    public void The_window_follows_the_wounds_of_a_pet_and_keeps_the_points_that_are_being_spread()
    {
        using var game = Playing.As(new(Level: 30, With: player =>
        {
            var fox = player.Role.State<Realm.PetState>().OutPet!;
            (fox.Level, fox.Spent) = (20, [0, 0, 0, 0]);
        }));
        var (pet, health) = (game.OnRealm.Retinue.Pet!, "attribute/0/currentLabel");
        game.TapFunction("pet");
        pet.Suffer(pet.MaxHp / 2, game.OnRealm);
        pet.Restore(health: 1, mana: 0);
        // The condition reads pet.Hp anew at each try, so it still matches if the health moves on
        // while the label catches up.
        game.Await(() => game.TextOf(health).StartsWith($"{pet.Hp}/", StringComparison.Ordinal));
        game.Await(() => game.TextOf(health) == $"{pet.MaxHp}/{pet.MaxHp}", patience: 60);

        game.Tap("attribute/addPointButton").Tap("list/1/btnPlus");
        // The level is copied before the gain, because pet.Level changes with it and the wait
        // below needs the old value.
        int level = pet.Level;
        Realm.PetLevels.Gain(game.OnRealm, pet.Owned, 1_000_000);
        game.Await(() => Pets.SelectPetData!.PetLv > level).Wait(0.2f);
        // The level-up has refreshed the window by now, and the point that was placed but not yet
        // confirmed must still be there.
        Assert.Equal("+1", game.TextOf("list/1/num/lable"));
    }

    [Fact]
    public void A_bound_piece_takes_bound_materials_and_leaves_those_that_can_be_sold()
    {
        using var game = Playing.As(new(Level: 28, Gold: 50000, Items: [(PetSamples.Whetstone, 9)]));
        // The role now has nine free whetstones from the start and nine bound ones, 18 in all, and
        // the piece to strengthen is bound.
        game.OnRealm.Give(new Realm.Goods(PetSamples.Bell) { Bound = true }, new Realm.Goods(PetSamples.Whetstone, 9) { Bound = true });
        game.Await(() => Pets.PetEquipmentInfoList.Count == 1);
        new C2S_823_GCReqPetEquipIntensify(Pets.PetEquipmentInfoList.Values.Single(), false).Send();
        game.Await(() => Pets.PetEquipmentInfoList.Values.Single().intensifyLevel == 1);
        var free = game.OnRealm.Role.Bag.Stacks.Values.Where(stack => stack.Item == PetSamples.Whetstone && !stack.Bound);
        Assert.Equal(9, free.Sum(stack => stack.Count));
        // Fewer than 18 in all, with all nine free ones left, means that the price came out of the
        // bound stack.
        Assert.True(game.OnRealm.Role.Owns(PetSamples.Whetstone) < 18);
    }

    [Fact]
    public void The_trade_window_keeps_nothing_of_the_pet_before_and_closes_for_one_that_is_gone()
    {
        using var game = Playing.As(new(Level: 30, With: player =>
        {
            // The hare wears a piece in slot 1 and the panda has neither pieces nor skills, so
            // anything that the window shows for the panda in these places is left over from the
            // hare.
            Add(player, Hare).Worn[1] = new(PetSamples.Bell);
            Add(player, Panda).Skills.Clear();
        }));
        Pets.SendAskLinkPetInfoMsg(Pets.DictionaryPetData[1].InstanceId);
        game.See("equipList/1/equipIcon");
        Pets.SendAskLinkPetInfoMsg(Pets.DictionaryPetData[2].InstanceId);
        game.Gone("equipList/1/equipIcon").Gone("skill/0/Texture");
        // No pet answers to the id 1, so the window must close instead of staying on the panda.
        Pets.SendAskLinkPetInfoMsg(1);
        game.Gone(PetShowView.Window);
    }

    [Fact]
    public void The_strengthening_of_magic_attack_gives_what_its_preview_has_promised()
    {
        const uint wits = 302005001, spring = 302008001;
        using var game = Playing.As(new(Level: 30, Gold: 500, Items: [(PetRules.StrengthenPotion, 1)],
            With: player => player.Role.State<Realm.PetState>().OutPet!.Skills = [wits, spring]));
        string promised = game.TapFunction("pet").Tap("ui_pet/tab/tab3").Tap("itemButton/3").TextOf("shuxingLabel/number");
        // If both labels were equal already, the wait after the tap would succeed at once and
        // prove nothing.
        Assert.NotEqual(promised, game.TextOf("shuxingLabel/Label"));
        game.Tap("strengthenButton").Await(() => game.TextOf("shuxingLabel/Label") == promised);
        // The realm's value is read after the strengthening. The upper end of the promised range,
        // behind the "~", must be exactly this number.
        Assert.EndsWith($"~{game.OnRealm.Retinue.Pet!.Value(eFighintPropertyCate.eFPC_MAttackUL)}", promised);
    }

    [Fact]
    public void The_pets_of_another_replace_those_inspected_before()
    {
        using var game = Playing.As(new(Level: 20, With: player => Add(player, Hare)));
        // Sends the same answer twice. A client that appended instead of replacing would list four
        // pets.
        for (int i = 0; i < 2; i++) game.OnRealm.Send(Realm.PetMessages.Inspected(game.Server, game.OnRealm.Role));
        game.Wait(0.5f);
        Assert.Equal([(6001, true), (6003, false)], OtherPlayerPetDataManager.otherpetList.Select(pet => (pet.Id, pet.BOutFight)));
    }

    [Fact]
    public void The_fused_pet_is_selected_also_if_another_one_has_come_out()
    {
        using var game = Playing.As(new(Level: 20, Gold: 20000, Items: [(PetRules.LuckyStar, 9), (PetRules.CleverStone, 1)], With: player =>
        {
            AddMutant(player, Hare);
            AddMutant(player, Crane);
            Add(player, Panda);
        }));
        game.TapFunction("pet").Tap("ui_pet/tab/tab2").Tap("training/tab/tab2").Tap("btnShowMainPetList").Tap("btnSelectInosculatePet");
        game.Tap("btnShowAssistantPetList").Tap("btnSelectInosculatePet").Tap("LuckyStar/check").Tap("btnPreview");
        game.Tap("Preview/btnInosculate").See("Result");
        // Both pets are noted while the result is still open, before another pet comes out and
        // could move the selection.
        var (fused, panda) = (Pets.SelectMainPet, Pets.DictionaryPetData.Find(pet => pet.Id == Panda)!);
        Pets.SendAskSetPetStatus(panda.InstanceId, (byte)petState.OutFigt);
        // The panda must be out before the result is closed, because closing it is the step that
        // selects a pet.
        game.Await(() => Pets.CurrentPet == panda).Tap("btnInosculateResult").See("btnout");
        Assert.Equal(fused, Pets.SelectPetData);
    }

    [Fact]
    public void A_pet_that_was_asked_for_is_shown()
    {
        using var game = Playing.As(new(Level: 20, With: player => Add(player, Hare)));
        foreach (var pet in Pets.DictionaryPetData)
        {
            var me = CharacterPlayer.character_property;
            new GCAskOtherPlayerInfo((uint)me.getRoleID(), 1, 1, pet.InstanceId).Send();
            game.See(UiNameConst.ui_petInfo);
            Assert.Equal(pet.PetName, game.TextOf("ui_petInfo/show/data/name"));
            // Without this, See would find the window of the previous pet in the next round, and
            // the name could be read too early.
            game.CloseWindows();
        }
    }

    [Fact]
    public void A_pet_that_fell_beside_its_master_returns_after_he_has_risen()
    {
        using var game = Playing.As(new(Level: 10, Map: PreparedRole.Meadow));
        game.Slay().OnRealm.Retinue.Pet!.Fall(game.OnRealm);
        // Waits until the client knows of the dead pet before the master returns to the city, so
        // that the return has a pet to bring back.
        game.Await(() => Pets.DeadPetId != 0).Tap("Function/btnObj/Btn_GoCity");
        game.Await(() => Pets.CurrentPet is not null, patience: 30);
    }

    [Fact]
    public void The_realm_sells_no_pet_whose_score_is_too_low()
    {
        // Aptitudes of 1000 throughout push the hare's score below what the realm accepts for
        // sale.
        using var game = Playing.As(new(Level: 40, With: player => Array.Fill(Add(player, Hare).Aptitudes, 1000)));
        var hare = Pets.DictionaryPetData[1];
        // Asks the price that the item's own template suggests, so the price gives no reason to
        // refuse and only the score is left.
        Pets.SendAskConsalePetGrounding(hare.InstanceId, (uint)ItemTemplate.Of(hare.SG_petItem.petItemId).consultPrice);
        game.Read("宠物评分不足").Check(game.OnRealm.Role.State<Realm.PetState>().Pets.Count == 2);
    }

    [Fact]
    public void A_piece_keeps_its_strengthening_in_the_warehouse()
    {
        using var game = Playing.As(new(Level: 30,
            With: player => player.Give(new Realm.Goods(PetSamples.Bell) { Equipment = new() { StrengthenLevel = 3 } })));
        game.Tap("package").Tap("btnDepot").DoubleTap(ItemSteps.CellOf(PetSamples.Bell) + "/icon").Await(() => Pets.PetEquipmentInfoList.Count == 0);
        // The restart between putting the piece away and taking it back shows that the level is
        // stored with the piece and not just remembered by the running client.
        game.Restart().Tap("package").Tap("btnDepot").Wait(0.5f).DoubleTap("0/bankIcon");
        // While the list is empty the comparison is null == 3, which is false, so the wait simply
        // goes on.
        game.Await(() => Pets.PetEquipmentInfoList.Values.SingleOrDefault()?.intensifyLevel == 3);
    }
}
