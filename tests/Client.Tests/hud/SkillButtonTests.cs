/*
 * Tests the skill buttons, mostly those of the shortcut bar, from the key press to the answer of
 * the realm. A cast counts as done when the mana on the realm falls, and the button must then show
 * the rest by its flag, mask and number. Tests that cast call FaceMonster first, so that the skill
 * has a target. The button of the arena is a separate view, so its test builds one from bare
 * nodes.
 */
using static Client.Tests.HudStage;

namespace Client.Tests;

public sealed class SkillButtonTests : IDisposable
{
    readonly HudStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Looks the slot up again at each use, so it shows the present state of the first button,
    /// which is the one that key 1 presses.
    /// </summary>
    static FightSkillItem First => ShortcutView._shortCutView!.GetSkills()[0];

    [Fact]
    public void A_number_key_casts_and_the_button_rests_as_long_as_the_skill()
    {
        FaceMonster();
        int mana = stage.OnRealm.Mp;
        stage.Press(Key.D1);
        Assert.True(stage.World.Until(() => stage.OnRealm.Mp < mana, 1), string.Join("\n", stage.World.Texts.TakeLast(5)));
        stage.Wait(0.5f);
        Assert.Equal((true, 1, $"{First.MaxCdTime}"), (First.isCdTime, First.sp_mask.Fill, First._remainTime.Text));
        // Half a second of the rest is already over, so a further wait of the whole length surely
        // passes its end.
        stage.Wait(First.MaxCdTime);
        Assert.Equal((false, 0, ""), (First.isCdTime, First.sp_mask.Fill, First._remainTime.Text));
    }

    [Fact]
    public void A_level_gained_by_a_skill_keeps_no_other_one_back()
    {
        stage.Rise(4);
        FaceMonster();
        stage.Press(Key.D1);
        Assert.True(stage.World.Until(() => First.isCdTime, 1));
        // Announces a new level while the first skill rests. The two other unlocked skills must
        // stay ready, and Take(3) makes the check fail if fewer than three are unlocked.
        EDispatcher.GetInstance().OnPlayerLevel();
        stage.Wait(1);
        Assert.Equal([true, false, false], ShortcutView._shortCutView!.GetSkills().Where(skill => !skill.IsLock).Take(3).Select(skill => skill.isCdTime));
    }

    [Theory]
    [InlineData("stunned", "Can_Not_Use_Skill")]
    [InlineData("unarmed", "Have_No_Weapon")]
    [InlineData("exhausted", "MP_Value_Not_Enough")]
    public void A_refused_press_tells_why_and_costs_nothing(string state, string key)
    {
        FaceMonster();
        int mana = stage.OnRealm.Mp;
        if (state == "stunned") stage.Fight.Me.NotUseSkillByBuff = true;
        // Two things are needed for this refusal: a skill that asks for a weapon and a player
        // without one.
        if (state == "unarmed") (SkillTalentManager.Instance.SkillHash[First.SkillId].NeedWeapon, Me.weapon) = (1, 0);
        // Empties the mana on the client only. The realm keeps its amount, so the last check can
        // tell that nothing was spent.
        if (state == "exhausted") Me.setMP(0);
        stage.Press(Key.D1);
        stage.Wait(0.2f);
        Assert.Equal((true, false, mana), (stage.Told(key), First.isCdTime, stage.OnRealm.Mp));
    }

    [Fact]
    public void A_slot_is_emptied_by_its_number_and_all_rests_end_at_the_word_of_the_server()
    {
        FaceMonster();
        int mana = stage.OnRealm.Mp;
        stage.Press(Key.D1);
        Assert.True(stage.World.Until(() => stage.OnRealm.Mp < mana, 3));
        stage.Wait(1.5f);
        // The skill still rests after 1.5 seconds, so the end that follows within half a second
        // comes from the frame and not from the clock.
        Assert.True(First.isCdTime);
        stage.OnRealm.Send(new FrameWriter(eG2CType.s2c_909));
        Assert.True(stage.World.Until(() => !First.isCdTime && !stage.Fight.Me.SGCoolDown!.IsInCD(First.SkillId), 0.5f));
        // The message counts the slots from 1, while the list of skills counts from 0. An emptied
        // slot holds skill 0 and is locked.
        Gate.instance.sendNotification(MsgConstant.MSG_SHORTCUT_SKILL_CHANGE, null, "1");
        Assert.Equal((true, 0), (First.IsLock, SkillTalentManager.Instance.SkillConfList[0]));
    }

    /// <summary>In the arena the cooldown of a button begins only when the skill was really used.</summary>
    [Fact]
    public void A_button_of_the_arena_waits_for_the_release()
    {
        var node = new Node("skill");
        node.Add<Image>();
        // The mask is the image of the child named Background, so the child is made before the
        // view is added.
        var mask = new Node("Background", node).Add<Image>();
        var button = node.Add<SkillBtnView>();
        List<int> asked = [];
        button.SetSkillInfo(First.SkillId, [asked.Add]);
        button.OnClick();
        Assert.Equal(0, mask.Fill);
        button.OnSkillRelease();
        // Of three clicks only two are passed on. The first asks but starts no rest, this one
        // falls into the rest that the release began, and the last comes after 1.5 times its
        // length.
        button.OnClick();
        stage.Wait(First.MaxCdTime / 2f);
        Assert.InRange(mask.Fill, 0.4f, 0.7f);
        stage.Wait(First.MaxCdTime);
        button.OnClick();
        Assert.Equal([First.SkillId, First.SkillId], asked);
    }

    void FaceMonster() => stage.Fight.Face(MonsterManager.Instance.getAllMonsterList()[0]);
}
