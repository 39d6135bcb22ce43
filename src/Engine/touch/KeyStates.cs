namespace Engine;

/// <summary>Which keys are held, and which changed in this frame.</summary>
sealed class KeyStates
{
    static readonly int count = Enum.GetValues<Key>().Length;
    readonly bool[] held = new bool[count], down = new bool[count], up = new bool[count];

    /// <summary>Whether the code that runs at this moment may react to a key or button that was pressed or let go in this frame.</summary>
    public bool Act { get; set; }

    public bool Held(Key key) => held[(int)key];
    public bool Down(Key key) => down[(int)key];
    public bool Up(Key key) => up[(int)key];

    /// <summary>Notes that a key was pressed. A held key that repeats is not pressed again.</summary>
    public void Press(Key key)
    {
        if (held[(int)key]) return;
        held[(int)key] = down[(int)key] = Act = true;
    }

    /// <summary>Notes that a key was let go. Keys whose press went to something else, such as a text field, are ignored here, too.</summary>
    public void LetGo(Key key)
    {
        if (!held[(int)key]) return;
        held[(int)key] = false;
        up[(int)key] = Act = true;
    }

    public void LetGoAll()
    {
        for (int key = 0; key < count; key++) LetGo((Key)key);
    }

    public void Take(Key key) => down[(int)key] = false;

    public void NextFrame()
    {
        Act = false;
        Array.Clear(down);
        Array.Clear(up);
    }

    public void Clear()
    {
        NextFrame();
        Array.Clear(held);
    }
}
