/*
 * Puts a link to one of the sender's own pets into a chat line, and passes requests to look at a
 * linked pet on to PetLinks. Both requests begin with the kind of link, and a kind other than
 * ChatLink.PetKind is Invalid.
 */
namespace Realm;

/// <summary>Links to pets in the chat.</summary>
static class PetLinkRequests
{
    const int LongestName = 20;

    [Answers(eC2GType.C2G_GCAskSendLink)]
    public static Result Send(Player player, ref FrameReader r)
    {
        byte kind = r.U8();
        var channel = (ChatChannel)r.U8();
        ulong id = r.U64();
        string partner = r.Text(Role.NameLength);
        if (kind != ChatLink.PetKind || player.Role.State<PetState>().Find(id) is not { } pet) return Result.Invalid;
        string name = PlayerText.Line(pet.ShownName(player.Server), LongestName);
        return ChatRequests.Speak(player, channel, partner, ChatLink.Pet(id, name));
    }

    [Answers(eC2GType.C2G_GCAskLink)]
    public static Result Show(Player player, ref FrameReader r) =>
        r.U8() == ChatLink.PetKind ? PetLinks.Show(player, r.U64()) : Result.Invalid;
}
