namespace Qinglan;

/// <summary>Petals, leaves or fireflies all over a map. They appear only where the player looks, and stay behind when he walks on.</summary>
[Order(160)]
sealed class Weather : Component
{
    /// <summary>For how many seconds the weather seems to have lasted when the player arrives.</summary>
    const float Before = 5;

    /// <summary>The path of the effect with the petals, leaves or fireflies.</summary>
    public string effect = "";

    Node? source;

    public override void Start() => BundleMemManager.Instance.loadTemplate(effect, Begin);

    public override void LateUpdate()
    {
        if (source.Exists && Global.cameraMain.Exists) source.WorldPosition = MapCameras.Figure(Global.cameraMain.Node.WorldPosition, 0);
    }

    /// <summary>Adds the weather to the other effects of the map, which the player can switch off.</summary>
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
