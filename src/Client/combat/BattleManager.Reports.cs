/*
 * Gathers ids, cells and skill numbers from the fighters and sends them as requests. The methods
 * of BattleManager send at once and keep nothing, while each request class holds its values until
 * Write puts them into the frame. The order and width of those writes are the message's layout, so
 * they must match what the server reads.
 */
namespace Qinglan;

// What the client tells the server of fights.
partial class BattleManager
{
    /// <summary>Tells the server that the player begins a skill. Without a target the message names no cell.</summary>
    public void SendNewPlayerSkillDamage(SkillAppear skillAppear, Character? m_lockEnemy)
    {
        // With a target, the cell comes from the player's face_grid_dir and not from the target's
        // position, so the player must exist by then.
        var cell = m_lockEnemy is null ? default : CharacterPlayer.sPlayerMe!.face_grid_dir;
        new GCAskUseSkill((uint)skillAppear.SkillId, cell, Global.GetTarget64ID(m_lockEnemy)).Send();
    }

    public void SendPetSkillDamage(SkillAppear skillAppear, Character pet, Character? target)
    {
        if (target is null || CharacterPlayer.sPlayerMe is not { } me) return;
        // The player's own state counts here: while he is dizzy or dead, his pet's skill is not
        // reported.
        if (me.HasBuff(BUFF_TYPE.BT_DIZZY) || CharacterAI.IsInState(me, CharacterAI.CHARACTER_STATE.CS_DIE)) return;
        AStarAlgorithm.GetInstance().GamePointToIndex(target.mirroPos, out int x, out int z);
        new GCReportPetReportDamage((uint)skillAppear.SkillId, x, z, (ulong)Global.GetTarget64ID(target)).Send();
    }

    // ---- for scripts

    public void ReportHitWorldBoss(SkillAppear skill, Character target) =>
        new GCReportAttackedTarget((uint)(target.GetProperty()?.GetInstanceID() ?? 0), (uint)skill.GetSkillId()).Send();

    public void OnHitCharacterInCityMap(Character attacker, Character target)
    {
        // Monsters are sent as 3, CT_NULL as 0, and every other type, players included, as 1.
        byte kind = target.getType() switch { CharacterType.CT_MONSTER => 3, CharacterType.CT_NULL => 0, _ => 1 };
        // A missing record or skill is sent as 0 and does not stop the report.
        MessageManager.Instance.sendAttackObject((uint)(attacker.GetProperty()?.GetInstanceID() ?? 0), kind,
            (uint)(target.GetProperty()?.GetInstanceID() ?? 0), (uint)(attacker.skill?.getCurrentSkill()?.SkillId ?? 0));
    }
}

/// <summary>
/// The cell's indices are cut to 16 bits, so they must not exceed 32767.
/// </summary>
sealed class GCReportPetReportDamage(uint skill, int x, int z, ulong target) : ClientRequest(eC2GType.G2C_GCReportPetHurm)
{
    protected override void Write(FrameWriter w) => w.U32(skill).I16((short)x).I16((short)z).U64(target);
}

/// <summary>
/// The target comes before the skill here, the reverse of GCReportPetReportDamage.
/// </summary>
sealed class GCReportAttackedTarget(uint target, uint skill) : ClientRequest(eC2GType.C2G_ReportAttackedTarget)
{
    protected override void Write(FrameWriter w) => w.U32(target).U32(skill);
}

sealed class GCReportUseSkill(uint who, uint skill, Vector3 at, Vector3 facing) : ClientRequest(eC2GType.C2G_ReportUseSkill)
{
    protected override void Write(FrameWriter w) =>
        w.U32(who).U32(skill).F32(at.X).F32(at.Y).F32(at.Z).F32(facing.X).F32(facing.Y).F32(facing.Z);
}

sealed class GCReportHPVessel(uint m_un32CurNum) : ClientRequest(eC2GType.C2G_ReportHPVessel)
{
    protected override void Write(FrameWriter w) => w.U32(m_un32CurNum);
}

/// <summary>
/// Has the same layout as GCReportHPVessel, so only the request type tells the two apart.
/// </summary>
sealed class GCReportMPVessel(uint m_un32CurNum) : ClientRequest(eC2GType.C2G_ReportMPVessel)
{
    protected override void Write(FrameWriter w) => w.U32(m_un32CurNum);
}

/// <summary>
/// Damage and remaining health are signed, unlike the ids, so a health below zero keeps its sign.
/// </summary>
sealed class GCReportHurt(uint ownerID, uint targetID, uint skillID, int hurtNum, int hurtRemainHp) : ClientRequest(eC2GType.C2G_ReportHurt)
{
    protected override void Write(FrameWriter w) => w.U32(ownerID).U32(targetID).U32(skillID).I32(hurtNum).I32(hurtRemainHp);
}

/// <summary>
/// Both ids are uint, so the compiler would not notice if they were swapped.
/// </summary>
sealed class GCReportPlayerDie(uint m_un32TeamID, uint m_un32PlayerID) : ClientRequest(eC2GType.C2G_ReportMultiPlayerDie)
{
    protected override void Write(FrameWriter w) => w.U32(m_un32TeamID).U32(m_un32PlayerID);
}
