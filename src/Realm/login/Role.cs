namespace Realm;

/// <summary>What is kept of a role between two games. Each feature adds its own part beside its requests.</summary>
sealed partial class Role
{
    public required uint Id { get; init; }
    public required string Name { get; init; }
    public required int Career { get; init; }
    public required byte Sex { get; init; }
    public byte Camp { get; init; }
    public uint Created { get; init; }
    public ushort Hair { get; set; }
    public ushort Face { get; set; }
    public uint Coat { get; set; }
    public uint Weapon { get; set; }
}
