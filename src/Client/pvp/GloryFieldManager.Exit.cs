namespace Qinglan;

partial class GloryFieldManager
{
    /// <summary>The player has just left the field: its window opens after the change of map.</summary>
    public bool isExitField;

    [Unbuilt] public void OpenWindowAsy() => FastOpenManager.Open("ui_glory_field");
}
