namespace Qinglan;

/// <summary>Keeps the clips of characters, to be written.</summary>
sealed partial class AnimationManager
{
    public static AnimationManager Instance => One<AnimationManager>.Instance;

    public void ClearRoleAni() { }
}
