/*
 * Plays one role until much of its state has changed, logs it out, creates a second role and
 * demands that this one looks just like the first did when it was new. Known takes the snapshot as
 * lines of text, once for each role. RecomputeAttributes comes between them and changes what those
 * lines report, and LogOut brings the game back to the creation of roles. Since managers are
 * singletons that outlive a role, anything they fail to clear shows up as a difference between the
 * two snapshots.
 */
using static Client.Tests.HudStage;

namespace Client.Tests;

/// <summary>Tests that one role leaves the world and another one enters it, without a restart of the game.</summary>
public sealed class NextRoleTests : IDisposable
{
    const int CloneLevel = 42;
    const uint Potion = 2100002, Lasting = 2100031, Blade = 10110520;
    /// <summary>
    /// A place of the clone's equipment is the start of the clone's range plus the number of the
    /// part.
    /// </summary>
    const ushort HandOfClone = EquipmentRules.ClonePlaces + (int)eEquipPart.eGreatSword;

    readonly HudStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_new_role_finds_nothing_of_a_grown_one()
    {
        stage.Wait(3);
        // The snapshot must be taken before anything else is done with the role, because it is the
        // measure for the next one.
        string[] newcomer = Known();
        RecomputeAttributes();
        // The characters are held here because the later check needs these very objects, and not
        // whatever the fields refer to after the logout.
        Character[] first = [stage.Fight.Me, stage.Fight.Me.m_kPet!, stage.Fight.Me.m_kFenShen!];
        LogOut();
        Assert.DoesNotContain(first, one => one.Exists);
        // This is read before the next login, so it shows that leaving clears the potion, and not
        // that entering overwrites it.
        Assert.Equal(0u, SettingManager.Instance._EatHpMedicineID);
        stage.World.Login();
        stage.World.CreateRole("白露");
        Assert.True(stage.World.Until(() => Global.m_bInGame && Me.getNickName() == "白露"));
        stage.Wait(6);
        string[] next = Known();
        // The message lists the lines that only one snapshot has. Sorting puts lines with the same
        // first word together, so an old and a new "bag" line can be compared at a glance.
        Assert.True(newcomer.SequenceEqual(next), string.Join("\n", newcomer.Except(next).Concat(next.Except(newcomer)).Order()));
    }

    /// <summary>
    /// Changes the state that Known reports: level, pet, clone, bag, potions, buffs, chat, goals,
    /// enemies and fight mode. A new line in Known proves little unless this method also changes
    /// what it reads.
    /// </summary>
    void RecomputeAttributes()
    {
        (OnHookSettingManager.Instance.IsOpenHp, OnHookSettingManager.Instance.EatHpMedicineID) = (false, Potion);
        // The level is raised first, ahead of the call for the clone.
        stage.Rise(CloneLevel);
        Showcase.PreparedPets.CallFox(stage.OnRealm);
        Showcase.PreparedClone.Call(stage.OnRealm);
        // Pet and clone appear only after a while. The caller puts both into its array with no
        // check for null, so they must exist before this method ends.
        Assert.True(stage.World.Until(() => stage.Fight.Me.m_kPet.Exists && stage.Fight.Me.m_kFenShen.Exists));
        stage.OnRealm.Give(new Realm.Goods(Potion, 5));
        stage.OnRealm.Give(new Realm.Goods(Lasting, 1));
        Realm.Pieces.SetPiece(stage.OnRealm, HandOfClone, new(Blade));
        stage.OnRealm.Send(Realm.RecyclingMessages.Sold([new(1, 0, new(Potion))]));
        stage.OnRealm.AddAnger(100);
        // Half of the health is taken, and the next line tells the client the new amount.
        stage.OnRealm.Suffer(stage.OnRealm.Hp / 2, stage.OnRealm);
        stage.OnRealm.Send(Realm.FightMessages.Health(stage.OnRealm, stage.OnRealm.Hp));
        stage.AddBuff(1011, 3600);
        ShortcutManager.Instance.SetShortUseMedicineByItemId(Potion);
        // The request needs the instanceId that the bag gave the item, so the item given above
        // must have arrived by now.
        BuffManager.Instance.SendAskUseMedicament(ItemManager.GetInstance().GetItemByTempId((int)Lasting)!.instanceId);
        new GCAskChat(EChatChanel.eChatChannel_Map, "我先走了").Send();
        TalkSendManager.Instance.AddHistoryList("我先走了");
        TalkManager.Instance._tempSaveInput = "等等";
        stage.OnRealm.Send(new FrameWriter(eG2CType.G2C_GSNotifySceneCount).U8(1).Text("黑风洞", 400).U8(0));
        // This is the order that takes a player to the city after a delay. The role leaves while
        // it is pending, and a journey that lived on would change the next role's "map" line.
        stage.OnRealm.Send(ScriptMessageTests.Message(17, 4, 0, 5));
        FriendManager.Instance.MyEnemyList.Add(new() { RoleId = 7 });
        stage.Wait(0.3f);
        // These checks make sure that the changes have arrived. Without them the comparison of the
        // snapshots could pass because nothing had happened.
        Assert.Equal((true, 1), (Shows("我先走了"), BuffManager.Instance.BuffDatas.Count));
        Assert.Equal((1, 1), (BagManager.Instance.FenShenEquipData.Count, HuiShouManager.Instance.HSitemstr.Count));

        // The player fights automatically, and has just paused the fight by an action of his own.
        stage.Fight.Face(MonsterManager.Instance.getAllMonsterList()[0]);
        ShortcutManager.Instance.ChangeFightAutoState(true, false);
        (Global.SemiFightState, BtnFightMsg.autoFightTm) = (1, 0);
    }

