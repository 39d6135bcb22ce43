namespace Qinglan;

// The choices that concern the server: energy stones, whose switches it keeps, and who may join the team.
partial class OnHookSettingManager
{
    public const int MagicStoneId = EnergyStoneRules.Stone, FenShenMagicStoneId = EnergyStoneRules.CloneStone;

    /// <summary>1 if stones are used up for the player, his pet, his clone.</summary>
    public byte BEnergyStoneSwitch, BEnergyStonePetSwitch, BEnergyStoneFenShenSwitch;
    /// <summary>How much health and mana the energy stones can still restore: those of the player and his pet, and those of his clone.</summary>
    public int EnergyStoneValue, EnergyStoneFenShenValue;

    public void AskSetEnergyStone() => new GCReqSetEnergyStone(BEnergyStoneSwitch, BEnergyStonePetSwitch, BEnergyStoneFenShenSwitch).Send();

    public void ResuleEnergyStone(int value, byte stone, byte stonePet, int nFSEnergyStoneValue, byte bFSEnergyStoneSwitch)
    {
        EnergyStoneValue = value;
        BEnergyStoneSwitch = stone;
        BEnergyStonePetSwitch = stonePet;
        EnergyStoneFenShenValue = nFSEnergyStoneValue;
        BEnergyStoneFenShenSwitch = bFSEnergyStoneSwitch;
        Gate.instance.sendNotification(MsgConstant.MSG_ONHOOK_REFRESH_STONE);
    }

    /// <summary>Called when somebody asks to join the player's team: accepts if the player has chosen so.</summary>
    public void ApplyInfoShow(uint roleId)
    {
        if (!ApplyOption) return;
        TeamManager.Instance.teamApplyFlag = false;
        new GCTeamAgreeApplyReq(roleId, true).Send();
    }
}

sealed class GCReqSetEnergyStone(byte bEnergyStoneSwitch, byte bEnergyStonePetSwitch, byte bEnergyStoneFSSwitch)
    : ClientRequest(eC2GType.G2C_GCReqSetEnergyStone)
{
    protected override void Write(FrameWriter w) => w.U8(bEnergyStoneSwitch).U8(bEnergyStonePetSwitch).U8(bEnergyStoneFSSwitch);
}

[ServerMessage(eG2CType.C2G_GSNotifyEnergyStoneData)]
sealed class GSNotifyEnergyStoneData : ServerMessage
{
    int value, cloneValue;
    byte own, pet, clone;

    protected override void Read(ref FrameReader r)
    {
        value = r.I32();
        own = r.U8();
        pet = r.U8();
        cloneValue = r.I32();
        clone = r.U8();
    }

    protected override void Apply() => OnHookSettingManager.Instance.ResuleEnergyStone(value, own, pet, cloneValue, clone);
}
