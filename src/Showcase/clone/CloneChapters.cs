/*
 * Plays long scenarios with the player's clone and checks that the client and the realm agree on
 * it. Each chapter enters with a prepared role, works the windows through Playing and waits until
 * the client shows the expected state. Clones, Spirit and Record read the client's side, while
 * game.OnRealm reaches the realm's side, where a chapter also changes state directly to save time
 * or force a case. The steps of a chapter build on each other, so levels, item counts and switches
 * left by one step are the preconditions of the next.
 */
using Realm;
using static Qinglan.FenShenView;
using static Rules.eEquipPart;
using static Rules.eFighintPropertyCate;
using static Showcase.CloneSamples;
using static Showcase.ItemSteps;
using static Showcase.PreparedClone;
using static Showcase.PreparedOutfit;

namespace Showcase;

static class CloneChapters
{
    const uint MapleRidge = 100000072;
    const string Abbot = "了尘";

    /// <summary>
    /// These properties look the object up at each use, so a condition that is tested repeatedly
    /// sees the current one, also after a restart.
    /// </summary>
    static FenShenManager Clones => FenShenManager.Instance;
    static FenShenYuanShenInfoFromService Spirit => Clones.fenShenYuanShenInfoFromService;
    static FenShenProperty Record => FenShenManager.Clone.fenshen_property;

    [Chapter]
    static void FromEggToFighter(Playing game)
    {
        game.Enter(new(Level: 37)).RiseTo(38).TapFunction("fenshen").Read("分身一转后开放");
        // The first talk gives the egg. The second is refused, because the next rebirth needs a
        // role of level 42 and a clone of level 10, which the chapter reaches further down.
        game.TalkTo(Abbot).Answer("分身转生").Read("灵胎").TalkTo(Abbot).Answer("分身转生").Read("需要角色42级、分身10级").Press(Key.Escape);
        game.OpenClone().Read("120/120").Read("6-10").Picture("looks at the egg");
        game.TapCloneTab(SkillTab).Read("分身二转后开放").Tap("btnFenShenYuanShen").Gone("ui_fenshen_yuanshen");
        game.Tap("btnOutFight").Await(() => game.Me.m_kFenShen.Exists).Read("休息");
        game.Tap("btnOutFight").Tap("SureCharge").Await(() => !game.Me.m_kFenShen.Exists);
        // The clone falls while the player is asked whether it shall rest.
        game.OpenClone().Tap("btnOutFight").Await(() => game.Me.m_kFenShen.Exists).Tap("btnOutFight").See("SureCharge");
        game.OnRealm.Retinue.Clone!.Fall(game.OnRealm);
        // The long wait shows that the clone stays away once its rest is confirmed, and the
        // restart that this choice is kept.
        game.Tap("SureCharge").Read("分身已召回").Wait(21).Check(!game.Me.m_kFenShen.Exists);
        game.Restart().Check(!game.Me.m_kFenShen.Exists).OpenClone().Tap("btnOutFight").Press(Key.Escape);

        // Hunt has already tapped the automatic attack once, so the tap at the end of this line
        // stops it.
        Hunt(game).Await(() => Record.level > 2, patience: 120).Picture("hunts with the egg").Tap("Skill_Auto_Attack");
        // The experience is granted on the realm instead of being hunted for. The level must stop
        // at 10 all the same, until the clone is reborn.
        CloneGrowth.Gain(game.OnRealm, game.OnRealm.Retinue.Clone!, 60_000);
        game.Await(() => Record.level == 10).OpenClone().Read("（需转生）").Picture("sees that the egg must be born again").Press(Key.Escape);
        game.RiseTo(42).Read("请找青岚城的寺主了尘").GoTo(PreparedRole.City).TalkTo(Abbot).Answer("分身转生").Read("破壳成形");
        game.Await(() => game.Me.m_kFenShen?.skill is not null && Record.level > 10).Picture("the clone has a body");

        var clone = game.OnRealm.Retinue.Clone!;
        game.OpenClone().Tap("btnFenShenEmport").Picture("sees what the pet adds");
        // Both numbers must be read while the pet is still out, because the label falls to 0
        // afterwards. With 5000 health and a bonus of 300, for instance, 4700 must remain. A bonus
        // of 0 would let the comparison pass without proving anything, hence the check that it is
        // positive.
        int withPet = clone.MaxHp, bonus = int.Parse(game.TextOf("jiachengScrollView/hpNum/Label (3)"));
        game.Gain("jiachengScrollView/power/num", () => game.OnRealm.Retinue.Pet!.GoBack(), () => clone.Power);
        game.Await(() => game.TextOf("jiachengScrollView/hpNum/Label (3)") == "0" && Record.getHPMax() == withPet - bonus).Check(bonus > 0);
        game.Restart().Await(() => game.Me.m_kFenShen.Exists).Check(Record.level == clone.Level && FenShenManager.HasBody);
    }

