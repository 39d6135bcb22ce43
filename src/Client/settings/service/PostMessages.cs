/*
 * Asks the server for notices of one type and turns each one that arrives into a post: Read fills
 * the fields, then Apply hands them to SettingManager.AddPost.
 */
using System.Globalization;

namespace Qinglan;

/// <summary>
/// Travels as a number in both directions, so the order must stay: System is 1, Post is 2.
/// </summary>
enum PostType { None, System, Post, Annoucement }

sealed record PostVo(int Id, PostType Type, string MsgTime, string Title, string Content, string Author);

sealed class GCAskNotice(PostType msgType) : ClientRequest(eC2GType.C2G_AskSystemNotice)
{
    protected override void Write(FrameWriter w) => w.U32((uint)msgType);
}

[ServerMessage(eG2CType.G2C_ResponseNotice)]
sealed class GSNotifyService : ServerMessage
{
    int id;
    PostType type;
    uint time;
    string title = "", content = "", author = "";

    protected override void Read(ref FrameReader r)
    {
        (id, type, time) = (r.I32(), (PostType)r.I32(), r.U32());
        // The three lengths stand together before the first text, so they must be read first.
        var (titleLength, contentLength, authorLength) = (r.I32(), r.I32(), r.I32());
        (title, content, author) = (r.Text(titleLength), r.Text(contentLength), r.Text(authorLength));
    }

    protected override void Apply() => SettingManager.Instance.AddPost(
        id, type, ToolFunc.GetDateTime(time).ToString("yyyy年MM月dd日", CultureInfo.InvariantCulture), title, content, author);
}
