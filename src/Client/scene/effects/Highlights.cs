namespace Qinglan;

/// <summary>Belongs to the main camera, and lets a figure flash when it is hit. A second hit during the flash does not prolong it.</summary>
sealed class Highlight : Component
{
    readonly List<(Node Figure, double Since)> highlightObjects = [];

    public float m_fHightlightTime = 0.3f;

    public void SetHightLightGameObj(Node figure)
    {
        for (int i = highlightObjects.Count - 1; i >= 0; i--)
        {
            var (known, since) = highlightObjects[i];
            if (!known.Exists || Time.Now - since >= m_fHightlightTime) highlightObjects.RemoveAt(i);
            else if (known == figure) return;
        }
        highlightObjects.Add((figure, Time.Now));
        figure.GetOrNull<RenderProperty>()?.GenerateEffect(m_fHightlightTime, Color.White);
    }
}

/// <summary>Lets a figure flash after a delay, once or repeatedly. This component belongs to an effect of the figure, two levels below it.</summary>
sealed class HighlightWithParams : Component
{
    public float delay, duration, interval;
    public bool once;
    public Color color = Color.White;

    public override void Start()
    {
        if (once || duration + interval <= 0) After(delay, Flash);
        else Every(delay, duration + interval, Flash);
    }

    void Flash() => Node.Parent?.Parent?.GetOrNull<RenderProperty>()?.GenerateEffect(duration, color);
}

/// <summary>Makes its mesh translucent while something visible stands between the mesh and the camera.</summary>
sealed class WillRenderTransparent : Component
{
    const float Translucent = 0.3f, Reach = 15, CentreHeight = 0.5f;

    public bool need_update, is_transparent_material;

    Vector3 body_center;
    Material? body_material;
    float ownAlpha;

    public override void Start()
    {
        (body_center, body_material) = (Node.WorldPosition + Vector3.UnitY * CentreHeight, Node.GetOrNull<MeshPart>()?.Material);
        need_update &= body_material is not null;
        ownAlpha = body_material?.Alpha ?? 1;
    }

    public override void LateUpdate()
    {
        if (!need_update || !Global.camera.Exists) return;
        // The lines of sight of the figures' camera are parallel, so this one does not start at the camera itself.
        var ray = Global.camera.RayAt(Global.camera.ToScreen(body_center).AsVector2());
        bool hidden = Physics.Cast(ray, out var hit, length: MathF.Min(Vector3.Distance(ray.From, body_center), Reach))
            && hit.Area.Node != Node && hit.Area.Node.GetOrNull<Visual>() is { Enabled: true };
        if (hidden != is_transparent_material) body_material!.Alpha = (is_transparent_material = hidden) ? Translucent : ownAlpha;
    }
}
