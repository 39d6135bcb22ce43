namespace Qinglan;

enum PeopleStatus { NORMAL, DEAD, DROP }

/// <summary>Another player in sight, who walks and fights as the server reports. The other file of this class creates his companions.</summary>
sealed partial class CharacterPlayerOther : Character
{
    const string HurtEffect = "Effect/Effect_Prefab/Role/Other/shouji";
    const float MoveSpeed = 1, HurtEffectSeconds = 20, EliteStaggers = 0.2f;
    /// <summary>The number of the skills that end when their caster runs into somebody.</summary>
    const int Charge = 201001;

    CharacterOtherProperty? character_other_property;

    public PlayerOtherAI playerOther_ai = null!;
    /// <summary>The points to which the player's whirling skill leads. Only scripts fill these lists.</summary>
    public readonly List<Vector3> m_kXuanFengZhanPos = [], m_kCommonAttackPos = [];
    /// <summary>How the player fares in a battle for several. Only scripts set this.</summary>
    public (PeopleStatus Status, bool IsLeader) m_battleMutiInfo;

    public CharacterOtherProperty? SGcharacter_other_property
    {
        get => character_other_property;
        set
        {
            character_other_property = value;
            if (value is not null) value.fightProperty.SGCharacter = this;
        }
    }

    public PeopleStatus Status => m_battleMutiInfo.Status == PeopleStatus.DROP ? PeopleStatus.DROP
        : GetProperty()?.getHP() < 0 ? PeopleStatus.DEAD : PeopleStatus.NORMAL;

    public override CharacterBaseProperty? GetProperty() => character_other_property;
    public override CharacterAI GetAI() => playerOther_ai;

    public override void Wake() => init();

    public override void init()
    {
        character_type = CharacterType.CT_PLAYEROTHER;
        playerOther_ai = new();
        ForgetOrders();
        base.init();
        playerOther_ai.init(this, false);
        character_avatar = new();
        character_avatar.init(this);
        character_avatar.ChangeToLayer("Player");
    }

    public override void InitAppears()
    {
        base.InitAppears();
        m_kDieAppear = Own(new PlayerOtherDieAppear());
    }

    /// <summary>Shows the player as his data say.</summary>
    public override void applyProperty()
    {
        if (character_other_property is not { } record) return;
        record.setAttackRange(Tables.getSkillConfig().getSkillData(CharacterPlayer.FirstSkill(record.getCareer())).attack_range);
        record.setMoveSpeed(MoveSpeed);
        setArmorTexture();
        setFaceTexture();
        if (record.BianShenStatus != 0) setBianShen(true);
        else setHairTexture();
        equipItem(record);
        if (record.wingID != 0) character_avatar!.installWing(record.wingID, false);
    }

    public override void Update()
    {
        NoteSteps();
        TurnFigure();
        UpdateAnimation();
        if (Time.Frame % 2 != 0)
        {
            resetEffectPostion();
            return;
        }
        if (m_bVisible) playerOther_ai.Update();
        UpdateInput();
    }

    public override void ChangeAppear(Appear? command, bool reload)
    {
        if (!StopsBetweenSteps(command)) base.ChangeAppear(command, reload);
    }

    /// <summary>Adds a step that the server has reported. A hidden player is put there at once.</summary>
    public void SetMovePath(Vector3 pos)
    {
        if (m_bVisible) Way.Add(pos);
        else PutAt(pos);
        if (m_XianTong.Exists) m_XianTong.masterPathList.Add(pos);
    }

    public void pushSkill(PlayerOtherSkill cast)
    {
        if (m_bVisible) skill_caches.Add(cast);
    }

