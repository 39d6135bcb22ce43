/*
 * Takes in what the server tells of a pet's growth: rebirth, merging, points, experience, level,
 * strengthening and skills. Read only stores the fields in the message; Apply then runs if the
 * frame was long enough, and changes the pet through PetManager or directly in its PetDataVo.
 * Afterwards some messages redraw the pet window, which may be closed, hence the null checks on
 * PetView.petView. Pets are found by instance ID, and the messages differ in what they still do if
 * the pet is not known.
 */
namespace Qinglan;

/// <summary>Tells that a pet was reborn, has mutated or has evolved.</summary>
[ServerMessage(eG2CType.GS_GSNotifyDataPet)]
sealed class GSNotifyDataPet : ServerMessage
{
    byte kind;
    ulong petId;
    byte[] record = [];

    /// <summary>
    /// The pet's ID is read separately, so the record has the length without it, as PetDataVo.Renew
    /// expects. The bytes stay unparsed until Apply.
    /// </summary>
    protected override void Read(ref FrameReader r) => (kind, petId, record) = (r.U8(), r.U64(), r.Bytes(PetDataVo.BytesAfterId));
    protected override void Apply() => PetManager.Instance.Renew(petId, record, kind);
}

[ServerMessage(eG2CType.G2C_GCNotifyPetInosuclate)]
sealed class GSNotifyPetInosuclate : ServerMessage
{
    ulong removePetId, instanceid;
    byte[] record = [];

    /// <summary>
    /// Two pet IDs come in a row: first the pet that disappears, then the one that remains and to
    /// which the record belongs.
    /// </summary>
    protected override void Read(ref FrameReader r) => (removePetId, instanceid, record) = (r.U64(), r.U64(), r.Bytes(PetDataVo.BytesAfterId));

    protected override void Apply()
    {
        if (PetManager.Instance.GetPetDataByID(instanceid) is not { } pet) return;
        // The pet is renewed before the manager handles the result, so that the manager already
        // sees the new values. Renew keeps the same object and its BOutFight, so references to the
        // pet stay valid.
        pet.Renew(record);
        PetManager.Instance.PetInosulateResult(removePetId, pet);
        AudioManager.Instance.PlayResult(succeeded: true);
    }
}

/// <summary>Tells that a pet's points were spent or reset.</summary>
[ServerMessage(eG2CType.GS_GCNotifyPetExpUP)]
sealed class GSNotifyPetEnhanceRes : ServerMessage
{
    ulong petId;
    bool added;
    int[] pet_Point = [];
    int leftPoint;

    protected override void Read(ref FrameReader r)
    {
        petId = r.U64();
        added = r.Bool();
        pet_Point = PetDataVo.ReadPoints(ref r);
        leftPoint = r.I32();
    }

    protected override void Apply() => PetManager.Instance.SetPoints(petId, pet_Point, leftPoint, added);
}

[ServerMessage(eG2CType.C2G_GSNotifyAddPetExpByItem)]
sealed class GSNotifyPetAddExp : ServerMessage
{
    ulong gained;

    /// <summary>
    /// The first two values are not used, but they must be read to reach the amount behind them.
    /// This message only shows a text and changes no pet.
    /// </summary>
    protected override void Read(ref FrameReader r) => (_, _, gained) = (r.U64(), r.U32(), r.U64());
    protected override void Apply() => ViewHelper.DisplayMessageLanguage("pet_GetExp", gained);
}

[ServerMessage(eG2CType.G2C_GCNotifyUpatePetExp)]
sealed class GSNotifyUpatePetExp : ServerMessage
{
    ulong petID;
    long u32Exp;

    protected override void Read(ref FrameReader r) => (petID, u32Exp) = (r.U64(), r.I64());

    protected override void Apply()
    {
        // If the pet is unknown, only this step is skipped; the view and the equipment list are
        // still told to refresh.
        PetManager.Instance.GetPetDataByID(petID)?.pet_property.setExp(u32Exp);
        PetView.petView?.RefrashExp(petID);
        Gate.Send(MsgConstant.MSG_PET_EQUIP_PET_LIST_REFRESH);
    }
}

