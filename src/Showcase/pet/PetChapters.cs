/*
 * Plays scripted tours of everything a player does with pets, each on a freshly prepared role. A
 * chapter is one long chain of taps, readings, waits and pictures on the same Playing object, so a
 * step works only in the window that the step before has left open. What the client believes is
 * read through Pets, what the realm holds through game.OnRealm, and many checks compare the two.
 * Restart and Relogin stand where a result must outlast the session. The prepared fox comes first
 * among the role's pets, and those added through With follow in the order of the calls.
 */
using Realm;
using static Showcase.PetSamples;
using static Showcase.PreparedPets;

namespace Showcase;

static class PetChapters
{
    /// <summary>
    /// ClawSkill is compared with tpl_id on the client and with CastSkill on the realm, so both
    /// sides must use the same number. HideBook is an item, not a skill.
    /// </summary>
    const uint ClawSkill = 300003001, HideBook = 11000001;

    /// <summary>
    /// Asks for the instance at every use instead of keeping it, so no chapter relies on the
    /// manager staying the same object across a Restart.
    /// </summary>
    static PetManager Pets => PetManager.Instance;

    /// <summary>
    /// Needs a role without the prepared fox. PreparedPets gives one from the level of the pet
    /// function on, so this role enters with no level stated and earns its pet from the egg.
    /// </summary>
    [Chapter]
    static void TheFirstPet(Playing game)
    {
        game.Enter(new(Map: PreparedRole.Meadow)).RiseTo(2).Gone("top_left/pet").TapFunction("pet").Read("玉兔").Picture("has no pet, and sees the handbook");
        game.Tap("ui_pet/tab/tab1").Read("您还没有宠物").Tap("shenshou").Read("云中小龙").Tap("SsGrid/1/hand_book_select_pet").Tap("shenshou");
        // Tapping the tab that is already open keeps the chosen entry, so the index is still 1.
        // Going to the other tab and back starts again at entry 0.
        game.Check(Pets.curIndexPet == 1).Tap("putong").Tap("shenshou").Check(Pets.curIndexPet == 0);
        game.Tap("BtnFind").Tap("handbook/tab/tab2").Read("墨纹虎").Picture("looks at a mutant").Tap("BtnClose").Tap("btnClosePet");

        // Exists speaks of the figure in the world, not of the entry in the pet list, so this
        // waits until the hatched fox really stands there.
        game.Picture("is offered his first egg").Tap("ui_quickUse/ButtonQuick").Read("小狐狸").Await(() => game.Me.m_kPet.Exists);
        game.TapFunction("pet").Read("休息").Tap("btnout").Await(() => !game.Me.m_kPet.Exists);
        // Calling takes longer than three seconds. The check after the wait proves that the fox
        // does not come at once, and the sign of the call must still be showing.
        game.Tap("btnout").Wait(3).Check(!game.Me.m_kPet.Exists).See("data/calling");
        game.Picture("calls his fox");
        game.Await(() => game.Me.m_kPet.Exists).Read("休息").Tap("btnClosePet");
        game.Restart().Await(() => game.Me.m_kPet.Exists);
        game.Tap("Skill_Auto_Attack").Await(() => Pets.CurrentPet!.pet_property.exp > 0, patience: 90).Picture("hunts with it");
        // A new level can use up the experience, so either some experience or a level above 1
        // proves that the hunt was saved. If no pet is called, CurrentPet is null and the pattern
        // fails.
        game.Restart().Check(Pets.CurrentPet is { pet_property.exp: > 0 } or { PetLv: > 1 });

        game.OnRealm.Retinue.Pet!.Fall(game.OnRealm);
        // The client must first see the fox vanish. Otherwise the last wait could be met by the
        // figure from before the fall and would say nothing about the login.
        game.Await(() => !game.Me.m_kPet.Exists).Relogin().Await(() => game.Me.m_kPet.Exists);
    }

