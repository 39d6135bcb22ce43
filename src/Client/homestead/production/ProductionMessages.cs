/*
 * Asks the server to make things, by a recipe or by a book, and handles the answer for a recipe.
 * The order and width of the fields in each Write are the message's layout, so they can't change
 * on this side alone.
 */
namespace Qinglan;

/// <param name="u16ConsumeType">1 uses bound materials.</param>
sealed class GCAskHomeEquipMakeThing(uint u32PeiFang, byte u16ConsumeType, bool usedSpecialMaterial, bool makeAll) :
    ClientRequest(eC2GType.G2C_GCHomeEquipMakeThingReq)
{
    protected override void Write(FrameWriter w) =>
        w.U32(0 /* building */).U16(0 /* its place */).U32(u32PeiFang).U8(u16ConsumeType).Bool(usedSpecialMaterial).Bool(makeAll);
}

/// <summary>Makes something by a book of recipes. Only scripts send it.</summary>
sealed class GCReportProcuce(uint _bookID, bool _bUseDiamond) : ClientRequest(eC2GType.C2G_ReportProduce)
{
    protected override void Write(FrameWriter w) => w.U32(_bookID).Bool(_bUseDiamond);
}

[ServerMessage(eG2CType.G2C_GCHomeEquipMakeThingRes)]
sealed class GSNotifyHomeEquipMakeThing : HomeResult
{
    protected override void Apply()
    {
        base.Apply();
        // A result of zero or more counts as success, and either outcome gets its sound.
        AudioManager.Instance.PlayResult(succeeded: result >= 0);
    }

    protected override void Succeed()
    {
        ViewHelper.DisplayMessageLanguage("HomeStead_HomeEquip_MakeTing_Succeed");
        // Without a picked recipe, only the message is shown.
        if (Home._selectprescription is { } recipe) Gate.Send(MsgConstant.MSG_HOME_PRODUCE_DISPLAY_INFO, recipe);
    }
}
