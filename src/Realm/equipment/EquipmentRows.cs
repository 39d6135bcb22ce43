namespace Realm;

/// <summary>A kind of equipment.</summary>
/// <param name="Attributes">The attributes that the piece gives: kind and amount, in turns.</param>
/// <param name="Next">The item into which the piece advances; 0 at the highest quality.</param>
/// <param name="UpRate">The chance of advancing in percent, without and with the luck stone.</param>
[Table("Equipment")]
sealed record EquipmentRow(
    eEquipPart Part,
    int Endure = 0,
    [Column("StateValue")] int[] Attributes = null!,
    [Column("EquipmentUp")] uint Next = 0,
    [Column("EquipmentUpItem")] Goods[] UpItems = null!,
    [Column("EquipmentUpGold")] int UpGold = 0,
    int[] UpRate = null!,
    Goods? LuckStone = null);

/// <summary>Who may wear an item, and the suit that it belongs to.</summary>
/// <param name="Users">The career in the tens digit, and the sex in the ones digit.</param>
[Table("Item")]
sealed record WearableRow([Column("UsedZhiYe")] int Users = 2, int UsedLevel = 0, int Quality = 0, [Column("Param1")] int Suit = 0)
{
    const int AnySex = 2;

    public CHARACTER_CAREER Career => (CHARACTER_CAREER)(Users % 100 / 10);

    public bool FitsSex(int sex) => Users % 10 == AnySex || Users % 10 == sex;

    public bool Fits(Role role) => Careers.Admits(Career, (CHARACTER_CAREER)role.Career) && FitsSex(role.Sex) && role.Level >= UsedLevel;
}

[Table("EquipmentSuit")]
sealed record SuitRow(
    int NeedCount0 = 0, int[] StateValue0 = null!, int NeedCount1 = 0, int[] StateValue1 = null!,
    int NeedCount2 = 0, int[] StateValue2 = null!, int NeedCount3 = 0, int[] StateValue3 = null!)
{
    /// <summary>What a suit gives when so many of its pieces are worn: kind and amount, in turns.</summary>
    public IEnumerable<int> AttributesOf(int pieces) => new (int Needed, int[] Gives)[]
    {
        (NeedCount0, StateValue0), (NeedCount1, StateValue1), (NeedCount2, StateValue2), (NeedCount3, StateValue3),
    }.Where(effect => pieces >= effect.Needed).SelectMany(effect => effect.Gives);
}

/// <summary>What a level of strengthening or a star gives to each part. The ID is 100 * career + level.</summary>
abstract record PartGainsRow(params int[][] Parts)
{
    /// <summary>What the level gives to a part: kind and amount, in turns.</summary>
    public int[] Of(eEquipPart part) => Parts[(int)EquipmentRules.TablePart(part) - 1];
}

[Table("Strengthening")]
sealed record StrengthenGainsRow(
    int[] Part1, int[] Part2, int[] Part3, int[] Part4, int[] Part5, int[] Part6, int[] Part7, int[] Part8, int[] Part9, int[] Part10)
    : PartGainsRow(Part1, Part2, Part3, Part4, Part5, Part6, Part7, Part8, Part9, Part10);

[Table("shengxingsystem")]
sealed record StarGainsRow(
    int[] Part1, int[] Part2, int[] Part3, int[] Part4, int[] Part5, int[] Part6, int[] Part7, int[] Part8, int[] Part9, int[] Part10)
    : PartGainsRow(Part1, Part2, Part3, Part4, Part5, Part6, Part7, Part8, Part9, Part10);

/// <summary>What a whole outfit gives when its moons have reached a stage. The rows begin with the lowest stage.</summary>
[Table("MoonState")]
sealed record MoonStageRow([Column("attr")] int[] Attributes);

/// <summary>What wakes the unique attribute of a sharpened piece: another part must be worn with a certain element. The rows of parts name that part,
/// and the rows of elements name that element.</summary>
[Table("Five_Element")]
sealed record ElementRow(int Type, int Element, int Activation)
{
    public const int OfElements = 1, OfParts = 2;
}
