namespace Realm;

/// <summary>Something that one feature finishes and others count. The comment of each deed says what its id stands for. Deeds are saved by their
/// numbers, so new ones are added at the end.</summary>
enum Deed
{
    /// <summary>The id is that of the quest.</summary>
    Quest = 1,
    /// <summary>The id is that of the map that was cleared.</summary>
    Dungeon,
    /// <summary>The id is the row of the daily activities.</summary>
    Activity,
    /// <summary>The id is that of the map in which the match was won or lost.</summary>
    Match,
    /// <summary>The id is the function that was used to improve something, such as strengthening or training a pet.</summary>
    Improvement,
    /// <summary>The id is that of the item that was bought.</summary>
    Purchase,
    /// <summary>The id is that of the item that was used.</summary>
    ItemUse,
    /// <summary>The player has a new friend. There is no id.</summary>
    Friend,
}
