/*
 * Turns the player's moves, skills, fight reports, dungeon results and other wishes into the bytes
 * that the server reads. Each class hands its message ID to ClientRequest and holds the content in
 * its constructor parameters; all but the first two override Write, which appends that content
 * field by field. The order and width of those calls are the wire format, so a swapped or widened
 * field shifts everything behind it. Values go out as the caller gives them, apart from narrowing
 * casts and a few constants. RequestCount looks at the same IDs to decide which requests raise
 * Input.Requests.
 */
namespace Qinglan;

// Requests that several features share, or that are the only request of their feature.

/// <summary>A request without content.</summary>
sealed class EmptyMsgStruct(eC2GType id) : ClientRequest(id);

/// <summary>A request whose content is a list of numbers.</summary>
sealed class CommonRequest(eC2GType id) : ClientRequest(id)
{
    /// <summary>
    /// The numbers come with the call and not with the constructor, so one object can build frames
    /// for different lists. Each call starts a new FrameWriter, and nothing is left over from the
    /// call before.
    /// </summary>
    public byte[] ToBytes(List<uint> values) => new FrameWriter(_assistantCmd).All(values, (w, value) => w.U32(value)).ToFrame();
}

sealed class GCAskMove(uint objectId, Global.MoveGrid from, byte face) : ClientRequest(eC2GType.C2G_AskMove)
{
    /// <summary>
    /// Unlike most cells below, this one goes out as three full 32-bit indices, height included.
    /// The closing byte is a constant 0 and still has to be written, as it is part of the layout.
    /// </summary>
    protected override void Write(FrameWriter w) =>
        w.U32(objectId).I32(from.nIndexX).I32(from.nIndexY).I32(from.nIndexZ).U8(face).U8(0);
}

sealed class C2S_701_GCReqFSMove(Global.MoveGrid cell) : ClientRequest(eC2GType.c2s_701_GCReqFSMove)
{
    /// <summary>
    /// Only X and Z are sent, each cut to 16 bits, so an index must lie between -32768 and 32767 to
    /// arrive unchanged.
    /// </summary>
    protected override void Write(FrameWriter w) => w.I16((short)cell.nIndexX).I16((short)cell.nIndexZ);
}

sealed class GCAskPetMove(ulong petId, Global.MoveGrid target) : ClientRequest(eC2GType.C2G_GCRequestPetAskMove)
{
    /// <summary>
    /// The height of the target is sent as 0, whatever the grid cell holds. The 1 and the three
    /// zeros at the end belong together: another count would need as many triples of coordinates
    /// behind it.
    /// </summary>
    protected override void Write(FrameWriter w) =>
        w.U64(petId).I32(target.nIndexX).I32(0).I32(target.nIndexZ).U32(1 /* number of further cells */).I32(0).I32(0).I32(0);
}

sealed class GCAskUseSkillMove(uint skill, Global.MoveGrid at, Global.MoveGrid facing) : ClientRequest(eC2GType.C2G_GCUseSkillMove)
{
    /// <summary>
    /// The first cell keeps its height but the second has only X and Z, which makes five 16-bit
    /// numbers after the skill. Both parameters have the same type, so the compiler does not notice
    /// if they are swapped.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(skill)
        .I16((short)at.nIndexX).I16((short)at.nIndexY).I16((short)at.nIndexZ)
        .I16((short)facing.nIndexX).I16((short)facing.nIndexZ);
}

sealed class GCAskUseSkill(uint skill, Global.MoveGrid target, long targetId) : ClientRequest(eC2GType.C2G_GCUseSkill)
{
    protected override void Write(FrameWriter w) =>
        w.U32(skill).I16((short)target.nIndexX).I16((short)target.nIndexZ).I64(targetId);
}

sealed class C2S_702_GCReqFSUseSkill(uint skill, Global.MoveGrid target, long targetId) : ClientRequest(eC2GType.c2s_702_GCReqFSUseSkill)
{
    /// <summary>
    /// The content has the same layout as that of GCAskUseSkill, and only the message ID differs.
    /// RequestCount leaves out both IDs, so neither request makes a second click wait.
    /// </summary>
    protected override void Write(FrameWriter w) =>
        w.U32(skill).I16((short)target.nIndexX).I16((short)target.nIndexZ).I64(targetId);
}

sealed class GCAskSetSkillConf(uint skill, sbyte slot) : ClientRequest(eC2GType.ToGSFromGC_GCAskSetSkillShortcut)
{
    /// <summary>
    /// The slot is a signed byte, so negative numbers can be sent too.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(skill).I8(slot);
}

sealed class GCAskTreasureBoxDropGoods(uint box, bool showAward) : ClientRequest(eC2GType.C2G_BoxDropGoods)
{
    protected override void Write(FrameWriter w) => w.U32(box).Bool(showAward);
}

sealed class GCAskRelive(ReliveType type, eGoldType asset, uint count) : ClientRequest(eC2GType.C2G_AskRelive)
{
    protected override void Write(FrameWriter w) => w.U8((byte)type).U8((byte)asset).U32(count);
}

