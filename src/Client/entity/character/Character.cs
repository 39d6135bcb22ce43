namespace Qinglan;

enum FightState { FS_NONE, FS_IN }

/// <summary>
/// Anybody who stands in a scene: players, monsters, pets and other companions. Each derived class sets <see cref="character_type"/>, creates its
/// data, its AI and its figure, and then calls <see cref="init"/>. The other files of this class hold places and facing, what the character is seen
/// doing, its clips and their events, its buffs, its looks, and whether it may use a skill.
/// </summary>
abstract partial class Character : Component
{
    const float ChestHeight = 0.5f;
    const int HookRangeRow = 8210023;

    float m_BeHitEffectRefreshTime;
    ClipPlayer? animationComponent;
    bool toldOfNoClips;
    FightProperty? m_OwnerFightPropert;
    AIPathFinding? m_OwnerPathFind;
    CoolDownProperty? cooldown;
    KeepPosInCamera? keepPosInCamera;
    float[] _fixedRangeHookArr = [];

    public CharacterType character_type;
    public CharacterAvatar? character_avatar;
    public Skill? skill;
    public HUD? m_hud;
    /// <summary>The character whom this one has struck last. For this client's player it may also be another player who has struck him.</summary>
    public Character? AttackTarget;
    public FightState FState;
    public Vector3 body_center;

    /// <summary>Whether this is an NPC who looks like a player. Nobody can fight it.</summary>
    public bool isRoleModel;
    public uint RoleModelId;

    /// <summary>Whether the character is shown. In a crowd some characters are hidden.</summary>
    public bool m_bVisible = true;
    public bool m_bHudVisible;
    /// <summary>Whether the server has reported the death of this monster. Only monsters use this flag.</summary>
    public bool m_bIsNetDead;
    /// <summary>Whether the character has shown the sparks of a blow a moment ago.</summary>
    public bool m_hitEffectFlag;

    public CharacterPetNew? m_kPet;
    public CharacterFenShen? m_kFenShen;
    /// <summary>The data of the character's clone. They are created when they are first needed, as monsters have no clone.</summary>
    public FenShenDataVo fsv { get => field ??= new(); set; }
    public CharacterFairy? _kFariy;

    /// <summary>The centre of the area to which the player has limited his automatic fighting.</summary>
    public Vector3 fixedRangeHookPos;

    public abstract CharacterBaseProperty? GetProperty();
    public virtual CharacterAI? GetAI() => null;
    public virtual CharacterPetNew? getPet() => m_kPet;
    public CharacterType getType() => character_type;
    public Vector3 getBodyCenter() => body_center;

    public virtual void applyProperty() { }
    public virtual void UpdateInput() { }
    public virtual void HurtDamager(SkillAppear hurt) { }
    public virtual float GetFightDist(Character enemy) => 0;
    public virtual void setFashionClothColor() { }
    public virtual void setFashionHairColor() { }

    public FightProperty? FightPropert => Own(ref m_OwnerFightPropert);
    public AIPathFinding? PathFinding => Own(ref m_OwnerPathFind);
    public CoolDownProperty? SGCoolDown => Own(ref cooldown);
    public KeepPosInCamera? GetKeepPosInCamear => Own(ref keepPosInCamera);

    public ClipPlayer? SG_animation
    {
        get
        {
            if (Own(ref animationComponent) is null && !toldOfNoClips) Log.Info("该人物没有动画组件");
            toldOfNoClips = animationComponent is null;
            return animationComponent;
        }
        set => animationComponent = value;
    }

    /// <summary>The three ranges to which automatic fighting can be limited, from the tables.</summary>
    public float[] fixedRangeHookArr
    {
        get => _fixedRangeHookArr.Length > 0 ? _fixedRangeHookArr : _fixedRangeHookArr = HookRanges();
        set => _fixedRangeHookArr = value;
    }

    /// <summary>Prepares a new figure, or one that another character has used before.</summary>
    public virtual void init()
    {
        BeginAnew();
        InitAppears();
        velocity = Node.Forward;
        body_center = Node.WorldPosition + new Vector3(0, ChestHeight, 0);
        AttackTarget = null;
        InitBuff();
    }

    public override void OnEnable() => m_bHudVisible = false;

    public override void LateUpdate()
    {
        SettleOnce();
        WaitXiulianEff();
    }

    /// <summary>A point of the figure to which things are attached, even if the point is hidden.</summary>
    public Node? getTagPoint(string name) => Global.GetBindPoint(Node, name);

    /// <summary>All points of this name that are not hidden.</summary>
    public List<Node> GetTagPoints(string name)
    {
        List<Node> found = [];
        Gather(Node);
        return found;

        void Gather(Node node)
        {
            if (!node.ActiveInTree) return;
            if (node.Name == name) found.Add(node);
            foreach (var child in node.Children) Gather(child);
        }
    }

    public void setVisible(bool visible)
    {
        foreach (var part in Node.All<Visual>()) part.Enabled = visible;
    }

    public void changeNameColor() => m_hud?.setNameColor();

    public void UpdateChenghao(byte id)
    {
        GetProperty()?.SetChenghao(id);
        m_hud?.GenerateChenghao();
    }

    public void UpdateTeamSprite(bool show, string player, int index) => m_hud?.ShowTeamSprite(show, player, index);

    /// <summary>Allows the next sparks after a fifth of a second. More of them are not needed.</summary>
    public override void FixedUpdate()
    {
        if (m_hitEffectFlag && m_BeHitEffectRefreshTime < Global.beHitEffectTime) m_BeHitEffectRefreshTime += Time.Delta;
        else (m_hitEffectFlag, m_BeHitEffectRefreshTime) = (false, 0);
    }

    /// <summary>Removes everything that the last owner of the figure has left.</summary>
    void BeginAnew()
    {
        (m_bVisible, m_bIsNetDead, m_hitEffectFlag, _petStartMoveFlag, isFirstUpdatePos) = (true, false, false, false, true);
        m_kMoveingTo = face_dir = figureDir = default;
        (m_kAppear, m_eAppearState) = (null, Appear.BATTLE_STATE.BS_NULL);
        (_curState, curEventConfig) = (null, null);
        FState = FightState.FS_NONE;
        ForgetClips();
        destroyEffect();
        FightPropert?.SetLockedEnemy(null);
    }

    /// <summary>A component on the same node, which may have been added later than the character.</summary>
    T? Own<T>(ref T? component) where T : Component => component.Exists ? component : component = Node.GetOrNull<T>();

    static float[] HookRanges() =>
        [.. ConfigDataManager.GetInstance().GetPublicDataConfig().getPublicData(HookRangeRow).type1List.Take(3).Select(range => (float)range)];
}
