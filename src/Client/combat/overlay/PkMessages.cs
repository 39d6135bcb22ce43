/*
 * Carries the fighting mode to the server as a single byte, and brings back guilt values, which
 * are stored on the record of the player concerned before his name is recoloured.
 */
namespace Qinglan;

/// <summary>Asks for another mode of fighting, a <see cref="BATTLE_MODE"/>.</summary>
sealed class ChangeFightMode() : ClientRequest(eC2GType.G2C_GCReportFightMode)
{
    public uint mode;
    protected override void Write(FrameWriter w) => w.U8((byte)mode);
}

/// <summary>How much guilt a player has gathered; it colours his name.</summary>
[ServerMessage(eG2CType.G2C_GSPkValueUpdate)]
sealed class PkValueUpdate : ServerMessage
{
    int role;
    ushort value;

    /// <summary>
    /// The tuple reads from left to right, so the four bytes of the role come before the two of the
    /// value.
    /// </summary>
    protected override void Read(ref FrameReader r) => (role, value) = (r.I32(), r.U16());

    protected override void Apply()
    {
        // Only the player's own value also notifies the main view; a role that is not found is
        // ignored.
        if (role == CharacterPlayer.character_property.getRoleID())
        {
            CharacterPlayer.character_property.pkValue = value;
            CharacterPlayer.sPlayerMe?.changeNameColor();
            Gate.instance.sendNotification(MsgConstant.MSG_MAIN_UPDATE_PKVALUE);
        }
        else if (PlayerManager.Instance.getPlayerOther(role) is { } other && other.GetProperty() is CharacterOtherProperty record)
        {
            record.pkValue = value;
            other.changeNameColor();
        }
    }
}
