namespace Qinglan;

sealed class GSNotifySetPetStatus(ulong petId, byte status, Global.MoveGrid cell) : ClientRequest(eC2GType.C2G_GCRequestSetPetStatus)
{
    protected override void Write(FrameWriter w) => w.U64(petId).U8(status).I32(cell.nIndexX).I32(0).I32(cell.nIndexZ);
}

[ServerMessage(eG2CType.GS2G_NotifyPetList)]
sealed class GS2G_NotifyPetList : ServerMessage
{
    List<PetDataVo> pets = [];

    protected override void Read(ref FrameReader r) => pets = r.List(r.U16(), PetDataVo.Read);

    protected override void Apply()
    {
        var manager = PetManager.Instance;
        pets.ForEach(manager.Add);
        manager.SetOut(manager.OutPetId);
        manager.ShowOutPet();
    }
}

[ServerMessage(eG2CType.G2C_GCNotifyAddPet)]
sealed class GSNotifyAddPet : ServerMessage
{
    PetDataVo pet = null!;

    protected override void Read(ref FrameReader r) => pet = PetDataVo.Read(ref r);
    protected override void Apply() => PetManager.Instance.Add(pet);
}

[ServerMessage(eG2CType.G2C_GCNotifyUpatePetLevel)]
sealed class GSNotifyUpatePetLevel : ServerMessage
{
    const int PointBytes = 10 * sizeof(uint);

    ulong petID;
    byte u8Level;

    protected override void Read(ref FrameReader r)
    {
        (petID, u8Level) = (r.U64(), r.U8());
        r.Skip(PointBytes);
    }

    protected override void Apply() => PetManager.Instance.SetLevel(petID, u8Level);
}

/// <summary>A pet of the player comes out, goes back or falls.</summary>
[ServerMessage(eG2CType.G2C_GCNotifyPetStatus)]
sealed class GSNotifyPetStatus : ServerMessage
{
    ulong petId;
    byte status;
    int x, z;

    protected override void Read(ref FrameReader r) => (petId, status, x, _, z) = (r.U64(), r.U8(), r.I32(), r.I32(), r.I32());
    protected override void Apply() => PetManager.Instance.PetOutFightResult(petId, status, z, x);
}

/// <summary>The same of another player's pet. Of the player's own it tells only health and mana.</summary>
[ServerMessage(eG2CType.G2C_GCNotifyPlayerSetPetStatus)]
sealed class GSNotifyPlayerSetPetStatus : ServerMessage
{
    int owner, level, x, z, hp, mp, mostHp, mostMp;
    ulong petId;
    uint kind;
    petState status;

    protected override void Read(ref FrameReader r)
    {
        (owner, petId, kind) = (r.I32(), r.U64(), r.U32());
        if (r.U32() is var look and not 0) kind = look;
        (level, status, x, _, z) = (r.U16(), (petState)r.U8(), r.I32(), r.I32(), r.I32());
        (hp, mp, mostHp, mostMp) = (r.I32(), r.I32(), r.I32(), r.I32());
    }

    protected override void Apply()
    {
        switch (PlayerManager.Instance.getPlayerOtherAndMe(owner))
        {
            case CharacterPlayer { m_kPet: { Exists: true } own }: PetManager.Instance.SetVitals(own, hp, mostHp, mp, mostMp); break;
            case CharacterPlayerOther other when status is petState.Idle or petState.Die: TakeAway(other); break;
            case CharacterPlayerOther other when status == petState.OutFigt && petId != 0: Bring(other); break;
        }
    }

    void Bring(CharacterPlayerOther master)
    {
        var record = master.SGcharacter_other_property!;
        (record.petID, record.petmodelid, record.pdv.Id, record.pdv.PetLv) = (petId, kind, (int)kind, level);
        record.pdv.PetName = record.pdv.SG_petItem.desName;
        record.pdv.pet_property.SetVitals(hp, mostHp, mp, mostMp);
        master.CreatePet(master, kind, petId, PathGrid.Center(x, z), level);
    }

    void TakeAway(CharacterPlayerOther master)
    {
        if (master.m_kPet is not { } pet) return;
        if (!pet.Is(petId))
        {
            Log.Warn("Server Data Erorr!");
            return;
        }
        pet.pet_property.setHP(0);
        master.DestroyPet();
        (master.SGcharacter_other_property!.petID, master.SGcharacter_other_property.petmodelid) = (0, 0);
    }
}
