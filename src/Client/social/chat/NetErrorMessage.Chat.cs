/*
 * Reacts to the server's result codes for chat requests: TalkManager learns whether a line was
 * heard, a successful shout empties its draft, and a whisper partner who was found is announced
 * through Gate.
 */
namespace Qinglan;

partial class NetErrorMessage
{
    [ResultOf(eC2GType.C2G_AskChat), ResultOf(eC2GType.C2G_GCAskSendLink)]
    public static bool Said(int code)
    {
        TalkManager.Instance.NoteAnswer(wasHeard: code == Success);
        return false;
    }

    [ResultOf(eC2GType.C2G_AskLoud)]
    public static bool Shouted(int code)
    {
        if (code == Success) Drafts.Instance[LoudManager.Window] = "";
        return false;
    }

    [ResultOf(eC2GType.C2G_AskSelectPlayer)]
    public static bool FoundWhisperPartner(int code)
    {
        if (code == Success) Gate.Send(MsgConstant.MSG_TALK_COPY_SILIAO_NAME);
        return code == Success;
    }
}
