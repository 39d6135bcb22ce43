/*
 * Turns the server's messages about pets into changes of the client's state. In each class Read
 * takes the fields off the frame in wire order and Apply then uses them, so a field left out or
 * read out of turn would shift all that follow it. The player's own list is kept by PetManager,
 * another player's pet is written to that character's record, and the pets of an inspected player
 * go to OtherPlayerPetDataManager. Two messages work together through NamesOfOthers:
 * GSNotifyPetRename stores a name there, and GSNotifyPlayerSetPetStatus looks it up when the pet
 * comes out.
 */
namespace Qinglan;

[ServerMessage(eG2CType.GS2G_NotifyPetList)]
sealed class GS2G_NotifyPetList : ServerMessage
{
    List<byte[]> pets = [];

    protected override void Read(ref FrameReader r) => pets = r.List(r.U16(), PetDataVo.ReadRecord);

    protected override void Apply()
    {
        var manager = PetManager.Instance;
        // Add replaces a pet with the same InstanceId, so a repeated list makes no duplicates.
        // Pets that the list does not mention stay.
        foreach (byte[] record in pets) manager.Add(PetDataVo.Of(record));
        // Set again by its id only after the records are in, because Add may have swapped the
        // entry of the pet that is out for a new one.
        manager.SetOut(manager.OutPetId);
        manager.ShowOutPet();
    }
}

[ServerMessage(eG2CType.G2C_GCNotifyAddPet)]
sealed class GSNotifyAddPet : ServerMessage
{
    byte[] record = [];

    protected override void Read(ref FrameReader r) => record = PetDataVo.ReadRecord(ref r);
    protected override void Apply() => PetManager.Instance.Add(PetDataVo.Of(record));
}

/// <summary>Tells that a pet of the player comes out, goes back or falls.</summary>
[ServerMessage(eG2CType.G2C_GCNotifyPetStatus)]
sealed class GSNotifyPetStatus : ServerMessage
{
    ulong petId;
    byte status;
    int x, z;

    /// <summary>
    /// The height is dropped but must still be read, since z lies behind it.
    /// </summary>
    protected override void Read(ref FrameReader r)
    {
        petId = r.U64();
        status = r.U8();
        x = r.I32();
        r.I32();   // height
        z = r.I32();
    }

    protected override void Apply() => PetManager.Instance.PetOutFightResult(petId, status, z, x);
}

/// <summary>Tells that another player's pet comes out or goes back. About the player's own pet it only tells health and mana.</summary>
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
        // The second number overrides the kind unless it is 0: kind 5 with look 7 becomes 7, and
        // kind 5 with look 0 stays 5. It is taken off the frame in both cases.
        if (r.U32() is var look and not 0) kind = look;
        level = r.U16();
        status = (petState)r.U8();
        x = r.I32();
        r.I32();   // height
        z = r.I32();
        hp = r.I32();
        mp = r.I32();
        mostHp = r.I32();
        mostMp = r.I32();
    }

    /// <summary>
    /// An owner who is not found, a status outside these cases, or a pet that comes out with the id
    /// 0 changes nothing.
    /// </summary>
    protected override void Apply()
    {
        switch (PlayerManager.Instance.getPlayerOtherAndMe(owner))
        {
            case CharacterPlayer { m_kPet: { Exists: true } own }: PetManager.Instance.SetVitals(own, hp, mostHp, mp, mostMp); break;
            case CharacterPlayerOther other when status is petState.Idle or petState.Die: TakeAway(other); break;
            case CharacterPlayerOther other when status == petState.OutFigt && petId != 0: Bring(other); break;
        }
    }

    /// <summary>
    /// Fills the master's record before the figure is created from the same values. The name is the
    /// one that a rename message has left under this id, or else the desName of the pet's kind.
    /// SetVitals wants each value next to its maximum, unlike the wire, which has both current
    /// values first.
    /// </summary>
    void Bring(CharacterPlayerOther master)
    {
        var record = master.SGcharacter_other_property!;
        record.petID = petId;
        record.petmodelid = kind;
        record.pdv.Id = (int)kind;
        record.pdv.PetLv = level;
        record.pdv.PetName = PetManager.Instance.NamesOfOthers.GetValueOrDefault(petId, record.pdv.SG_petItem.desName);
        record.pdv.pet_property.SetVitals(hp, mostHp, mp, mostMp);
        master.CreatePet(master, kind, petId, PathGrid.Center(x, z), level);
    }

    void TakeAway(CharacterPlayerOther master)
    {
        if (master.m_kPet is not { } pet) return;
        // A message about a pet other than the one that is out must not remove the present one, so
        // it is only logged.
        if (!pet.Is(petId))
        {
            Log.Warn("Server Data Erorr!");
            return;
        }
        // Health goes to 0 while the figure still exists; the ids in the record are cleared after
        // it is gone.
        pet.pet_property.setHP(0);
        master.DestroyPet();
        (master.SGcharacter_other_property!.petID, master.SGcharacter_other_property.petmodelid) = (0, 0);
    }
}

[ServerMessage(eG2CType.G2C_GCNotifyOpenPetEggRet)]
sealed class GS2G_NotifyOpenPetResult : ServerMessage
{
    int result;

    protected override void Read(ref FrameReader r) => result = r.I32();

    /// <summary>
    /// Add appends, so the hatched pet is the last entry as long as ChangePetList has not sorted
    /// the list in between. A result other than 0, or an empty list, shows nothing.
    /// </summary>
    protected override void Apply()
    {
        // The record of the hatched pet has come just before this message.
        if (result == 0 && PetManager.Instance.DictionaryPetData is [.., var hatched])
            ViewHelper.DisplayMessageLanguage("eAdd_Pet_Succeed", hatched.PetName);
    }
}

