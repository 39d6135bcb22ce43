namespace Qinglan;

/// <summary>The button that lets the player fight by itself, to be written.</summary>
sealed partial class BtnAutoFightMsg : Component
{
    public static BtnAutoFightMsg? instance;

    public void ChangeAutoFightView() { }
}
