namespace Engine;

/// <summary>Gathers what is wrong with a layout, so that its author sees everything at once.</summary>
sealed class LayoutFaults(string file)
{
    readonly List<Told> faults = [], warnings = [];

    LayoutFaults(string file, LayoutFaults whole) : this(file) => (faults, warnings) = (whole.faults, whole.warnings);

    /// <summary>Gathers the faults of another file that the layout takes in.</summary>
    public LayoutFaults In(string otherFile) => new(otherFile, this);

    public void Add(int line, string text) => Put(faults, new(file, line, text));
    public void Warn(int line, string text) => Put(warnings, new(file, line, text));

    public IEnumerable<string> All => faults.Order().Select(f => f.ToString());
    public IEnumerable<string> Warnings => warnings.Order().Select(w => w.ToString());

    public void ThrowIfAny()
    {
        if (faults.Count > 0) throw new InvalidDataException(string.Join('\n', faults.Order()));
    }

    // A repeated line is read once for each copy, but its fault is one.
    static void Put(List<Told> list, Told fault)
    {
        if (!list.Contains(fault)) list.Add(fault);
    }

    sealed record Told(string File, int Line, string Text) : IComparable<Told>
    {
        public int CompareTo(Told? other) => (File, Line).CompareTo((other!.File, other.Line));
        public override string ToString() => $"{File}:{Line}: {Text}";
    }
}