    /// <summary>
    /// Dresses the clone, sets a gem and strengthens the blade, each of which must raise its power,
    /// and then measures real blows against a prepared monster.
    /// </summary>
    [Chapter]
    static void EquipmentCountsInAFight(Playing game)
    {
        const uint Gem = GemSamples.Flame, StrengthStone = 5000101;
        uint blade = Piece(eGreatSword, 30, Blue);
        // No pet is out, since a pet adds to the clone's values and would blur the comparisons
        // with the bare clone.
        game.Enter(new(Level: 45, Gold: 500_000, Items: [(blade, 1), (Gem, 1), (StrengthStone, 20)], With: player => player.Pets.Out = 0));
        var clone = game.OnRealm.Retinue.Clone!;
        // Grows moves power up after each step, whereas bare keeps the attack without a weapon for
        // the last check.
        int bare = clone.Value(eFPC_PAttackUL), power = clone.Power;

        game.Tap("package").Tap("btnFenShenChange").TapItem(blade).Tap("right_left").Confirm();
        // The blade was put on just before, but power still holds the older value, so this call
        // measures what the blade adds.
        Grows(() => game.Await(() => BagManager.Instance.GetFenShenEquipByPart(eGreatSword) is not null).Press(Key.Escape));
        Grows(() => game.TapFunction("equip").Tap("Table/Table4").Tap("btnFenShen").Tap("itemGrid/0"));
        // Places of the clone are numbered from ClonePlaces on, which tells its great sword from
        // the player's own.
        Grows(() => game.Tap("Table/Table1").Tap($"strengthen_{EquipmentRules.ClonePlaces + (int)eGreatSword}").Tap("btn_normal"));
        game.Press(Key.Escape).OpenClone().Read($"{clone.Power}").Read($"-{clone.Value(eFPC_PAttackUL)}").Picture("has dressed the clone");
        game.Tap($"equipList/{(int)eGreatSword}/equipIcon").Read("+1").Picture("reads the tips of its blade").Press(Key.Escape).Press(Key.Escape);

        // The monster has no defence, so each blow of the clone shows the attack that its new weapon gives.
        var ground = new WatchedGround(game.Server, game.Server.Maps[PreparedRole.Meadow]!);
        ground.Enter(game.OnRealm);
        var prey = Spots.OfMap(game.Server, MapleRidge).First();
        // The monster stands beside the player, has health enough to outlast the counted blows and
        // does not dodge them.
        ground.Spawn(prey with { X = game.OnRealm.X + 2, Z = game.OnRealm.Z, Hp = 1_000_000, Attack = 1, Defence = 0, Dodge = 0 });
        game.Await(() => Playing.IsIn(PreparedRole.Meadow)).Wait(1).Tap("Skill_Auto_Attack");
        // Spent mana shows that the clone also casts skills, besides landing the five blows.
        game.Await(() => ground.BlowsOfClone.Count >= 5 && clone.Mp < clone.MaxMp, patience: 60).Picture("the clone fights with it");
        // Even the weakest blow must exceed the former upper end of the attack range.
        game.Check(ground.BlowsOfClone.Min() > bare);

        // Runs a step, then waits until the realm's power has passed the last value and the client
        // shows the same number. The new power becomes the next bar: after a rise from 1000 to
        // 1200, the following step must exceed 1200.
        void Grows(Action step)
        {
            step();
            game.Await(() => clone.Power > power && FenShenManager.Clone.nFenShenPower == clone.Power);
            power = clone.Power;
        }
    }

