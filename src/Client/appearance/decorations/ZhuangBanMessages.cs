/*
 * Carries the decoration traffic between client and server. The two requests write their arguments
 * as U32 fields in parameter order. The two answers are first read into fields and then applied,
 * either to ZhuangBanManager or, when another player changed a decoration, to that player's
 * record.
 */
namespace Qinglan;

sealed class C2S_907_GCReqZhuangBanActivate(uint uBagItemID) : ClientRequest(eC2GType.c2s_907_GCReqZhuangBanActivate)
{
    protected override void Write(FrameWriter w) => w.U32(uBagItemID);
}

/// <param name="uZhuangBanID">The decoration to wear; 0 takes off the one of that kind.</param>
sealed class C2S_908_GCReqZhuangBanUse(uint uGroupID, uint uZhuangBanID) : ClientRequest(eC2GType.c2s_908_GCReqZhuangBanUse)
{
    protected override void Write(FrameWriter w) => w.U32(uGroupID).U32(uZhuangBanID);
}

[ServerMessage(eG2CType.s2c_914_GSZhuangBanInfo)]
sealed class S2C_914_GSZhuangBanInfo : ServerMessage
{
    List<(int Id, int End)> owned = [];

    /// <summary>
    /// The frame holds the number of entries first and then that many pairs, so the count must be
    /// read before the list.
    /// </summary>
    protected override void Read(ref FrameReader r) => owned = r.List(r.I32(), static (ref FrameReader r) => (r.I32(), r.I32()));
    protected override void Apply() => ZhuangBanManager.Instance.OnOwned(owned);
}

[ServerMessage(eG2CType.s2c_915_GSZhuangBanUseChange)]
sealed class S2C_915_GSZhuangBanUseChange : ServerMessage
{
    int roleId, kind;
    uint id;

    protected override void Read(ref FrameReader r) => (roleId, kind, id) = (r.I32(), r.I32(), r.U32());

    protected override void Apply()
    {
        // A role that isn't found gives a null record, which fails both type tests below, so the
        // message then changes nothing.
        var record = PlayerManager.Instance.getPlayerOtherAndMe(roleId)?.GetProperty();
        if (record is CharacterProperty) ZhuangBanManager.Instance.OnOwnChange(kind, id);
        if (record is not CharacterOtherProperty other) return;
        if (kind == ZhuangBanManager.Bubble) other.curUsedTalkID = id;
        if (kind == ZhuangBanManager.Frame) other.curUsedTitleKuangID = id;
        if (kind == ZhuangBanManager.Portrait) other.curUsedTitleID = id;
    }
}
