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
        // Fighting by himself he would pick something up first, but he may choose all the same.
        OnHookSettingManager.Instance.PickAIPath = true;
        game.Insist(() => game.Press(Key.Tab),
            () => game.Me.FightPropert?.m_kLockedEnemy?.GetProperty() is MonsterProperty { template_id: (int)WolfKing });
        OnHookSettingManager.Instance.PickAIPath = false;
        game.Insist(() => game.Press(Key.Space), () => king.Hp < king.Spot.Hp);
        game.Check(Ring(BattleManager.Instance.Skill_Target_Flag!.Node, "foe"));
        game.Check(TargetInfoView.instance!._icon.Texture == Portraits.Round("canglang"));
        var edge = game.Me.FightPropert!.m_kLockedEnemy!.Node.All<MeshPart>().First().Material.Rim;
        game.Check(edge.A > 0, "the king has a golden edge");
        game.Await(() => Realm.MapInstance.Distance(king, game.OnRealm) >= 3).Picture("fights the king of wolves", settle: 0.3f);
    }

    static bool Ring(Node mark, string kind) => mark.Search(kind) is { Active: true };
}
