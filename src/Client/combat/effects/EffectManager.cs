namespace Qinglan;

/// <summary>Shows effects for a while: on figures, at points of the map, and as warnings on the ground. Their copies come from a
/// pool and go back there, so that a long fight leaves nothing behind. The other files of this class hold that pool, the effects
/// that follow somebody, and those of the camera.</summary>
sealed partial class EffectManager
{
    /// <summary>The name of the nodes of effects that are attached to something.</summary>
    public const string Fastened = "effectObj";
    /// <summary>The life in seconds of effects that are asked for by their short names.</summary>
    const float Brief = 3;

    public delegate void FxPostProcess(Character character);

    readonly Dictionary<int, Loan> _delayEffectList = [];
    readonly List<Loan> _listEffect = [];

    public static EffectManager Instance => One<EffectManager>.Instance;

    static BundleMemManager Assets => BundleMemManager.Instance;

    public void InitEffect() { }

    // ---- at a place of the world

    public void createFX(string eff_name, Vector3 pos, Quaternion rot, float life) =>
        Load(eff_name, life, e => Put(e, pos, rot), static path => Log.Error(path + " effect manager not in asset bundle"));

    /// <param name="eff_perf">A node whose name is the effect's path. If there is no such effect, the node itself is copied.</param>
    public void createFX(Node eff_perf, Vector3 pos, Quaternion rot, float life) =>
        Load(eff_perf.Name, life, e => Put(e, pos, rot), _ => Put(CopyOf(eff_perf, life), pos, rot));

    /// <summary>Shows the effect, and calls <paramref name="callback"/> as soon as it is there.</summary>
    public void createFX(string eff_name, Vector3 pos, Quaternion rot, FxPostProcess callback, Character callbackParam, float life) =>
        Load(eff_name, life, e =>
        {
            Put(e, pos, rot);
            callback(callbackParam);
        });

    /// <summary>Marks the ground that a monster is about to strike.</summary>
    /// <param name="instanceId">The monster's number: the mark disappears when that monster dies. 0 for no monster.</param>
    public void createFX(string eff_name, Vector3 pos, Quaternion rot, float width, float height, float life, int instanceId) =>
        Load(eff_name, life, e =>
        {
            Put(e, pos, rot);
            e.LocalScale = new(height, 1, width);
            if (instanceId != 0 && !(_delayEffectList.TryGetValue(instanceId, out var old) && old.Lasts)) _delayEffectList[instanceId] = new(e);
        });

    public void createFXWorld(string name, Vector3 pos, Quaternion rot, float life) =>
        Load(PathOf(name), Brief, e => Put(Awaken(e), pos, rot), NotInPool);

    // ---- on somebody

    /// <summary>Attaches an effect to the node. Null if there is no such effect.</summary>
    public Node? createFX(string eff_name, Node? parent, float life)
    {
        if (Assets.getTemplateByName(eff_name) is not { } template) return null;
        var effect = Take(template, eff_name, life);
        Fasten(effect, parent);
        return effect;
    }

    /// <summary>Attaches an effect to the node. Null while the effect is still loading.</summary>
    public Node? createFX(Node eff_perf, Node? parent, float life, Character? character)
    {
        Node? made = null;
        Assets.loadTemplate(eff_perf.Name, template => made = createFXEx(template, eff_perf, parent, life, character));
        return made;
    }

    /// <summary>Attaches an effect that lasts as long as its parent. The effects of players come from the pool.</summary>
    /// <param name="eff_perf">A node that is copied if there is no template. It is destroyed in any case.</param>
    public Node? createFXEx(Template? asset, Node eff_perf, Node? parent, float life, Character? character)
    {
        if (!asset.Exists && !eff_perf.Exists)
        {
            NotInPool(eff_perf.Name);
            return null;
        }
        var effect = !asset.Exists ? CopyOf(eff_perf, Endless)
            : character is CharacterPlayer or CharacterPlayerOther ? Take(asset, eff_perf.Name, Endless)
            : Assets.instantiateObj(asset, bDestroy: true);
        if (parent.Exists) effect.Attach(parent);
        eff_perf.Destroy();
        return effect;
    }

    /// <summary>Attaches an effect that lasts as long as its parent.</summary>
    public void CreateFX(string eff_name, Node? parent)
    {
        if (!parent.Exists) return;
        Assets.loadTemplate(eff_name, template =>
        {
            if (!template.Exists) Missing(eff_name);
            else if (parent.Exists) Fasten(Assets.instantiateObj(template, bDestroy: true), parent);
        });
    }

    /// <summary>For scripts: shows an effect on a figure that is posing. <see cref="DestroyAllEffectImediatily"/> ends all of these effects
    /// together.</summary>
    public void createPoseEffect(string eff_name, Node? parent, float life)
    {
        if (parent.Exists) Load(eff_name, life, e =>
        {
            Fasten(e, parent);
            _listEffect.RemoveAll(static old => !old.Lasts);
            _listEffect.Add(new(e));
        });
    }

    public void createFXString(string eff_perf, Node? parent, float life, Character? character) => createFXExx(eff_perf, parent, life, character);
    public void createFXExx(string name, Node? parent, float life, Character? character) =>
        Load(PathOf(name), Brief, e => Fasten(Awaken(e), parent), NotInPool);

    /// <summary>Shows an effect at the point for a while, such as the sparks of a blow.</summary>
    public void Strike(string path, Node? point, float life) => Load(path, life, e =>
    {
        if (point.Exists) Fasten(e, point);
        else GiveBack(e);
    });

    /// <summary>Shows an effect at the point until the caller ends it.</summary>
    public void Hold(string path, Node point, Action<Loan> shines) => Load(path, Endless, e =>
    {
        if (point.Exists) Fasten(e, point);
        shines(new(e));
        if (!point.Exists) GiveBack(e);
    });

    public Node? GetBindObjByType(Character owner, string bind_Pos) => owner.getTagPoint(bind_Pos);

    // ---- ends

    public void DestroyAllEffectImediatily()
    {
        foreach (var pose in _listEffect) pose.End();
        _listEffect.Clear();
    }

    public void DestoryDelayEffect(int instanceId)
    {
        if (_delayEffectList.Remove(instanceId, out var warning)) warning.End();
    }

    public void DestroyAllDelayEffectInediatily()
    {
        foreach (var warning in _delayEffectList.Values) warning.End();
        _delayEffectList.Clear();
    }

    static void Put(Node effect, Vector3 pos, Quaternion rot) => (effect.WorldPosition, effect.WorldRotation) = (pos, rot);

    static void Fasten(Node effect, Node? parent)
    {
        effect.Name = Fastened;
        if (parent.Exists) effect.Attach(parent);
    }

    /// <summary>For effects that scripts bring: switches on the part that they may keep switched off in their template.</summary>
    static Node Awaken(Node effect)
    {
        if (effect.Search("attach_inactive", inactive: true) is { } part) part.Active = true;
        return effect;
    }
}
