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

    /// <summary>The asset. Null until it is loaded, if there is no such asset, and again when nobody uses it any more.</summary>
    public Asset? Result => result.TryGetTarget(out var asset) ? asset : null;

    /// <summary>Whether all assets that this one refers to are decoded, so that it can be finished.</summary>
    public override bool Ready => Array.TrueForAll(Needs, static need => need.Prepared);

    public override void Prepare()
    {
        base.Prepare();
        foreach (var need in Needs) need.RunSlowPart();
    }

    /// <summary>The loading of the assets that this one refers to, which begins with the first call.</summary>
    AssetLoad[] Needs => needs ??= [.. needed.Select(static n => Pack.FindLoad(n.Asset, n.Path))];

    public void Then(Action<Asset?> call)
    {
        if (Done) call(Result);
        else followers.Add(call);
    }

    /// <summary>To be called when the pack is destroyed: its assets are destroyed, too.</summary>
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
            // Starts loading what this asset refers to, even if the game waits for it: while the first of these assets is finished, workers decode
            // the others.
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
