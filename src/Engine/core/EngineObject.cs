using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Whatever can be destroyed: nodes, components, assets, packs, pools.</summary>
#pragma warning disable CS0660, CS0661 // the operators below only forbid comparisons with null
public abstract class EngineObject
#pragma warning restore CS0660, CS0661
{
    static int lastId;
    bool dying;

    public int Id { get; } = Interlocked.Increment(ref lastId);
    public abstract string Name { get; set; }

    /// <summary>Whether the object was destroyed, or is a stand-in that a failed search has returned.</summary>
    internal bool Gone { get; private protected set; }

    public void Destroy()
    {
        App.CheckThread();
        if (Gone || dying) return;
        dying = true;
        Dismantle();
        Gone = true;
    }

    /// <summary>Destroys the object at the frame's end, or after so many seconds of game time.</summary>
    public void DestroyLater(float seconds = 0)
    {
        App.CheckThread();
        if (!Gone && !dying) Graveyard.Add(this, seconds);
    }

    private protected abstract void Dismantle();

    // `== null` does not compile, as it would have to mean both "no reference" and "destroyed". `is null`, `?.` and `??` only find a missing
    // reference.
    const string UseExists = "Use .Exists: it also covers destroyed objects";
    [Obsolete(UseExists, true)] public static bool operator ==(EngineObject? a, Never? b) => throw new NotSupportedException();
    [Obsolete(UseExists, true)] public static bool operator !=(EngineObject? a, Never? b) => throw new NotSupportedException();

    /// <summary>Catches comparisons with null at compile time; there is no instance.</summary>
    public sealed class Never
    {
        Never() { }
    }
}

public static class Existence
{
    extension([NotNullWhen(true)] EngineObject? o)
    {
        /// <summary>False for null, for destroyed objects and for the stand-in of a missing one.</summary>
        public bool Exists => o is { Gone: false };
    }
}
