namespace Realm;

static class PetLinkRequests
{
    const byte PetKind = 6;

    [Answers(eC2GType.C2G_GCAskLink)]
    public static Result Show(Player player, ref FrameReader r) => r.U8() == PetKind ? PetLinks.Show(player, r.U64()) : Result.Invalid;
}
