namespace Showcase;

static class CloneSamples
{
    [Sample("isOrNotFenShen")]
    static void CallingBack(Playing game)
    {
        game.Enter(new(Level: 60)).Await(() => FenShenManager.Instance.fenshenIsOutOrBack);
        FenShenManager.Instance.RequestFenShenOutOrBack();
    }
}
