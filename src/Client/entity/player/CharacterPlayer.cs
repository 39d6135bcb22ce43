using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The character that the player controls; there is one at most. Its data outlive it. The other files of this class hold walking, touches
/// and attacks.</summary>
sealed partial class CharacterPlayer : Character
{
    const float MoveSpeed = 1, ExtrusionRange = 0.4f;

    /// <summary>The player's character; null until he has entered the world.</summary>
    public static CharacterPlayer? sPlayerMe;
    public static CharacterProperty character_property = new();
    /// <summary>What the player owns; null before the world is entered.</summary>
    public static CharacterAsset? character_asset;

    public PlayerAI player_ai = null!;
    /// <summary>For scripts: the level before the last change.</summary>
    public int preLevel;
    /// <summary>An enemy that was created for the player by a command of the game masters.</summary>
    public Character? m_kGMEnemy;

    public override CharacterBaseProperty GetProperty() => character_property;
    public override CharacterAI GetAI() => player_ai;

    public override void Wake()
    {
        if (!sPlayerMe.Exists) sPlayerMe = this;
        character_asset ??= new();
        init();
        character_property.fightProperty.SGCharacter = this;
    }

    public override void init()
    {
        character_type = CharacterType.CT_PLAYER;
        player_ai = new();
        character_avatar = new();
        character_avatar.init(this);
        base.init();
        player_ai.init(this, false);
        character_avatar.ChangeToLayer("Player");
    }

    public override void InitAppears()
    {
        base.InitAppears();
        m_kDieAppear = Own(new PlayerDieAppear());
        m_kRidingAppear = Own(new RidingAppear());
    }

    public override void OnEnable()
    {
        JoyStick.Started += OnJoyStickMoveStart;
        JoyStick.Moved += OnJoyStickMove;
        JoyStick.Ended += OnJoyStickMoveEnd;
    }

    public override void OnDisable()
    {
        JoyStick.Started -= OnJoyStickMoveStart;
        JoyStick.Moved -= OnJoyStickMove;
        JoyStick.Ended -= OnJoyStickMoveEnd;
    }

    public override void Start() => PoolKeeperEX.onLoadOver = AddEffectToPlayer;

    public override void OnDestroy()
    {
        destroyEffect();
        // The child companion, the mount and other shapes outlive scenes like the player, so they are removed together with him.
        m_XianTong?.Node.Destroy();
        Bearer?.DestroyLater();
        if (sPlayerMe == this) sPlayerMe = null;
    }

    /// <summary>Shows the player as his data say.</summary>
    public override void applyProperty()
    {
        var record = character_property;
        record.setAttackRange(Tables.getSkillConfig().getSkillData(FirstSkill(record.getCareer())).attack_range);
        record.setMoveSpeed(MoveSpeed);
        record.setExtrusionRange(ExtrusionRange);
        setArmorTexture();
        setFaceTexture();
        if (record.BianShenStatus != 0) setBianShenHairTexture();
        else setHairTexture();
        equipItem(record);
        character_avatar!.installWing(0, false);
    }

    public override void Update()
    {
        if (Global.m_bCameraCruise)
        {
            if (player_ai.GetCharacterState() != CS_IDLE) player_ai.SendStateMessage(CS_IDLE);
            return;
        }
        if (!Input.Held(Key.Pointer)) Global.move_lock = false;
        player_ai.Update();
        UpdateInput();
        if (player_ai.GetCharacterState() != CS_MOVE) startWalk = false;
        TurnFigure();
        NotVeryGoodOfChangBug_TS();
        UpdateAnimation();
        Steer();
        MoveAndAttack();
        resetEffectPostion();
        PlayMarryAnimation();
    }

    public void ChangeFashionColor(ulong cloth, ulong hair)
    {
        character_property.setFashionClothColor(cloth);
        character_property.setFashionHairColor(hair);
        setFashionClothColor();
        setFashionHairColor();
    }

    public override void setFashionClothColor() => setFashionColor(character_property.getFashionClothId(), character_property.getFashionClothColor());
    public override void setFashionHairColor() => setFashionColor(character_property.getFashionHairId(), character_property.getFashionHairColor());

    /// <summary>Shows the time of the player's escort again, if one goes on on the new map.</summary>
    public void TryReshowYabiaoTimeUI()
    {
        if (ChargeDartManager.Instance.IsInChargeDart(false)) Gate.instance.sendNotification(MsgConstant.MSG_SHOW_YABIAO_BTN, true);
    }

    /// <summary>Shows the aura of the inner arts that the player has learned.</summary>
    public void AddEffectToPlayer()
    {
        int level = Global.u16CittaArray.Sum() / SkillRules.LevelsOfAmbit;
        if (level != 0) setAmbitEffect(character_property.getCareer(), level, true);
    }

    /// <summary>The first of the basic attacks of a career.</summary>
    public static int FirstSkill(CHARACTER_CAREER career) => career switch
    {
        CHARACTER_CAREER.CC_JIANXIAN => 102001001,
        CHARACTER_CAREER.CC_MOMEI => 103001001,
        _ => 101001001,
    };

    /// <summary>Lets the player stand up if he lies on the ground although he is alive.</summary>
    public void NotVeryGoodOfChangBug_TS()
    {
        if (CurrentAppear?.GetAnimationName() == "idea" && character_property.getHP() != 0)
            player_ai.m_kMachine?.ChangeState(player_ai.m_kIdleState!);
    }
}
