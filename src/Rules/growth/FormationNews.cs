namespace Rules;

/// <summary>What the message about one formation tells.</summary>
public enum FormationNews : byte { Learned = 1, Fed, InUse, OfTeam }