    /// <summary>
    /// Learns, raises, switches and swaps skills, checking after each change what the clone really
    /// uses.
    /// </summary>
    [Chapter]
    static void LearningAndSwappingSkills(Playing game)
    {
        // Families with the same first argument share a layer, and only one of them can be learnt:
        // left excludes right, and tough excludes keen.
        uint left = Family(1, 0), right = Family(1, 1), cure = Family(2, 0), tough = Family(3, 0), keen = Family(3, 1);
        // The skills of the prepared clone are cleared so that the refusals for missing skills can
        // be seen. Nine spirit stones last for the four upgrades below and run short at the fifth.
        game.Enter(new(Level: 45, Items: [(SpiritStone, 9), (CloneSkills.SwapCharm, 2)], With: player => player.Role.State<CloneState>().Skills.Clear()));
        game.Tap("package").Use(CloneSkills.SwapCharm).Read("还没有可选择的技能").Press(Key.Escape);

        game.OpenClone().TapCloneTab(SkillTab).Tap($"grid/{cure}").Tap("upgradeButton").Read("上一层技能尚未学会");
        // Learning right shuts out left, so it must be confirmed, unlike cure further down.
        game.Tap($"grid/{right}").Tap("upgradeButton").Read("无法学习同层").Confirm().Await(() => LevelOf(right) == 1);
        game.Tap($"grid/{left}").Tap("upgradeButton").Read("已学会同层的另一技能");
        game.Tap($"grid/{right}").Tap("upgradeButton").Await(() => LevelOf(right) == 2).Picture("has raised a skill");
        game.Tap($"grid/{cure}").Tap("upgradeButton").Await(() => LevelOf(cure) == 1);
        int health = Record.getHPMax();
        game.Tap($"grid/{tough}").Tap("upgradeButton").Confirm().Await(() => Record.getHPMax() == health + 150).Tap("upgradeButton").Read("技能材料不足");

        // Switching a skill off is saved in whichever way the window is closed.
        game.TapCloneTab(SettingTab).Tap($"{right}/BtnSwitchPar").Tap($"{cure}/BtnSlider").Picture("switches a skill off");
        // The rounds from here leave the page by another tab, by the close button and by closing
        // all windows. Each flips the switch again, so an unsaved change would leave the wait
        // unfulfilled.
        game.TapCloneTab(AttributeTab).Tap("btnFenShenYuanShen").Await(() => !Uses(right)).Check(Uses(cure));
        game.Restart().Await(() => game.Me.m_kFenShen.Exists).Check(!Uses(right) && Uses(cure));
        game.OpenClone().TapCloneTab(SettingTab).Tap($"{right}/BtnSwitchPar").Tap("bt_fenshen_close").Await(() => Uses(right));
        game.OpenClone().TapCloneTab(SettingTab).Tap($"{right}/BtnSwitchPar");
        UIManager.Instance.closeAllUI(false, false);
        game.Await(() => !Uses(right)).OpenClone().TapCloneTab(SettingTab).Tap($"{right}/BtnSwitchPar").Tap("bt_fenshen_close").Await(() => Uses(right));
        // The switch is also saved if the player raises the skill right afterwards, or quits the game with the page open.
        game.Give(SpiritStone, 9).OpenClone().TapCloneTab(SettingTab).Tap($"{cure}/BtnSwitchPar");
        game.TapCloneTab(SkillTab).Tap($"grid/{cure}").Tap("upgradeButton");
        game.Await(() => LevelOf(cure) == 2).TapCloneTab(SettingTab).Check(!Uses(cure)).Tap($"{cure}/BtnSwitchPar").Wait(2).Restart();
        game.Await(() => game.Me.m_kFenShen.Exists).Check(Uses(cure));

        // A pair of skills in which the player chooses nothing stays as it is.
        game.Tap("package").Use(CloneSkills.SwapCharm).Tap("btnChangeSkills").Read("没有选择新的技能");
        int attack = Attack();
        game.Use(CloneSkills.SwapCharm).Tap($"grid/{keen}").Picture("chooses another skill").Tap("btnChangeSkills");
        // Only keen was chosen, so tough hands its level 1 to keen, while right keeps its level 2.
        game.Await(() => (LevelOf(left), LevelOf(right), LevelOf(tough), LevelOf(keen)) == (0, 2, 0, 1)).Check(Attack() > attack);

        // A skill that replaces a switched-off skill is switched on.
        game.Press(Key.Escape).OpenClone().TapCloneTab(SettingTab).Tap($"{right}/BtnSwitchPar").Tap("bt_fenshen_close").Await(() => !Uses(right));
        game.Give(CloneSkills.SwapCharm).Tap("package").Use(CloneSkills.SwapCharm).Tap($"grid/{left}").Tap("btnChangeSkills");
        game.Await(() => (LevelOf(left), LevelOf(right)) == (2, 0));
        // One charm is left: of two at first and one given later, the two real swaps took one
        // each, and the uses without a swap took none.
        game.Restart().Await(() => game.Me.m_kFenShen.Exists).Check(Uses(left) && !Uses(right) && Owned(CloneSkills.SwapCharm) == 1);

        var clone = game.OnRealm.Retinue.Clone!;
        Hunt(game).Await(() => clone.Mp < clone.MaxMp, patience: 120);
        // The clone's health recovers by itself, so the clone is wounded again until it casts its cure.
        game.Insist(() =>
        {
            // Wounds the clone down to half its health and no further. With 800 of 1000 the wound
            // is 300, and with 400 it is 0, so repeated tries do not kill it. Its mana is refilled
            // as well, so that it can cast.
            clone.Suffer(Math.Max(clone.Hp - clone.MaxHp / 2, 0), game.OnRealm);
            // The client hears of the clone's health only when some is restored.
            clone.Restore(health: 1, mana: clone.MaxMp);
        },
            () => clone.Buffs.Has(BUFF_TYPE.BT_EFFECT_HUIXUE), tries: 60).Picture("the clone cures");

        // Asks the clone's AI in the client, not the window, so it tells what the clone fights
        // with. The clone must exist, which is why restarts are followed by a wait.
        bool Uses(uint family) => game.Me.m_kFenShen!.fenShen_ai.checkIsHadInm_kAISkillBehavious((int)family);
        int Attack() => game.OnRealm.Retinue.Clone!.Value(eFPC_PAttackUL);
        static int LevelOf(uint family) => Clones.GetFenShenSkillXmlInfoByCurrentSkillItemName((int)family)!.Level;
    }