    void LogOut()
    {
        // ReLogin is handed to the main object to run over time, so the next line waits for both
        // sides: the client has to show CreateRole and the server has to have no player left.
        stage.World.Main.Run(SettingManager.Instance.ReLogin());
        Assert.True(stage.World.Until(() => Scenes.Current == "CreateRole" && stage.World.Server.Players.Count == 0));
        stage.Wait(0.5f);
    }

    /// <summary>
    /// Each line starts with a word that names its subject, and the order is fixed because the
    /// caller compares the lines as a sequence. Money is read from the labels on the screen, so a
    /// display that was not refreshed counts as a difference too. The player must be in the world,
    /// as his character is used without a check.
    /// </summary>
    static string[] Known()
    {
        var (pets, skills, me) = (PetManager.Instance, SkillTalentManager.Instance, CharacterPlayer.sPlayerMe!);
        var (settings, habits) = (SettingManager.Instance, OnHookSettingManager.Instance);
        return
        [
            $"map {Me.getServerMapID()}",
            $"bag {All(ItemManager.GetInstance().items.Values.Select(item => (item.tempId, item.num)))}",
            $"purse {Text("ui_main_new/top_left/wealth/gold/lbl_gold")} {Text("ui_main_new/top_left/wealth/diamond/lbl_diamond")}",
            $"skills {All(skills.ActiveSkills.Select(skill => skill.XmlID))} / {skills.ActiveFenShenSkills.Count} / {All(skills.SkillConfList)}",
            $"bar {All(ShortcutView._shortCutView!.GetSkills().Select(button => button.SkillId))}",
            $"pet {me.m_kPet.Exists} {pets.DictionaryPetData.Count} {pets.OutPetId}",
            $"clone {me.m_kFenShen.Exists} {FenShenManager.Instance.fenshenIsOutOrBack} {BagManager.Instance.FenShenEquipData.Count}",
            $"sold {HuiShouManager.Instance.HSitemstr.Count}",
            $"buffs {me.Buffs.Count} {BuffManager.Instance.BuffDatas.Count}",
            $"potions {settings._EatHpMedicineID} {settings._EatMpMedicineID} {habits.EatHpMedicineID} {habits.IsOpenHp}",
            $"fights {Global.AutoFight} {Global.SemiFightState} {FriendManager.Instance.MyEnemyList.Count}",
            $"chat {TalkManager.Instance.Contents.Any(line => line.Sender == "青岚")} {TalkManager.Instance._tempSaveInput}",
            $"said {All(TalkSendManager.Instance.HistoryList)}",
            $"goals {MainManager.Instance.isShowSceneCount}",
            $"buttons {All(Controls.Select(button => button.Name))}",
            $"windows {All(UIManager.Instance.RegisteredWindows.Where(UIManager.Instance.isWindowOpen))}",
        ];
    }

    /// <summary>
    /// Joins the things with spaces and gives an empty text for none, so an empty list still leaves
    /// a line to compare.
    /// </summary>
    static string All<T>(IEnumerable<T> things) => string.Join(' ', things);
}
