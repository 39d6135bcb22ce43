namespace Engine;

/// <summary>Scene "x" is the template "Scenes/x" of any open pack.</summary>
public static class Scenes
{
    static string? next;
    static SceneLoad? prepared;

    public static string Current { get; private set; } = "";
    public static event Action<string>? Loaded;

    /// <summary>The first node with this name or path; inactive ones only if asked for.</summary>
    public static Node? Search(string path, bool inactive = false)
    {
        int slash = path.IndexOf('/');
        string first = slash < 0 ? path : path[..slash];
        foreach (var root in World.Roots)
        {
            if (root.Search(first, inactive) is not { } start) continue;
            var found = slash < 0 ? start : start.FindOrNull(path[(slash + 1)..]);
            if (found is not null && (inactive || found.ActiveInTree)) return found;
        }
        return null;
    }

    /// <summary>The first active component of this class.</summary>
    public static T? First<T>() where T : Component
    {
        foreach (var root in World.Roots)
            if (root.All<T>() is [var first, ..]) return first;
        return null;
    }

    /// <summary>Changes the scene at the frame's end: destroys all nodes that are not persistent, and creates the new scene from its
    /// template.</summary>
    public static void Load(string name) => next = name;

    /// <summary>Loads a scene in the background. Its progress stops at 0.9 until <see cref="SceneLoad.Activate"/> is called.</summary>
    public static SceneLoad Prepare(string name) => prepared = new SceneLoad(name);

    internal static void ChangeIfAsked()
    {
        if (prepared is { Wanted: true, Ready: true } load)
        {
            prepared = null;
            next = load.Name;
            load.Finish();
        }
        if (next is not { } name) return;
        next = null;
        foreach (var root in World.Roots.ToArray())
            if (!root.Persistent) root.Destroy();
        Current = name;
        Pack.Find<Template>("Scenes/" + name)?.Create();
        Guard.Call(Loaded, name);
    }

    internal static void Reset()
    {
        next = null;
        prepared = null;
        Current = "";
        Loaded = null;
    }
}

public sealed class SceneLoad : Wait
{
    readonly Loading<Template> template;
    bool done;

    internal SceneLoad(string name)
    {
        Name = name;
        template = Pack.FindRequest<Template>("Scenes/" + name);
    }

    internal string Name { get; }
    internal bool Wanted { get; private set; }
    internal bool Ready => template.Done;
    public float Progress => done ? 1 : template.Progress * 0.9f;

    public void Activate() => Wanted = true;
    internal void Finish() => done = true;
    internal override bool Over(double now, double realNow) => done;
}
