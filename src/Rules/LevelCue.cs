namespace Rules;

/// <summary>What the server lets clients show in a level that it controls. This is the first value of the script message
/// <see cref="ScriptType.LeadLevel"/>.</summary>
public enum LevelCue
{
    /// <summary>The arrow points to a cell.</summary>
    Lead = 1,
    EndLead,
    /// <summary>A barrier closes a room. It stands on the cells that the text names: "x,z,x,z".</summary>
    Bar,
    /// <summary>The barriers of a room open.</summary>
    Open,
    /// <summary>A monster comes out of the ground at a cell.</summary>
    Rise,
    /// <summary>The last monster has fallen at a cell.</summary>
    LastBlow,
    /// <summary>A chest stands at a cell.</summary>
    Chest,
}
