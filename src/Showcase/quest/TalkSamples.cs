/*
 * Shows the dialog of a talk to a level 20 player.
 */
namespace Showcase;

static class TalkSamples
{
    [Sample("ui_task_dialog")]
    static void Talk(Playing game) => game.Enter(new(Level: 20)).TalkTo("白芷");
}
