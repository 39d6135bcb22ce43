/*
 * Decodes the server's messages about players' clones and carries them into the client's records,
 * figures and windows. Read takes the fields from the frame in the order in which they were sent,
 * and Apply then works with those fields alone. A clone's values live in the record under the
 * player's fsv and, while a figure m_kFenShen exists, in the figure's own record too, so several
 * messages write to both. Messages about summoning and combat values look the player up by id and
 * do more for the own player, whose clone is also shown in the windows.
 */
namespace Qinglan;

/// <summary>Level, experience, career, sex, look and rebirths of the player's clone.</summary>
[ServerMessage(eG2CType.s2c_701_GSNotifyFSBaseInfo)]
sealed class S2C_701_GSNotifyFSBaseInfo : ServerMessage
{
    uint rebirths, look;
    long exp;
    int level, sex;
    CHARACTER_CAREER career;

    protected override void Read(ref FrameReader r)
    {
        rebirths = r.U32();
        exp = r.I64();
        level = r.I32();
        sex = r.U8();
        career = (CHARACTER_CAREER)r.I32();
        look = r.U32();
    }

    protected override void Apply()
    {
        // Rebirths and look are kept outside the player's figure, so they are stored even while
        // sPlayerMe is null. The rest needs the figure and is left out then.
        CharacterPlayer.character_property.SetFenShenZhuanShengLv(rebirths);
        FenShenManager.Instance.fenShenYuanShenInfoFromService.uHuanHua = look;
        if (CharacterPlayer.sPlayerMe is not { } me) return;
        // The record under fsv and the one of the figure get the same values. Without a figure the
        // second entry is null and is skipped.
        foreach (var record in (ReadOnlySpan<FenShenProperty?>)[me.fsv.fenshen_property, me.m_kFenShen?.fenshen_property])
        {
            if (record is null) continue;
            record.exp = exp;
            record.level = level;
            record.sex = sex;
            record.career = career;
        }
        Gate.instance.sendNotification(MsgConstant.MAG_FUNCTION_REFRESH);
        FenShenManager.Instance.ShowClone();
    }
}

/// <summary>The state of a player's clone: summoned, called back or fallen.</summary>
[ServerMessage(eG2CType.s2c_702_GSNotifyFSIsFight)]
sealed class S2C_702_GSNotifyFSIsFight : ServerMessage
{
    int master, level, x, z, mostHp, mostMp, hp, mp, sex;
    byte state;
    uint rebirths, look;
    CHARACTER_CAREER career;

    protected override void Read(ref FrameReader r)
    {
        (master, state) = (r.I32(), r.U8());
        // Only a summoned clone is followed by further values. For any other state the message
        // ends after the id and the state byte, and reading on would go past its content.
        if (state != FenShenManager.Out) return;
        level = r.I32();
        x = r.I16();
        z = r.I16();
        mostHp = r.I32();
        mostMp = r.I32();
        // Two numbers that the client does not use stand here. Without this skip of eight bytes,
        // hp and everything after it would be read from the wrong place.
        r.Skip(2 * sizeof(int));
        hp = r.I32();
        mp = r.I32();
        sex = r.U8();
        career = (CHARACTER_CAREER)r.I32();
        rebirths = r.U32();
        look = r.U32();
    }

    protected override void Apply()
    {
        // The type of the player found decides the overload. An unknown id, or another player
        // without a property record, matches neither case and the message has no effect.
        switch (PlayerManager.Instance.getPlayerOtherAndMe(master))
        {
            case CharacterPlayer me: ApplyTo(me); break;
            case CharacterPlayerOther { SGcharacter_other_property: { } record } other: ApplyTo(other, record); break;
        }
    }

    void ApplyTo(CharacterPlayer me)
    {
        var clones = FenShenManager.Instance;
        clones.fenshenState = state;
        // The state and the clone's record are filled in before RefreshFenShenOutOrBack runs, and
        // the figure's vitals are set only after it, when a new figure exists.
        clones.fenshenIsOutOrBack = Describe(me.fsv);
        if (clones.fenshenIsOutOrBack)
        {
            clones.fenshen_masterID = (uint)master;
            clones.fenShenYuanShenInfoFromService.uHuanHua = look;
        }
        clones.RefreshFenShenOutOrBack(z, x);
        // The clone's figure is created with full health and mana, but the clone may have been wounded before.
        me.m_kFenShen?.fenshen_property.SetVitals(hp, mostHp, mp, mostMp);
        FenShenManager.TellWindow(MsgConstant.MSG_REFRESH_FENSHEN_EMPORT_INFO);
    }

