namespace Qinglan;

/// <summary>The AI of a pet that fights for its master.</summary>
sealed class PetAI : CharacterAI
{
    /// <summary>The AI table names a pet's skill without its last three digits.</summary>
    const int SkillsOfRow = 1000;

    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, false);
        if (c is CharacterPetNew pet)
            LearnSkills(ConfigDataManager.GetInstance().GetPetDataConfig().getPetData(pet.pet_property.template_id).ai);
        m_kGlobalState = new PetGlobalState();
        m_kAttackState = new PetAttackState();
        m_kBeHitState = new PetBeHitState();
        m_kDieState = new PetDieState();
        m_kIdleState = new PetIdleState();
        m_kMoveState = new PetMoveState();
        m_kSkillState = new PetSkillState();
        m_kPursueState = new PetPursueState();
        m_kDizzyState = new();
        Begin(new PetStateMachine(), m_kIdleState);
    }

    /// <summary>Takes over the skills that the pet has learned and that are switched on.</summary>
    /// <param name="flag">The pet's place among the player's pets.</param>
    public void updateai(Character c, int flag)
    {
        m_kAISkillBehavious.Clear();
        if (c is not CharacterPetNew || PetManager.Instance.GetPetDataByIndex(flag) is not { } known) return;
        var tables = ConfigDataManager.GetInstance();
        foreach (var learned in known.SkillIdList)
            if (learned.IsActive && learned.tpl_id is var id && tables.getSkillConfig().getSkillData(id).type != eSkillType.eSkillType_Passivity
                && tables.getAIConfig().getAIDataBySkillID(id / SkillsOfRow) is { type: AIBehaviouType.AI_BT_CAST_SKILL } row)
                m_kAISkillBehavious.Add(new(row.id, id));
        Sort_AISkillData();
    }
}

sealed class PetGlobalState : GlobalState;
sealed class PetMoveState : MoveState;
sealed class PetBeHitState : BeHitState;
sealed class PetDieState : DieState;

sealed class PetIdleState : CompanionIdleState
{
    protected override bool Fights(Character owner, CharacterPlayer player) => owner == player.m_kPet;
    protected override Character WhoForgets(Character owner, CharacterPlayer player) => player;
}

/// <summary>After each attack the pet's cooldown begins. Meanwhile the display of the player's target is kept up to date.</summary>
sealed class PetAttackState : AttackState
{
    public override void Execute(CharacterAI ai)
    {
        var pet = ai.getOwner();
        if (pet.skill?.IsSkillCommonActive() != true)
        {
            if (pet.skill?.GetCommonAttack() is { } attack) pet.SGCoolDown?.AddCDObj(attack.SkillId, false, 0);
            ai.ChangeToIdle();
        }
        if (CharacterPlayer.sPlayerMe?.FightPropert?.m_kLockedEnemy is { } enemy)
            Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_TARGET_INFO, enemy);
    }
}
