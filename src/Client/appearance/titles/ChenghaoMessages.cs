/*
 * Defines the requests and server messages about titles. Write and Read fix the order and width of
 * the fields on the wire, so neither can change without the server. Apply uses the fields that
 * Read has filled and passes them to ChenghaoManager or the player's record, which then update the
 * figure and the window.
 */
namespace Qinglan;

/// <param name="id">The title to wear; 0 takes the title off.</param>
sealed class GCSetChenghaoReq(byte id) : ClientRequest(eC2GType.C2G_GCSetChenghaoReq)
{
    protected override void Write(FrameWriter w) => w.U8(id);
}

/// <summary>
/// The name is part of the choice, since one title can name different roles. Index 0 with an empty
/// name takes the title off.
/// </summary>
sealed class GCSetMasterTitle(byte titleIndex, string m_szRoleName) : ClientRequest(eC2GType.C2G_MAskSetMasterTitle)
{
    protected override void Write(FrameWriter w) => w.U8(titleIndex).Text(m_szRoleName, Global.NameLength);
}

/// <summary>Only scripts send this request.</summary>
sealed class GCAskUseTitle(uint m_un32ID) : ClientRequest(eC2GType.C2G_AskUseTitle)
{
    protected override void Write(FrameWriter w) => w.U32(m_un32ID);
}

/// <summary>Only scripts react to this message.</summary>
[ServerMessage(eG2CType.G2C_NotifyTitleChange)]
sealed class GCNotifyTitleChange : ServerMessage
{
    public uint m_un32CurTitleID, m_un32PlayerID;

    protected override void Read(ref FrameReader r) => (m_un32CurTitleID, m_un32PlayerID) = (r.U32(), r.U32());
    protected override void Apply() { }
}

[ServerMessage(eG2CType.G2C_NotifyNewChenghaoList)]
sealed class GSNotifyNewChenghao : ServerMessage
{
    public const float FirstShowTime = 1.7f, LaterShowTime = 2.2f;

    List<(byte Id, uint Time)> titles = [];

    /// <summary>
    /// One byte gives the count, then each title follows as a one-byte ID and a four-byte time.
    /// </summary>
    protected override void Read(ref FrameReader r) => titles = r.List(r.U8(), static (ref FrameReader r) => (r.U8(), r.U32()));

    protected override void Apply()
    {
        // The first title of a message gets 1.7 as its show time and the others 2.2, so three
        // titles get 1.7, 2.2 and 2.2.
        foreach (var (i, (id, time)) in titles.Index()) ChenghaoManager.Instance.OnChengHaoNewCome(id, time, i == 0 ? FirstShowTime : LaterShowTime);
    }
}

[ServerMessage(eG2CType.G2C_NotifyRoleChangeChenghao)]
sealed class GSNotifyRoleChangeChenghao : ServerMessage
{
    uint roleId;
    byte id;
    string name = "";

    protected override void Read(ref FrameReader r) => (roleId, id, name) = (r.U32(), r.U8(), r.Text(Global.NameLength));
    protected override void Apply() => ChenghaoManager.Instance.OnRoleChangeChenghao(roleId, id, name);
}

[ServerMessage(eG2CType.G2C_NotifyMasterRoleTitle)]
sealed class NotifyMasterRoleTitle : ServerMessage
{
    uint roleId;
    byte id;
    string name = "";

    /// <summary>
    /// Here the title's ID comes before the role's, the reverse of GSNotifyRoleChangeChenghao,
    /// though both end in the same call.
    /// </summary>
    protected override void Read(ref FrameReader r) => (id, roleId, name) = (r.U8(), r.U32(), r.Text(Global.NameLength));
    protected override void Apply() => ChenghaoManager.Instance.OnRoleChangeChenghao(roleId, id, name);
}

[ServerMessage(eG2CType.G2C_NotifyAllChenghao)]
sealed class GSNotifyAllChenghao : ServerMessage
{
    const int BytesOfTitles = 32;

    byte newest, secondNewest, worn;
    byte[] owned = [];
    string name = "";

    protected override void Read(ref FrameReader r)
    {
        (newest, secondNewest) = (r.U8(), r.U8());
        // No count precedes these bytes: all 32 are read however few titles are owned, or the worn
        // title and the name after them would be misread.
        owned = [.. r.List(BytesOfTitles, static (ref FrameReader r) => r.U8())];
        (worn, name) = (r.U8(), r.Text(Global.NameLength));
    }

    /// <summary>
    /// The window is drawn last because it reads all that is stored before: the recent and owned
    /// titles, the worn one, and the name that goes into its text.
    /// </summary>
    protected override void Apply()
    {
        CharacterPlayer.character_property.SetRecentChenghao(newest, secondNewest);
        CharacterPlayer.character_property.SetChenghao(owned);
        JiangHuManager.Instance.chenghaoMasterName = name;
        ChenghaoManager.ShowOwnTitle(worn);
        chenghaoView.UpdateView();
    }
}

[ServerMessage(eG2CType.G2C_NotifyChenghaoOverTime)]
sealed class GSNotifyChenghaoOverTime : ServerMessage
{
    byte id;

    protected override void Read(ref FrameReader r) => id = r.U8();
    protected override void Apply() => ChenghaoManager.Instance.OnChenghaoOverTime(id);
}
