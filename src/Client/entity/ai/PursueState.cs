namespace Qinglan;

/// <summary>On the way to a place or an enemy, to be written.</summary>
partial class PursueState : State
{
    public void ResetData() { }
}
