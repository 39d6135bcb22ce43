namespace Rules;

/// <summary>The numbered actions that the pages of the jeweller and of inheriting ask for.</summary>
public static class EquipmentActions
{
    public const uint TransformGem = 50040000, OpenFurnace = 50040001, AnnounceInheritance = 50040002;
}
