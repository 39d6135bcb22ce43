/*
 * Plays the arena from the ladder to the duel and back, and checks what a duel may and may not
 * change. Duels run in the client, so the chapters set health, buffs and the opponent's AI there
 * directly, while ranks, challenges and goods are checked against the realm. A chapter usually
 * opens the arena with OpenArena or TakePlace, starts a duel with Challenge and returns with
 * AwaitArenaPage. Challenge needs the arena page to be open, and AwaitArenaPage leaves it open for
 * the next one.
 */
using Realm;

namespace Showcase;

static class ArenaShowcase
{
    const string Window = "ui_arena", Tab = "Table5", DuelScreen = ArenaCoreView.Window;
    const uint Stone = 5000101;
    /// <summary>
    /// The first five are buff numbers for AddBuff. AlwaysHits is no buff but a precision so high
    /// that a counted or awaited blow does not miss.
    /// </summary>
    const int Stun = 1001, Root = 1002, Frost = 1006, Shield = 1012, Cure = 1014, AlwaysHits = 1_000_000;

    /// <summary>
    /// Use it only after the arena page has received its data, as there is no standing before that.
    /// </summary>
    static ArenaInfo Standing => ArenaManager.Instance.AreanInfo!;
    static int Honour => CharacterPlayer.character_asset!.Honor;
    static bool IsHurt => CharacterPlayer.character_property.getHP() < CharacterPlayer.character_property.getHPMax();

    [Sample(Window, Stays = true)]
    static void Challengers(Playing game) => game.Enter(new(Level: 40, With: OpenArena)).TapFunction("event").Tap(Tab).See("Grid/3/btn");

    [Sample(HonorShopView.Window)]
    static void HonourShop(Playing game) => game.Open(Window).Tap("honorShop").See("buyItem");

    [Sample(DuelScreen, Stays = true)]
    static void Duelling(Playing game) => game.Open(Window).Challenge();

    [Chapter]
    static void ClimbingTheLadder(Playing game)
    {
        game.Enter(new(Level: 40, Diamonds: 150)).TapFunction("event").Tap(Tab).Read("天开放").Tap("close_active");
        // Two days later the world is in its third day, the same age that OpenArena sets.
        game.Skip(TimeSpan.FromDays(2)).TapFunction("event").Tap(Tab).Read("未上榜").Picture("sees whom he can challenge");
        // The list of opponents changes just before the player's tap, so the tap must not challenge one of the new opponents.
        ArenaManager.Instance.UpdateChallengeList(ArenaManager.Instance.roleList!);
        // The tap falls on a list that has just been replaced. No challenger may be chosen, and
        // the button must still be there for a real tap.
        game.TapBlindly("Grid/0/btn").Wait(1).Check(ArenaManager.Instance.ChallengerInfo is null && Playing.Find("Grid/0/btn") is not null);
        game.Tap("rightBtn/award").Check(game.TextOf("btn_award") == "昨日未上榜").Tap("Panel_award/close");
        game.Challenge().Wait(2).Picture("fights a duel");
        game.Await(() => Playing.Find("state/win") is not null, 120).Picture("has won");
        game.Check(Standing.currentRank is > 0 and <= 100 && Honour == Duel.HonourOfVictory);
        // Kept for the next day, when the award must follow this rank and not the newer one.
        uint rank = Standing.currentRank;
        game.Press(Key.Enter).AwaitArenaPage().Read("4/5").Tap("rightBtn/rank").Picture("reads the list of heroes").Tap("Panel_rank/close");

        // Starts at 1 because the duel above has used one of the five free challenges. Leaving a
        // duel counts as a defeat, which is the quickest way to use up the others.
        for (int i = 1; i < ArenaRules.FreeChallenges; i++)
            game.Challenge().Tap("ExitButton").Confirm().Read("挑战失败").Press(Key.Escape).AwaitArenaPage();
        game.Tap("Grid/0/btn").Read("15/15").Picture("is offered a sixth challenge").Tap("btn_challenge").Await(() => ArenaCoreControl.IsFighting);
        // The sixth challenge costs 100 of the 150 diamonds. The 50 that are left do not pay for
        // another, so the next one is refused.
        game.Check(game.OnRealm.Role.Owns(Rules.eGoldType.zuanshi) == 50).Tap("ExitButton").Confirm().Tap("confirm").AwaitArenaPage();
        game.Tap("Grid/0/btn").Tap("btn_challenge").Read("灵玉不足").Tap("btn_cancel");

        // The player has risen to the first rank after midnight. Yesterday's award is still paid for his rank at midnight.
        TakePlace(game.Restart().Skip(TimeSpan.FromDays(1)).OnRealm, 1);
        // Both ranks must have arrived: the new one is 1, while lastRank still holds the rank from
        // before midnight.
        game.TapFunction("event").Tap(Tab).Await(() => Standing.currentRank == 1 && Standing.lastRank == rank);
        int before = Honour;
        game.Tap("rightBtn/award").Picture("may take yesterday's award").Tap("btn_award").Await(() => Honour > before && Standing.isReceiveed);
        // The number on the page has to be the honour that was really paid.
        game.Check(game.TextOf("bottom/award/cells/0/num") == $"{Honour - before}");
        // Taken together before the purchase, so that honour must fall and the stones rise by
        // exactly one.
        var (earned, stones) = (Honour, game.OnRealm.Role.Owns(Stone));
        game.Tap("Panel_award/close").Tap("honorShop").Tap("Grid/0/buyItem").Await(() => Honour < earned).Picture("spends his honour");
        game.Check(game.OnRealm.Role.Owns(Stone) == stones + 1);
    }

