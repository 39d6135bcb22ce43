namespace Qinglan;

sealed class GCAskShenbing() : ClientRequest(eC2GType.c2s_GCAskShenbing)
{
    public const int Compose = 1, Strengthen = 2, LevelUp = 3, Refine = 4, BreakThrough = 5, UseAvatar = 6;

    public byte u8Type;
    /// <summary>Depends on the request: 1 for using the luck stone, the element's number from 0, or the avatar. One byte, in spite of the field's
    /// name.</summary>
    public byte u32Param1;

    protected override void Write(FrameWriter w) => w.U8(u8Type).U8(u32Param1);
}

/// <summary>Brings the whole state of the player's divine weapon.</summary>
[ServerMessage(eG2CType.s2c_GSNotifyShenbing)]
sealed class NotifyShenbing : ServerMessage
{
    public bool bOpen;
    public uint uLevel1, uLevel2, uLevel4, uArtifatExterior;
    public uint[] uLevel3 = [];
    public ulong uExterior;
    /// <summary>The weapon that the role wears.</summary>
    public uint Weapon;

    protected override void Read(ref FrameReader r)
    {
        (bOpen, uLevel1, uLevel2) = (r.Bool(), r.U32(), r.U32());
        uLevel3 = [r.U32(), r.U32(), r.U32(), r.U32(), r.U32()];
        uLevel4 = r.U32();
        uExterior = r.U64();
        uArtifatExterior = r.U32();
        Weapon = r.U32();
    }

    protected override void Apply() => ShenBingManager.Instance.SetState(this);
}

/// <summary>Tells that the player, or another role in sight, has changed the avatar of the divine weapon.</summary>
[ServerMessage(eG2CType.s2c_455)]
sealed class NotifyShenbingHuanhua : ServerMessage
{
    uint role, avatar, weapon;

    protected override void Read(ref FrameReader r) => (role, avatar, weapon) = (r.U32(), r.U32(), r.U32());
    protected override void Apply() => ShenBingManager.Instance.SetAvatar(role, avatar, weapon);
}
