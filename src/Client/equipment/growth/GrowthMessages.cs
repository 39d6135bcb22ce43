namespace Qinglan;

static class GrowthTransfer
{
    public static void Ask(TransferKind kind, int receiver, int giver) => new GCAskEquipInherit().Send((byte)kind, receiver, giver);
}

sealed class GCAskEquipStarLvUp() : ClientRequest(eC2GType.C2G_AskEquipStarLvUp)
{
    public ushort u16bagPos;
    public bool isUseLuckItem, isUseBless;

    protected override void Write(FrameWriter w) => w.U16(u16bagPos).Bool(isUseLuckItem).Bool(isUseBless);
}

/// <summary>Asks to raise a moon of a piece with a stone.</summary>
sealed class C2S_803() : ClientRequest(eC2GType.c2s_803)
{
    public ushort u16bagPos;
    public uint uMoonPos, uUseItemID;
    public byte isSelectLucky;

    protected override void Write(FrameWriter w) => w.U16(u16bagPos).U32(uMoonPos).U32(uUseItemID).U8(isSelectLucky);
}

sealed class GCAskWashEquip() : ClientRequest(eC2GType.C2G_GCAskWashEquip)
{
    public ushort u16BagPos;

    protected override void Write(FrameWriter w) => w.U16(u16BagPos);
}

sealed class GCAskWashEquipConfirmSave() : ClientRequest(eC2GType.C2G_GCAskWashEquip_Confirm)
{
    public ushort u16BagPos;

    protected override void Write(FrameWriter w) => w.U16(u16BagPos);
}

sealed class GCAskWashEquipLock() : ClientRequest(eC2GType.C2G_GCAskWashEquip_lock)
{
    public ushort u16BagPos;
    public byte u8AttrIndex;
    public bool bLock;
    /// <summary>True if the lock is paid with diamonds in place of the item.</summary>
    public bool isCost;

    protected override void Write(FrameWriter w) => w.U16(u16BagPos).U8(u8AttrIndex).Bool(bLock).Bool(isCost);
}

/// <summary>Asks for one of the operations of sharpening.</summary>
sealed class C2S_805() : ClientRequest(eC2GType.c2s_805)
{
    public uint uType, uBagPos;
    /// <summary>True if bound materials may be used.</summary>
    public bool bBind;

    protected override void Write(FrameWriter w) => w.U32(uType).U32(uBagPos).Bool(bBind);
}

/// <summary>The result of an operation of sharpening.</summary>
[ServerMessage(eG2CType.s2c_804)]
sealed class S2C_804 : ServerMessage
{
    int code;

    protected override void Read(ref FrameReader r)
    {
        code = r.I32();
        r.U32();
    }

    protected override void Apply()
    {
        AudioManager.Instance.PlayResult(succeeded: code == NetErrorMessage.Success);
        if (code != NetErrorMessage.Success) NetErrorMessage.Show(code);
        else if (SharpenView.instance is { } view)
        {
            view.RefreshUIPanel();
            view.PlayerEffect();
        }
    }
}
