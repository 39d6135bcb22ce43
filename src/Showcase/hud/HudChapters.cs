/*
 * Plays through what the HUD shows and does: the dragon stone, refills, the purse, the goals of an
 * instance, the names and looks of other players, and its panels. The chapters drive two sides at
 * once. They change roles directly on the realm, through game.OnRealm or a joined guest, and they
 * tap and read on the client. A change on the realm reaches the client only after a moment, so a
 * check mostly follows an Await, a Read or a Wait. Local functions such as Seen look a figure up
 * anew at each call.
 */
using Realm;

namespace Showcase;

static class HudChapters
{
    /// <summary>
    /// The stone appears at level 25, fills with time, gives experience in portions of an hour, and
    /// is gone at level 100.
    /// </summary>
    [Chapter]
    static void CollectingTheDragonStone(Playing game)
    {
        const string glow = "DragonStone/particleEffect";
        game.Enter(new(Level: 24)).Gone("DragonStone").RiseTo(25).Tap("DragonStone").Read("一级玄龙石");
        game.Tap("btnReceiveExp").Read("没有可领取的经验").Press(Key.Escape).Gone("CDTips").Gone(glow);
        // After 59 minutes no portion is ready, so there is no glow. The patience of 70 seconds
        // reaches just past the full hour, at which the first portion must light it.
        game.Skip(TimeSpan.FromMinutes(59)).Restart().Gone(glow).Await(() => Playing.Find(glow) is not null, 70);
        game.Skip(TimeSpan.FromHours(1)).Restart().Tap("DragonStone").Read("2 小时 0 分").Picture("has two portions in the dragon stone");
        var role = game.OnRealm.Role;
        // Both numbers are read before the tap, because the claim changes the experience that they
        // are compared with.
        ulong before = role.Exp, needed = role.ExpOfLevel(game.Server.Tables);
        // Two hourly portions bring 4 percent of what the level needs, rounded down: for 12,345
        // points that is 493.
        game.Tap("btnReceiveExp").Read("0 小时 0 分").Gone(glow).Check(role.Exp - before == needed * 4 / 100);
        // Two days would be 48 hours, but the stone stops filling at 8.
        game.Skip(TimeSpan.FromDays(2)).Restart().Tap("DragonStone").Wait(2).Read("8 小时 0 分 0 秒").Check(game.TextOf("LabelLeftNum") == "8");
        // The stone changes its grade at level 40 and keeps the hours that it has stored.
        game.RiseTo(40).Read("二级玄龙石").Read("8 小时 0 分");
        game.RiseTo(100).Gone("DragonStone");
    }

    [Chapter]
    static void RefillingForGold(Playing game)
    {
        game.Enter(new(Level: 40, Gold: 5000));
        // This comes before the wound, as the client could otherwise drink by itself and spoil the
        // comparison of health and gold.
        OnHookSettingManager.Instance.IsOpenHp = false;
        game.OnRealm.Role.Hp /= 2;
        // Writing to the role's health tells the client nothing. This message does.
        game.OnRealm.Send(RoleMessages.Vitals(game.OnRealm));
        int wounded = game.OnRealm.Hp;
        game.Tap("drug_stretch").Wait(0.5f).Hold("get_hp", 0.5f).Picture("is asked whether he will pay for the health").Confirm();
        // Each piece of gold must have brought at least one point of health. If 4000 of 5000 are
        // left, he must have at least 1000 points more than when he was wounded.
        game.Await(() => CharacterPlayer.character_asset!.gold < 5000).Check(game.OnRealm.Hp >= wounded + 5000 - CharacterPlayer.character_asset!.gold);
    }

    /// <summary>The realm keeps the cooldown of a potion over a login, and the client must show it. The player is so badly wounded that the client
    /// would drink again by itself: it must wait until it may.</summary>
    [Chapter]
    static void LoggingInWhileAPotionRests(Playing game)
    {
        game.Enter(new(Level: 40));
        OnHookSettingManager.Instance.IsOpenHp = false;
        game.OnRealm.Role.Hp /= 10;
        game.OnRealm.Send(RoleMessages.Vitals(game.OnRealm));
        // The client must learn of the wound while its automatic drinking is still off. Otherwise
        // it might drink before the key is pressed below.
        game.Wait(0.2f);
        OnHookSettingManager.Instance.IsOpenHp = true;
        game.Press(Key.Q).Await(() => Potion().isCDTime).Wait(1.5f).Relogin().Check(Potion().isCDTime).Picture("the potion rests").Wait(2);
        // A message about the cooldown would mean that the client has tried to drink before the
        // potion was ready.
        game.Check(!game.Texts.Any(static text => text.Contains("冷却")));

        // The button is looked up at each call, since the chapter logs in again between two uses.
        static BtnMedicineItem Potion() => Playing.Find("BtnMedicineItem_HP")!.Get<BtnMedicineItem>();
    }

