namespace Qinglan;

/// <summary>Another player has put something on, or taken it off.</summary>
[ServerMessage(eG2CType.GSNotifyUpdateRoleProp)]
sealed class GSNotifyUpdateRoleProp : ServerMessage
{
    public uint m_un32ObjID, m_u32EquipTypeID, m_un32CurHp, m_un32MaxHp;
    /// <summary>The part of the equipment that has changed; 0 if only the health has changed.</summary>
    public eEquipPart m_u8EquipPart;
    public ulong m_un64Color;

    protected override void Read(ref FrameReader r)
    {
        (m_un32ObjID, m_u8EquipPart, m_u32EquipTypeID) = (r.U32(), (eEquipPart)r.U8(), r.U32());
        (m_un32CurHp, m_un32MaxHp, m_un64Color) = (r.U32(), r.U32(), r.U64());
    }

    protected override void Apply()
    {
        if (Player is not { } player || player.GetProperty() is not CharacterOtherProperty record) return;
        record.setHPMax((int)m_un32MaxHp);
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_MaxHP, (int)m_un32MaxHp);
        record.setHP((int)m_un32CurHp);
        switch (m_u8EquipPart)
        {
            case eEquipPart.eSuit when record.armor != m_u32EquipTypeID && record.fashionClothId == 0:
                record.armor = (int)m_u32EquipTypeID;
                player.setArmorTexture();
                break;
            case eEquipPart.eGreatSword when record.weapon != m_u32EquipTypeID:
                Arm(player, record);
                break;
            case eEquipPart.EquipPart_Fashion when record.fashionClothId != m_u32EquipTypeID:
                (record.fashionClothId, record.fashionClothColor) = (m_u32EquipTypeID, m_un64Color);
                player.setArmorTexture();
                break;
            case eEquipPart.EquipPart_Hair when m_u32EquipTypeID == 0 || record.fashionHairId != m_u32EquipTypeID:
                (record.fashionHairId, record.fashionHairColor) = (m_u32EquipTypeID, m_u32EquipTypeID == 0 ? 0 : m_un64Color);
                player.setHairTexture();
                break;
        }
    }

    /// <summary>The other player whom the message is about. Null for this client's own player, who already knows what he wears.</summary>
    public Character? Player => PlayerManager.Instance.getPlayerOtherAndMe((int)m_un32ObjID) is { } other and not CharacterPlayer ? other : null;

    /// <summary>Changes the player's weapon. If he has the look of a divine weapon, that one is shown, whatever he holds.</summary>
    void Arm(Character player, CharacterOtherProperty record)
    {
        record.tmpArtifactWeapon = (int)m_u32EquipTypeID;
        if (m_u32EquipTypeID == 0 || record._uArtifatExterior == 0) record.weapon = (int)m_u32EquipTypeID;
        else if (ArtifactLook(record._uArtifatExterior) is { } shown) record.weapon = shown;
        else return;
        player.equipItem(record);
    }

    static int? ArtifactLook(uint id) => ConfigDataManager.GetInstance().readShenbingHuanhua.GetShenbingHuanhuaVo((int)id)?.equip_id;
}