[ServerMessage(eG2CType.s2c_902_GSNotifyPetFightProperty)]
sealed class S2C_902_GSNotifyPetFightProperty : ServerMessage
{
    /// <summary>
    /// The frame carries no count for these values, so this number must match what the server
    /// sends: 12 values of 4 bytes after the 8 bytes of the id.
    /// </summary>
    const int Values = 12;

    ulong petId;
    List<int> values = [];

    protected override void Read(ref FrameReader r) => (petId, values) = (r.U64(), r.List(Values, static (ref r) => r.I32()));
    protected override void Apply() => PetManager.Instance.SetFightValues(petId, values);
}

[ServerMessage(eG2CType.G2C_NotifyPetMPUpdateResult)]
sealed class NotifyPetMPUpdateResult : ServerMessage
{
    ulong u64PetID;
    int n32CurMP, n32MaxMp;

    protected override void Read(ref FrameReader r) => (u64PetID, n32CurMP, n32MaxMp) = (r.U64(), r.I32(), r.I32());

    /// <summary>
    /// A pet that cannot be found is ignored, and isAddMP is then left as it was.
    /// </summary>
    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOtherPet(u64PetID) is not { } pet) return;
        PetManager.Instance.isAddMP = true;
        pet.pet_property.setMPMax(n32MaxMp);
        pet.pet_property.setMP(n32CurMP);
    }
}

/// <summary>Brings the new name of one of the player's pets, or the name of another player's pet before that pet comes out.</summary>
[ServerMessage(eG2CType.G2C_GCNotifyPetRename)]
sealed class GSNotifyPetRename : ServerMessage
{
    ulong petId;
    string name = "";

    protected override void Read(ref FrameReader r) => (petId, name) = (r.U64(), r.Text(Global.NameLength).Trim());

    /// <summary>
    /// An id that is not among the player's own pets is taken for another player's: its name is
    /// kept for later and nothing is shown. Only a pet of his own is renamed at once, with a
    /// message.
    /// </summary>
    protected override void Apply()
    {
        if (PetManager.Instance.GetPetDataByID(petId) is null)
        {
            PetManager.Instance.NamesOfOthers[petId] = name;
            return;
        }
        PetManager.Instance.PetRenameResule(petId, name);
        ViewHelper.DisplayMessageLanguage("pet_Rename_Success");
    }
}

/// <summary>Tells that a pet was released, or is now on the market.</summary>
[ServerMessage(eG2CType.GS_GCNotifyPetFree)]
sealed class GCNotifyPetFree : ServerMessage
{
    ulong petId;
    byte result;

    protected override void Read(ref FrameReader r) => (petId, result) = (r.U64(), r.U8());

    protected override void Apply()
    {
        // A result of 0 removes nothing and is not reported.
        if (result != 0) PetManager.Instance.PetGiveUpResult(petId, result);
    }
}

[ServerMessage(eG2CType.GS_GSNotifySZPetResult)]
sealed class GSNotifySZpetresult : ServerMessage
{
    ulong[] partners = [];

    /// <summary>
    /// The elements are read from left to right, so the position in the array is the partner's
    /// slot. A slot without a partner holds 0.
    /// </summary>
    protected override void Read(ref FrameReader r) => partners = [r.U64(), r.U64(), r.U64(), r.U64(), r.U64()];

    protected override void Apply()
    {
        // The new array replaces the old one before the windows are told, so whatever they ask
        // PetManager for already follows the new partners.
        PetManager.Instance.severPetlists = partners;
        PetManager.CloseHBWindows();
        PetManager.ShowHBAddWindows(partners);
    }
}

/// <summary>Brings the pets of the player who is being inspected.</summary>
[ServerMessage(eG2CType.G2C_NotifyQueriedOtherRolePetList)]
sealed class NetOtherPlayerPetList : ServerMessage
{
    bool show;
    List<byte[]> pets = [];

    protected override void Read(ref FrameReader r)
    {
        (int count, show) = (r.I32(), r.U8() == 1);
        pets = r.List(count, PetDataVo.ReadRecord);
    }

    /// <summary>
    /// The old list is cleared first, so pets of two inspected players never mix. Without the show
    /// flag the data is stored and no window opens. An empty list that should be shown gives a
    /// message instead, and canShowPet is only ever raised here, not lowered.
    /// </summary>
    protected override void Apply()
    {
        OtherPlayerPetDataManager.clearPetDataVoList();
        OtherPlayerPetDataManager.otherpetList.AddRange(pets.Select(PetDataVo.Of));
        if (!show) return;
        UIManager.canShowPet |= pets.Count > 0;
        if (pets.Count > 0) FastOpenManager.Open(UiNameConst.ui_petInfo);
        else ViewHelper.DisplayMessageLanguage("PethasbeenReleasedOrOntheshelf");
    }
}

/// <summary>Brings a pet that is offered on the market or linked in the chat.</summary>
[ServerMessage(eG2CType.GS_GCNotifyConSalePetGroundingResult)]
sealed class GSNotifyConSalePetMsg : ServerMessage
{
    byte[] record = [];

    protected override void Read(ref FrameReader r) => record = PetDataVo.ReadRecord(ref r);

    protected override void Apply()
    {
        var (market, pet) = (ConSaleManager.Instance, PetDataVo.Of(record));
        // The flag tells who asked: if it is set, the pet goes to the market's sale window,
        // otherwise to the display panel. It is reset after each message, so the market must set
        // it again for its next request.
        if (market.isAskPetMsg) market.OpenPetSale(pet);
        else Gate.Send(MsgConstant.MSG_PET_SHOW_DISPLAY_PANEL, pet);
        market.isAskPetMsg = false;
    }
}
