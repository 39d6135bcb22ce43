namespace Qinglan;

/// <summary>Texts that the player has typed but not sent, by the place for which they are meant. A field with <see cref="KeepsDraft"/> shows its text
/// again until the role logs out. Once a text has been delivered, it has to be emptied here.</summary>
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

/// <summary>Keeps the text of its field when the window closes, whatever has closed the window.</summary>
sealed class KeepsDraft : Component
{
    public string Place = "";

    TextInput Field => Node.Get<TextInput>();

    public override void Wake()
    {
        Field.Changed += text => Drafts.Instance[Place] = text;
        if (Drafts.Instance[Place] is not "" and var draft) Field.Text = draft;
    }

    /// <summary>Shows the draft for another addressee, if the field serves several. False if the field was for this one already.</summary>
    public bool WriteFor(string place)
    {
        if (Place == place) return false;
        Place = place;
        Field.Text = Drafts.Instance[place];
        return true;
    }
}
