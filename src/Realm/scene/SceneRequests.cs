namespace Realm;

static class SceneRequests
{
    [Answers(eC2GType.GC_GCReqChangeScenceMount)]
    public static Result HasLoaded(Player player, ref FrameReader r) => Result.Answered;
}
