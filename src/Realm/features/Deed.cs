namespace Realm;

/// <summary>What one feature finishes and others count. The comment says what the id is. Saved by number: add new ones at the end.</summary>
enum Deed
{
    /// <summary>The quest.</summary>
    Quest = 1,
    /// <summary>The map that was cleared.</summary>
    Dungeon,
    /// <summary>The row of the daily activities.</summary>
    Activity,
    /// <summary>The map in which it was fought, won or lost.</summary>
    Match,
    /// <summary>The function that was used to improve something, such as strengthening or training a pet.</summary>
    Improvement,
    /// <summary>The item.</summary>
    Purchase,
    /// <summary>The item.</summary>
    ItemUse,
    /// <summary>A new friendship; no id.</summary>
    Friend,
}
