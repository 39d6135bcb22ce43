using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// What a blow does to one of its targets. All of it happens in one frame, so that the player feels the blow.
partial class BattleMMOMain
{
    const float FlashSeconds = 0.12f, KillFlashSeconds = 0.25f, ShakeSeconds = 0.2f;
    const float PlainShake = 0.05f, CriticalShake = 0.15f, KillShake = 0.24f;
    /// <summary>A blow that takes more than this share of the player's health shakes the view like a critical hit.</summary>
    const float HeavyShare = 0.12f;
    const int UpAndDown = 1;
    const string HitSound = "Sound/objectSound/hit", CriticalSound = "Sound/objectSound/critical", SlainSound = "Sound/objectSound/slain";

    /// <summary>Loads the sounds of blows ahead. Otherwise the first blow on a map would be heard late.</summary>
    public static void FetchSounds()
    {
        foreach (string sound in (ReadOnlySpan<string>)[HitSound, CriticalSound, SlainSound])
            AudioManager.Instance.loadCommomAudio(sound);
    }

    /// <param name="isMyPet">Whether the player's pet strikes, or his pet or his clone is struck.</param>
    /// <param name="attackId">The attacker's number. Together with <paramref name="attackedId"/> it decides whether the player sees the damage; with
    /// 0 he always does.</param>
    public void DamageProcessByType(Character? attacker, Character? target, int damageValue, int hp, uint skillID, bool isMyPet,
        uint attackId, uint attackedId, EffectRoleStruct es)
    {
        if (!target.Exists || target.GetProperty() is not { } record || target.m_bIsNetDead || CharacterAI.IsInState(target, CS_DIE)) return;
        bool blow = !es.Is(DAMAGE_TYPE.CSR_CURE) && !es.Is(DAMAGE_TYPE.CSR_Buff) && !es.Is(DAMAGE_TYPE.CSR_Thorns);
        Bearers.MarkChanged(target, health: true);
        record.setHP(hp);
        if (hp <= 0 || blow && damageValue > 0) Shudder(attacker, target, damageValue, es, slain: hp <= 0);
        if (blow && damageValue > 0) BattleManager.Instance.NoteBlow(target, slain: hp <= 0);
        if (target is CharacterMonster monster)
        {
            if (hp > 0) monster.monster_ai.SendStateMessage(CS_BE_HIT);
            else if (monster is not CharacterMonsterNetElse) monster.m_bIsNetDead = true;
        }
        else if (hp <= 0)
        {
            target.GetAI()?.SendStateMessage(CS_DIE);
            return;
        }
        else if (blow && CharacterAI.IsInState(target, CS_IDLE)) target.GetAI()!.SendStateMessage(CS_BE_HIT);

        var looks = ConfigDataManager.GetInstance().getSkillExpressionConfig();
        if (skillID != 0 && looks.getSkillExpressionDataBySkillID((int)skillID) is { } look)
            BattleManager.Instance.CreateBeHitEffect(look, target, !blow ? "" : es.Is(DAMAGE_TYPE.DT_WITH_STAND) ? BattleManager.MissSound : null);
        if (SettingManager.Instance._Damage_Num_Show && ConcernsMe(target, isMyPet, attackId, attackedId))
            ShowNumbers(target, damageValue, es);
    }

    static bool ConcernsMe(Character target, bool isMyPet, uint attackId, uint attackedId)
    {
        if (attackId == 0 || attackedId == 0) return true;
        if (!isMyPet) return attackId == MyId || attackedId == MyId;
        if (target is not CharacterPetNew) return true;
        return Me?.m_kPet?.GetProperty() is PetProperty pet && (attackId == (uint)pet.instance_id || attackedId == (uint)pet.instance_id);
    }

    /// <summary>Makes the target flash. The view shakes with the player's own blows, and with heavy ones that he takes. The player's own blows also
    /// count for his combo, and the heaviest of them have a sound.</summary>
    static void Shudder(Character? attacker, Character target, int damage, EffectRoleStruct es, bool slain)
    {
        EffectManager.Instance.BeHitHightlight(target.Node, slain ? KillFlashSeconds : FlashSeconds);
        bool heavy = es.Is(DAMAGE_TYPE.CSR_CRITICAL) || target is CharacterPlayer me && damage > me.GetProperty().getHPMax() * HeavyShare;
        if (attacker is CharacterPlayer || target is CharacterPlayer && (heavy || slain))
            EffectManager.Instance.createCameraShake(UpAndDown, slain ? KillShake : heavy ? CriticalShake : PlainShake, ShakeSeconds);
        if (attacker is not CharacterPlayer || target == attacker) return;
        UIBaoji.CountPlayersBlow();
        if (slain || heavy) AudioManager.Instance.PlayAudio(attacker.Node, slain ? SlainSound : CriticalSound);
    }
}
