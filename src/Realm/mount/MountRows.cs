namespace Realm;

/// <param name="Id">The mount's index plus one.</param>
/// <param name="Seats">The number of seats, including the owner's.</param>
[Table("mounts")]
sealed record MountRow(int Id, int RoleLevel, [Column("member")] int Seats, int GoAnyWhere)
{
    public static MountRow? At(Server server, int index) => server.Row<MountRow>(index + 1);

    public bool MayEnter(Server server, uint map) => GoAnyWhere >= (server.Row<MapRow>(map)?.Mount ?? 1);
}

/// <summary>What a mount gives to a role that owns it, and what it gives besides to a role that has chosen it.</summary>
[Table("mount_picture")]
sealed record MountGiftRow(
    [Column("Collect_attrtype1")] int OwnedType1 = 0, [Column("Collect_attr1")] int Owned1 = 0,
    [Column("Collect_attrtype2")] int OwnedType2 = 0, [Column("Collect_attr2")] int Owned2 = 0,
    [Column("Change_attrtype1")] int ChosenType1 = 0, [Column("Change_attr1")] int Chosen1 = 0,
    [Column("Change_attrtype2")] int ChosenType2 = 0, [Column("Change_attr2")] int Chosen2 = 0)
{
    /// <summary>Whether the mount gives speed. That is given in percent, and only while the player rides.</summary>
    bool GivesSpeed => ChosenType2 == (int)eFighintPropertyCate.eFPC_MoveSpeed;

    public double Pace => GivesSpeed ? 1 + Chosen2 / 100.0 : 1;
    public int[] WhenOwned => [OwnedType1, Owned1, OwnedType2, Owned2];
    public int[] WhenChosen => GivesSpeed ? [ChosenType1, Chosen1] : [ChosenType1, Chosen1, ChosenType2, Chosen2];
}

/// <param name="Mount">The row of the mount that comes with the stage.</param>
[Table("mount_Unlock")]
sealed record RidingStageRow(int Occupation, int RoleLevel, [Column("mountsID")] int Mount, [Column("itemID2")] uint Item,
    [Column("number2")] int Count, int UpgradeNum, int Cost1, int Cost2,
    int AttrType1, int Attr1, int AttrType2, int Attr2, int AttrType3, int Attr3, int AttrType4, int Attr4,
    int AttrType5, int Attr5, int AttrType6, int Attr6, int AttrType7, int Attr7, int AttrType8, int Attr8)
{
    public RidingStage Stage => new(
    [
        (AttrType1, Attr1), (AttrType2, Attr2), (AttrType3, Attr3), (AttrType4, Attr4),
        (AttrType5, Attr5), (AttrType6, Attr6), (AttrType7, Attr7), (AttrType8, Attr8),
    ], UpgradeNum, Cost1, Cost2);

    public static List<RidingStageRow> Of(Server server, Role role) =>
        [.. server.Rows<RidingStageRow>().Where(row => row.Occupation == role.Career).OrderBy(row => row.Mount)];
}

/// <param name="Mount">For reins, the row of their mount.</param>
[Table("Item")]
sealed record ReinsRow([Column("ItemLoot")] int Mount = 0);
