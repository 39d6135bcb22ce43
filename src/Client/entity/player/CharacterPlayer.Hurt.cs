using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// For scripts: how the player takes a blow.
partial class CharacterPlayer
{
    const string HurtEffect = "Effect/Effect_Prefab/Role/Other/shouji";
    const float HurtEffectSeconds = 20, EliteStaggers = 0.2f;

    public override void BeHitBackHitFlyHitBroken(SkillAppear hit)
    {
        base.BeHitBackHitFlyHitBroken(hit);
        if (GetProperty().getHP() < 1) player_ai.SendStateMessage(CS_DIE);
        else SkillHurtProcess(hit);
    }

    public void SkillHurtProcess(SkillAppear hit)
    {
        var attacker = hit.getOwner();
        if (attacker is CharacterPetNew) return;
        if (attacker is CharacterPlayerOther)
        {
            if (SceneManager.Instance.GetCurMapData()?.mapCate
                is MapCate.Arena or MapCate.City or MapCate.Field or MapCate.Active_Field or MapCate.Prison) return;
            Stagger(1, attacker);
            return;
        }
        EffectManager.Instance.createFX(HurtEffect, getTagPoint("help_body"), HurtEffectSeconds);
        if (attacker is CharacterMonster && Staggers(attacker)
            && Tables.getSkillExpressionConfig().getSkillExpressionDataBySkillID(hit.SkillId)?.skillHurtAction > 0)
            Stagger(0, attacker);
    }

    /// <summary>Whether this monster's blow can make the player flinch. Common monsters can do so only with skills, or if he stands still. The skill
    /// must also have a hurt action in its table, which no skill of the game has.</summary>
    bool Staggers(Character monster)
    {
        bool open = CharacterAI.IsInState(monster, CS_SKILL)
            || player_ai.GetCharacterState() == CS_IDLE;
        return (monster.GetProperty() as MonsterProperty)?.getType() switch
        {
            MonsterProperty.MONSTER_LEVEL_TYPE.MLT_COMMON => open,
            MonsterProperty.MONSTER_LEVEL_TYPE.MLT_ELITE => open || Dice.Shared.NextSingle() < EliteStaggers,
            MonsterProperty.MONSTER_LEVEL_TYPE.MLT_BOSS => true,
            _ => false,
        };
    }

    /// <summary>Lets the player flinch away from the attacker, or backwards if both stand on the same spot.</summary>
    void Stagger(float knockBack, Character attacker) => player_ai.SendStateMessage(CS_BE_HIT,
        [knockBack, Position == attacker.Position ? -getFaceDir() : Vector3.Normalize(Position - attacker.Position)]);
}
