using static Rules.TaskType;

namespace Qinglan;

/// <summary>Words and pictures that the lists of tasks share.</summary>
static class TaskCaptions
{
    const string Portraits = "UI/Texture/icon/npc/";

    public static string LineOf(Task task) => LanguageManager.GetText(task.taskLine switch
    {
        TaskType_Main => "task_line_main",
        TaskType_Other or >= taskType_beeline_1 and <= taskType_beeline_7 => "task_line_side",
        TaskType_Daily or TaskType_Guild or TaskType_Kill or >= TaskType25_ZhiYe => "task_line_daily",
        TaskType_Epic => "task_line_epic",
        _ => "task_line_event",
    });

    /// <summary>The small picture of a mark over somebody's head; null if it has none.</summary>
    public static string? SpriteOf(string? mark) => mark switch
    {
        NPCManager.SIMBOL_ACCENT => "main_tanhao_liang",
        NPCManager.SIMBOL_PROCESSING => "main_wenhao_an",
        NPCManager.SIMBOL_COMPLETE => "main_wenhao_liang",
        _ => null,
    };

    /// <summary>Green once the task can be handed in.</summary>
    public static string Progress(Task task)
    {
        string text = TaskManager.Instance.getTastState(task).TrimEnd();
        return task.taskState == eTaskState.eFinish ? $"[a8ff8c]{text}[-]" : text;
    }

    /// <summary>The head of whomever the task leads to; a gate for a task that leads to nobody or into an instance.</summary>
    public static void ShowPortrait(Image image, Task task)
    {
        bool gate = task is { taskState: eTaskState.eInProgress, finishType: eTaskFinish.finishGate };
        image.Texture = PortraitOf(gate ? null : task.getRelateNPC());
    }

    /// <summary>A gate for nobody, and for passages.</summary>
    public static Texture? PortraitOf(NPC? npc) =>
        SourceManager.Instance.getTextByIconName(string.IsNullOrEmpty(npc?.npcIcon) ? "guanka" : npc.npcIcon, Portraits);
}
