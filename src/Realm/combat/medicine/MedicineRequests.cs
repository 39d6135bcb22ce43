namespace Realm;

static class MedicineRequests
{
    [OnEnter]
    public static void Resume(Player player)
    {
        player.TellMedicineRests();
        player.ResumeDose();
    }

    [Answers(eC2GType.G2C_GCUseMedicamentReq)]
    public static Result Use(Player player, ref FrameReader r)
    {
        ushort place = r.U16();
        // The client sends this request also for furniture, and for pills that are no medicine.
        if (player.ItemAt(place) is { } item && ItemUses.EffectOf(item) is not null) return ItemUses.Use(player, place, 1);
        var result = player.Drink(place);
        // The result Failed is above 0. In the medicine's own message the client would take it for the amount that the medicine has given.
        if (result == Result.Failed) return result;
        if (result != Result.Done) player.Send(MedicineMessages.Refused(result));
        return Result.Answered;
    }
}

static class MedicineMessages
{
    const int Groups = 256;

    /// <summary>Tells when the cooldown ends and when the medicine stops working, both by the server's clock. The second time is 0 for a medicine
    /// that works at once.</summary>
    public static FrameWriter Drunk(Item medicine, int amount, uint restsUntil, uint worksUntil) => new FrameWriter(eG2CType.G2C_GSUseItemToSelfRes)
        .I32(amount).U32((uint)((int)medicine.Type * Groups + medicine.Param6)).U32(restsUntil).U32(worksUntil);

    /// <summary>Tells only a cooldown: without a type of medicine, nothing has been drunk.</summary>
    public static FrameWriter Rests(Item medicine, uint until) =>
        new FrameWriter(eG2CType.G2C_GSUseItemToSelfRes).I32(0).U32((uint)medicine.Param6).U32(until).U32(0);

    public static FrameWriter Refused(Result why) => new FrameWriter(eG2CType.G2C_GSUseItemToSelfRes).I32((int)why).U32(0).U32(0).U32(0);
    public static FrameWriter Lasts(Dose dose) => new FrameWriter(eG2CType.GSC_MedBuffEndTimeList).U8(1).U8(dose.Group).U32(dose.Until);
    public static FrameWriter WornOff(Dose dose) => new FrameWriter(eG2CType.GS_GSMedBuffTimeOut).U8(1).U8(dose.Group);
}
