namespace Showcase;

static class HuntSamples
{
    [Sample(HookTaskManager.Window)]
    static void HuntingGrounds(Playing game)
    {
        game.Enter(new(Level: 30));
        HookTaskManager.Instance.AskForWindow();
    }

    /// <summary>The last task was a talk: it does not begin again where he hunts.</summary>
    [Chapter]
    static void HuntingAfterATalk(Playing game)
    {
        const uint Drillmaster = 10029;
        game.Enter(new(Level: 20, With: player => Tracker.SkipTo(player, Drillmaster))).Do(Drillmaster);
        HookTaskManager.GoTo(HookTaskManager.Instance.HookList.First(place => place.mapid == (int)PreparedRole.Meadow));
        game.Await(() => Global.AutoFight, 90).Wait(1).Check(Playing.Find(Tracker.Talk) is null);
    }
}
