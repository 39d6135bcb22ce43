namespace Qinglan;

/// <summary>Which skills of a character have to rest, to be written.</summary>
sealed partial class CoolDownProperty : Component
{
    public bool IsInCD(int skillId) => false;
}