[ServerMessage(eG2CType.G2C_GCNotifyUpatePetLevel)]
sealed class GSNotifyUpatePetLevel : ServerMessage
{
    ulong petID;
    int u8Level, u32Point;
    int[] pet_point = [];

    protected override void Read(ref FrameReader r)
    {
        petID = r.U64();
        u8Level = r.U8();
        pet_point = PetDataVo.ReadPoints(ref r);
        // The unspent points come after the nine spent ones, whereas a full pet record has them in
        // front.
        u32Point = r.I32();
    }

    protected override void Apply() => PetManager.Instance.SetLevel(petID, u8Level, pet_point, u32Point);
}

/// <summary>Tells that a pet has eaten forage.</summary>
[ServerMessage(eG2CType.GS_GCNotifyPetLevelUP)]
sealed class GSNotifyPetLevelUp : ServerMessage
{
    ulong petId;
    int u8Level, experience, points;

    protected override void Read(ref FrameReader r)
    {
        petId = r.U64();
        u8Level = r.U8();
        // Experience has 32 bits here, but 64 in GSNotifyUpatePetExp and in the pet's record.
        experience = r.I32();
        points = r.I32();
    }

    protected override void Apply() => PetManager.Instance.NoteFed(petId, u8Level, experience, points);
}

[ServerMessage(eG2CType.G2C_NotifyStrengthenPetResult)]
sealed class NotifyPetStrengthenResult : ServerMessage
{
    ulong petId;
    int[] levels = [], percents = [];

    protected override void Read(ref FrameReader r) =>
        (petId, levels, percents) = (r.U64(), PetDataVo.ReadStrengthening(ref r), PetDataVo.ReadStrengthening(ref r));

    protected override void Apply()
    {
        // The pet takes over the arrays themselves. That does not tie it to later messages,
        // because ReadStrengthening creates a new array of six numbers on each call. The text, the
        // sound and the redraw follow even if the pet is unknown.
        if (PetManager.Instance.GetPetDataByID(petId) is { } pet) (pet.strengthenLevel, pet.strengthenPercent) = (levels, percents);
        ViewHelper.DisplayMessageLanguage("msg_ref_succ");
        AudioManager.Instance.PlayResult(succeeded: true);
        PetView.petView?.Redraw();
    }
}

[ServerMessage(eG2CType.G2C_GCNotifyPetSkillSlot)]
sealed class GSNotifyPetSkillSlot : ServerMessage
{
    ulong petId;
    byte slotNum;

    protected override void Read(ref FrameReader r) => (petId, slotNum) = (r.U64(), r.U8());

    protected override void Apply()
    {
        // An unknown pet ends the handling here, so no success is announced for it.
        if (PetManager.Instance.GetPetDataByID(petId) is not { } pet) return;
        pet.SlotNum = slotNum;
        PetView.petView?.studySkill.RefreshSkillLock(pet);
        ViewHelper.DisplayMessageLanguage("pet_skillslot_unlock_success");
        AudioManager.Instance.PlayResult(succeeded: true);
    }
}

/// <summary>Tells that a pet has learnt a skill, or that one was deleted.</summary>
[ServerMessage(eG2CType.G2C_GCNotifyPetAddSkill)]
sealed class GSNotifyPetAddSkill : ServerMessage
{
    byte result, slot;
    ulong petID;
    PetSkillEntry entry = null!;

    protected override void Read(ref FrameReader r)
    {
        result = r.U8();
        petID = r.U64();
        slot = r.U8();
        // The skill entry is read whatever the result is, so a deletion carries one too.
        // PetSkillEntry turns bonus codes outside 0 to 14 into 0, so that they can serve as array
        // indices.
        entry = PetSkillEntry.Read(ref r);
    }

    protected override void Apply() => PetManager.Instance.ChangeSkill(petID, result, slot, entry);
}

[ServerMessage(eG2CType.G2C_GCNotifyPetSkillActive)]
sealed class GSNotifyPetSkillActive : ServerMessage
{
    ulong petID;
    int skilID;

    protected override void Read(ref FrameReader r) => (petID, skilID) = (r.U64(), r.I32());

    protected override void Apply()
    {
        PetManager.Instance.PetSkillActiveRefurbish(petID, skilID);
        TipsManager.Instance.ShowSkillActiveLabel(true);
    }
}
