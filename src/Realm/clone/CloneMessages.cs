using static Rules.eFighintPropertyCate;

namespace Realm;

enum CloneStatus : byte { Back, Fallen, Out }

static class CloneMessages
{
    /// <summary>The look that every clone has from the start.</summary>
    const uint Look = 1;

    public static FrameWriter Who(Clone clone) => new FrameWriter(eG2CType.s2c_701_GSNotifyFSBaseInfo)
        .I32(clone.Rebirths).I64(0 /* experience */).I32(clone.Level).U8(clone.Owner.Role.Sex).I32(clone.Owner.Role.Career).U32(Look);

    public static FrameWriter Status(Clone clone, CloneStatus status)
    {
        var w = new FrameWriter(eG2CType.s2c_702_GSNotifyFSIsFight).U32(clone.Owner.Role.Id).U8((byte)status);
        if (status == CloneStatus.Out) Beside(w, clone);
        return w;
    }

    /// <summary>Also its part of the message by which its master appears.</summary>
    public static void Beside(FrameWriter w, Clone clone) => w
        .I32(clone.Level).I16((short)clone.X).I16((short)clone.Z).I32(clone.MaxHp).I32(clone.MaxMp)
        .I32(clone.Value(eFPC_AttackSpeed)).I32(Power(clone)).I32(clone.Hp).I32(clone.Mp)
        .U8(clone.Owner.Role.Sex).I32(clone.Owner.Role.Career).I32(clone.Rebirths).U32(Look);

    public static FrameWriter Place(eG2CType how, Clone clone) =>
        new FrameWriter(how).U32(clone.Owner.Role.Id).I16((short)clone.X).I16((short)clone.Z);

    public static FrameWriter Values(Clone clone) => new FrameWriter(eG2CType.s2c_708_GSNotifyFSFightProperty).U32(clone.Owner.Role.Id)
        .All(Enumerable.Range((int)eFPC_MaxHP, (int)eFPC_Thorns), (w, kind) => w.I32(clone.Value((eFighintPropertyCate)kind)))
        .I32(Power(clone)).I32(clone.Hp).I32(clone.Mp);

    public static FrameWriter Skills(Clone clone) => new FrameWriter(eG2CType.s2c_709_GSNotifyFSSkillList).I32(clone.Skills.Count())
        .All(clone.Skills, (w, skill) => w.U32(skill.Id).U8(1 /* it uses it by itself */).U8(0 /* health below which it cures */));

    static int Power(Clone clone) => (int)((long)clone.Owner.Role.Power * clone.MaxHp / clone.Owner.Value(eFPC_MaxHP));
}
