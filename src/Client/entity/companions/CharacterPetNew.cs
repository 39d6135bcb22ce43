/*
 * Runs the player's pet frame by frame and fills in who it is. Wake calls init, which creates the
 * record and the AI; Become then writes the identity, name and range into that record, so it has
 * to come after init and needs a master. Another player's pet shares all this except Update, where
 * it is led instead.
 */
namespace Qinglan;

/// <summary>The player's pet: it follows him, fights beside him, and says something now and then.</summary>
partial class CharacterPetNew : Companion
{
    const int Lead = 3, LevelsOfBracket = 10;
    const float PET_SPEAK_SPACE_TIME = 60;

    /// <summary>The points of the player's way. Only his own pet follows them.</summary>
    public static readonly List<Vector3> masterPathList = [];

    float m_speak_spacing;

    public PetProperty pet_property = null!;
    public PetAI pet_ai { get; set; } = null!;

    protected override List<Vector3> Trail => masterPathList;
    protected override float distanceMax => 3;
    protected override int Side => -2;
    protected override bool CanFollow => CanPetFollowCharacter();

    public override CharacterBaseProperty GetProperty() => pet_property;
    public override CharacterAI GetAI() => pet_ai;
    public bool Is(ulong id) => pet_property.instance_id == id;

    public override void Wake() => init();

    public override void init()
    {
        // The trail is static, so another player's pet must not start it afresh: the player's own
        // pet is following it.
        if (this is not CharacterPetNewNet) InitPosPath();
        (pet_property, pet_ai) = (new(), new());
        Begin(CharacterType.CT_PET);
        PetFirstBack();
    }

    public override void InitAppears()
    {
        base.InitAppears();
        m_kDieAppear = Own(new PetDieAppear());
    }

    public override void Update()
    {
        StartMind();
        FollowTrail(Lead, 1);
        // Time counts only under a CharacterPlayer, and before the check for suspension, so a
        // suspended pet still speaks.
        if (m_kMaster is CharacterPlayer && (m_speak_spacing += Time.Delta) >= PET_SPEAK_SPACE_TIME)
        {
            m_speak_spacing = 0;
            addChatHubble();
        }
        if (Suspended) return;
        Live();
        PetBack();
        MakeRoom();
    }

    public void PetFirstBack() => StepAside();
    public void PetBack() => ComeBack();

    /// <summary>Lets the pet say something. Its lines depend on the player's level.</summary>
    public void addChatHubble()
    {
        var talk = TalkSendManager.Instance;
        // Fetched at the first need and then kept in the manager for later calls.
        if (talk.PetSpeakList.Count == 0)
            talk.PetSpeakList = Tables.getTalkSendWordsConfig().GetPetTalkSendWordsList((int)eType_SendWord.eType_Pet);
        // Ten levels share one set of lines: level 37 gives 37 / 10 = 3. If that set is missing or
        // empty, the pet stays silent until its next turn.
        if (talk.PetSpeakList.GetValueOrDefault(CharacterPlayer.character_property.getLevel() / LevelsOfBracket) is { Count: > 0 } lines)
            Node.GetOrAdd<TalkHubble>().initChatHubble(lines[Dice.Shared.Next(lines.Count)].content0, EChatChanel.eChatChannel_World, true);
    }

    /// <param name="name">The pet's own name, which is shown below that of its master.</param>
    public void Become(PetDataItem kind, ulong id, string name, int level)
    {
        var record = pet_property;
        (record.instance_id, record.template_id, record.level, record.move_speed) = (id, kind.id, level, kind.move_speed);
        record.name = $"{m_kMaster!.GetProperty()!.GetName()}的\n{name}";
        // One less than the range of the basic attack: 5 in the table becomes 4 here.
        record.setAttackRange(Tables.getSkillConfig().getSkillData(BasicAttacks.OfPets).attack_range - 1);
        Node.GetOrAdd<PetAnimCallback>();
        Show(HUD_CHARACTER_TYPE.HCT_PET, Node.GetOrAdd<PetSkill>(), kind.id);
    }
}

/// <summary>The pet of another player.</summary>
sealed class CharacterPetNewNet : CharacterPetNew
{
    public override void Update() => BeLed();
}