    void ApplyTo(CharacterPlayerOther other, CharacterOtherProperty record)
    {
        if (Describe(record.fsv))
        {
            // The cell numbers become a world position at the centre of the cell. If the clone is
            // not summoned, its health is set to 0 before the figure is destroyed.
            other.CreateFenShen(record, (int)rebirths, true, PathGrid.Center(x, z));
            return;
        }
        other.m_kFenShen?.fenshen_property.setHP(0);
        other.DestroyFenShen();
    }

    /// <summary>Copies this message into the clone's record. False if the clone is not summoned.</summary>
    bool Describe(FenShenDataVo clone)
    {
        // This assigns the flag and tests it in one step. When the clone is called back or has
        // fallen, the flag becomes false and the other values of the record stay as they were.
        if (!(clone.bFenShenFight = state == FenShenManager.Out)) return false;
        clone.nFenShenPosX = x;
        clone.nFenShenPosZ = z;
        clone.uZhuanShengLv = rebirths;
        clone.uHuanHua = look;
        var record = clone.fenshen_property;
        record.instance_id = (uint)master;
        record.level = level;
        record.sex = sex;
        record.career = career;
        record.uZhuanShengLv = rebirths;
        record.SetVitals(hp, mostHp, mp, mostMp);
        return true;
    }
}

/// <summary>A message that names a cell for a player's clone.</summary>
abstract class ClonePlaceMessage : ServerMessage
{
    protected uint uRoleID;
    protected int x, z;

    protected override void Read(ref FrameReader r) => (uRoleID, x, z) = (r.U32(), r.I16(), r.I16());
}

[ServerMessage(eG2CType.s2c_703_GSNotifyFSMove, Kept = true)]
sealed class S2C_703_GSNotifyFSMove : ClonePlaceMessage
{
    protected override void Apply() => PlayerManager.Instance.OtherPlayerFenShenMove(uRoleID, x, 0, z);
}

/// <summary>The server refuses a step of the player's clone and names the cell to which the clone returns.</summary>
[ServerMessage(eG2CType.s2c_704_GSNotifyFSMoveKickBack)]
sealed class S2C_704_GSNotifyFSMoveKickBack : ServerMessage
{
    int m_kBackPosX, m_kBackPosZ;

    protected override void Read(ref FrameReader r) => (m_kBackPosX, m_kBackPosZ) = (r.I16(), r.I16());

    protected override void Apply()
    {
        // The message carries no role id, as it concerns the player's own clone. Without an
        // existing figure there is nothing to put back.
        if (CharacterPlayer.sPlayerMe?.m_kFenShen is { Exists: true } clone) clone.PutOnCell(m_kBackPosX, m_kBackPosZ);
    }
}

/// <summary>A player's clone appears on another cell without walking there.</summary>
[ServerMessage(eG2CType.s2c_707_GSNotifyFSFly)]
sealed class S2C_707_GSNotifyFSFly : ClonePlaceMessage
{
    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOtherFenShen((int)uRoleID) is not CharacterFenShen { Exists: true } clone) return;
        clone.PutOnCell(x, z);
        // After the jump the clone lets go of the enemy it had locked on to. If FightPropert is
        // null, the assignment is skipped.
        clone.FightPropert?.m_kLockedEnemy = null;
    }
}

/// <summary>The combat attributes, the power, the health and the mana of a player's clone.</summary>
[ServerMessage(eG2CType.s2c_708_GSNotifyFSFightProperty)]
sealed class S2C_708_GSNotifyFSFightProperty : ServerMessage
{
    int master, power, hp, mp;
    List<int> values = [];

    protected override void Read(ref FrameReader r)
    {
        master = r.I32();
        values = r.List((int)eFighintPropertyCate.eFPC_Thorns, static (ref r) => r.I32());
        power = r.I32();
        hp = r.I32();
        mp = r.I32();
    }

    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe(master) is not { } player) return;
        // The first value lands at index eFPC_MaxHP and the others follow it, so the array needs
        // room for all of them from there on, or CopyTo throws. SetVitals below relies on the same
        // order: values[0] is the most health and values[1] the most mana.
        values.CopyTo(player.fsv.FenShenShuXingValue, (int)eFighintPropertyCate.eFPC_MaxHP);
        player.fsv.nFenShenPower = power;
        player.fsv.fenshen_property.SetVitals(hp, values[0], mp, values[1]);
        // For other players the record is enough. The own player's figure and windows are brought
        // up to date as well.
        if (player is not CharacterPlayer) return;
        FenShenManager.Instance.fenshen_masterID = (uint)master;
        player.m_kFenShen?.fenshen_property.SetVitals(hp, values[0], mp, values[1]);
        FenShenManager.Instance.ShowClone();
        // Both windows of the clone show its power, also the one for its spirit.
        Gate.Send(MsgConstant.MSG_REFRESH_FENSHEN_EMPORT_INFO);
    }
}