    /// <summary>
    /// Disturbs the call of a pet in several ways: another selection, a hidden interface, mining,
    /// the player's fall and the pet's own return. After most of them ui_collect must be gone,
    /// since a bar left behind would mean a call that never ended.
    /// </summary>
    [Chapter]
    static void WhileAPetIsCalled(Playing game)
    {
        const int vein = 7000131;
        // A function and not a value, because the ore is looked up anew each time: it is null
        // before the client has loaded it and null again once it has been mined.
        var ore = () => CollectionManager.Instance.GetCollection(vein);
        game.Enter(new(Level: 30, Map: PreparedRole.Forest, With: player => Add(player, Hare)));
        var cell = game.Server.Row<CollectionRow>(vein)!.Cell;
        // Stands beside the vein, not on it: for a cell at (10, 10) the player goes to (12, 9).
        // Both the ore and the fox must be there before the steps that use them.
        game.GoTo(PreparedRole.Forest, (cell.X + 2, cell.Z - 1)).Await(() => ore() is not null && game.Me.m_kPet.Exists);

        // While the pet is being called, the player selects the hare. The hare must stay selected.
        game.TapFunction("pet").Tap("btnout").Await(() => !game.Me.m_kPet.Exists).Tap("btnout").Tap("petList/1/show_select_pet");
        var hare = Pets.SelectPetData!;
        // Id is the kind of the pet, while InstanceId tells one pet from another. The second
        // comparison makes sure that the arrival of the fox has not replaced the selected entry.
        game.Await(() => game.Me.m_kPet.Exists).Gone("ui_collect").Check(hare.Id == (int)Hare && Pets.SelectPetData == hare);

        // A wedding hides the open window for a while. Then the player goes on with the hare.
        UIManager.Instance.OpenOrHideAllUI(false);
        game.Wait(1);
        UIManager.Instance.OpenOrHideAllUI(true);
        // This time the call is already running when the interface is hidden, and the hare must
        // still arrive.
        game.Tap("btnout").Wait(1);
        CutSceneManager.Instance.HideUI();
        game.Wait(5);
        CutSceneManager.Instance.ShowUI();
        // Without a figure the comparison is null, which equals neither true nor false, so both
        // this wait and the one for the fox below go on until there is a pet to compare.
        game.Await(() => game.Me.m_kPet?.Is(hare.InstanceId) == true).Gone("ui_collect");

        // The same path now picks the fox, because the called pet stands first in the list: entry
        // 1 was the hare while the fox was out, and the two change places with each call.
        game.TapFunction("pet").Tap("petList/1/show_select_pet").Tap("btnout").Tap("btnClosePet").TapFigure(ore()!.Node);
        game.Picture("mines while he calls the fox").Await(() => game.Me.m_kPet?.Is(hare.InstanceId) == false);
        // Mining has to finish as well, although the call ran at the same time.
        game.Await(() => ore() is null).Gone("ui_collect");

        // If the player falls while he calls a pet, the pet comes after his revival.
        game.TapFunction("pet").Tap("petList/1/show_select_pet").Tap("btnout").Tap("btnClosePet").Slay().Wait(6);
        game.Tap("Function/btnObj/Btn_GoCity").Await(() => game.Me.m_kPet?.Is(hare.InstanceId) == true);

        // A pet that has fallen comes back by itself while the player calls it. That ends the call, so he can send the pet to rest at once.
        game.OnRealm.Retinue.Pet!.Fall(game.OnRealm);
        // With the hare fallen, entry 1 is the hare again. The six seconds bring its own return
        // close, so that it happens during the call that starts next.
        game.Await(() => !game.Me.m_kPet.Exists).TapFunction("pet").Tap("petList/1/show_select_pet").Check(Pets.SelectPetData == hare).Wait(6);
        game.Tap("btnout").Await(() => game.Me.m_kPet.Exists).Wait(0.3f).Check(Playing.Find("ui_collect") is null);
        // The five seconds give a call that was still running the time to bring the hare back,
        // which the last check would notice.
        game.Tap("btnout").Await(() => !game.Me.m_kPet.Exists).Wait(5).Check(!game.Me.m_kPet.Exists);
    }