    /// <summary>Lets the player take his next step, but only after his skills and his transformation, during which a request for a step would be
    /// lost.</summary>
    public override void UpdateInput()
    {
        if (!m_bVisible || playerOther_ai.GetCharacterState() is CharacterAI.CHARACTER_STATE.CS_DIE
            or CharacterAI.CHARACTER_STATE.CS_COLLECT or CharacterAI.CHARACTER_STATE.CS_MARRY) return;
        if (ShowNextSkill() || CurrentAppear == m_kMoveAppear || CharacterAI.IsInState(this, CharacterAI.CHARACTER_STATE.CS_BIANSHEN)) return;
        if (Way.Next(out var next)) playerOther_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_MOVE, next);
    }

    /// <summary>Puts the player at a place at once, without a walk.</summary>
    public void PutAt(Vector3 pos)
    {
        mirroPos = pos;
        Way.Clear();
        if (m_mount.Exists) m_mount.Node.WorldPosition = Global.Convert3DCamera(pos, 0);
        if (CurrentAppear == m_kMoveAppear) playerOther_ai.ChangeToIdle();
    }

    public override void BeHitBackHitFlyHitBroken(SkillAppear hit)
    {
        base.BeHitBackHitFlyHitBroken(hit);
        if (GetProperty()?.getHP() < 1) playerOther_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_DIE);
        else if (hit.getOwner() is { } attacker
            && (attacker is CharacterMonsterNetElse || attacker is CharacterPlayer && !Global.InMapType(MapCate.Arena)))
        {
            EffectManager.Instance.createFX(HurtEffect, getTagPoint("help_body"), HurtEffectSeconds);
            var away = mirroPos - attacker.mirroPos;
            if (Staggers(attacker))
                playerOther_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_BE_HIT, away == default ? away : Vector3.Normalize(away));
        }
    }

    /// <summary>In the arena an attack stops when the fighter runs into somebody, so that he does not run through his opponent.</summary>
    public override void OnStay(HitArea other)
    {
        if (!Global.InMapType(MapCate.Arena) || other.Node.GetOrNull<Character>() is not { } met || met == this) return;
        switch (playerOther_ai.GetCharacterState(), skill?.getCurrentSkill())
        {
            case (CharacterAI.CHARACTER_STATE.CS_ATTACK, SkillAttackBaseCmd swing): swing.m_nColliderStopValue = 0; break;
            case (CharacterAI.CHARACTER_STATE.CS_SKILL, { } cast) when cast.SkillId / 1000 == Charge: cast.m_bSkillIntrupted = true; break;
        }
    }

    public void ChangeToFairy(FairyType fairy, FairyLevel lv) => character_avatar!.ChangeToFairy(fairy, lv, this);
    public void StopFairy() => character_avatar!.StopFairy();

    public override void setFashionClothColor()
    {
        if (character_other_property is { } record) setFashionColor(record.fashionClothId, record.fashionClothColor);
    }

    public override void setFashionHairColor()
    {
        if (character_other_property is { } record) setFashionColor(record.fashionHairId, record.fashionHairColor);
    }

    public void ChangeFashionColor(ulong cloth, ulong hair)
    {
        if (character_other_property is not { } record) return;
        (record.fashionClothColor, record.fashionHairColor) = (cloth, hair);
        setFashionClothColor();
        setFashionHairColor();
    }

    public override void OnDestroy()
    {
        if (Global.InMapType(MapCate.Arena)) EffectManager.Instance.EndCloseUpEffect();
        DestroyPet();
        DestroyFenShen();
        _kFariy?.Node.Destroy();
        m_hud?.RemoveHeadUI();
    }

    /// <summary>For scripts: whether a blow makes the player flinch. Common monsters do it only with skills, or if he stands still.</summary>
    bool Staggers(Character attacker) => attacker switch
    {
        CharacterPlayer => true,
        CharacterMonsterNetElse monster => monster.monster_property.type switch
        {
            MonsterProperty.MONSTER_LEVEL_TYPE.MLT_BOSS => true,
            MonsterProperty.MONSTER_LEVEL_TYPE.MLT_ELITE => Dice.Shared.NextSingle() < EliteStaggers || Stands || monster.Casts,
            MonsterProperty.MONSTER_LEVEL_TYPE.MLT_COMMON => Stands || monster.Casts,
            _ => false,
        },
        _ => false,
    };

    bool Stands => playerOther_ai.GetCharacterState() == CharacterAI.CHARACTER_STATE.CS_IDLE;
}
