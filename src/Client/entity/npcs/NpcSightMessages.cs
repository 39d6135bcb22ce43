/*
 * Takes in the server's news of NPCs who enter or leave the player's sight. An entering one can be
 * placed from the table, shown as a player's figure, or both, under the same object number, by
 * which he is later taken away.
 */
namespace Qinglan;

/// <summary>The server shows an NPC on a cell, either one of the table or one who looks like a player.</summary>
[ServerMessage(eG2CType.GS_GSNotifyNpcEnterSight)]
sealed class NotifyNpcEnterSight : ServerMessage
{
    const int NameBytes = 20, Health = 100;

    public uint uOpjID, uCfgID;
    public int nPosX, nPosZ, nDir;

    bool engaged;
    CharacterOtherProperty? look;

    protected override void Read(ref FrameReader r)
    {
        uOpjID = r.U32();
        uCfgID = r.U32();
        nPosX = r.I32();
        nPosZ = r.I32();
        nDir = r.I32();
        engaged = r.Bool();
        // The initializer reads in the order in which it is written, so moving an entry would
        // shift all fields after it.
        look = !r.Bool() ? null : new()
        {
            server_id = r.I32(), nick_name = r.Text(NameBytes), level = r.I32(), career = (CHARACTER_CAREER)r.I32(), sex = r.U8(),
            weapon = r.I32(), armor = r.I32(), fashionClothId = r.U32(), fashionHairId = r.U32(),
            fashionClothColor = r.U64(), fashionHairColor = r.U64(), wingID = r.U32(), hairId = r.U16(), faceId = r.U16(),
            _uArtifatExterior = r.U32(), curUsedTitleID = r.U32(), curUsedTitleKuangID = r.U32(),
        };
    }

    protected override void Apply()
    {
        if (uOpjID != 0 && uCfgID != 0) NPCManager.Instance.SaveDynamicNPC(uOpjID, uCfgID, nPosX, nPosZ, nDir, engaged);
        if (look is null) return;
        // The message brings no health, so the figure is shown with full health.
        look.setHPMax(Health);
        look.setHP(Health);
        // Directions count from 1 in steps of 45 degrees: 1 gives 0, 3 gives 90.
        PlayerManager.Instance.ShowRoleModel(uOpjID, look, PathGrid.Center(nPosX, nPosZ), degrees: nDir * 45 - 45);
    }
}

[ServerMessage(eG2CType.GS_GSNotifyNpcLeaveSight)]
sealed class NotifyNpcLeaveSight : ServerMessage
{
    List<uint> ids = [];

    protected override void Read(ref FrameReader r) => ids = r.List(r.U16(), static (ref r) => r.U32());

    protected override void Apply()
    {
        // HideDynamicNPC works through this list and then empties it.
        NPCManager.Instance.DynDeleteNPCList.AddRange(ids);
        NPCManager.Instance.HideDynamicNPC();
    }
}
