namespace Realm;

/// <summary>A role's divine weapon. The avatar in use is kept in the role's <see cref="Looks"/>.</summary>
[Saved("divineWeapon")]
sealed class DivineWeapon
{
    public bool Composed { get; set; }
    public int Level { get; set; }
    public int Strengthening { get; set; }
    /// <summary>The levels of metal, wood, water, fire and earth.</summary>
    public int[] Elements { get; set; } = new int[5];
    /// <summary>How many breakthroughs the weapon has made.</summary>
    public int Stage { get; set; }
    /// <summary>The unlocked avatars. They stay unlocked when a failure costs the weapon a level.</summary>
    public SortedSet<int> Avatars { get; set; } = [];

    /// <summary>Unlocks the avatars that the weapon has grown far enough for.</summary>
    public void UnlockAvatars(Server server, int career) => Avatars.UnionWith(
        from row in server.Rows<DivineAvatarRow>()
        where row.Career == career && (row.Unlocking[0] == DivineAvatarRow.ByLevel ? Level : Strengthening) >= row.Unlocking[1]
        select row.Id);

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        var weapon = role.State<DivineWeapon>();
        if (!weapon.Composed) return;
        IByCareer?[] steps =
        [
            server.Row<DivineLevelRow>(weapon.Level), server.Row<DivineStrengthRow>(weapon.Strengthening),
            .. weapon.Elements.Select((level, element) => DivineElementRow.Of(server, element, level)),
        ];
        foreach (var step in steps) sum.AddPairs(step?.AttributesOf(role.Career) ?? []);
        sum.AddPairs(server.Row<DivineStageRow>(weapon.Stage)?.Attributes ?? []);
        foreach (int avatar in weapon.Avatars) sum.AddPairs(server.Row<DivineAvatarRow>(avatar)?.WhenUnlocked ?? []);
        sum.AddPairs(server.Row<DivineAvatarRow>(role.Looks.DivineWeapon)?.WhenUsed ?? []);
    }
}
