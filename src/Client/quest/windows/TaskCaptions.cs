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

    /// <summary>The small picture for a mark above an NPC; null if the mark has none.</summary>
    public static string? SpriteOf(string? mark) => mark switch
    {
        NPCManager.SIMBOL_ACCENT => "main_tanhao_liang",
        NPCManager.SIMBOL_PROCESSING => "main_wenhao_an",
        NPCManager.SIMBOL_COMPLETE or NPCManager.SIMBOL_COMPLETELV => "main_wenhao_liang",
        _ => null,
    };

    /// <summary>The progress of a task, in green once the task can be handed in.</summary>
    public static string Progress(Task task)
    {
        string text = TaskManager.Instance.getTastState(task).TrimEnd();
        return task is { taskState: eTaskState.eFinish, IsTimeLimitTask: false } ? $"[a8ff8c]{text}[-]" : text;
    }

    /// <summary>Shows the head of the NPC to whom a task leads, or a gate if the task leads to no NPC or into an instance.</summary>
    public static void ShowPortrait(Image image, Task task)
    {
        bool gate = task is { taskState: eTaskState.eInProgress, finishType: eTaskFinish.finishGate };
        image.Texture = PortraitOf(gate ? null : task.getRelateNPC());
    }

    /// <summary>The picture of an NPC, or a gate if there is no NPC or if he has no picture, as a passage between maps.</summary>
    public static Texture? PortraitOf(NPC? npc) =>
        SourceManager.Instance.getTextByIconName(string.IsNullOrEmpty(npc?.npcIcon) ? "guanka" : npc.npcIcon, Portraits);
}
