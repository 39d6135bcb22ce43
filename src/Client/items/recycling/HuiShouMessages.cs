namespace Qinglan;

/// <summary>Brings what the player has just sold, or after the login all that he can still buy back.</summary>
[ServerMessage(eG2CType.GS_GSNotifyBagToHsInfo)]
sealed class NotifyHSItemList : ServerMessage
{
    List<HuiShouVo> records = [];

    protected override void Read(ref FrameReader r) => records = r.List(r.U8(), HuiShouVo.Read);
    protected override void Apply() => HuiShouManager.Instance.SelectItemList(records);
}

sealed class RequestHSToBag(uint hsIndexId, uint hsItemId) : ClientRequest(eC2GType.GC_GCReqHsToBag)
{
    protected override void Write(FrameWriter w) => w.U32(hsIndexId).U32(hsItemId);
}

/// <summary>Tells whether a sold item was bought back. The item itself comes with the message about the places of the bag.</summary>
[ServerMessage(eG2CType.GS_GSNotifyHsToBagInfo)]
sealed class NotifyQHBagResult : ServerMessage
{
    /// <summary>0 for success, else the key of the text with the reason.</summary>
    int result;
    uint HSIndexId;

    protected override void Read(ref FrameReader r) => (result, HSIndexId) = (r.I32(), r.U32());

    protected override void Apply()
    {
        if (result == 0) HuiShouManager.Instance.RemoveItemList(HSIndexId);
        else ViewHelper.DisplayMessageLanguage($"{result}");
    }
}
