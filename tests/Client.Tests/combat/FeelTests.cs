/*
 * Measures in frames of 1/60 second how the client answers blows. For the tests of a real blow,
 * Begin isolates one stunned monster, Strike wounds it on the realm, and FramesUntil steps client
 * and realm so that the news arrives. The other tests skip the realm's calculation and hand blows,
 * combo counts or pop-ups straight to the client. Numbers reads the figures that are on the
 * overlay at that moment.
 */
namespace Client.Tests;

/// <summary>Tests what the player sees and hears of his own blows, frame by frame.</summary>
public class FeelTests
{
    [Fact]
    public void Number_flash_flinch_sparks_sound_and_shake_fall_on_the_frame_of_the_blow()
    {
        using var stage = Begin(out var prey, out var there);
        // The first blow only loads the effect of the sparks, and is not measured.
        Strike(stage, there);
        // The 151 frames, about 2.5 seconds, let all signs of the first blow fade. Otherwise they
        // would count as signs of the second.
        stage.FramesUntil(() => false, 150);

        int health = prey.monster_property.getHP(), frame = 0;
        // Any departure from this position counts as a shake, so nothing else may move the camera
        // during the measurement.
        var view = Global.cameraMain!.Node.WorldPosition;
        var signs = new Dictionary<string, Func<bool>>
        {
            ["health"] = () => prey.monster_property.getHP() < health,
            ["number"] = () => Numbers().Length > 0,
            ["flash"] = () => prey.Node.Get<MeshPart>("body").Material.Flash.A > 0,
            ["flinch"] = () => prey.CurrentAppear == prey.m_kHitAppear,
            ["sparks"] = () => prey.getTagPoint("help_body")!.Children.Length > 0,
            ["sound"] = () => prey.Node.GetOrNull<Sound>() is { Playing: true },
            ["shake"] = () => Global.cameraMain!.Node.WorldPosition != view,
        };
        Assert.Empty(signs.Where(sign => sign.Value()).Select(sign => sign.Key));
        var first = new Dictionary<string, int>();
        Strike(stage, there);
        // The condition serves as a probe that runs before each step. It looks at frames 0 to 30
        // and then ends the wait. TryAdd keeps the first frame of a sign, even if the sign shows
        // again later.
        stage.FramesUntil(() =>
        {
            foreach (var (sign, shows) in signs)
                if (shows()) first.TryAdd(sign, frame);
            return ++frame > 30;
        });
        // Each sign is measured from the frame on which the health fell: a number on frame 3 after
        // health on frame 2 would give ("number", 1). A sign that never showed counts as 999, so
        // the failure names it.
        Assert.Equal(signs.Keys.Select(sign => (sign, 0)), signs.Keys.Select(sign => (sign, first.GetValueOrDefault(sign, 999) - first["health"])));
    }

    [Fact]
    public void A_kill_is_unmistakable()
    {
        using var stage = Begin(out var prey, out var there);
        // With one health left, the first strike that wounds also kills.
        there.Suffer(there.Hp - 1, stage.OnRealm);
        Strike(stage, there);
        Assert.NotEqual(-1, stage.FramesUntil(() => prey.monster_property.getHP() == 0));
        Assert.Single(Numbers());
        // FramesUntil tests before it steps, so 0 means the same frame on which the health reached
        // zero. A condition that never holds gives -1, which is outside the range and fails too.
        Assert.InRange(stage.FramesUntil(() => prey.CurrentAppear == prey.m_kDieAppear), 0, 1);
        Assert.InRange(stage.FramesUntil(() => Scenes.Search("soul") is not null && stage.Me.FightPropert!.m_kLockedEnemy is null), 0, 3);
        Assert.NotEqual(0, CharacterPlayer.character_property.getExperience());
    }

    [Fact]
    public void A_combo_counts_until_two_seconds_pass_without_a_blow()
    {
        using var stage = new FightStage();
        // A pause of 100 plays 101 frames, about 1.7 seconds, and the combo goes on. A pause of
        // 125 plays 126 frames, 2.1 seconds, and the count starts again at 1.
        foreach (var (pause, count) in (ReadOnlySpan<(int, int)>)[(0, 1), (100, 2), (5, 3), (125, 1)])
        {
            stage.FramesUntil(() => false, pause);
            UIBaoji.CountPlayersBlow();
            Assert.Equal(count, Scenes.First<UIBaoji>()!._comboNum);
        }
        stage.FramesUntil(() => false, 30);
        Assert.Equal("1", Assert.Single(Scenes.First<UIBaoji>()!.labels.All<Label>()).Text);
    }

