namespace Showcase;

static class HuntSamples
{
    [Sample(HookTaskManager.Window)]
    static void HuntingGrounds(Playing game)
    {
        game.Enter(new(Level: 30));
        HookTaskManager.Instance.AskForWindow();
    }
}
