namespace Qinglan;

/// <summary>A row in the table of a state machine: when a character refuses to enter a state.</summary>
sealed class Transition(CharacterAI.CHARACTER_STATE to)
{
    /// <summary>The request is refused under any of these buffs.</summary>
    public BUFF_TYPE[] Under { get; init; } = [];
    /// <summary>The request is refused in any of these states.</summary>
    public CharacterAI.CHARACTER_STATE[] During { get; init; } = [];
    /// <summary>The request is refused in these states too, but the requested state still receives the parameters.</summary>
    public CharacterAI.CHARACTER_STATE[] OnlyToldDuring { get; init; } = [];
    /// <summary>A further reason to refuse the request.</summary>
    public Func<CharacterAI, bool>? Unless { get; init; }
    /// <summary>Whether the requested state receives the parameters of the request.</summary>
    public bool Told { get; init; }

    /// <summary>Enters the state, unless the character refuses the request or has no such state.</summary>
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
