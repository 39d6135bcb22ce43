namespace Qinglan;

/// <summary>Opens the window of the skills at the end of a button's movement, for layouts that want it so.</summary>
sealed class BtnMainSkill : Component
{
    [Callable]
    public void OnClickFinish() => FastOpenManager.Open(UiNameConst.ui_skill);
}
