namespace Qinglan;

/// <summary>A monster of the shared world. Some of its skills are announced by a shape on the ground, and begin when the shape disappears.</summary>
sealed class CharacterMonsterNetElse : CharacterMonsterNet
{
    const float HairDelay = 0.1f;

    /// <summary>The skills that wait until their shape disappears, the oldest first.</summary>
    readonly List<PlayerOtherSkill> delayedSkillCaches = [];
    /// <summary>Shapes that were shown before, and are used again.</summary>
    readonly List<Node> m_ShapeSt = [];
    Node? m_NowShape;
    float m_ShapeTime;

    public int m_currentTargetID;
    /// <summary>Where the effect of the last skill appears: at the target of an announced skill, otherwise at the monster itself.</summary>
    public Vector3 pos;

    public ClipPlayer? Mation => SG_animation;
    public bool Casts => CurrentAppear?.GetBattleState() == Appear.BATTLE_STATE.BS_SKILL;

    public override void init()
    {
        delayedSkillCaches.Clear();
        HideShape();
        m_currentTargetID = 0;
        base.init();
    }

    /// <summary>Called when the monster takes a step, which ends the skill that it is showing.</summary>
    public void SetSkillAlwaysMove()
    {
        if (Casts) ChangeAppear(null, true);
    }

    /// <param name="announced">Whether the skill waits until its shape on the ground has disappeared.</param>
    public void pushSkill(PlayerOtherSkill cast, bool announced)
    {
        var look = Tables.getSkillExpressionConfig().getSkillExpressionDataBySkillID(cast.skill_id);
        if (look is not null) LearnClip(look.skillAction);
        bool waits = announced && !isRoleMonster && look is { shapepath.Length: > 0 };
        (waits ? delayedSkillCaches : skill_caches).Add(cast);
        if (waits) ShowShape(look!);
    }

    public override void FixedUpdate()
    {
        base.FixedUpdate();
        // A shape also disappears if its monster has died, as there is nothing left to warn of.
        if (!m_NowShape.Exists || (m_ShapeTime -= Time.Delta) > 0 && !m_bIsNetDead) return;
        skill_caches.AddRange(delayedSkillCaches);
        delayedSkillCaches.Clear();
        HideShape();
    }

    /// <summary>Does nothing, as the server reports what a blow does to this monster.</summary>
    public override void BeHitBackHitFlyHitBroken(SkillAppear hit) { }

    /// <summary>Called when the model returns to its pool, which must not take any borrowed effects along.</summary>
    public override void OnDisable()
    {
        HideShape();
        RemoveAllBuffObject();
        if (!isRoleMonster) return;
        Cancel(setHairTexture);
        Cancel(setFashionClothColor);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        foreach (var shape in m_ShapeSt) shape.Destroy();
    }

    /// <summary>Shows clothes, hair and weapon. Only monsters that look like players need this.</summary>
    public override void applyProperty()
    {
        setArmorTexture();
        After(HairDelay, setFashionClothColor);
        setFaceTexture();
        After(HairDelay, setHairTexture);
        equipItem(monster_property);
        if (monster_property.wingID != 0) character_avatar!.installWing(monster_property.wingID, false);
    }

    public override void setFashionClothColor() => setFashionColor(monster_property.fashionClothId, monster_property.fashionClothColor);
    public override void setFashionHairColor() => setFashionColor(monster_property.fashionHairId, monster_property.fashionHairColor);

    public void ChangeFashionColor(ulong cloth, ulong hair)
    {
        (monster_property.fashionClothColor, monster_property.fashionHairColor) = (cloth, hair);
        setFashionClothColor();
        setFashionHairColor();
    }

    void LearnClip(string action)
    {
        if (isRoleMonster || action.Length == 0 || getAnimation(action) is not null) return;
        if (Tables.getMonsterConfig().getMonsterData(monster_property.template_id) is { } row)
            AnimationManager.Instance.LoadAnimationAys(Mation, $"{row.Anim_Path}/{action}", action, null, true);
    }

    void ShowShape(SkillExpressionDataItem look)
    {
        HideShape();
        m_ShapeTime = look.time;
        string name = look.shapepath[(look.shapepath.LastIndexOf('/') + 1)..];
        m_ShapeSt.RemoveAll(shape => !shape.Exists);
        if (m_ShapeSt.Find(shape => shape.Name == name) is { } known)
        {
            Lay(known);
            return;
        }
        if (BundleMemManager.Instance.getTemplateByName(look.shapepath) is not { } template)
        {
            // Without a shape the skill begins at once, and gives no warning.
            skill_caches.AddRange(delayedSkillCaches);
            delayedSkillCaches.Clear();
            return;
        }
        var made = BundleMemManager.Instance.instantiateObj(template, bDestroy: true);
        made.Name = name;
        m_ShapeSt.Add(made);
        Lay(made);
    }

    void Lay(Node shape)
    {
        m_NowShape = shape;
        shape.Active = true;
        WarningMark.Lay(shape, this, delayedSkillCaches[^1]);
    }

    void HideShape()
    {
        if (m_NowShape.Exists) m_NowShape.Active = false;
        m_NowShape = null;
    }
}
