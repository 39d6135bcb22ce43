/*
 * Lets a player use skills on a CastStage and compares what the client shows with what the realm
 * decides. A test usually places an enemy, casts through the player's mind, a button or automatic
 * fighting, lets time pass, and then looks at cells, health, effects or state. Time must pass
 * because movement, missiles and blows are spread over frames. FramesUntil returns the number of
 * frames it took, or -1 if the condition was not met in time.
 */
using System.Numerics;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

/// <summary>Tests skills as the player uses them, against the realm.</summary>
public class CastTests
{
    [Fact]
    public void The_attack_button_answers_within_one_frame()
    {
        using var stage = new CastStage();
        stage.Lock(2);
        // Tap also plays the frame of the touch, in which the attack must already begin.
        Assert.True(stage.Fight.World.Stage.Host.Tap(Scenes.Search("Skill_Attack")!));
        Assert.IsAssignableFrom<SkillAttackBaseCmd>(stage.Me.CurrentAppear);
        Assert.StartsWith("attack_0", stage.Me.SG_animation!.Playing);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Each_of_the_eight_skills_of_a_career_works_and_has_a_clip_and_an_effect_of_its_own(int career)
    {
        using var stage = new CastStage(career);
        int[] skills = SkillTalentManager.Instance.SkillConfList[..SkillRules.SlotsOfPage];
        var (clips, looks) = (new HashSet<string>(), new HashSet<string>());
        foreach (int id in skills)
        {
            // Takes away the enemy of the previous skill, so that the new one is alone in its
            // place and has its full health when the blow is judged.
            stage.Empty();
            stage.OnRealm.RestoreFully();
            var (enemy, from, row) = (stage.Lock(2), stage.Cell, stage.Server.Skills[(uint)id]!);
            var shown = new HashSet<string>();
            stage.Cast(id);
            // The clip is read directly after the cast, before a frame passes. Add returns false
            // for a name that is already in the set, which reveals a clip shared by two skills.
            Assert.True(clips.Add(stage.Me.SG_animation!.Playing!), $"{id} has the clip of another skill");
            stage.Fight.FramesUntil(() =>
            {
                // Names are gathered in each frame, because an effect may be gone again before the
                // skill ends.
                shown.UnionWith(CastStage.Shining.Select(effect => effect.Name));
                return stage.Me.player_ai.GetCharacterState() == CS_IDLE;
            });
            // Skills may share some effects, but at least one name must not have appeared with an
            // earlier skill.
            Assert.True(shown.Except(looks).Any(), $"{id} shows nothing new");
            looks.UnionWith(shown);
            stage.Wait(0.7f);
            // The proof depends on the kind of skill: one with power must have hurt the enemy, one
            // with a buff must have given the player its first kind, and one with neither must
            // have moved him to another cell.
            bool works = row.Power > 0 ? enemy.Hp < CastStage.Tough : row.Buff is { } buff ? stage.OnRealm.Buffs.Has(buff.Kinds[0]) : stage.Cell != from;
            Assert.True(works, $"{id} does nothing");
            Assert.Equal((stage.OnRealm.X, stage.OnRealm.Z), stage.Cell);
            stage.Wait(2);
        }
        Assert.Equal(8, clips.Count);
    }

    /// <summary>
    /// The dash stops one cell short on each axis: a target at (5, -4) leaves the player at (4,
    /// -3). At nine cells the target is too far, so he stays where he is, though the next link
    /// still follows.
    /// </summary>
    [Theory]
    [InlineData(8, 0, 7, 0)]
    [InlineData(5, -4, 4, -3)]
    [InlineData(9, 0, 0, 0)]
    public void A_dash_ends_beside_its_target_and_goes_on_with_its_next_link(int right, int up, int endsRight, int endsUp)
    {
        using var stage = new CastStage();
        var (x, z) = stage.Cell;
        // The bystander stands one cell below the target. He is hurt only if the dash took place,
        // which shows that the blow lands around the end of the dash and not just on the locked
        // enemy.
        var bystander = stage.Put(right, up - 1);
        stage.Lock(right, up);
        stage.Cast(201002001);
        Assert.NotEqual(-1, stage.Fight.FramesUntil(() => stage.Me.skill!.getCurrentSkill()?.SkillId == 201002101, 60));
        stage.Wait(1.5f);
        Assert.Equal((x + endsRight, z + endsUp), stage.Cell);
        Assert.Equal(stage.Cell, (stage.OnRealm.X, stage.OnRealm.Z));
        Assert.Equal(endsRight != 0, bystander.Hp < CastStage.Tough);
    }

    /// <summary>The damage of a missile must come when the missile arrives, however far it flies, and although the figures stand in a deeper space
    /// than the flat map.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(9, 0)]
    [InlineData(1, -9)]
    public void The_blow_of_a_missile_falls_when_it_arrives(int right, int up)
    {
        using var stage = new CastStage(career: 3);
        var enemy = CastStage.Seen(stage.Lock(right, up))!;
        stage.Cast(203001001);
        Assert.NotEqual(-1, stage.Fight.FramesUntil(() => Flying() is not null, 60));
        var last = Vector3.Zero;
        // Waits until no missile flies. While one does, the assignment inside the condition stores
        // its position, and the comparison with default is there only to make an expression that
        // yields false. Afterwards last holds the place where the missile was seen last.
        int arrives = stage.Fight.FramesUntil(() => Flying() is not { } missile || (last = missile.WorldPosition) == default, 120);
        var miss = last - enemy.getTagPoint("v_mantle")!.WorldPosition;
        // More than two frames rules out a missile that vanishes at once, and also the -1 of a
        // wait that ran out.
        Assert.True(arrives > 2 && miss.Length() < 0.15f, $"it went out {miss} from the breast after {arrives} frames");
        // The hit may follow the arrival by at most four frames, so damage timed without regard to
        // the distance would fail for the near or the far target.
        Assert.InRange(stage.Fight.FramesUntil(() => stage.Me.AttackTarget == enemy, 60), 0, 4);

        static Node? Flying() => Array.Find(CastStage.Shining, effect => effect.GetOrNull<ShootSkill>() is { Enabled: true });
    }

    [Fact]
    public void Whoever_vanishes_leaves_a_light_where_she_stood()
    {
        using var stage = new CastStage(career: 3);
        var from = stage.Me.Position;
        stage.Cast(203007001);
        stage.Wait(0.2f);
        var light = Assert.Single(CastStage.Shining, static effect => effect.Name.Contains("vanish"));
        // The light must be where the player was before the cast, and she herself more than one
        // unit away. Both are needed, since a light that went with her would otherwise pass.
        Assert.True(Vector3.Distance(from, light.WorldPosition) < 0.1f && Vector3.Distance(from, stage.Me.Position) > 1);
    }

    [Fact]
    public void A_whirl_goes_where_the_keys_lead_and_strikes_there()
    {
        using var stage = new CastStage();
        // The monster is eight cells to the right and is not locked, so it can be hurt only if the
        // held key leads the whirl there.
        var far = stage.Put(8);
        stage.Cast(201003001);
        Input.Push(new(InputKind.Down, Key: Key.D));
        stage.Fight.FramesUntil(() => false, 130);
        Input.Push(new(InputKind.Up, Key: Key.D));
        Assert.Equal(CS_SKILL, stage.Me.player_ai.GetCharacterState());
        stage.Wait(1);
        Assert.True(far.Hp < CastStage.Tough);
        Assert.Equal((stage.OnRealm.X, stage.OnRealm.Z), stage.Cell);
    }

    /// <summary>
    /// Twenty cells make five units, so a cell is a quarter of a unit wide. Both players face along
    /// X, but the second skill leads backwards, hence -20.
    /// </summary>
    [Theory]
    [InlineData(3, SKILL_APPEAR.SA_MAG_FLASH_AWAY, 20)]
    [InlineData(2, SKILL_APPEAR.SA_FLASH_AWAY, -20)]
    internal void A_flash_ends_five_units_away_on_both_sides_of_the_wire(int career, SKILL_APPEAR flash, int cells)
    {
        using var stage = new CastStage(career);
        var (x, z) = stage.Cell;
        stage.Me.setFaceDirImediatly(Vector3.UnitX);
        stage.Cast((int)flash);
        stage.Wait(0.1f);
        // The flash does not happen at once: after 0.1 seconds the player is still on his old
        // cell, and by 0.4 seconds both client and realm must have him on the new one.
        Assert.Equal((x, z), stage.Cell);
        stage.Wait(0.3f);
        Assert.Equal(((x + cells, z), x + cells), (stage.Cell, stage.OnRealm.X));
    }

    /// <summary>The player stands at the upper edge of the map, with his enemy in this direction. The skill that only moves him would lead out of the
    /// map.</summary>
    [Fact]
    public void Whoever_fights_by_himself_at_a_wall_goes_on_striking()
    {
        using var stage = new CastStage(career: 3);
        // Rows count from zero, so this is the last one, and a step further up would leave the
        // map.
        stage.Fight.StandAt(stage.Cell.X, AStarAlgorithm.GetInstance().m_nRowNum - 1);
        // If the player himself uses the skill that only moves him, he is told that it leads nowhere.
        stage.Me.setFaceDirImediatly(Vector3.UnitZ);
        ShortcutView.instance!.PressSkill(7);
        Assert.Contains(LanguageManager.GetText("NotUseTheSkill"), stage.Fight.World.Texts);
        var enemy = stage.Lock(2, -2);
        Global.AutoFight = true;
        // Waits until no effect burns the enemy any more, so that only new blows take health.
        stage.Wait(12);
        int left = enemy.Hp;
        stage.Wait(2);
        Assert.True(enemy.Hp < left);
    }

    /// <summary>If the player leapt away, the enemy would follow him only some way, and then go home and heal.</summary>
    [Fact]
    public void Whoever_fights_by_himself_does_not_leap_away_from_his_enemy()
    {
        using var stage = new CastStage(career: 3);
        stage.Lock(3);
        var cell = stage.Cell;
        Global.AutoFight = true;
        stage.Wait(12);
        Assert.Equal(cell, stage.Cell);
    }

    /// <summary>The player stands three cells to the right of the monster when it announces its blow. He then walks up by the given number of
    /// cells.</summary>
    [Theory]
    [InlineData(301001001u, "circle", 0, true)]
    [InlineData(301001001u, "circle", 3, false)]
    [InlineData(301002001u, "circle", 1, true)]
    [InlineData(301002001u, "circle", 2, false)]
    [InlineData(301003001u, "line", 0, true)]
    [InlineData(301003001u, "line", 2, false)]
    public void A_heavy_blow_strikes_those_who_stay_on_its_mark(uint skill, string shape, int steps, bool struck)
    {
        using var stage = new CastStage();
        // The monster stands three cells to the left, which puts the player three to its right.
        // The long SpecialRest of 99 keeps a second heavy blow out of the time that is measured.
        var elite = stage.Put(-3, change: spot => spot with { Specials = [skill], SpecialRest = 99, Attack = 200, Speed = 1 });
        elite.Buffs.Add(new(0, false, [BUFF_TYPE.BT_DINGSHEN], 99), 0, stage.OnRealm);
        elite.Suffer(1, stage.OnRealm);
        int whole = stage.OnRealm.Hp;
        Assert.NotEqual(-1, stage.Fight.FramesUntil(() => Scenes.Search(shape) is not null));
        var mark = Scenes.Search(shape)!;
        // The leap is made in the realm directly, so the player is on his new cell before the blow
        // falls, without the time a walk would take.
        stage.OnRealm.Leap(stage.OnRealm.X, stage.OnRealm.Z + steps);

        // Inverts the scale and rotation of the mark, so that a distance in the world can be
        // expressed in the mark's own measures. Its position is left out here because the next
        // step subtracts it.
        Assert.True(Matrix4x4.Invert(Matrix4x4.CreateScale(mark.LocalScale) * Matrix4x4.CreateFromQuaternion(mark.WorldRotation), out var toMark));
        var on = Vector3.Transform(MapCameras.Figure(PathGrid.Center(stage.OnRealm.X, stage.OnRealm.Z), 0) - mark.WorldPosition, toMark);
        // In its own measures the circle has a radius of 0.5, and the line reaches 0.5 to either
        // side and from 0 to 1 ahead. The drawn mark must cover exactly those players whom the
        // realm will strike.
        Assert.Equal(struck, shape == "circle" ? on.Length() <= 0.5f : MathF.Abs(on.X) <= 0.5f && on.Z is >= 0 and <= 1);
        stage.Wait(1.1f);
        // After 1.1 seconds the mark is still a warning and must not have cost health. At 1.7
        // seconds it is gone, and only a player who stayed on it is hurt.
        Assert.True(mark.Active && stage.OnRealm.Hp == whole);
        stage.Wait(0.6f);
        Assert.Equal((false, struck), (mark.Active, stage.OnRealm.Hp < whole));
        Assert.NotEmpty(CastStage.Shining);
    }
}
