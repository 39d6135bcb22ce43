namespace Qinglan;

/// <summary>The character vanishes, and stands some steps behind a moment later.</summary>
class SkillFlash(int nSkillId) : SkillAppear(nSkillId)
{
    public const int Id = 400002001;
    const float Seconds = 0.2f, Distance = 5;

    /// <summary>The parts of the figure that were visible before the flash, and are shown again after it.</summary>
    MeshPart[] hidden = [];
    float left;

    protected virtual Vector3 Direction => -owner.getFaceDir();

    /// <summary>The last free cell on a straight line. The stage is twice as deep as the map, so the depth counts half.</summary>
    public override Vector3 Landing()
    {
        var grid = AStarAlgorithm.GetInstance();
        var way = Direction with { Z = Direction.Z / 2 };
        Vector3 last = default;
        for (float gone = PathGrid.CellSize; gone <= Distance; gone += PathGrid.CellSize)
        {
            grid.GamePointToIndex(owner.mirroPos + way * gone, out int x, out int z);
            if (!grid.IsGridWalkable(x, z)) break;
            last = PathGrid.Center(x, z);
        }
        return last;
    }

    public override void active()
    {
        PlayerSpecialEffect();
        // This sets the field itself, as setCurrentSkill would tell the server a second time. It was told when the cast was created.
        owner.skill?.cur_skill = this;
        (IsActive, left) = (true, Seconds);
        hidden = Array.FindAll(owner.Node.All<MeshPart>(inactive: true), static part => part.Enabled);
        foreach (var part in hidden) part.Enabled = false;
    }

    public override void update(float delta) => IsActive = (left -= delta) > 0;

    public override void deActive()
    {
        base.deActive();
        foreach (var part in hidden) part.Enabled = true;
        vTar = PathGrid.Center(cur_SkillMovePoint.nIndexX, cur_SkillMovePoint.nIndexZ);
        if (vTar != default) SkillMoveResetPos();
        PlayerSpecialEffect();
    }
}

sealed class SkillFlashBack(int nSkillId) : SkillFlash(nSkillId);

/// <summary>The character vanishes, and stands some steps ahead a moment later.</summary>
sealed class SkillMagFlash(int nSkillId) : SkillFlash(nSkillId)
{
    public new const int Id = 400003001;

    protected override Vector3 Direction => owner.getFaceDir();
}

sealed class SkillRollCmd(int nSkillId) : SkillAppear(nSkillId, BATTLE_STATE.BS_ROLL);

/// <summary>For layouts of scripts: a bar that runs empty during the cooldown of the roll, and then disappears.</summary>
sealed class UiRollCDSlider : Component
{
    const int Roll = 400001, MagicRoll = 400003;

    static float s_TotalLifeTime = 5;

    Slider _uiSlider = null!;
    float m_fLifeTime;

    /// <summary>The bar that was created last.</summary>
    public static UiRollCDSlider? Instance { get; private set; }

    public override void Wake()
    {
        Instance = this;
        _uiSlider = Node.Get<Slider>();
    }

    public override void OnEnable()
    {
        var career = CharacterPlayer.character_property.getCareer();
        if (career is not (CHARACTER_CAREER.CC_WUXUAN or CHARACTER_CAREER.CC_JIANXIAN or CHARACTER_CAREER.CC_MOMEI)) return;
        var row = ConfigDataManager.GetInstance().getSkillConfig().getSkillData(career == CHARACTER_CAREER.CC_MOMEI ? MagicRoll : Roll);
        m_fLifeTime = s_TotalLifeTime = row.cool_down / 1000f;
    }

    public override void Update()
    {
        if ((m_fLifeTime -= Time.Delta) > 0) _uiSlider.Value = m_fLifeTime / s_TotalLifeTime;
        else Node.Destroy();
    }
}
