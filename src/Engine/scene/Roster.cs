namespace Engine;

/// <summary>The components that are called in one step of each frame, such as Update, sorted by their order and then by when they woke. A component
/// that is disabled stays in the list until the next pass, which skips and drops it.</summary>
sealed class Roster(Action<Component> call)
{
    readonly List<Entry> members = [], joining = [];

    public void Join(Component c) => joining.Add(new(c, c.Term));

    public void Run()
    {
        Admit();
        bool stale = false;
        for (int i = 0; i < members.Count;)
        {
            try
            {
                for (; i < members.Count; i++)
                    if (members[i].Valid) call(members[i].Who);
                    else stale = true;
            }
            catch (Exception e)
            {
                Log.Exception(e);
                i++;
            }
        }
        if (stale) members.RemoveAll(static m => !m.Valid);
    }

    /// <summary>Calls each component once, also those that join meanwhile, and empties the list.</summary>
    public void RunOnce()
    {
        while (joining.Count > 0)
        {
            Run();
            members.Clear();
        }
    }

    public void Clear()
    {
        members.Clear();
        joining.Clear();
    }

    void Admit()
    {
        foreach (var entry in joining)
        {
            int at = members.Count;
            while (at > 0 && Comes(entry.Who, members[at - 1].Who)) at--;
            members.Insert(at, entry);
        }
        joining.Clear();
    }

    static bool Comes(Component a, Component before) =>
        a.Moments.Order != before.Moments.Order ? a.Moments.Order < before.Moments.Order : a.Waking < before.Waking;

    readonly record struct Entry(Component Who, int Term)
    {
        public bool Valid => Who.Running && Who.Term == Term;
    }
}