    /// <summary>
    /// Energy comes back by one point in five minutes, and the card counts down to it.
    /// </summary>
    [Chapter]
    static void ReadingTheOwnCard(Playing game)
    {
        game.Enter(new(Level: 30, Gold: 1234));
        game.OnRealm.Pay(Realm.Energy.Of(10));
        // Ten of 200 points are spent. The text of the clock is cut after its first digit of
        // seconds, so any time from 04:50 to 04:59 fits.
        game.Tap("top_left/playerInfo").Read("体力: 190/200").Read("1234").Read("体力恢复时间:04：5").Picture("reads his card");
        // 305 seconds are the five minutes of one point and a little more.
        game.Await(() => Playing.Shows("体力: 191/200"), 305).Unlock();
        game.Tap("ui_userMsg/close").Gone(UserMsgView.Window);
    }

    /// <summary>Both a gain and a loss make the purse blink, but only a loss is reported as spending.</summary>
    [Chapter]
    static void WatchingThePurse(Playing game)
    {
        game.Enter(new(Level: 30, Gold: 1000)).Press(Key.K);
        var gold = game.See("purse/lbl_gold").Get<Label>();
        game.OnRealm.Give(Realm.Money.Gold(50));
        // The green lasts only for a moment. After it the label must be white again and show the
        // new sum, 1000 + 50.
        game.Await(() => gold.Color == ColorConst.Color_Green_Color).Wait(1.5f).Check(gold.Text == "1050" && gold.Color == Color.White);
        // This is checked before anything is paid, as the payment below brings up the very text
        // that must be absent here.
        game.Check(!game.Texts.Any(text => text.Contains("50[-]金币")));
        game.OnRealm.Pay(Realm.Money.Gold(50));
        game.Await(() => gold.Color == ColorConst.Color_Red_Color).Read("50[-]金币").Picture("is told what he has spent", settle: 0.2f);
    }

    [Chapter]
    static void FollowingTheGoalsOfAnInstance(Playing game)
    {
        // At first, a tap on this tab opens the window of the tasks. Inside the cave, the same tab
        // must behave differently.
        game.Enter(new(Level: 60, Map: PreparedRole.Forest)).Tap("table/Table2").See("ui_task");
        game.Press(Key.Escape).Gone("ui_task");
        // The limit of 900 seconds is 15 minutes, so the clock soon shows 14:5 and one more digit.
        var trial = new Realm.CaveTrial(game.Server, game.Server.Maps[Realm.CaveTrial.MapId]!) { TimeLimit = 900 };
        trial.Enter(game.OnRealm);
        game.Read("副本目标").Read("剩余时间 14:5").TapText("肃清区域").Await(() => Playing.Shows("剩余敌人"), 30);
        game.Picture("sees the goals and the clock of the cave");
        game.Tap("FBMBbtn").Gone("UI_FuBenMuBiao/Content").Tap("FBMBbtn").Read("肃清区域");
        // The first tap leaves the tasks and the second turns back to them. A tab that was not
        // selected is only selected by a tap and opens no window. The wait gives a wrong window
        // time to appear.
        game.Tap("table/Table1").Tap("table/Table2").Wait(1).Check(Playing.Find("ui_task") is null, "he has only turned back to his tasks");
        game.Tap("BtnExit").Confirm().Await(() => trial.IsClosed && Playing.IsInWorld).Gone("UI_FuBenMuBiao").Gone("labTotalTime");
    }

    /// <summary>Steering by a key stops the automatic fight even if the key is pressed only for a moment, as the stick on the screen does.</summary>
    [Chapter]
    static void TakingTheReins(Playing game)
    {
        game.Enter(new(Level: 40, Rich: true, Map: PreparedRole.Meadow)).DoubleTap("Skill_Auto_Attack").Wait(3).Check(Global.AutoFight);
        // A tenth of a second is enough for a press to end the automatic fight.
        game.Hold(Key.D, 0.1f).Check(!Global.AutoFight);
    }

    [Chapter]
    static void ReadingTheRulesOfFighting(Playing game)
    {
        game.Enter(new(Level: 40)).Tap("PVPstate").Tap("fightState_6").Read("无故杀人").Picture("reads the rules of fighting");
        game.Press(Key.Escape).Gone("ruleContent");
    }

