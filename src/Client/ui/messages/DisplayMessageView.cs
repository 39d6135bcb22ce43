/*
 * Update takes at most one text per interval from the queue of DisMesManager, and CoypLabel shows
 * it in the main column or, if it is marked as routine, in the other one.
 */
namespace Qinglan;

/// <summary>The column in which messages rise, one behind the other.</summary>
sealed class DisplayMessageView : Component
{
    const float Speed = 80, Life = 2;
    static readonly Vector3 start = new(0, 20, 0);

    [Child("DisplayMessage")] public Node _lblPanel = null!;
    [Child("DisplayMessage/Label")] public Node _lblTemplate = null!;
    [Child("Routine")] Node routinePanel = null!;
    [Child("Routine/Label")] Node routineTemplate = null!;

    /// <summary>Seconds between two texts, and since the last one.</summary>
    public float _lblTime = 0.35f, _curlblTime;

    public override void Wake()
    {
        Node.LocalScale = Vector3.One;
        _lblTemplate.Active = false;
    }

    public override void Update()
    {
        if (_curlblTime > _lblTime && Global.isDisMes)
        {
            // Restarts even if the queue is empty, so a text that comes just afterwards waits
            // about 0.35 seconds.
            _curlblTime = 0;
            ShowDisMes();
        }
        _curlblTime += Time.Delta;
    }

    public void ShowDisMes()
    {
        if (DisMesManager.Instance.Message.TryDequeue(out string? text)) CoypLabel(text);
    }

    public void CoypLabel(string text)
    {
        // Remove tests the mark and clears it before the early return, so a text dropped during
        // loading leaves no mark that would divert a later equal text.
        var (template, column) = DisMesManager.Instance.Routine.Remove(text) ? (routineTemplate, routinePanel) : (_lblTemplate, _lblPanel);
        if (SceneManager.Instance.lvlName == Constant.LOADING_SCENE || text.Length == 0) return;
        PowerDisplayLabel.Show(template, column, start, "Ex", text, Speed, Life);
    }
}