    /// <summary>
    /// Takes one pet through feeding, points, skills and slots. The role carries just one of most
    /// items, so the steps that use them up cannot be repeated.
    /// </summary>
    [Chapter]
    static void RaisingAPet(Playing game)
    {
        (uint, int)[] items = [(PetManager.PETITEM_2, 2), (PetRules.ResetGrass, 1), (ClawBook, 1), (HideBook, 1), (PetRules.SlotKey, 1)];
        game.Enter(new(Level: 6, Map: PreparedRole.Meadow, Items: items)).TapFunction("pet");
        // The waits below read this one object until the restart, so they rely on the client
        // changing it in place when the realm answers.
        var pet = Pets.SelectPetData!;
        game.Tap("addExp").Tap("ExpPanel/Grid/1").Await(() => pet.PetLv == 9).Picture("feeds a fruit").Tap("closeExp");

        game.Tap("attribute/addPointButton").Tap("list/1/btnPlus").Tap("list/1/btnPlus").Tap("list/1/btnReduce");
        // Two points added and one taken back leave 11, so there were 12 to spend. Dragging the
        // slider to its plus button spends the rest at once.
        game.Check(game.TextOf("potential/Label") == "11").Drag("list/0/scroll", "list/0/btnPlus").Check(game.TextOf("potential/Label") == "0");
        game.Picture("spreads its points").Tap("btnAddPoint").Await(() => pet.PointN == 0).Wait(0.2f);
        // The client works out the attributes by itself, and the realm does so in Sheet. The
        // totals must agree in number, order and value.
        game.Check(PetManager.SetPetAttribute(pet).Totals.SequenceEqual(game.OnRealm.Pets.OutPet!.Sheet(game.Server, true).Totals));
        // The reset gives back 32 points, more than the 12 that were just spent, so it also frees
        // those spent before. Confirming without touching a slider then spends them all.
        game.Tap("btnReset").Await(() => pet.PointN == 32).Tap("right/addPointButton").Tap("btnAddPoint").Await(() => pet.PointN == 0);

        game.Tap("petAddPointPanel/close").Tap("xuexi").Tap("btnSkillBook").Tap("learnSkillList/grid/1/btnSelectLearnSkill");
        // A called pet cannot learn. The first tap shows the refusal, and the same button works
        // only after the pet has gone to rest.
        game.Tap("btnLearnSkill").Read("出战中的宠物无法学习技能").Tap("btnout").Await(() => !pet.BOutFight).Picture("picks a book");
        // Free slots have tpl_id 0, and the learned skills lie before them, so the count is also
        // the index of the first free slot. With two known skills the first book fills index 2 and
        // the claw book index 3.
        int known = pet.SkillIdList.Count(skill => skill.tpl_id > 0);
        game.Tap("btnLearnSkill").Read("技能学习成功").Wait(1.2f).Tap("learnSkillList/grid/0/btnSelectLearnSkill").Tap("btnLearnSkill");
        game.Await(() => pet.SkillIdList[known + 1].tpl_id == ClawSkill).Wait(1.2f);
        // Forgetting a skill closes the gap: the claw skill moves from known + 1 down to known.
        game.Tap($"doubleRowskills/{known}").Tap("btnSkillDel").Await(() => pet.SkillIdList[known].tpl_id == ClawSkill);
        // Slots are counted from 0, so lock 4 belongs to the fifth slot.
        game.Tap("doubleRowskills/4/lock").Picture("opens a fifth slot").Tap("SureUnlockBtn").Await(() => pet.SlotNum == 5);
        game.Check(pet.SkillIdList[known].IsActive).Tap("btnout").Await(() => game.Me.m_kPet.Exists);

        // The player has activated none of the pet's skills, so the pet casts the one that can be cast.
        game.Restart().Await(() => game.Me.m_kPet.Exists).Tap("Skill_Auto_Attack");
        // Mana below its maximum is the sign that the pet has cast something. A pet that is away
        // does not end the wait.
        game.Await(() => game.OnRealm.Retinue.Pet is { } fighter && fighter.Mp < fighter.MaxMp, patience: 240);
    }