    /// <summary>
    /// Whoever attacks without need may be attacked by others for a minute, and his name is blue as
    /// long. His victim stays protected.
    /// </summary>
    [Chapter]
    static void AttackingWithoutNeed(Playing game)
    {
        game.Enter(new(Level: 40, Map: PreparedRole.Meadow)).Tap("PVPstate").Tap("fightState_2");
        var (outlaw, victim) = (Come("恶客", 6), Come("路人", -6));
        // The names are awaited first, because MayAttack needs the figures, and Seen gives null
        // until the client has them.
        game.Await(() => Name(outlaw) is not null && Name(victim) is not null).Check(!MayAttack(outlaw));

        // The realm is told of the attack directly, so that no real fight can change the result.
        victim.OnRealm.NoteAttack(outlaw.OnRealm);
        game.Await(() => Name(outlaw)!.Color == ColorConst.Color_Blue_Color).Picture("sees an outlaw's name blink", settle: 0);
        game.Check(MayAttack(outlaw) && !MayAttack(victim));
        // The 61 seconds reach just past the minute for which the outlaw is marked.
        game.Wait(61).Check(Name(outlaw)!.Color == ColorConst.Color_Green_Color && !MayAttack(outlaw));

        Guest Come(string name, int aside) => game.Join(new(Level: 40, Name: name, Map: PreparedRole.Meadow,
            With: player => player.Travel(player.Role.Place with { X = player.X + aside })));
        // Gives null as long as the client knows no figure for the guest. Name passes this null
        // on, but MayAttack does not allow it.
        static CharacterPlayerOther? Seen(Guest guest) => PlayerManager.Instance.getPlayerOther((int)guest.Id);
        static Label? Name(Guest guest) => Seen(guest)?.m_hud?.nameLab;
        static bool MayAttack(Guest guest) => BattleManager.Instance.CanBeAttackByMe(Seen(guest)!, false);
    }

