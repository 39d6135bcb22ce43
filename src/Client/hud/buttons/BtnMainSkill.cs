namespace Qinglan;

/// <summary>Opens the skill window when the animation of a button has ended, for layouts that need this.</summary>
sealed class BtnMainSkill : Component
{
    [Callable]
    public void OnClickFinish() => FastOpenManager.Open(UiNameConst.ui_skill);
}