sealed class GCReportExp(uint gained) : ClientRequest(eC2GType.C2G_ReportExp)
{
    protected override void Write(FrameWriter w) => w.U32(gained);
}

sealed class GCReportAttackObject(uint attacker, byte targetType, uint target, uint skill) : ClientRequest(eC2GType.C2G_ReportAttackObject)
{
    protected override void Write(FrameWriter w) => w.U32(attacker).U8(targetType).U32(target).U32(skill);
}

sealed class GCReportOBjectAppear(uint id, uint template, Vector3 at, Vector3 facing) : ClientRequest(eC2GType.C2G_ReportOBjectAppear)
{
    /// <summary>
    /// The position goes before the direction here, while GSObjectCollect sends the direction
    /// first. Both are a Vector3, so a mix-up compiles and only shows on the server.
    /// </summary>
    protected override void Write(FrameWriter w) =>
        w.U32(id).U32(template).F32(at.X).F32(at.Y).F32(at.Z).F32(facing.X).F32(facing.Y).F32(facing.Z);
}

sealed class GCReportOBjectDisappear(uint id, int reason) : ClientRequest(eC2GType.C2G_ReportOBjectDisappear)
{
    protected override void Write(FrameWriter w) => w.U32(id).I32(reason);
}

sealed class GCReportObjectHurm(byte attackerType, uint attacker, bool host, uint target, int damage, int hp, int damageType)
    : ClientRequest(eC2GType.C2G_ReportObjectHurm)
{
    protected override void Write(FrameWriter w) =>
        w.U8(attackerType).U32(attacker).Bool(host).U32(target).I32(damage).I32(hp).I32(damageType);
}

sealed class GCReportHurtNew(byte index, byte attackerType, uint attacker, uint target, uint skill, int damage, int hp, int damageType)
    : ClientRequest(eC2GType.G2C_GCReportHurtNew)
{
    /// <summary>
    /// Compared with GCReportObjectHurm, this report starts with an index, names the skill and has
    /// no host flag. Its ID begins with G2C but is a member of eC2GType, so it is a request all the
    /// same.
    /// </summary>
    protected override void Write(FrameWriter w) =>
        w.U8(index).U8(attackerType).U32(attacker).U32(target).U32(skill).I32(damage).I32(hp).I32(damageType);
}

sealed class GSObjectCollect(uint id, int type, Vector3 facing, Vector3 at, float time, uint task) : ClientRequest(eC2GType.C2G_GCCollectActionReq)
{
    /// <summary>
    /// Direction first, then position, in the order of the constructor parameters.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(id).I32(type)
        .F32(facing.X).F32(facing.Y).F32(facing.Z).F32(at.X).F32(at.Y).F32(at.Z).F32(time).U32(task);
}

sealed class GCReportPassGate(uint map, uint scene, uint hp, uint mp, uint exp, uint silver, bool takeAll, uint seconds = 0)
    : ClientRequest(eC2GType.C2G_PassGate)
{
    /// <summary>
    /// The seconds are the last parameter, because they have a default, but on the wire they stand
    /// before takeAll. A caller that leaves them out sends 0, not a shorter message.
    /// </summary>
    protected override void Write(FrameWriter w) =>
        w.U32(map).U32(scene).U32(hp).U32(mp).U32(exp).U32(silver).U32(seconds).Bool(takeAll);
}

sealed class GCAskEnterTowerInstance(uint tower) : ClientRequest(eC2GType.C2G_AskEnterTowerInstance)
{
    protected override void Write(FrameWriter w) => w.U32(tower);
}

sealed class GCReportTowerInstanceScore(uint tower) : ClientRequest(eC2GType.C2G_ReportTowerInstanceScore)
{
    protected override void Write(FrameWriter w) => w.U32(tower);
}

sealed class GCAskTowerInstanceRank(ushort type) : ClientRequest(eC2GType.C2G_AskTowerInstanceRank)
{
    protected override void Write(FrameWriter w) => w.U16(type);
}

sealed class GCAskTowerInstanceAward(uint tower) : ClientRequest(eC2GType.C2G_AskTowerInstanceAward)
{
    protected override void Write(FrameWriter w) => w.U32(tower);
}

sealed class GCAskCittaLevel(byte type, byte times, bool useItem) : ClientRequest(eC2GType.ToGSFromGC_GCAskCittaLevel)
{
    protected override void Write(FrameWriter w) => w.U8(type).U8(times).Bool(useItem);
}

sealed class GCAskGoldenGoblinMultiBenefit(uint revenue, uint times) : ClientRequest(eC2GType.C2G_AskGoblinMultiBenefit)
{
    protected override void Write(FrameWriter w) => w.U32(revenue).U32(times);
}

sealed class GCAskUseGiftCode(string code) : ClientRequest(eC2GType.C2G_AskUseGiftCode)
{
    protected override void Write(FrameWriter w) => w.Text(code, 19);
}