    /// <summary>
    /// A cloth hides the name of its wearer, above his head, for the one who targets him and for
    /// the one whom he kills.
    /// </summary>
    [Chapter]
    static void HidingTheFace(Playing game)
    {
        const uint cloth = 5100103;
        game.Enter(new(Level: 40, Rich: true, Map: PreparedRole.Meadow, Items: [(cloth, 1)]));
        var stranger = game.Join(new(Level: 40, Name: "熟人", Map: PreparedRole.Meadow,
            With: player => player.Travel(player.Role.Place with { X = player.X + 5 })));
        // The real name must be seen first. Only then does the later change to the masked name
        // prove anything.
        game.Await(() => Seen()?.m_hud?.nameLab?.Text == "熟人").Tap("package").Use(cloth).Press(Key.Escape);
        game.Await(() => game.Me.HaveHideFaceBuff() && ItemSteps.Owned(cloth) == 0).Picture("wears a mask");

        stranger.OnRealm.Give(new Realm.Goods(cloth));
        // Finds the place of the cloth among the first 200 of the bag. First throws if it is not
        // there, which ends the chapter.
        ushort place = (ushort)Enumerable.Range(0, 200).First(at => stranger.OnRealm.ItemAt((ushort)at)?.Id == cloth);
        game.Check(Realm.ItemUses.Use(stranger.OnRealm, place, 1) == Realm.Result.Answered);
        game.Await(() => Seen()!.m_hud!.nameLab!.Text == "蒙面人");
        game.Me.FightPropert!.SetLockedEnemy(Seen());
        game.Read("???").Picture("meets somebody in a mask");

        // The blow is as strong as all the health that the player has left, so that he dies by the
        // hand of the masked stranger.
        game.Server.Hits.Deal(stranger.OnRealm, game.OnRealm, Realm.Blow.Of(game.OnRealm.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        game.Await(() => FriendManager.Instance.currentKillMeName == "蒙面人");

        CharacterPlayerOther? Seen() => PlayerManager.Instance.getPlayerOther((int)stranger.Id);
    }

    /// <summary>
    /// Follows a changed shape, a mask and hiding, first on the player himself and then on somebody
    /// whom he sees.
    /// </summary>
    [Chapter]
    static void TakingAnotherShape(Playing game)
    {
        const uint cloth = 5100103, hidingCharm = 5100104, shapePill = 5100105;
        game.Enter(new(Level: 40, Rich: true, Map: PreparedRole.Meadow, Items: [(hidingCharm, 1), (shapePill, 1), (cloth, 1)]));
        game.Tap("package").Use(shapePill).CloseWindows().Await(() => game.Me.M_Distortion.Exists).Picture("is a fox");
        game.Tap("package").Use(cloth).CloseWindows().Await(() => game.Me.M_Distortion!.m_hud!.nameLab!.Text == "蒙面人");
        game.Tap("package").Use(hidingCharm).CloseWindows().Await(() => game.Me.HasBuff(BUFF_TYPE.BT_HIDING)).Picture("hides");

        // When another player hides, his pet, his clone, his aura and his mount are hidden, too.
        var stranger = game.Join(new(Level: 60, Name: "路人", Map: PreparedRole.Meadow, Items: [(hidingCharm, 1)],
            With: player =>
            {
                MountSteps.Owning()(player);
                player.Role.Looks.Aura = 1;
                player.Travel(player.Role.Place with { X = player.X - 4 });
            }));
        // Pet, clone and aura must be visible before he hides. Otherwise the check that they are
        // gone would also pass if they had never come.
        game.Await(() => Seen() is { m_kPet.m_bVisible: true, m_kFenShen.m_bVisible: true, playerAmbitEffect.ActiveInTree: true });
        stranger.OnRealm.Mount();
        game.Await(() => Seen()!.m_mount.Exists);
        ushort place = (ushort)Enumerable.Range(0, 200).First(at => stranger.OnRealm.ItemAt((ushort)at)?.Id == hidingCharm);
        game.Check(Realm.ItemUses.Use(stranger.OnRealm, place, 1) == Realm.Result.Answered);
        game.Await(() => Seen()!.IsVeiled).Picture("sees nothing of somebody who hides");
        game.Check(Seen() is { m_kPet.m_bVisible: false, m_kFenShen.m_bVisible: false, playerAmbitEffect.ActiveInTree: false });
        // The hidden pet must not catch taps either, so its hit area is off as well as its
        // picture.
        game.Check(!MountSteps.IsDrawn(Seen()!.m_mount!.Node) && !Seen()!.m_kPet!.Node.Get<HitArea>().Enabled);
        stranger.OnRealm.Dismount();
        // Getting off the mount while hidden must not bring the rider into view.
        game.Wait(1).Check(!MountSteps.IsDrawn(Seen()!.Node));
        stranger.OnRealm.Mount();

        // A hidden player becomes visible to others as soon as they are in his team.
        var team = new Realm.Team(game.OnRealm);
        game.Check(team.Admit(stranger.OnRealm)).Await(() => !Seen()!.IsVeiled).Picture("sees his mate, who hides");
        // Leaving the team must veil him again, as his hiding still lasts.
        stranger.Send(new GCTeamQuitTeamReq());
        game.Await(() => Seen()!.IsVeiled);
        stranger.OnRealm.Buffs.Remove(BUFF_TYPE.BT_HIDING);
        // Without the buff, every part of the mount must be drawn again, and without any trace of
        // transparency.
        game.Wait(0.5f).Check(Seen()!.m_mount!.Node.All<MeshPart>().All(part => part.Enabled && part.Material.Alpha == 1));

        CharacterPlayerOther? Seen() => PlayerManager.Instance.getPlayerOther((int)stranger.Id);
    }

    [Chapter]
    static void ChattingDuringADuel(Playing game)
    {
        game.Open(ArenaCoreView.Window);
        for (int line = 1; line <= 5; line++) game.OnRealm.Tell($"擂台边的第{line}声喝彩");
        // The fifth line is awaited first, so that all have come. By then the first must have left
        // the board, while the second is still there.
        game.Read("第5声").Check(Playing.Shows("第2声") && !game.TextOf("ui_main_new_arena/TextListBoard").Contains("第1声"));
        game.Picture("reads the chat during a duel", settle: 0.2f);
    }

    /// <summary>With the buttons of all features, the panels of the HUD still unfold and fold.</summary>
    [Chapter]
    static void PlayingAtTheTopLevel(Playing game)
    {
        game.Enter(new(Level: 100, Rich: true)).Wait(3).Picture("has every function");
        var menu = Playing.Find("btnShowFunc")!;
        // Only the picture on the button's own node lights up below the pointer.
        game.Check(menu.Get<Image>().Sprite.Length > 0).TapLetter(menu.All<Label>().First(), 0).See("allFunction/system");
        game.Picture("unfolds the panel of functions");
        // The panel is folded from its button at the top right and the other from the left. The
        // caption turns from 收起 to 展开 when the first one folds.
        game.Read("收起").Tap("top_right/showFunc").Gone("allFunction/shop_btn").Read("展开").Tap("left/showFunc").Picture("has folded the panels");
    }
}
