/*
 * Applies the server's news about formations to EngageManager and sends the player's formation
 * requests. Each server message reads its fields in Read, and Apply then uses them to change the
 * manager's state. For single news, Apply also sends Gate messages, so the state has to be written
 * before the listeners are told. The request classes only write their payload and change nothing
 * locally.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Tells that the player has learned or improved a formation, which one he uses, or which one works for him in his team.</summary>
[ServerMessage(eG2CType.s2c_810_GSNotifyZhenFaStatus)]
sealed class GS2_GSNotifyZhenFaActive : ServerMessage
{
    FormationNews kind;
    ZhenFaData data;

    /// <summary>
    /// Tuple elements are evaluated from left to right, so this reads one byte for the kind and
    /// then two integers for the data. Changing the order here changes which bytes land in which
    /// field.
    /// </summary>
    protected override void Read(ref FrameReader r) => (kind, data) = ((FormationNews)r.U8(), new(r.I32(), r.I32()));

    protected override void Apply()
    {
        var manager = EngageManager.Instance;
        if (kind is FormationNews.Learned or FormationNews.Fed) AudioManager.Instance.PlayResult(succeeded: true);
        switch (kind)
        {
            case FormationNews.Learned:
                manager.Updatazhenfa(data);
                ViewHelper.DisplayMessage("学习成功。");
                Gate.Send(MSG_ZHENFA_UPDATA_LIST);
                break;
            case FormationNews.Fed:
                // The ID in use is compared by formation, not by number, and is then replaced with
                // the ID that came in. Without this step UseZhenFaId would keep the old number
                // when the same formation arrives under another one.
                if (EngageManager.AreSameFormation(manager.UseZhenFaId, data.ZhenFaId)) manager.UseZhenFaId = data.ZhenFaId;
                manager.UpdataZhenFaData(data);
                manager.SetCurrentZhenFa(data);
                // CurrentZhenFa is read back from the manager, so SetCurrentZhenFa has to run
                // before this line.
                Gate.Send(MSG_ZHENFA_UPDATE, manager.CurrentZhenFa);
                Gate.Send(MSG_ZHENFA_SHOW_EXPBOOK, true);
                Gate.Send(MSG_ZHENFA_UPDATA_LIST);
                break;
            case FormationNews.InUse:
                manager.UseZhenFaId = data.ZhenFaId;
                // An ID of 0 or less is still stored, but it gives no message and no list refresh.
                if (data.ZhenFaId <= 0) break;
                ViewHelper.DisplayMessage(TeamManager.Instance.BSelfLeader() ? "阵法启动成功。" : "阵法开启,但您不是队长，阵法将不会生效。");
                Gate.Send(MSG_ZHENFA_UPDATA_LIST, 2);
                break;
            case FormationNews.OfTeam:
                manager.TeamZhenFaId = data.ZhenFaId;
                Gate.Send(MSG_ZHENFA_TEAMSHOW, 2);
                break;
        }
    }
}

/// <summary>Brings all formations of the player. An ID of 0 stands for a formation that he has not learned.</summary>
[ServerMessage(eG2CType.s2c_811_GSNotifyZhenFaData)]
sealed class GSNotifyBEGIN_MAKE : ServerMessage
{
    const int Formations = 9;

    int inUse;
    List<ZhenFaData> states = [];

    protected override void Read(ref FrameReader r)
    {
        // This byte is read only to move past it; without the read, the integers after it would
        // start one byte too early.
        r.U8();
        inUse = r.I32();
        states = r.List(Formations, static (ref FrameReader r) => new ZhenFaData(r.I32(), r.I32()));
    }

    protected override void Apply()
    {
        var manager = EngageManager.Instance;
        manager.GetZhenFa();
        manager.Zhenfadata.Clear();
        // The list object stays the same and only its contents are replaced, so states that the
        // server leaves out do not survive.
        manager.Zhenfadata.AddRange(states);
        manager.SetZhenFa();
        manager.UseZhenFaId = inUse;
    }
}

// ---- requests

/// <summary>Asks to learn a formation.</summary>
sealed class GSNotifyZhenFaActive(int ZhenFaId) : ClientRequest(eC2GType.C2G_GCAskZhenFaActive)
{
    protected override void Write(FrameWriter w) => w.I32(ZhenFaId);
}

/// <summary>Asks to feed books to a formation.</summary>
sealed class GSNotifyZhenFaShengji(int ZhenFaId, List<ZhenFaBookExp> books) : ClientRequest(eC2GType.C2G_GCAskZhenFaShengJi)
{
    /// <summary>
    /// The number of books goes out as a single byte ahead of the ID and count pairs, so the list
    /// may hold 255 entries at most.
    /// </summary>
    protected override void Write(FrameWriter w) => w.I32(ZhenFaId).U8((byte)books.Count).All(books, (w, book) => w.I32(book.id).I32(book.Num));
}

sealed class GSNotifyUseZhenFa(int ZhenFaId) : ClientRequest(eC2GType.C2G_GCAskUseZhenFa)
{
    protected override void Write(FrameWriter w) => w.I32(ZhenFaId);
}
