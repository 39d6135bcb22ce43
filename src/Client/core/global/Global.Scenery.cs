namespace Qinglan;

// Changes models that are in the scene, and adds effects to them.
sealed partial class Global
{
    const string ParticleNode = "particleEffect", PlainShader = "Shader/Unlit-AlphaTest";
    const float WideScreen = 16 / 9f;

    public static Template? m_hudTextTemplate;

    /// <summary>Gives the materials of a model the plain shader, except where the present shader is named in the filter or shows flowing
    /// light.</summary>
    public static void ChangeShaderInChilds(Node gObj, string strShader, string shaderFilter)
    {
        foreach (var part in gObj.All<MeshPart>())
        {
            if (!part.Skinned && part.Node.Parent?.Name == "shadow") continue;
            foreach (var material in part.Materials)
                if (!shaderFilter.Contains(material.Shader, StringComparison.Ordinal) && !Flows(material.Shader))
                    material.Shader = PlainShader;
        }
    }

    public static void ChangeAllMeshAlpha(Node? go, float alpha)
    {
        if (!go.Exists) return;
        foreach (var part in go.All<MeshPart>())
            foreach (var material in part.Materials) material.Alpha = alpha;
    }

    /// <summary>The first node of this name in the tree, also an inactive one.</summary>
    public static Node? GetBindPoint(Node? _gObj, string _pointName) => _gObj?.Search(_pointName, inactive: true);

    /// <summary>Adds an effect to a figure or to a card, in place of the last effect that this method has added to it.</summary>
    public static void AddEffect(Node obj, string path)
    {
        const string ring = "quan";
        obj.FindOrNull(ring)?.Destroy();
        var place = new Node(ring, obj);
        Pack.BuiltIn.Request<Template>(path).Then(effect => effect?.Create(place), place);
    }

    /// <summary>Makes an equipment's icon glow in the colour of its quality, from 2 to 5.</summary>
    public static void SetParticleSystemToItem(
        eItemType itemType, Node trans, int level, int parentindex, bool isCaijian, bool showUI, bool bShow)
    {
        if (itemType != eItemType.eEquip && !bShow) return;
        var place = ParticlePlace(trans);
        if (GlowOf(level) is not { } name) return;
        if (name == quality_Level_5) showUI = !showUI;
        Glow(place, particleBagEffectpath + name, showUI ? "TopTopUI" : "UI");
    }

    /// <summary>Adds the glow of a quality to an item's cell. The glow has the cell's size and lies on its layer, so that tips and dialogs cover
    /// it.</summary>
    public static void AddQualityGlow(Node cell, eItemQuality quality)
    {
        if (GlowOf((int)quality) is { } name) AddGlow(cell, particleBagEffectpath + name);
    }

    /// <summary>Adds the glow which shows that the unique property of a piece of equipment is in effect.</summary>
    public static void AddUniqueGlow(Node cell, int uniqueAttribute)
    {
        if (SharpenManager.instance.uniqueAttMap.TryGetValue(uniqueAttribute, out string? path)) AddGlow(cell, path);
    }

    static void AddGlow(Node cell, string path)
    {
        const float drawnFor = 88;
        var place = ParticlePlace(cell);
        if (cell.GetOrNull<Widget>() is { } frame) place.LocalScale = new(frame.Size.Y / drawnFor);
        Glow(place, path, Layers.Names[cell.Layer]);
    }

    public static void SetFiveElementsParticleSystemToItem(Node trans, int type)
    {
        if (SharpenManager.instance.uniqueAttMap.TryGetValue(type, out string? path)) Glow(ParticlePlace(trans), path, "TopTopUI");
    }

    public static void DestoryParticleEffect(Node trans) => trans.FindOrNull(ParticleNode)?.DestroyChildren();

    /// <summary>Shrinks an effect on very wide screens, where it would reach beyond its place.</summary>
    public static void AutoScaleEffect(Node go)
    {
        float shape = App.ScreenSize.X / App.ScreenSize.Y;
        if (shape <= WideScreen) return;
        foreach (var particles in go.All<Particles>()) particles.Node.LocalScale *= WideScreen / shape;
    }

    /// <summary>Loads the template from which scripts make floating texts.</summary>
    public static void InitHudText() => m_hudTextTemplate ??= Pack.BuiltIn.Load<Template>("Scene/Common/HUDText");

    public static Node? GenerateHUD(Node? target_)
    {
        if (!target_.Exists || m_hudTextTemplate?.Create(UIManager.Instance.getRootTrans()) is not { } text) return null;
        var follow = text.GetOrAdd<UIFollowTarget>();
        (follow.target, follow.gameCamera) = (target_, camera);
        return text;
    }

    static bool Flows(string shader) =>
        shader == LiuGuangShaderName || shader == ChiBangShaderName1 || shader == ChiBangShaderName2 || shader == ChiBangShaderName3;

    static string? GlowOf(int quality) => quality switch
    {
        2 => quality_Level_2,
        3 => quality_Level_3,
        4 => quality_Level_4,
        5 => quality_Level_5,
        _ => null,
    };

    static Node ParticlePlace(Node icon) => icon.FindOrNull(ParticleNode) ?? new Node(ParticleNode, icon);

    /// <summary>Adds a glow. It gets its node at once, so that whoever clears the place also ends a glow that is still loading.</summary>
    static void Glow(Node place, string path, string layer)
    {
        var glow = new Node("glow", place);
        Pack.BuiltIn.Request<Template>(path).Then(effect =>
        {
            if (effect?.Create(glow) is not { } made) return;
            made.Active = true;
            made.SetLayer(Layers.Of(layer));
        }, glow);
    }
}