    /// <summary>The client and the realm must agree on the pet's active skill when other skills are forgotten.</summary>
    [Chapter]
    static void ChoosingAndForgettingSkills(Playing game)
    {
        const int hide = 302001001, rock = 300004001;
        // The order matters: hide comes first but is not one that can be the active skill, so the
        // claw skill must be found behind it.
        game.Enter(new(Level: 30, With: player => Add(player, Tiger, level: 29).Skills = [hide, ClawSkill, rock])).TapFunction("pet");
        game.Tap("petList/1/show_select_pet").Tap("xuexi").Check(Active() == ClawSkill);
        Forget(0, ClawSkill);
        game.Tap("tab/zizhi").Tap("aptitudeSkill/list/0").Tap("btnSkillActive").Await(() => Active() == rock).Picture("has activated a skill");
        game.Tap("xuexi");
        // Slot 0 now holds the skill activated above. Forgetting it must make both sides fall back
        // to the claw skill, not leave the pet without one.
        Forget(0, ClawSkill);
        game.Relogin().TapFunction("pet").Tap("petList/1/show_select_pet").Check(Active() == ClawSkill);

        // Far more experience than the levels left can take, so the pet stops where it has to
        // evolve and the player is told why.
        PetLevels.Gain(game.OnRealm, game.OnRealm.Pets.Pets[1], 1_000_000);
        game.Read("宠物进化后才能继续升级").Picture("reads why it stops growing", settle: 0.3f);
        game.Tap("tab/shuxing").Read("（需进化）").Picture("sees that it must evolve");
        // The player's own rise to 31 must bring the message again, since his level is not what
        // holds the pet back.
        game.Relogin().TapFunction("pet").Read("（需进化）").RiseTo(31).Read("宠物进化后才能继续升级");

        // Gives 0 if no skill is active, and throws if more than one is, so each use also proves
        // that there is at most one.
        uint Active() => (uint)(Pets.SelectPetData!.SkillIdList.SingleOrDefault(static skill => skill.IsActive)?.tpl_id ?? 0);

        // Forgets the skill in a slot, then checks that the client's active skill and the one the
        // realm would cast are both the expected one.
        void Forget(int slot, uint active)
        {
            // Must be read before the deletion. The skills close up, so with three known the wait
            // is for index 2 to become empty, whichever slot was tapped.
            int known = game.OnRealm.Pets.Pets[1].Skills.Count;
            game.Tap($"doubleRowskills/{slot}").Tap("btnSkillDel").Await(() => Pets.SelectPetData!.SkillIdList[known - 1].tpl_id == 0).Wait(0.2f);
            game.Check(Active() == active && game.OnRealm.Pets.Pets[1].CastSkill(game.Server) == active);
        }
    }

