namespace Rules;

/// <summary>Numbers of the server's actions for the jeweller and for inheriting, which the client can request.</summary>
public static class EquipmentActions
{
    public const uint TransformGem = 50040000, OpenFurnace = 50040001, AnnounceInheritance = 50040002;
}