    [Chapter]
    static void TrainingTheSpirit(Playing game)
    {
        game.Enter(new(Level: 45, Gold: 900_000, Items: [(SpiritStone, 300), (Essence, 1), (LuckStone, 1)], With: player =>
        {
            // The values stand just before a threshold: the experience pays for one cultivation,
            // and each qi line lacks one step to 10.
            var state = player.Role.State<CloneState>();
            (state.Exp, state.Cultivation, state.SpiritRealm, state.Qi) = (10_000, 4, 1, [9, 9, 9, 9, 9, 9]);
        }));
        int power = FenShenManager.Clone.nFenShenPower;
        game.OpenSpirit(FenShenYuanShenView.CultivationPanel);
        game.Gain("leftPanel/power/num", () => game.Tap("btnImportXiuWei"), () => game.OnRealm.Retinue.Clone!.Power);
        game.Read("修为5级").Read("战相").Picture("has cultivated");
        // One cultivation costs 9300 of the 10000 experience, and the remaining 700 do not pay for
        // another.
        game.Check(Record.exp == 700 && FenShenManager.Clone.nFenShenPower > power).Tap("btnImportXiuWei").Read("分身经验不足");
        string withPet = game.TextOf("leftPanel/power/num");
        game.OnRealm.Retinue.Pet!.GoBack();
        game.Await(() => game.TextOf("leftPanel/power/num") != withPet);

        // The step to level 2 always succeeds, and the step to level 3 only with a luck stone.
        game.Tap("Background/1").Gone("otherItem").Tap("btnImportJingJie").Await(() => Spirit.uJingJie == 2).Read("95%");
        game.Tap("advanceJingJieSlec").Read("100%").Picture("adds a luck stone").Tap("btnImportJingJie").Await(() => Spirit.uJingJie == 3);
        game.Check(Owned(LuckStone) == 0).Tap("btnImportJingJie").Read("材料不足");

        game.Tap("Background/2").Tap("btnImportYuanQi").Await(() => Spirit.uYuanQi[0] == 10).Tap("btnImportYuanQi").Read("才能突破");
        for (int line = 2; line <= 6; line++) game.Tap($"qilist/{line}").Tap("btnImportYuanQi").Await(() => Spirit.uYuanQi[line - 1] == 10);
        game.Picture("has filled six lines").Tap("btnImportYuanQi").Await(() => Spirit.uYuanQiTuPo == 1).Check(Owned(Essence) == 0);

        // A new look replaces the clone's object, so the old reference is kept for comparison.
        var before = game.Me.m_kFenShen;
        game.Tap("Background/3").Tap("huanHuaScroll/3").Read("尚未解锁").Wait(2).Picture("previews a look").Tap("huanHuaScroll/2").Tap("btn_huanhua");
        game.Read("分身幻化成功").Read("幻化中").Press(Key.Escape).Check(game.Me.m_kFenShen != before).Wait(1).Picture("the clone wears it");
        game.Restart().Check(Spirit is { uXiuXing: 5, uJingJie: 3, uYuanQiTuPo: 1, uHuanHua: 2 });

        // A failure at a higher realm costs a level. The attempts are repeated until one has failed.
        var state = game.OnRealm.Role.State<CloneState>();
        game.OpenSpirit(FenShenYuanShenView.RealmPanel);
        while (Spirit.uJingJie != 17)
        {
            // Each attempt starts from realm 18, so a failure shows as 17 and ends the loop.
            // Stones and gold are topped up, lest the attempts stop for want of them.
            state.SpiritRealm = 18;
            uint stones = Owned(SpiritStone);
            game.Tap("btnImportJingJie").Await(() => Owned(SpiritStone) < stones).Wait(0.2f).Give(SpiritStone, 38);
            game.OnRealm.Give(Money.Gold(200_000));
        }
    }