    /// <summary>
    /// Strengthens, evolves and mutates the fox step by step, which is the state that AddMutant
    /// gives the crane at once. Only then are the two fused.
    /// </summary>
    [Chapter]
    static void TrainingAndFusing(Playing game)
    {
        (uint, int)[] items =
            [(PetRules.StrengthenPotion, 2), (PetRules.LuckyStar, 9), (PetRules.EvolutionStone, 1), (RebirthPill, 10), (PetRules.CleverStone, 1)];
        game.Enter(new(Level: 20, Gold: 20000, Items: items, With: player => AddMutant(player, Crane))).TapFunction("pet");
        var fox = Pets.SelectPetData!;
        game.Tap("ui_pet/tab/tab3").Tap("decs/check").Tap("strengthenButton").Await(() => fox.StrengthenSum == 1);
        game.Tap("itemButton/0").Tap("strengthenButton").Await(() => fox.StrengthenSum == 2).Picture("strengthens");
        // The role had two potions and both are used, so the third attempt is refused.
        game.Tap("strengthenButton").Read("三界之气不足");
        game.Tap("ui_pet/tab/tab2").Tap("training/tab/tab3").Picture("looks at the evolution").Tap("evolutionBtn").Await(() => fox.LevelCap == 45);

        game.Tap("training/tab/tab1").Tap("btnreborn").Read("出战中的宠物无法还童");
        game.Tap("ui_pet/tab/tab1").Tap("btnout").Await(() => !fox.BOutFight).Tap("ui_pet/tab/tab2").Wait(2);
        // One tap need not bring a mutation, so the tap is repeated until the fox has another
        // look. The pause between taps is part of the loop.
        game.Insist(() => game.Tap("btnreborn"), () => fox.LookFaceID != 0, every: 2.1f).Read("赤焰狐").Picture("sees it mutate");

        // The main pet has to be chosen before the assistant, and the window says so if the order
        // is wrong.
        game.Tap("training/tab/tab2").Tap("btnShowAssistantPetList").Read("请先选择主宠");
        game.Tap("btnShowMainPetList").Picture("chooses the main pet").Tap("btnSelectInosculatePet");
        game.Tap("btnShowAssistantPetList").Tap("btnSelectInosculatePet").Tap("LuckyStar/check").Tap("assistSx").Picture("compares the two");
        game.Tap("btnPreview").Picture("sees the preview").Tap("Preview/btnInosculate").See("Result");
        game.Picture("sees the result").Tap("btnInosculateResult").See("btnout");
        // The pattern holds for a list of exactly one pet, so the crane is used up. The fox keeps
        // its two strengthenings, and its Id is 16001 instead of 6001.
        game.Restart().Check(Pets.DictionaryPetData is [{ CrasisLv: 1, Id: 16001, StrengthenSum: 2, PointN: 20 }]);
    }

    [Chapter]
    static void APartner(Playing game)
    {
        game.Enter(new(Level: 20, With: player => Add(player, Tiger))).TapFunction("pet").Tap("ui_pet/tab/tab2").Tap("training/tab/tab4");
        // Must be read before the partner is set. If it was 5000 and the window promises 120, the
        // restarted client has to show exactly 5120.
        int before = CharacterPlayer.character_property.getHPMax();
        // The second place opens at level 25 and this role has level 20. The first is open, but
        // needs a pet that is not called.
        game.Tap("Left/Button/Btn1").Read("25级开放此伙伴位").Tap("Left/Button/Btn0").Tap("BtnOut").Read("请选择未出战的宠物上阵");
        game.Tap("SelectPet/Grid/1/Icon").Picture("picks a partner");
        game.Gain("AllBattleAddLabel", () => game.Tap("BtnOut").Gone("SelectPet")).Picture("has a partner");
        int gain = int.Parse(game.TextOf("AllProp/0/Label"));
        // The first check rules out a gain of nothing, with which the sum would prove little.
        game.Check(gain > 1).Restart().Check(CharacterPlayer.character_property.getHPMax() == before + gain);
    }

