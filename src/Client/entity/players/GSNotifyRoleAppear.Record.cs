/*
 * Copies the fields of the message into a new CharacterOtherProperty, which is not yet tied to a
 * figure. ToRecord fills the plain fields first, then the fight values and vitals, and last the
 * pet and the clone through the two Describe overloads. These write into objects that the record
 * already holds. Assigning the record to SGcharacter_other_property of a CharacterPlayerOther then
 * links its fight values to that character.
 */
namespace Qinglan;

// The data of another player, taken from the message with which he comes into sight.
partial class GSNotifyRoleAppear
{
    public CharacterOtherProperty ToRecord()
    {
        var record = new CharacterOtherProperty
        {
            server_id = (int)m_un32ObjID, nick_name = m_n32RoleNickName, career = m_bCareerID, sex = m_bGender, level = (int)m_un32Level,
            otherIsMarryState = otherIsMarryState, stateInServer = m_pkState, pkValue = m_pkValue, fightMode = m_fightMode,
            CrimeEndTime = m_crimeEndTime, teamID = m_teamID, ism_u8IsLeader = m_u8IsLeader, faction = m_u8Faction,
            wingID = m_u32WingID, medalID = m_u32MedalID, BianShenStatus = m_u8BianShenStatus,
            weapon = (int)m_un32WeaponTypeID, armor = (int)m_un32CoatTypeID, fashionClothId = m_un32FashionTypeID, fashionHairId = u32HairTypeID,
            fashionClothColor = u64FashionColor, fashionHairColor = u64HairColor, hairId = un16Hair, faceId = un16Face,
            tmpArtifactWeapon = (int)_tmpArtifactWeapon, _uArtifatExterior = uArtifatExterior, isArtifact = isArtifact,
            chenghaoId = m_chenghaoIndex, masterName = MasterName, curUsedTitleID = curUsedTitleID, curUsedTitleKuangID = curUsedTitleKuangID,
            guildID = m_guildID, guildName = m_guildIDName, officeName = office, ambitLevel = u16CittaStateLevel,
            petID = m_un64OutPetID, petmodelid = m_un32OutPetTplID,
        };
        // The maxima are stored twice, here as base values and below through SetVitals, so a
        // change to one place must be made in the other too.
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_MaxHP, (int)m_un32MaxHp);
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_MaxMP, (int)m_un32MaxMp);
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_AttackSpeed, nAttackSpeed);
        record.SetVitals((int)m_un32CurHp, (int)m_un32MaxHp, (int)m_un32CurMp, (int)m_un32MaxMp);
        // An id of 0 means that no pet is out; pdv then keeps its initial values.
        if (m_un64OutPetID != 0) Describe(record.pdv);
        if (bFenShenFight) Describe(record.fsv);
        return record;
    }

    /// <summary>
    /// Id takes the template number, the same value as petmodelid of the record, while the pet's
    /// object id is found only in petID.
    /// </summary>
    void Describe(PetDataVo pet)
    {
        (pet.Id, pet.PetName, pet.PetLv) = ((int)m_un32OutPetTplID, m_szPetName, m_un16OutPetLevel);
        (pet.m_PetAppearPosX, pet.m_PetAppearPosZ) = (m_fPetCurPosX, m_fPetCurPosZ);
        pet.pet_property.SetVitals((int)m_un32OutPetHp, (int)m_un32OutPetHpMax, (int)m_un32OutPetMp, (int)m_un32OutPetMpMax);
    }

    /// <summary>
    /// Runs only when bFenShenFight is set, hence the constant true.
    /// </summary>
    void Describe(FenShenDataVo clone)
    {
        (clone.bFenShenFight, clone.nFenShenPosX, clone.nFenShenPosZ) = (true, nFenShenPosX, nFenShenPosZ);
        (clone.uZhuanShengLv, clone.nFenShenPower, clone.uHuanHua) = (uZhuanShengLv, nFenShenPower, uHuanHua);
        // The clone has its own level, sex, career and vitals, which may differ from the player's.
        var record = clone.fenshen_property;
        record.level = (int)uFenShenLevel;
        record.sex = n8FenShenGender;
        record.career = eFenShenCareer;
        record.uZhuanShengLv = uZhuanShengLv;
        record.SetVitals(nFenShenHP, nFenShenHPMax, nFenShenMP, nFenShenMPMax);
    }
}
