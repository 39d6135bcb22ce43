namespace Qinglan;

/// <summary>Petals, leaves or fireflies all over a map. They only come where the player looks, and stay behind when he walks on.</summary>
[Order(160)]
sealed class Weather : Component
{
    /// <summary>So long it has been going on when the player arrives.</summary>
    const float Before = 5;

    /// <summary>The path of what flies.</summary>
    public string effect = "";

    Node? source;

    public override void Start() => BundleMemManager.Instance.loadTemplate(effect, Begin);

    public override void LateUpdate()
    {
        if (source.Exists && Global.cameraMain.Exists) source.WorldPosition = MapCameras.Figure(Global.cameraMain.Node.WorldPosition, 0);
    }

    /// <summary>It stands with the map's other effects, which the player can turn off.</summary>
    void Begin(Template? template)
    {
        if (!this.Exists || Global.MapEffectObject is not { Exists: true } effects || template is null) return;
        source = template.Create(effects);
        LateUpdate();
        foreach (var swarm in source.All<Particles>(inactive: true))
        {
            swarm.Space = effects;
            swarm.Simulate(Before);
        }
    }
}