    [Chapter]
    static void EquippingAPet(Playing game)
    {
        (uint, int)[] items = [(Claws, 1), (Bell, 1), .. Enumerable.Repeat((Armour, 1), 4), (5001203, 2), (5001204, 1)];
        // Together with the list above this makes five pieces of armour, one of them bound, and a
        // single bound whetstone. The bound ones are what brings up the questions later.
        game.Enter(new(Level: 28, Gold: 50000, Items: items, With: player =>
            player.Give(new(Armour) { Bound = true }, new(Whetstone) { Bound = true }))).TapFunction("pet").Tap("btnPetEquip");
        int attack = game.OnRealm.Retinue.Pet!.Value(eFighintPropertyCate.eFPC_PAttackUL);
        game.Tap("addExp").Tap("ExpPanel/Grid/1").See("ui_tips/getPath");
        game.Press(Key.Escape).Tap("closeExp");
        game.Tap("equipList/grid/0/icon").Tap("ui_tips/right_left").Confirm();
        game.Await(() => Pets.CurrentPet!.petEquipments.Count == 1).Picture("has put on claws");
        // Asks the realm's companion and not the window, so the claws must count in the fight.
        game.Check(game.OnRealm.Retinue.Pet.Value(eFighintPropertyCate.eFPC_PAttackUL) > attack);

        game.Tap("tab/tab4");
        Place(0);
        // Bound materials bind the piece, so the player is asked first.
        game.Tap("btnPetStrengthen").Read("绑定").Confirm().Await(() => Pets.mainEquipInfo?.intensifyLevel == 1).Picture("strengthens a bell");
        // The only whetstone went into the first strengthening.
        game.Tap("btnPetStrengthen").Read("材料不足").Tap("tab/tab3");
        Place(0);
        // An advanced piece has the next template number: the bell goes from 11120321 to 11120322.
        game.Picture("is about to advance it").Tap("btnPetFusionAdvanced").Await(() => Pets.mainEquipInfo?.templateId == Bell + 1).Tap("tab/tab2");
        Place(1);
        Place(2);
        // Taking the material out also drops the selection, so adding without a new tap in the bag
        // is refused.
        game.Tap("promotion/equip0/btnPetEquipDel").Tap("btnPetEquipAdd").Read("请先选择背包中的装备");
        // Entry 0 is the bell and entry 1 the armour to promote, so entries 2 to 5 are the four
        // materials. Six pieces in the bag become two.
        for (int i = 2; i <= 5; i++) Place(i);
        game.Read("70%").Picture("promotes an armour").Tap("btnPetPromotion").Read("绑定").Confirm();
        game.Await(() => Pets.PetEquipmentInfoList.Count == 2).Tap("tab/tab5");
        Place(0);
        game.Tap("resolve/equip/btnPetEquipDel").Tap("btnPetEquipAdd").Picture("resolves the bell");
        // The player owned no whetstone at this point, so any that he has now comes from the
        // resolved bell.
        game.Tap("btnPetResolve").Confirm().Await(() => game.OnRealm.Role.Owns(Whetstone) > 0);

        game.Restart().Check(Pets.PetEquipmentInfoList.Count == 1).TapFunction("pet").Tap("btnPetEquip");
        game.Tap("data/equipList/5/equipIcon").Tap("ui_tips/right_left");
        // The bag holds the armour, and the claws taken off the pet make it two.
        game.Await(() => Pets.PetEquipmentInfoList.Count == 2 && Pets.CurrentPet!.petEquipments.Count == 0);
        game.Tap("data/equipList/2").See("data/equipList/2/select");

        // Tapping an icon selects the piece but also opens its description, which Escape must
        // close before the add button is tapped.
        void Place(int index) => game.Tap($"equipList/grid/{index}/icon").Wait(0.2f).Press(Key.Escape).Tap("btnPetEquipAdd");
    }

