namespace Qinglan;

/// <summary>The warehouse of the guild, to be written.</summary>
[Unbuilt]
sealed class CangKuView : Component
{
    /// <summary>Null while the window is closed.</summary>
    public static CangKuView? Instance;
    /// <summary>The piece of equipment in the chosen cell, with its growth.</summary>
    [Unbuilt] public EquipmentStruct? SelectedPiece => null;
    [Unbuilt] public void SetHuoBi(int points) { }
}