    [Fact]
    public void Blows_show_what_their_kinds_say()
    {
        using var stage = new FightStage();
        (int[] Bits, int Amount, string Shown)[] cases =
        [
            ([0], 128, "red_- red_1 red_2 red_8"),
            ([0], 0, "red_- red_0"),
            ([0, 5], 0, "absorb"),
            ([10], 7, "purple_- purple_7"),
            ([10], 0, ""),
            ([8], 35, "green_+ green_3 green_5"),
            ([8], 0, ""),
            ([1], 0, "Miss"),
            ([2, 6, 7], 42, "red_- red_4 red_2 Fcritical"),
            ([10, 7], 9, "purple_- purple_9 Lcritical"),
            ([6], 9, "Fcritical"),
            ([13, 14, 15, 16], 9, ""),
        ];
        foreach (var (bits, amount, shown) in cases)
        {
            // The player is both attacker and target, and keeps 100 health. Each bit number sets
            // one flag of the mask: [2, 6, 7] gives 4 + 64 + 128 = 196.
            PlayerStage.Receive(eG2CType.GSSkillDamageRes, w => w.U64(stage.OnRealm.Key).U32(0).U32(0)
                .U8(1).U64(stage.OnRealm.Key).I32(100).I32(amount).I64(bits.Sum(bit => 1L << bit)));
            Assert.Equal(shown, string.Join(" ", Numbers().SelectMany(number => number.Shown)).Replace("number_", ""));
            // The numbers are removed by hand and one frame is played, so that the next case sees
            // only its own.
            foreach (var number in Numbers()) number.DestoryObj();
            stage.FramesUntil(() => false, 0);
        }
        for (int i = 0; i < 40; i++) BattleMMOMain.CureAppear(stage.Me, 1);
        Assert.Equal(30, Numbers().Length);
    }

    [Fact]
    public void The_pop_ups_of_one_frame_are_one_batch_for_three_seconds()
    {
        using var stage = new FightStage();
        var popUps = mPopEntryManagerV2.Instance;
        popUps.AddEntry(new(5, 0, 5), true, PopEntryType.beSkillTreat, 1234);
        popUps.AddEntry(new(5, 0, 5), false, PopEntryType.baoji, 1);
        stage.FramesUntil(() => false, 0);
        // One frame has passed since the first two entries, so this one opens a second batch. That
        // gives six quads in the first and one in the second.
        popUps.AddEntry(new(5, 0, 5), true, PopEntryType.shanbi, 1);
        stage.FramesUntil(() => false, 170);
        Assert.Equal([6, 1], popUps.mList.Select(batch => batch.drawcall!.quads.Count));
        // The first five quads lie evenly around X = 5, where the entry was added.
        Assert.Equal(5, popUps.mList[0].drawcall!.quads.Take(5).Average(quad => quad.At(0.5f).Centre.X), 0.001);
        // The first batch was still there after 172 frames, about 2.9 seconds. These 21 frames
        // take both batches past three seconds.
        stage.FramesUntil(() => false, 20);
        Assert.Null(Scenes.Search("drawCallChild"));
    }

    static FlootBloodBillBoard[] Numbers() => FightOverlay.Root!.All<FlootBloodBillBoard>();

    /// <summary>Prepares a fight in which nothing else happens: the prey is stunned, and everybody else leaves.</summary>
    static FightStage Begin(out CharacterMonster prey, out Realm.Monster there)
    {
        var stage = new FightStage(static game =>
        {
            game.Add("Models/Prefab/Monster/yetu.layout", "yetu clips\n  body node\n  v_head node\n  help_body node");
            game.Add("Effect/Prefab/Skill/warrior/hit.layout", "hit node");
            game.Add("Effect/Prefab/State/slain.layout", "slain node\n  soul node");
        });
        // The lambda below cannot capture an out parameter, so the monster is also kept in a local
        // variable.
        var seen = prey = stage.Face(MonsterManager.Instance.getAllMonsterList().First(monster => monster.monster_property.template_id == 1001));
        // The realm's key holds the kind of being in its upper half. The cast keeps the lower 32
        // bits, which are the client's instance ID.
        there = stage.OnRealm.Seen.OfType<Realm.Monster>().Single(monster => (int)monster.Key == seen.monster_property.instance_id);
        var instance = stage.World.Server.Instances.Around(there)!;
        // ToList makes a copy first, because Remove changes the collection that the loop would
        // otherwise be reading.
        foreach (var other in instance.Beings.Except([there, stage.OnRealm]).ToList()) instance.Remove(other);
        there.Buffs.Add(new(0, false, [BUFF_TYPE.BT_DIZZY], 999), 0, stage.OnRealm);
        // The test of the flash reads the material of this part, which the bare node of the test
        // layout lacks.
        prey.Node.Find("body").Add<MeshPart>();
        prey.Node.Get<RenderProperty>().CalBounds();
        stage.OnRealm.Server.Hits.Dice = new(7);
        stage.FramesUntil(() => false, 60);
        return stage;
    }

    /// <summary>
    /// Strikes until the health changes, as a single strike may take nothing. The prey must be able
    /// to lose health, or the loop does not end. No frame passes here, so the client learns of the
    /// blow only in the steps that follow. The skill is a copy with its own power, and the realm's
    /// table stays as it is.
    /// </summary>
    static void Strike(FightStage stage, Realm.Monster prey)
    {
        var (server, health) = (stage.World.Server, prey.Hp);
        while (prey.Hp == health)
            server.Hits.Strike(server.Instances.Around(prey)!, stage.OnRealm, server.Skills[101001001]! with { Power = 0.3f }, 0, 0, [prey]);
    }
}
