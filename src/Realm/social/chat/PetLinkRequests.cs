namespace Realm;

/// <summary>Links to pets in the chat.</summary>
[Unbuilt]
static class PetLinkRequests
{
    [Answers(eC2GType.C2G_GCAskSendLink)]
    public static Result Send(Player player, ref FrameReader r) => Result.NotOpen;
}
