using System.Text;

namespace Realm;

[Table("SystemPost")]
sealed record SystemPostRow(int Id, int Type, uint Time, string Title, string Content, string Author);

/// <summary>Texts from the person who runs the server. The notice is sent to each player at his log-in, the other texts when the client asks for
/// them.</summary>
static class SystemPosts
{
    const int Notice = 1;

    [OnEnter]
    public static void TellNotice(Player player) => Tell(player, Notice);

    [Answers(eC2GType.C2G_AskSystemNotice)]
    public static Result Ask(Player player, ref FrameReader r)
    {
        Tell(player, r.I32());
        return Result.Answered;
    }

    static void Tell(Player player, int type)
    {
        foreach (var post in player.Server.Rows<SystemPostRow>().Where(post => post.Type == type))
        {
            var texts = Array.ConvertAll([post.Title, post.Content, post.Author], Encoding.UTF8.GetBytes);
            player.Send(new FrameWriter(eG2CType.G2C_ResponseNotice).I32(post.Id).I32(post.Type).U32(post.Time)
                .All(texts, (w, text) => w.I32(text.Length)).All(texts, (w, text) => w.Bytes(text)));
        }
    }
}