    [Chapter]
    static void NamingAndReleasing(Playing game)
    {
        game.Enter(new(Level: 20, Items: [(PetRules.NameTag, 1)], With: player => Array.ForEach([Hare, Panda], kind => Add(player, kind))));
        game.TapFunction("pet").Tap("petList/1/show_select_pet").Tap("btnReName").Type("rename/input", "团").Tap("rename_sure").Read("名字太短了");
        // The refused name has not used up the only name tag, or this second attempt would fail.
        game.Type("rename/input", "月团子").Picture("names his hare").Tap("rename_sure").Read("宠物改名成功");
        game.Tap("petList/2/show_select_pet").Tap("btngive").See("btn_sure");
        // Another pet is selected before the player confirms, as happens when the pet before it in the list has just gone. Only the pet that the
        // question named may be released.
        Pets.SelectPetData = Pets.GetPetDataByIndex(1);
        game.Confirm().Await(() => Pets.DictionaryPetData.Count == 2);
        Pets.SelectPetData = Pets.CurrentPet;
        game.Tap("btngive").Confirm().Read("出战中的宠物无法放生");
        // Three pets were there and two are left. The named hare is one of them, so the panda was
        // released although the hare was selected.
        game.Restart().Check(Pets.DictionaryPetData is [_, { PetName: "月团子" }]);

        var other = game.Join(new(Name: "乙", Level: 20, With: player => Add(player, Hare).Name = "玉团子"));
        // The name was set on a pet that was already out. Sending it back and calling it again
        // lets the client learn the name from its arrival.
        other.OnRealm.Retinue.Pet!.GoBack();
        other.OnRealm.Retinue.CompanionOf(other.OnRealm.Pets.Pets[^1]).ComeOut();
        game.Await(() => PlayerManager.Instance.getPlayerOther("乙") is { SGcharacter_other_property.pdv.PetName: "玉团子" });

        var resident = game.Server.Residents.Pick(1, 40).Single();
        resident.Say(ChatChannel.World, "看看我的" + ChatLink.Pet(resident.Pets.Pets[0].Id, "小伙伴"));
        ChatShowcase.TapLink(game.Press(Key.Enter).Wait(0.5f), "小伙伴").See("basedata");
        game.Read(resident.Pets.Pets[0].Row(game.Server).Name).Picture("looks at another's pet");
    }

    /// <summary>A pet that is to be released or sold must first take its equipment off. The open window then shows it without.</summary>
    [Chapter]
    static void TakingAllOff(Playing game)
    {
        game.Enter(new(Level: 40, Items: [(Claws, 1)], With: player => AddMutant(player, Crane))).TapFunction("pet").Tap("petList/1/show_select_pet");
        var crane = Pets.SelectPetData!;
        // The order counts: PutOn waits for a text that differs from bare, so bare has to be read
        // first.
        string bare = game.TextOf(Attack("attribute", "minLabel")), armed = PutOn();
        // The pet wears something, so the confirmation takes the claws off instead of releasing
        // the crane.
        game.Tap("btngive").Confirm().Await(() => game.TextOf(Attack("attribute", "minLabel")) == bare);
        game.Check(PutOn() == armed).Tap("btnSale").Check(game.TextOf(Attack("sheet/attribute", "value")) == armed);
        game.Tap("price/action").Confirm().Await(() => game.TextOf(Attack("sheet/attribute", "value")) == bare).Picture("may sell his crane now");

        string PutOn()
        {
            // Sent directly, since only the window's display matters here. Single needs exactly
            // one piece in the bag, which is why the claws must be back there before the second
            // call.
            new C2S_820_GCReqPetEquip(crane.InstanceId, Pets.PetEquipmentInfoList.Single().Value.instanceId).Send();
            game.Await(() => game.TextOf(Attack("attribute", "minLabel")) != bare);
            return game.TextOf(Attack("attribute", "minLabel"));
        }

        static string Attack(string table, string label) => $"{table}/{PetSlot.PAttackUpper}/{label}";
    }

    [Chapter]
    static void FeedingAndSelling(Playing game)
    {
        const uint forage = 20000001;
        // The tuple only packs two calls into one expression. They run from left to right, so the
        // tiger is entry 1 and the crane entry 2.
        game.Enter(new(Level: 40, Items: [(forage, 4)], With: player => _ = (Add(player, Tiger), AddMutant(player, Crane)))).TapFunction("pet");
        // The player keeps the button pressed to feed the fox again and again. This must stop when he selects the tiger.
        game.Tap("btnFeed").Read("喂养成功").Hold("btnFeed", 0.6f).Tap("petList/1/show_select_pet").Await(() => game.OnRealm.Role.Owns(forage) == 1);
        game.Tap("petList/0/show_select_pet").Hold("btnFeed", 1).Await(() => game.OnRealm.Role.Owns(forage) == 0);
        // Four feedings give 200, all of it to the fox. Less would mean that some of the food had
        // gone to the tiger.
        game.Check(Pets.SelectPetData!.pet_property.exp == 200).Tap("btnSale").Read("出战中的宠物无法寄售");
        game.Tap("petList/1/show_select_pet").Tap("btnSale").Read("这只宠物无法寄售").Tap("petList/2/show_select_pet").Tap("btnSale");
        game.Tap("price/action").Picture("sells his crane").Tap("confirm/sure").Gone(ConsalePetView.Window);
        // After the sale the selection must have moved to a pet that the player still owns.
        game.Check(Pets.DictionaryPetData.Contains(Pets.SelectPetData!)).Restart().Check(Pets.DictionaryPetData.Count == 2);
    }

