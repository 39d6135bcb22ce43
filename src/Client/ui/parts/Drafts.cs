namespace Qinglan;

/// <summary>What the player has typed and not sent, by where it is for. A field beside which <see cref="KeepsDraft"/> stands shows
/// it again until the role logs out. Whoever learns that it has arrived empties it here.</summary>
sealed class Drafts
{
    readonly Dictionary<string, string> texts = [];

    public static Drafts Instance => One<Drafts>.Instance;

    public string this[string place]
    {
        get => texts.GetValueOrDefault(place, "");
        set
        {
            if (value == "") texts.Remove(place);
            else texts[place] = value;
        }
    }

    public void Clear() => texts.Clear();
}

/// <summary>Keeps what is typed into its field when the window closes, by whatever closes it.</summary>
sealed class KeepsDraft : Component
{
    public string Place = "";

    TextInput Field => Node.Get<TextInput>();

    public override void Wake()
    {
        Field.Changed += text => Drafts.Instance[Place] = text;
        if (Drafts.Instance[Place] is not "" and var draft) Field.Text = draft;
    }

    /// <summary>For a field that serves several addressees. False if it was for this one already.</summary>
    public bool WriteFor(string place)
    {
        if (Place == place) return false;
        Place = place;
        Field.Text = Drafts.Instance[place];
        return true;
    }
}
