/*
 * Checks that the screen tells friend from foe, and that an attack reaches somebody whom the
 * player may strike. Both chapters act through keys and the client's target, then read the wolf
 * king's health in the realm, so a blow counts when the realm has felt it. The second chapter sets
 * its target anew before each attack.
 */
namespace Showcase;

static class ReadableFights
{
    const uint WolfKing = 1009;

    [Chapter]
    static void FriendAndFoe(Playing game)
    {
        game.Enter(new(Level: 6, Map: PreparedRole.Meadow)).TalkTo("阿篱");
        game.Check(Ring(NPCManager.Instance.NpcSelectObject!, "friend")).Press(Key.Escape).Picture("has chosen a friend");

        var king = game.OnRealm.Instance!.Beings.OfType<Realm.Monster>().First(monster => monster.Spot.Kind == WolfKing);
        game.GoTo(PreparedRole.Meadow, (king.X + 1, king.Z));
        // An automatic fight would pick up loot first; the player can select an enemy all the same.
        OnHookSettingManager.Instance.PickAIPath = true;
        game.Insist(() => game.Press(Key.Tab),
            () => game.Me.FightPropert?.m_kLockedEnemy?.GetProperty() is MonsterProperty { template_id: (int)WolfKing });
        OnHookSettingManager.Instance.PickAIPath = false;
        game.Insist(() => game.Press(Key.Space), () => king.Hp < king.Spot.Hp);
        game.Check(Ring(BattleManager.Instance.Skill_Target_Flag!.Node, "foe"));
        game.Check(TargetInfoView.instance!._icon.Texture == Portraits.Round("canglang"));
        var edge = game.Me.FightPropert!.m_kLockedEnemy!.Node.All<MeshPart>().First().Material.Rim;
        game.Check(edge.A > 0, "the king has a golden edge");
        game.Await(() => Realm.MapInstance.Distance(king, game.OnRealm) >= 2).Picture("fights the king of wolves", settle: 0.3f);
    }

    /// <summary>In peace mode the player can't attack a stranger. If he has one selected, his attack hits the wolf beside him instead, also when he
    /// rides.</summary>
    [Chapter]
    static void StrikingBesideAStranger(Playing game)
    {
        game.Enter(new(Level: 12, Map: PreparedRole.Meadow, With: MountSteps.Owning()));
        var king = game.OnRealm.Instance!.Monsters.First(monster => monster.Spot.Kind == WolfKing);
        // The king must be the only monster left, or the attack could go to another one. ToList
        // copies the selection first, because the loop removes from the collection that it reads.
        foreach (var other in game.OnRealm.Instance!.Monsters.Where(monster => monster != king).ToList()) game.OnRealm.Instance.Remove(other);
        var stranger = game.Join(new(Name: "乙", Level: 40)).OnRealm;
        foreach (var (key, rides) in ((Key, bool)[])[(Key.Space, false), (Key.D1, false), (Key.Space, true), (Key.D2, true)])
        {
            game.GoTo(PreparedRole.Meadow, (king.X - 2, king.Z));
            // The stranger and the king stand on opposite sides of the player: with the king at X
            // 100, the player goes to 98 and the stranger to about 94.
            stranger.Travel(game.OnRealm.Instance!.PlaceNear(game.OnRealm.X - 4, game.OnRealm.Z), game.OnRealm.Instance);
            if (rides) game.MountUp();
            LookAtHim();
            // The amount is the king's distance from 90,000: it is 160,000 at 250,000 health, and
            // negative once he is below, as -500 at 89,500.
            king.Suffer(king.Hp - 90_000, game.OnRealm);
            int before = king.Hp;
            // Both refusals at the end of the chapter contain this text, so one check rules out
            // the two.
            game.Press(key).Await(() => king.Hp < before, 4, $"a blow by {key}").Check(!Playing.Shows("攻击该目标")).Press(Key.S).Wait(1);
        }
        LookAtHim();
        game.FightByItself();
        game.Await(() => game.Me.FightPropert!.m_kLockedEnemy is CharacterMonster).Check(Global.AutoFight).TapText("挂机");

        // With the king gone no monster is left to strike instead, so the attack must now be
        // refused.
        game.OnRealm.Instance!.Remove(king);
        LookAtHim();
        game.Press(Key.Space).Read("无法攻击该目标").Press(Key.D1).Read("当前模式下不能攻击该目标");

        // Selects the stranger as a tap would, which could hit the player's pet instead.
        void LookAtHim() => game.Wait(1).Me.FightPropert!.SetLockedEnemy(MountSteps.FigureOf(stranger));
    }

    static bool Ring(Node mark, string kind) => mark.Search(kind) is { Active: true };
}
