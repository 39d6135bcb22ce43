namespace Engine;

/// <summary>One asset on its way from a pack into the game; afterwards the place where it is found again.</summary>
sealed class AssetLoad(PackPlace place, Type type, string path) : BackgroundJob
{
    readonly WeakReference<Asset?> result = new(null);
    List<Action<Asset?>> followers = [];
    string? missing, file;
    AssetKind? kind;
    object? data;
    IReadOnlyList<(Type Asset, string Path)> needed = [];
    AssetLoad[]? needs;
    bool cancelled;

    /// <summary>Null until done, if there is none, and again when nobody uses it any more.</summary>
    public Asset? Result => result.TryGetTarget(out var asset) ? asset : null;

    /// <summary>What the asset refers to is decoded before it, also in the background.</summary>
    public override bool Ready => Array.TrueForAll(Needs, static need => need.Prepared);

    public override void Prepare()
    {
        base.Prepare();
        foreach (var need in Needs) need.RunSlowPart();
    }

    /// <summary>On their way from the first call on.</summary>
    AssetLoad[] Needs => needs ??= [.. needed.Select(static n => Pack.FindLoad(n.Asset, n.Path))];

    public void Then(Action<Asset?> call)
    {
        if (Done) call(Result);
        else followers.Add(call);
    }

    /// <summary>The pack is being destroyed, and its assets with it.</summary>
    public void Cancel()
    {
        cancelled = true;
        Result?.Destroy();
    }

    protected override void Work()
    {
        if (place.Find(path) is not { } found)
        {
            missing = $"no {type.Name} \"{path}\"";
            return;
        }
        file = found.File;
        using var bundle = new Archive(file);
        if (AssetKinds.Choose(type, bundle.Entries, found.Name) is not { } choice)
        {
            missing = $"no {type.Name} \"{path}\", only {string.Join(", ", bundle.Entries)}";
            return;
        }
        var source = new AssetSource(path, choice.Entry, bundle);
        kind = choice.Kind;
        data = kind.DecodeAny(source);
        needed = source.Needed;
    }

    protected override void Finish(Exception? fault)
    {
        if (cancelled) return;
        if (missing is not null) Log.Missing(missing);
        else if (fault is not null) Complain(fault);
        else Make();
        data = null;
    }

    void Make()
    {
        try
        {
            // Also for those who cannot wait: while the first is being built in, workers decode the others.
            _ = Needs;
            var asset = kind!.FinishAny(data!);
            if (asset.Name.Length == 0) asset.Name = Path.GetFileName(path);
            result.SetTarget(asset);
            RecentAssets.Keep(asset);
        }
        catch (Exception e)
        {
            Complain(e);
        }
    }

    void Complain(Exception fault) => Log.ErrorOnce($"{file} cannot be used: {fault.Message}");

    protected override void TellFollowers()
    {
        foreach (var call in followers) call(Result);
        followers = [];
        needs = null;
    }
}
