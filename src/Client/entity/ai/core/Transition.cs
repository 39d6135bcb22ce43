namespace Qinglan;

/// <summary>A row of a table of wishes: when a character refuses to enter a state.</summary>
sealed class Transition(CharacterAI.CHARACTER_STATE to)
{
    /// <summary>Refused under any of these buffs.</summary>
    public BUFF_TYPE[] Under { get; init; } = [];
    /// <summary>Refused in any of these states.</summary>
    public CharacterAI.CHARACTER_STATE[] During { get; init; } = [];
    /// <summary>Refused in these too, but the state learns what it is told.</summary>
    public CharacterAI.CHARACTER_STATE[] OnlyToldDuring { get; init; } = [];
    /// <summary>Other reasons to refuse.</summary>
    public Func<CharacterAI, bool>? Unless { get; init; }
    /// <summary>The state learns what the wish tells.</summary>
    public bool Told { get; init; }

    /// <summary>Characters who have no such state stay as they are.</summary>
    /// <returns>Whether the state was entered.</returns>
    public bool Follow(CharacterAI ai, StateEvent wish)
    {
        if (ai.StateOf(to) is not { } state || Refuses(ai)) return false;
        if (Told) state.SetParam(wish.paramList);
        if (OnlyToldDuring.Contains(ai.GetCharacterState())) return false;
        ai.m_kMachine!.ChangeState(state);
        return true;
    }

    bool Refuses(CharacterAI ai)
    {
        foreach (var buff in Under)
            if (ai.getOwner().HasBuff(buff)) return true;
        return Unless?.Invoke(ai) == true || During.Contains(ai.GetCharacterState());
    }
}
