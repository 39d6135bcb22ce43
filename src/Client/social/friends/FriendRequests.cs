/*
 * Builds the requests that the client sends about friends, searches, gifts, enemies, the black
 * list and guild invitations. Each class gives its command code to ClientRequest, and those with a
 * payload write their constructor arguments in Write. The order and width of these writes are the
 * layout of the request, so they must not be rearranged or widened on their own.
 */
namespace Qinglan;

/// <summary>
/// The batch travels as the number of its enum member, so renumbering FriendBatch would change what
/// is asked for.
/// </summary>
sealed class GCVipFriend(FriendBatch _FriendOpt) : ClientRequest(eC2GType.C2G_VipFriend)
{
    protected override void Write(FrameWriter w) => w.I32((int)_FriendOpt);
}

/// <summary>Asks for friends, applications, enemies and the black list.</summary>
sealed class GCAskFriendRecord() : ClientRequest(eC2GType.C2G_AskFriendRecord);

sealed class RecommendFriendReq() : ClientRequest(eC2GType.C2G_GCRecommendFriendReq);

/// <summary>
/// The kind is sent as one byte, the width in which FriendRecommendRes reads a PlayerSearch. Its
/// values must therefore stay within 0 to 255.
/// </summary>
sealed class ReqSearchFriend(string name, PlayerSearch kind) : ClientRequest(eC2GType.GC_GCReqSearchFriend)
{
    protected override void Write(FrameWriter w) => w.Text(name, Global.NameLength).U8((byte)kind);
}

sealed class RequestApplyMakeFriendByName(string m_szRoleName) : ClientRequest(eC2GType.C2G_RequestApplyMakeFriendByName)
{
    protected override void Write(FrameWriter w) => w.Text(m_szRoleName, Global.NameLength);
}

/// <param name="u32RoleID">The role that receives the item; 0 if only the name is given.</param>
sealed class GiveItemReq(uint u32RoleID, string szRoleName, ushort u16BagPos, ushort u16Num) : ClientRequest(eC2GType.C2G_GCGiveItemReq)
{
    /// <summary>
    /// Id and name are both written, even if the id is 0, so the bag position and the number keep
    /// their place.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(u32RoleID).Text(szRoleName, Global.NameLength).U16(u16BagPos).U16(u16Num);
}

/// <summary>Only scripts send this request.</summary>
sealed class RequestChangeFriendGroup(uint u32FriendID, byte u8ToFriendGroup) : ClientRequest(eC2GType.C2G_RequestChangeFriendGroup)
{
    protected override void Write(FrameWriter w) => w.U32(u32FriendID).U8(u8ToFriendGroup);
}

sealed class RequestDelEnemy(uint u32EnemyID) : ClientRequest(eC2GType.C2G_RequestDelEnemy)
{
    protected override void Write(FrameWriter w) => w.U32(u32EnemyID);
}

sealed class RequestAddBlacklist(string m_szRoleName, int nRoleId, int nCareerID, byte nGender) : ClientRequest(eC2GType.C2G_RequestAddBlacklist)
{
    /// <summary>
    /// The role id is signed here and unsigned in RequestDelBlacklist. Both take four bytes, and an
    /// id such as 5 looks the same in either form.
    /// </summary>
    protected override void Write(FrameWriter w) => w.Text(m_szRoleName, Global.NameLength).I32(nRoleId).I32(nCareerID).U8(nGender);
}

sealed class RequestDelBlacklist(uint u32blacklistRoleID) : ClientRequest(eC2GType.C2G_RequestDelBlacklist)
{
    protected override void Write(FrameWriter w) => w.U32(u32blacklistRoleID);
}

/// <summary>Invites a friend into the player's guild.</summary>
sealed class C2S_448(uint OtherRoleID) : ClientRequest(eC2GType.c2s_448)
{
    protected override void Write(FrameWriter w) => w.U32(OtherRoleID);
}

/// <summary>Answers an invitation into a guild. The reply is 1 if the player accepts.</summary>
sealed class C2S_449(uint otherRoleIDOfInvitation, uint gangsIDOfInvitation, byte u8Reply) : ClientRequest(eC2GType.c2s_449)
{
    /// <summary>
    /// The inviting role comes first, then the guild, and the answer is a single byte at the end.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(otherRoleIDOfInvitation).U32(gangsIDOfInvitation).U8(u8Reply);
}