    [Chapter]
    static void TheDreamland(Playing game)
    {
        game.Enter(new(Level: 25));
        ActivityShowcase.Join(game.TapFunction("event"), PetRules.DreamlandActivity);
        game.Read("3次").See("stage2/lock");
        game.Tap("challenge").Await(() => Playing.IsIn(MapIds.PetDreamland)).Wait(2);
        // The button is a switch, so tapping it while the automatic fight is on would turn it off.
        if (!Global.AutoFight) game.Tap("Skill_Auto_Attack");
        game.Read("幻境第1关").Read("剩余敌人").Picture("fights in the dreamland");
        // The pet has fallen just before the victory, and still gets its experience.
        var run = (PetDreamland)game.OnRealm.Instance!;
        // The owned pet, not its figure: it stays available after the fall and carries the level
        // and the experience.
        var pet = game.OnRealm.Pets.OutPet!;
        game.OnRealm.Retinue.Pet!.Fall(game.OnRealm);
        var before = (pet.Level, pet.Exp);
        // The lock screen comes up just before the victory, whose text and effect must appear all
        // the same.
        MainView.mainView!.AutoShowLockingScreen();
        run.Finish(Ending.Won);
        game.Read("幻境过关").Await(() => UIEffectManager.CurrentEffect?.Name.Contains("shengli") == true).Picture("reads that he has won", settle: 0.7f);
        // Compared as a pair, because a new level may lower the experience.
        game.Check((pet.Level, pet.Exp) != before).Await(() => Playing.IsIn(PreparedRole.City), patience: 30);
        game.Restart().Check(game.OnRealm.Role.Owns(RebirthPill) == 2);
        ActivityShowcase.Join(game.Gone("UI_FuBenMuBiao").TapFunction("event"), PetRules.DreamlandActivity);
        game.Read("2次").Read("已通关").Gone("stage2/lock").Picture("has cleared the first floor");
    }

    [Chapter]
    static void TheLastFloorAgain(Playing game)
    {
        const uint foundBelowIt = 1000022;
        var player = game.Enter(new(Level: 45, With: player => player.Pets.DreamlandFloors = PetRules.DreamlandFloors)).OnRealm;
        // One victory need not bring the item, so the floor is won again, up to 60 times, until
        // the player owns it.
        game.Insist(Win, () => player.Role.Owns(foundBelowIt) > 0, tries: 60);

        void Win()
        {
            // Gives one entry back before each run, so that the day's limit does not end the
            // repetition.
            player.Counters.Add(PetDreamland.Entries, -1);
            PetDreamland.Begin(player, 0, 0);
            var run = (PetDreamland)game.Await(() => Playing.IsIn(MapIds.PetDreamland)).OnRealm.Instance!;
            run.Finish(Ending.Won);
            game.Wait(0.1f);
            // Counted after the victory, so that only the peach put on the ground next can raise
            // the number.
            int peaches = player.Role.Owns(ItemSteps.Peach);
            Drops.Put(run, player, ItemSteps.Peach, 1, player.X, player.Z);
            player.LeavePrivateInstance();
            game.Await(() => Playing.IsIn(PreparedRole.City)).Check(player.Role.Owns(ItemSteps.Peach) > peaches, "what still lay there is his");
        }
    }
}
