namespace Client.Tests;

public class SkillBookTests
{
    const int Cleave = 201001001, Dash = 201002001, Cure = 203004001;

    static SkillTalentManager Book => SkillTalentManager.Instance;

    static void Tell(int[] skills, params (int Skill, sbyte Slot)[] slots) => PlayerStage.Receive(eG2CType.G2C_NotifySkillBookChange, w =>
        w.U8(1).Zeros(27).I32(skills.Length).U8((byte)slots.Length).All(skills, (w, skill) => w.I32(skill))
            .All(slots, (w, slot) => w.I32(slot.Skill).I8(slot.Slot)));

    [Fact]
    public void A_new_list_takes_the_place_of_the_old_one()
    {
        using var stage = new PlayerStage();
        Tell([Dash], (Dash, 5));
        Tell([Cleave, Cleave + 2, 4711, Cleave - 1 + 1], (Cleave + 2, 8), (Cleave, 24), (Cleave, -1));
        Assert.Equal([Cleave], Book.ActiveSkills.Select(skill => skill.XmlID));
        Assert.Equal([(8, Cleave + 2)], Book.SkillConfList.Index().Where(slot => slot.Item != 0));
        Assert.Equal((1, "技能二"), (Book._NowUse, Book.Name(1)));
        Tell([]);
        Assert.Empty(Book.ActiveSkills);
    }

    /// <summary>A new skill goes to the first free place on the current page of the shortcut bar. A skill that has only gained a level stays in its
    /// place.</summary>
    [Fact]
    public void Learned_skills_come_to_the_shortcut_bar()
    {
        using var stage = new PlayerStage();
        Tell([Cleave, Cure - 1], (Cleave, 8), (Cleave, 20));
        Receive(Cleave, Cleave + 1);
        Assert.Equal(Cleave + 1, Book.SkillConfList[20]);
        Assert.Equal((Cleave + 1, Cleave + 1), (Book.SkillConfList[8], Book.ActiveSkills[0].XmlID));
        Receive(Cure - 1, Cure);
        Assert.Equal((Cure, 50), (Book.SkillConfList[9], Book.GetSkillVo(Cure)!._SliderValue));

        static void Receive(int old, int risen) => PlayerStage.Receive(eG2CType.G2c_NotifyEquipSkillData, w => w.I32(old).I32(risen));
    }

    /// <summary>After a skill has been used, no other one can be used for a moment. A skill that is already cooling down does not take longer because
    /// of that.</summary>
    [Fact]
    public void Skills_rest()
    {
        using var stage = new PlayerStage();
        var rests = stage.Me.SGCoolDown!;
        rests.AddCDObj(Cleave, false, 0);
        Assert.True(rests.IsInCD(Cleave + 4));
        Assert.False(rests.IsInCD(Dash) || rests.IsInCD(-1));
        rests.AddCDObj(Dash, true, Cleave);
        stage.Step(0.9f);
        Assert.True(rests.IsInCD(Cleave));
        Assert.False(rests.IsInCD(Dash));
        rests.SetCD(Cleave, 1);
        stage.Step(3.9f);
        Assert.True(rests.IsInCD(Cleave));
        rests.SetCD(Cleave, 1);
        stage.Step(0.9f);
        Assert.True(rests.IsInCD(Cleave));
        stage.Step(0.2f);
        Assert.False(rests.IsInCD(Cleave));
    }
}
