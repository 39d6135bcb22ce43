/*
 * Defines the requests about the guild that the client sends to the server. Each class gives its
 * message type to ClientRequest and takes its values as constructor parameters, which Write puts
 * into the frame in the server's field order. Write checks nothing, so limits on rights, length or
 * level belong in the caller, as in GuildManager, before it calls Send.
 */
namespace Qinglan;

enum BuildType : byte { BuildType_Gold, BuildType_Diamond }

sealed class GCAskGuildList(int uPageIndex) : ClientRequest(eC2GType.C2G_GCAskGuildList)
{
    protected override void Write(FrameWriter w) => w.I32(uPageIndex);
}

sealed class GCAskCreateGuild(string szGuildName, BuildType u8UseType) : ClientRequest(eC2GType.C2G_GCCreateGuildReq)
{
    protected override void Write(FrameWriter w) => w.Text(szGuildName, Global.NameLength).U8((byte)u8UseType);
}

/// <summary>The player applies to a guild.</summary>
sealed class GCAskJionGuild(uint GuildID) : ClientRequest(eC2GType.C2G_GCGuildApplyReq)
{
    protected override void Write(FrameWriter w) => w.U32(GuildID);
}

sealed class GCAskGuildApplyAgree(uint u32RoleID, GuildApplyAgree u8Agree) : ClientRequest(eC2GType.C2G_GCGuildApplyAgreeReq)
{
    /// <summary>
    /// The answer is sent as the number of the enum member, 0 to refuse and 1 to accept, so the
    /// order of GuildApplyAgree must not change.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(u32RoleID).U8((byte)u8Agree);
}

sealed class GCAskGuildKickOut(uint u32RoleID) : ClientRequest(eC2GType.C2G_GCGuildKickOutReq)
{
    protected override void Write(FrameWriter w) => w.U32(u32RoleID);
}

sealed class GCAskGuildSetOffice(uint u32RoleID, GuildOffice u8OfficeID) : ClientRequest(eC2GType.C2G_GCGuildSetOfficeReq)
{
    protected override void Write(FrameWriter w) => w.U32(u32RoleID).U16((ushort)u8OfficeID);
}

sealed class GCAskGuildChangePost(string Content) : ClientRequest(eC2GType.C2G_GCGuildChangePostReq)
{
    /// <summary>
    /// The width of the notice in bytes, also used by NotifyMyGuildInfo to read it back.
    /// SendAskChangeGuildPost accepts at most 254 bytes of UTF-8: 84 Chinese characters of three
    /// bytes make 252 and fit, 85 make 255 and are refused.
    /// </summary>
    public const int FieldBytes = 255;

    protected override void Write(FrameWriter w) => w.Text(Content, FieldBytes);
}

sealed class GCAskGuildInvit(string name) : ClientRequest(eC2GType.C2G_AskGuildInvit)
{
    protected override void Write(FrameWriter w) => w.Text(name, Global.NameLength);
}

sealed class GuildLevelReq(int Lv) : ClientRequest(eC2GType.C2G_GCUpdateGuildLevelReq)
{
    /// <summary>
    /// Carries the level to reach, not the present one: requestGuidUp sends 5 for a guild of level
    /// 4. The cast keeps one byte, so levels must stay below 256.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U8((byte)Lv);
}

/// <summary>Switches the automatic approval of applicants.</summary>
sealed class GCAskGuildSetStatus(bool u8Agree) : ClientRequest(eC2GType.ToGSFromGC_GCGuildSetStatus)
{
    protected override void Write(FrameWriter w) => w.Bool(u8Agree);
}

sealed class GCAskGuildLogList(GuildLogType u8Type) : ClientRequest(eC2GType.ToGSFromGC_GCRequestGuildLog)
{
    protected override void Write(FrameWriter w) => w.U8((byte)u8Type);
}

sealed class GCAskGuildShopBuy(uint u32ShopItemID, ushort u16BuyCount) : ClientRequest(eC2GType.C2G_GCGuildShopBuyReq)
{
    /// <summary>
    /// The count takes two bytes, which limits one purchase to 65535 pieces.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(u32ShopItemID).U16(u16BuyCount);
}

sealed class GCAskGuildSkillLearn(uint u32GuildSkillID) : ClientRequest(eC2GType.C2G_GCGuildSkillLearnReq)
{
    protected override void Write(FrameWriter w) => w.U32(u32GuildSkillID);
}

/// <summary>
/// Has no fields, so there is no Write. Set _openTable before sending, since NotifyMyGuildInfo
/// shows that tab.
/// </summary>
sealed class GCAskMyGuildInfo() : ClientRequest(eC2GType.C2G_GCAskMyGuildInfo);

sealed class GCAskGuildApplyClear() : ClientRequest(eC2GType.C2G_GCGuildApplyClearReq);

sealed class GCAskGuildGetApplyList() : ClientRequest(eC2GType.C2G_GCGuildGetApplyReq);

/// <summary>
/// Changes nothing locally; the guild's data is cleared when NotifyRoleGuildUpdate reports guild 0.
/// </summary>
sealed class GCAskGuildQuit() : ClientRequest(eC2GType.C2G_GCGuildQuitReq);

sealed class EnterGuildReq() : ClientRequest(eC2GType.C2G_GCEnterGuildReq);

sealed class GCQueryGuildMemberList() : ClientRequest(eC2GType.C2G_GCQueryGuildMemberList);
