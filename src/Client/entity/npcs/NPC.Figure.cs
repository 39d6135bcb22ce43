namespace Qinglan;

// The NPC's figure in the map, and the marks over its head.
partial class NPC
{
    public const string Engaged = "Effect/Texture/npc_jiaozhan/texiao_jiaozhanpre";
    const string Marks = "Effect/Prefab/UI/";
    const float EngagedHeight = 0.8f;

    /// <summary>The name of the task mark over the NPC. It is set before the mark has loaded.</summary>
    string? _taskStateTag;

    public Node? _markNameRoot, _taskTagObj, NPCSthEffect;
    public Vector3 _tagPos, _tagScale = Vector3.One;
    public float _default_markNameRootHeight;
    /// <summary>Whether crossed swords over the NPC show that somebody is fighting him.</summary>
    public bool ShowNPCSthEffect;

    /// <summary>Whether the NPC is a thing, which only lies on the ground or stands about, and has no clips.</summary>
    public bool IsThing => npcType is eNpcType.eLua_Transport or eNpcType.eTaskTimer or eNpcType.eTrap or eNpcType.eJiaJu;

    public Node instanciateSelf(Template template)
    {
        if (_sceneNPC.Exists) return _sceneNPC;
        var figure = _sceneNPC = BundleMemManager.Instance.instantiateObj(template, bDestroy: true);
        (figure.Name, figure.WorldPosition, figure.LocalAngles) = (npcName, Global.Convert3DCamera(npcPos, 0), rotatePosEuler);
        _faceDir = npcPos == pathLocatePos ? Vector3.UnitZ : Vector3.Normalize(npcPos - pathLocatePos);
        _action = figure.Add<NPCAction>(action => action.OwnerNPC = this);
        _action._animBack = figure.FindOrNull("model")?.GetOrAdd<NPCAnimCallback>();
        _nameShow = figure.GetOrAdd<NameShow>();
        if (npcType != eNpcType.eJiaJu) _nameShow.GenerateHeadUI(npcName, (int)npcID, NAME_SHOW_TYPE.NST_NPC, npcNameHeight, 0, guildName);
        if (!IsThing) FootShade.Add(figure);
        if (chatter.Length > 0) figure.Add<NPCChatter>(voice => voice.Lines = chatter);
        return figure;
    }

    /// <summary>Removes the figure with everything that is attached to it.</summary>
    public void RemoveFigure()
    {
        _sceneNPC?.Destroy();
        (_sceneNPC, _action, _nameShow, _markNameRoot, _taskTagObj, _taskStateTag, NPCSthEffect) = (null, null, null, null, null, null, null);
    }

    /// <param name="tag">The name of the mark; null for no mark.</param>
    public void tagTaskState(string? tag)
    {
        if (tag == _taskStateTag && (tag is null || _taskTagObj.Exists)) return;
        _taskTagObj?.Destroy();
        _taskStateTag = tag;
        if (string.IsNullOrEmpty(tag) || !_sceneNPC.Exists) return;
        if (!_markNameRoot.Exists)
            _markNameRoot = new("name_mark", _sceneNPC.Search("v_task") ?? _sceneNPC) { LocalPosition = new(0, _default_markNameRootHeight, 0) };
        BundleMemManager.Instance.loadTemplate(Marks + tag, template =>
        {
            // The task may have changed while its mark was loading.
            if (template is null || tag != _taskStateTag || _taskTagObj.Exists || !_markNameRoot.Exists) return;
            _taskTagObj = template.Create(_markNameRoot, _tagPos);
            (_taskTagObj.Name, _taskTagObj.LocalScale) = (tag, _tagScale);
        });
    }

    public void ShowSthEffect()
    {
        if (!ShowNPCSthEffect) NPCSthEffect?.Destroy();
        else if (_sceneNPC.Exists && !NPCSthEffect.Exists)
            NPCSthEffect = BundleMemManager.Instance.getTemplateByName(Engaged)?.Create(_sceneNPC, new(0, EngagedHeight, 0));
    }
}
