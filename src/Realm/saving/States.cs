namespace Realm;

/// <summary>The saved objects of one owner, one for each feature.</summary>
sealed class States
{
    public sealed class Entry(object value)
    {
        public SavedAttribute Mark { get; } = SavedAttribute.Of(value.GetType());
        public object Value { get; set; } = value;
        /// <summary>The JSON that the database holds, or is about to get.</summary>
        public byte[] Saved { get; set; } = [];
        /// <summary>True if a feature has asked for this object since the last save, as it may have changed then.</summary>
        public bool Used { get; set; } = true;
    }

    readonly Dictionary<Type, Entry> entries = [];

    public Dictionary<Type, Entry>.ValueCollection Entries => entries.Values;

    /// <summary>The features whose rows could not be read. Their rows are never written, so that nothing is lost.</summary>
    public HashSet<string> Unreadable { get; } = [];

    public T Get<T>() where T : class, new()
    {
        if (!entries.TryGetValue(typeof(T), out var entry)) entries[typeof(T)] = entry = new(new T());
        entry.Used = true;
        return (T)entry.Value;
    }

    public Entry Set(object value)
    {
        if (!entries.TryGetValue(value.GetType(), out var entry)) entries[value.GetType()] = entry = new(value);
        (entry.Value, entry.Used) = (value, true);
        return entry;
    }

    /// <summary>Makes the next save compare all of these objects.</summary>
    public void MarkAllUsed()
    {
        foreach (var entry in Entries) entry.Used = true;
    }
}
