using System.Collections.Immutable;

namespace Realm;

readonly record struct Refinement(byte Attribute, ushort Value, bool Locked = false);

/// <summary>What makes one piece of equipment differ from others of its kind. It is replaced, never changed: use <c>with</c>.</summary>
sealed record EquipmentRecord
{
    /// <summary>The durability that is left, in hundredths of the unit that the table uses.</summary>
    public ushort Durability { get; init; }
    public ushort MaxDurability { get; init; }
    public ushort StrengthenLevel { get; init; }
    public ushort StarLevel { get; init; }
    public ImmutableArray<Refinement> Refinements { get; init; } = [];
    /// <summary>The properties that the last refining has rolled, but the player has not accepted yet.</summary>
    public ImmutableArray<Refinement> NextRefinements { get; init; } = [];
    public uint PassiveSkill { get; init; }
    public string Maker { get; init; } = "";
    public ImmutableArray<ushort> Moons { get; init; } = [];
    public ushort Sharpening { get; init; }
    public byte Element { get; init; }
    public byte UniqueAttribute { get; init; }
    public ushort UniqueValue { get; init; }

    /// <summary>The record of a piece that has just been made.</summary>
    public static EquipmentRecord New(Server server, uint item)
    {
        ushort durability = (ushort)((server.Row<EquipmentRow>(item)?.Endure ?? 0) * EquipmentRules.DurabilityUnit);
        return new() { Durability = durability, MaxDurability = durability };
    }
}