    [Chapter]
    static void LosingDuels(Playing game)
    {
        // The player stands on a map with the same terrain as the duel, so no scene is loaded.
        game.Enter(new(Level: 20, Map: 300300010, With: player => TakePlace(player, 40))).OnRealm.Retinue.Pet!.Fall(game.OnRealm);
        game.TapFunction("event").Tap(Tab).Challenge();
        // Single also proves that nobody but the opponent is in the duel.
        var opponent = PlayerManager.Instance.player_other_list.Single();
        game.Await(() => CharacterAI.IsInState(opponent, CharacterAI.CHARACTER_STATE.CS_SKILL), 30).Picture("is struck by a skill", 0.3f);
        game.Await(() => Playing.Find("state/lose") is not null, 120).Picture("has lost").Check(Standing.currentRank == 40);
        // The wounds and the death belong to the duel alone: back on the page the player has full
        // health and stands again.
        game.AwaitArenaPage().Check(!IsHurt).Await(() => !CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_DIE));
        // The pet fell before the first duel and must come back once the duel is over.
        game.Await(() => game.Me.m_kPet.Exists, patience: 15);

        // A duel whose time runs out is lost, even if the player has won the duel before it.
        ArenaCoreView.isWin = true;
        game.Challenge();
        // An opponent without AI does not attack, so the player is not beaten before the time runs
        // out. The long patience covers a whole duel.
        PlayerManager.Instance.player_other_list.Single().playerOther_ai.m_bAIAvailable = false;
        game.Check(!ArenaCoreView.isWin).Await(() => Playing.Find("state/lose") is not null, 190).Press(Key.Enter).AwaitArenaPage();
        // Both defeats pay, the one by a blow and the one by the clock.
        game.Check(Honour == 2 * Duel.HonourOfDefeat);
    }

    /// <summary>A player of the first rank can still challenge somebody. In duels, skills have their full effect and cost no mana.</summary>
    [Chapter]
    static void FightingAsTheFirst(Playing game)
    {
        game.Enter(new(Level: 40, With: player => TakePlace(player, 1))).TapFunction("event").Tap(Tab).Tap("Grid/0/btn");
        game.Await(() => Playing.Find("jingjichang_lasttime/step2") is not null, 20).Picture("waits for the start");
        // During the countdown nobody fights. The automatic fight must then be on without a tap.
        game.Check(!ArenaCoreControl.IsFighting).Await(() => ArenaCoreControl.IsFighting).Check(Global.AutoFight);
        var (me, opponent) = (CharacterPlayer.character_property, PlayerManager.Instance.player_other_list.Single());
        // Looks up the same opponent on the realm by name, to compare the health shown in the duel
        // with the value the realm has for him.
        var his = game.Server.Roles.Find(opponent.GetProperty()!.GetName()!)!;
        // Waits for a skill first, because full mana proves nothing before one has been cast.
        game.Await(() => CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_SKILL), 20).Wait(1).Check(me.getMP() == me.getMPMax());
        game.Check(opponent.GetProperty()!.getHPMax() == his.Value(Rules.eFighintPropertyCate.eFPC_MaxHP));
        ArenaBuffManager.Instance.AddBuff(opponent, Stun, [1]);
        // The stun lasts one second: the AI stops at once and is back after two.
        game.Check(!opponent.GetAI()!.m_bAIAvailable).Wait(2).Check(opponent.GetAI()!.m_bAIAvailable);
        // The player gets much more health, since the opponent is far stronger and would end the duel with his next blow.
        me.fightProperty.SetBaseValue(Rules.eFighintPropertyCate.eFPC_MaxHP, 1_000_000);
        me.setHPMax(1_000_000);
        // Half health leaves room for the cure. From 500,000 the player must pass 600,000, which
        // is six tenths, within four seconds.
        me.setHP(me.getHPMax() / 2);
        ArenaBuffManager.Instance.AddBuff(game.Me, Shield, [23, 0, 0]);
        // One shield is made up of two buffs with the same power.
        game.Check(ArenaBuffManager.Instance.BuffsOf(game.Me).Count(static buff => buff.power[0] == 23) == 2);
        ArenaBuffManager.Instance.AddBuff(game.Me, Cure, [30]);
        game.Wait(0.5f).Picture("is cured").Await(() => me.getHP() > me.getHPMax() * 6 / 10, 4);
        // Ends the duel by hand, since only the result matters from here on.
        opponent.GetProperty()!.setHP(0);
        // Beating someone of a lower rank leaves the first where he is.
        game.Await(() => Playing.Find("state/win") is not null).Tap("confirm").AwaitArenaPage().Check(Standing.currentRank == 1);
    }

    /// <summary>Cooldowns from before the duel don't hold in it, and cooldowns from the duel don't hold after it.</summary>
    [Chapter]
    static void DuellingByHand(Playing game)
    {
        // These are skill families. Rests turns them into the number of the first level.
        const int cry = 2010040, rise = 2010010;
        const string auto = "handoperation", off = "BTN_guaji_zc";
        game.Enter(new(Level: 40, With: static player =>
        {
            OpenArena(player);
            // The player uses the second page of his skills, and the first page is empty.
            var skills = player.Role.Learned;
            // The copy must come before the clearing, or both pages would be empty.
            Array.Copy(skills.Slots, 0, skills.Slots, SkillRules.SlotsOfPage, SkillRules.SlotsOfPage);
            Array.Clear(skills.Slots, 0, SkillRules.SlotsOfPage);
            // Pages are counted from 0, so 1 is the second.
            skills.SkillPage = 1;
        })).Press(Key.D4).Await(() => Rests(cry)).TapFunction("event").Tap(Tab).Challenge();
        // The cry was used just before the duel, yet it is ready again. The picture on the button
        // must agree with the state of the automatic fight.
        game.Check(!Rests(cry) && Global.AutoFight && game.See(auto).Get<Image>().Sprite != off);
        game.Hold(Key.A, 0.5f).Check(!Global.AutoFight && game.See(auto).Get<Image>().Sprite == off).Picture("has taken a step");

        var opponent = PlayerManager.Instance.player_other_list.Single();
        opponent.playerOther_ai.m_bAIAvailable = false;
        // Turning the AI off does not end what he is doing, so he is also told to stand still.
        opponent.playerOther_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
        game.Tap("Skill_4/button").Await(() => Rests(cry)).Wait(4).Check(!Global.AutoFight, "he fights on by hand");
        // More than three cells away, so that the next skill cannot strike from where the player
        // stands.
        game.Hold(Key.A, 1).Check(AStarAlgorithm.GetInstance().characterDisGrid(game.Me, opponent) > 3);
        game.Tap("Skill_1/button").Await(() => Rests(rise), 5).Picture("has gone to his opponent to strike him", 0.3f);
        // A skill that still rests must not be kept as the next action, or the player would stand
        // waiting for it.
        game.Press(Key.D1).Wait(1.5f).Check(game.Me.prioritySkillAction is null && Rests(rise), "he does not stand and wait for his skill");

        // Read before the slowing blow, as both its start and its end are measured against this
        // pace.
        float pace = opponent.GetProperty()!.getMoveSpeed();
        CharacterPlayer.character_property.fightProperty.SetBaseValue(Rules.eFighintPropertyCate.eFPC_Precise, AlwaysHits);
        game.Hold(Key.A, 1).Tap("Skill_5/button").Await(() => opponent.GetProperty()!.getMoveSpeed() < pace, 5).Picture("has slowed his opponent", 0.1f);
        Follow();
        // Shows that he does follow when told to. Without this, standing still under the root
        // would prove nothing.
        game.Check(CharacterAI.IsInState(opponent, CharacterAI.CHARACTER_STATE.CS_PURSUE));
        ArenaBuffManager.Instance.AddBuff(opponent, Root, [1]);
        game.Check(CharacterAI.IsInState(opponent, CharacterAI.CHARACTER_STATE.CS_IDLE));
        Follow();
        // A rooted opponent refuses the new order. The slowing ends by itself and must give back
        // exactly the old pace.
        game.Check(CharacterAI.IsInState(opponent, CharacterAI.CHARACTER_STATE.CS_IDLE)).Await(() => opponent.GetProperty()!.getMoveSpeed() == pace, 5);

        ArenaBuffManager.Instance.AddBuff(game.Me, Frost, [1]);
        // The blow is ordered while the frost lasts, so the player must stay idle.
        game.Tap("Skill_Attack/Sprite").Wait(0.5f).Check(CharacterAI.IsInState(game.Me, CharacterAI.CHARACTER_STATE.CS_IDLE)).Picture("is frozen");
        // The frost has to end first. A blow by hand then makes the automatic fight pause, and it
        // must come back on its own.
        game.Wait(1).Tap(auto).Insist(() => game.Press(Key.Space), () => Global.SemiFightState != 0).Await(() => Global.AutoFight, 6, "a blow lets it rest");

        game.Tap("ExitButton");
        // The opponent falls while the question about leaving is still open. Confirming it
        // afterwards must not turn the victory into a defeat.
        opponent.GetProperty()!.setHP(0);
        game.Read("挑战胜利").Confirm().Wait(1).Check(Playing.Shows("挑战胜利")).Tap("confirm").AwaitArenaPage().Await(() => !Rests(cry), 3);

        // Builds the skill's number from its family and level 1: 2010040 becomes 201004001.
        bool Rests(int family) => game.Me.SGCoolDown!.IsInCD(family * 100 + 1);
        void Follow() => opponent.playerOther_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_PURSUE, [game.Me, 0]);
    }

    /// <summary>Counts the blows of some skills: the flying sword strikes once, and so does each half of a dash.</summary>
    [Chapter]
    static void DuellingWithTheMouse(Playing game)
    {
        const int much = 100_000;
        game.Enter(new(Level: 40, Career: 2, With: OpenArena)).TapFunction("event").Tap(Tab).Challenge().Tap("handoperation");
        var (opponent, mine) = (PlayerManager.Instance.player_other_list.Single(), CharacterPlayer.character_property.fightProperty);
        opponent.playerOther_ai.m_bAIAvailable = false;
        mine.SetBaseValue(Rules.eFighintPropertyCate.eFPC_Precise, AlwaysHits);
        var his = opponent.GetProperty()!;
        // So much health that no blow ends the duel while blows are being counted.
        his.setHP(much);
        game.Hold(Key.A, 1).Tap("Skill_Attack/Sprite").Await(() => his.getHP() < much, 5, "he runs to his opponent and strikes him");
        game.Check(BlowsOf(2) == 1).Check(BlowsOf(3) == 2).Picture("has leapt at his opponent", 0.1f);
        game.Check(BlowsOf(7) == 0, "the cure is for himself");

        // Uses a skill and watches the opponent's health until the cast is over. Each look that
        // finds less health than the one before counts as one blow, so two blows between the same
        // two looks would count once.
        int BlowsOf(int button)
        {
            game.Tap($"Skill_{button}/button").Await(Casts, 5);
            int blows = 0;
            // The health is read anew after each look, so a blow is not counted twice.
            for (int before = his.getHP(); Casts(); before = his.getHP())
                if (game.Wait(0.02f) is not null && his.getHP() < before) blows++;
            return blows;

            // Dropping the last three digits leaves the skill without its level: for button 3 the
            // numbers 202003000 to 202003999 all match.
            bool Casts() => game.Me.skill!.getCurrentSkill()?.SkillId / 1000 == 202000 + button;
        }
    }

    /// <summary>The realm knows neither the wounds nor the buffs of a duel, so nothing that the player does in his bag may heal him or end these buffs.
    /// Neither may he be healed by the salve that he has used before the duel, which works for a minute.</summary>
    [Chapter]
    static void OpeningTheBagInADuel(Playing game)
    {
        const uint salve = 2100031;
        var player = game.Enter(new(Level: 40, Items: [(ItemSteps.Pill, 1), (salve, 1), (Rules.EnergyStoneRules.Stone, 9)], With: OpenArena)).OnRealm;
        player.Role.State<Realm.AutoPlayState>().Stones = new(Own: true, Pet: true, Companion: true);
        // The wound gives the salve something to heal, so that it is at work when the duel begins.
        game.Server.Hits.Deal(player, player, Blow.Of(1000, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        game.Tap("package").Use(salve).Await(() => player.Role.Owns(salve) == 0).CloseWindows().TapFunction("event").Tap(Tab).Tap("Grid/0/btn");
        // The bag is opened during the countdown and is still open when the fight starts.
        game.Await(() => Playing.Find("jingjichang_lasttime/step2") is not null, 20).Press(Key.B).See("equipList");
        game.Await(() => ArenaCoreControl.IsFighting).Check(!HasStick(), "the stick does not lie over the bag");
        var opponent = PlayerManager.Instance.player_other_list.Single();
        opponent.playerOther_ai.m_bAIAvailable = false;
        // Keeps the opponent alive through all the steps in the bag, as the player goes on
        // striking him.
        opponent.GetProperty()!.setHP(1_000_000);
        var me = CharacterPlayer.character_property;
        uint coat = (uint)me.armor;
        me.setHP(me.getHPMax() / 2);
        me.fightProperty.AddBuff(Rules.BUFF_TYPE.BT_BUFF_SPEED, Rules.eFighintPropertyCate.eFPC_MoveSpeed, -50);
        // Measured after the wound and the slowing. These are the values that nothing below may
        // improve.
        int wounded = me.getHP(), slowed = Pace();
        game.Tap($"equipList/{(int)Rules.eEquipPart.eSuit}/equipIcon").TapText("卸下").Await(() => me.armor == 0).Wait(3);
        // Changing the coat makes the player's values be worked out again. The three seconds leave
        // time for the realm's answer, which must bring neither health nor speed.
        game.TapItem(coat).Tap("right_left").Await(() => me.armor == coat).Wait(3).Check(me.getHP() <= wounded).Check(Pace() == slowed);
        game.RiseTo(41).Await(() => me.getLevel() == 41).Wait(1).Check(me.getHP() <= wounded, "a new level does not heal either");
        // Closing the bag must bring the stick back.
        game.Use(ItemSteps.Pill).Read("当前地图无法使用该物品").Picture("cannot drink here", 0).CloseWindows().Check(HasStick()).Picture("fights on");

        int Pace() => me.fightProperty.GetValue(Rules.eFighintPropertyCate.eFPC_MoveSpeed);
        static bool HasStick() => VirtualJoyStickProperty.sJoystickProperty is { Active: true };
    }

    /// <summary>A player who follows his leader can't fight in the arena. The challenge is refused and does not count as one of the day's.</summary>
    [Chapter]
    static void ChallengingWhileHeFollows(Playing game)
    {
        var leader = game.Enter(new(Level: 40, With: OpenArena)).Join(new(Name: "乙", Level: 40)).OnRealm;
        game.Check(new Team(leader).Admit(game.OnRealm)).Read("是否跟随队长").Confirm().Await(() => TeamManager.Instance.BFollowState(false));
        // The two seconds would let a wrongly accepted challenge begin. The realm must still count
        // all free challenges.
        game.TapFunction("event").Tap(Tab).Tap("Grid/0/btn").Read("请先取消跟随").Wait(2).Check(Arena.ChallengesLeft(game.OnRealm) == ArenaRules.FreeChallenges);
        TeamManager.Instance.followCancelReq();
        // The same tap works as soon as he no longer follows, so only the following stood in the
        // way.
        game.Await(() => !TeamManager.Instance.BFollowState(false)).Challenge().Check(Global.AutoFight);
    }

    [Chapter]
    static void LosingTheLinkInADuel(Playing game)
    {
        game.Open(Window).Challenge();
        // Breaks the link while the duel is running. It counts as a defeat, and the player must
        // land in the city with the duel's screen gone.
        NetBase.GetInstance().ReConnect();
        game.Read("按落败计").Picture("hears how his duel has ended").Await(() => Playing.IsIn(PreparedRole.City)).Gone(DuelScreen);
    }

    /// <summary>Sets the age of the world to three days, at which the arena opens.</summary>
    static void OpenArena(Player player) => player.Server.State<WorldDays>().Opened = player.Server.Today.AddDays(-2);

    /// <summary>
    /// Puts the player on a rank in place of its holder. Ranks start at 1 and the array at 0, so
    /// rank 40 is entry 39.
    /// </summary>
    static void TakePlace(Player player, int rank)
    {
        OpenArena(player);
        Ladder.Of(player.Server).Holders[rank - 1] = player.Role.Id;
    }

    /// <summary>
    /// Challenges the first opponent in the list and returns only when the countdown is over.
    /// </summary>
    static Playing Challenge(this Playing game) => game.Tap("Grid/0/btn").Await(() => ArenaCoreControl.IsFighting, 20);

    /// <summary>
    /// The city and the arena page can arrive in either order, so both are awaited together before
    /// the duel's screen must be gone.
    /// </summary>
    static Playing AwaitArenaPage(this Playing game) =>
        game.Await(() => Playing.IsIn(PreparedRole.City) && ArenaView.Shown is not null, 30).Gone(DuelScreen);
}