    /// <summary>
    /// Checks that a second player's new look and level reach a client that merely watches.
    /// </summary>
    [Chapter]
    static void WatchingAnotherClone(Playing game)
    {
        var other = game.Enter(new(Level: 45)).Join(new(Name: "柳如烟", Level: 45, Career: 3, Sex: 0));
        var state = other.OnRealm.Role.State<CloneState>();
        other.OnRealm.Retinue.Clone!.ComeOut();
        game.Await(() => Hers().Exists);

        var before = Hers();
        // The look is unlocked on the realm first, and the request is then sent without opening a
        // window.
        state.Looks.Add(2);
        other.Send(new C2S_705_GCReqFSYuanShen { u8Type = (byte)SpiritRequest.WearLook, u32Param1 = 2 });
        game.Await(() => Hers().Exists && Hers() != before);

        // From level 1, a grant of 1000 is enough for a rise that the watcher must hear of.
        state.Level = 1;
        CloneGrowth.Gain(other.OnRealm, other.OnRealm.Retinue.Clone, 1000);
        game.Check(state.Level > 1).Await(() => Hers()!.fenshen_property.level == state.Level).Picture("sees her clone in its new look");

        // Looked up afresh each time, because a new look replaces the object. The result is null
        // while the client does not know the other player.
        CharacterFenShen? Hers() => PlayerManager.Instance.getPlayerOther((int)other.Id)?.m_kFenShen;
    }

    /// <summary>Puts the player among the weakest monsters of the maple ridge and starts his automatic fight.</summary>
    static Playing Hunt(Playing game)
    {
        var spot = Spots.OfMap(game.Server, MapleRidge).MinBy(spot => spot.Level)!;
        return game.GoTo(MapleRidge, (spot.X, spot.Z)).Tap("Skill_Auto_Attack");
    }

    sealed class WatchedGround(Server server, Realm.Map map) : PrivateInstance(server, map)
    {
        public List<int> BlowsOfClone { get; } = [];

        public override void NoteWound(Monster monster, int damage, IFighter by)
        {
            // Blows of the player and those without damage are left out, since either would
            // distort the minimum that is compared with the bare attack.
            if (by is Clone && damage > 0) BlowsOfClone.Add(damage);
        }
    }
}
