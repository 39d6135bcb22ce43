namespace Realm;

/// <summary>Only inheriting moves growth so far.</summary>
[Unbuilt]
static class InheritRequest
{
    [Answers(eC2GType.C2G_AskEquipInherit)]
    public static Result Answer(Player player, ref FrameReader r) => Inheriting.Answer(player, r.U16(), r.U16(), r.U8()) ?? Result.NotOpen;
}
