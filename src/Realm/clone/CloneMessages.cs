/*
 * Turns a clone's state into message frames and leaves the sending to the callers. Frames that
 * begin with the id of the master's role can also go to other players, while a frame without it
 * cannot tell another client whose clone is meant. Fields are written in wire order and width, so
 * a change here must be matched by the client.
 */
using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>
/// The number itself goes out as a byte (Back 0, Fallen 1, Out 2), so the order must stay.
/// </summary>
enum CloneStatus : byte { Back, Fallen, Out }

static class CloneMessages
{
    public static FrameWriter Who(Clone clone) => new FrameWriter(eG2CType.s2c_701_GSNotifyFSBaseInfo)
        .I32(clone.Rebirths).I64(clone.State.Exp).I32(clone.Level).U8(clone.Owner.Role.Sex).I32(clone.Owner.Role.Career).I32(clone.State.Look);

    /// <summary>
    /// Takes the status as an argument because the announced one can differ from the clone's own:
    /// calling back a fallen clone announces Back. Only Out is followed by the details.
    /// </summary>
    public static FrameWriter Status(Clone clone, CloneStatus status)
    {
        var w = new FrameWriter(eG2CType.s2c_702_GSNotifyFSIsFight).U32(clone.Owner.Role.Id).U8((byte)status);
        if (status == CloneStatus.Out) Beside(w, clone);
        return w;
    }

    /// <summary>Writes the clone's details, which follow its status and also stand in the message by which its master appears.</summary>
    public static void Beside(FrameWriter w, Clone clone) => w
        .I32(clone.Level).I16((short)clone.X).I16((short)clone.Z).I32(clone.MaxHp).I32(clone.MaxMp)
        .I32(clone.Value(eFPC_AttackSpeed)).I32(clone.Power).I32(clone.Hp).I32(clone.Mp)
        .U8(clone.Owner.Role.Sex).I32(clone.Owner.Role.Career).I32(clone.Rebirths).I32(clone.State.Look);

    public static FrameWriter Place(eG2CType how, Clone clone) =>
        new FrameWriter(how).U32(clone.Owner.Role.Id).I16((short)clone.X).I16((short)clone.Z);

    /// <summary>
    /// The second argument of Range is a count, so the kinds end at eFPC_MaxHP + eFPC_Thorns - 1.
    /// </summary>
    public static FrameWriter Values(Clone clone) => new FrameWriter(eG2CType.s2c_708_GSNotifyFSFightProperty).U32(clone.Owner.Role.Id)
        .All(Enumerable.Range((int)eFPC_MaxHP, (int)eFPC_Thorns), (w, kind) => w.I32(clone.Value((eFighintPropertyCate)kind)))
        .I32(clone.Power).I32(clone.Hp).I32(clone.Mp);

    public static FrameWriter SetBack(Clone clone) =>
        new FrameWriter(eG2CType.s2c_704_GSNotifyFSMoveKickBack).I16((short)clone.X).I16((short)clone.Z);

    /// <summary>
    /// Exp is what remains after level-ups, so it can be less than the gain: 90 saved plus 20
    /// gained, with 100 needed, sends 10 and 20.
    /// </summary>
    public static FrameWriter Experience(CloneState clone, long gained) =>
        new FrameWriter(eG2CType.s2c_705_GSNotifyFSExp).I64(clone.Exp).I64(gained);

    public static FrameWriter Level(Clone clone) => new FrameWriter(eG2CType.s2c_706_GSNotifyFSLevel).U32(clone.Owner.Role.Id).I32(clone.Level);

    public static FrameWriter Skills(CloneState clone) =>
        new FrameWriter(eG2CType.s2c_709_GSNotifyFSSkillList).I32(clone.Skills.Count).All(clone.Skills, (w, skill) => Write(w, skill));

    public static FrameWriter Skill(CloneSkill skill) => Write(new(eG2CType.s2c_710_GSNotifyFSSkillChange), skill);

    /// <summary>
    /// The lines of qi go without a count, unlike the skills. The unlocked looks become one bit per
    /// id: looks 1 and 3 give 2 + 8 = 10. Only ids 0 to 63 have a bit of their own.
    /// </summary>
    public static FrameWriter Spirit(CloneState clone) => new FrameWriter(eG2CType.s2c_711_GSNotifyFSYuanShen)
        .I32(clone.Cultivation).I32(clone.SpiritRealm).All(clone.Qi, (w, level) => w.I32(level)).I32(clone.QiStage).I32(clone.Look)
        .U64(clone.Looks.Aggregate(0ul, (bits, look) => bits | 1ul << look));

    public static FrameWriter Look(Clone clone) =>
        new FrameWriter(eG2CType.s2c_712_GSNotifyFSHuanHua).U32(clone.Owner.Role.Id).I32(clone.State.Look);

    static FrameWriter Write(FrameWriter w, CloneSkill skill) => w.U32(skill.Id).Bool(skill.Automatic).U8(skill.Threshold);
}
