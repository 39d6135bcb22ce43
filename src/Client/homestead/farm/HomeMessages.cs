/*
 * Carries homestead traffic in both directions: requests that write their arguments into a frame,
 * and server messages that change the state in HomeSteadManager. A server message works in two
 * steps: Read copies the frame into private fields, then Apply hands these values to the manager.
 * One message brings a whole homestead, and others change single buildings, crops or the level.
 * Answers to requests derive from HomeResult, which shows a message for a negative code and
 * otherwise calls Succeed.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class GCAskHomeEquipSelfUp(uint u32EquipID, ushort u16EquipPos) : ClientRequest(eC2GType.G2C_GCHomeEquipSelfUpReq)
{
    /// <summary>
    /// The chained calls write in turn, so their order is the layout of the message: the id, then
    /// the place.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(u32EquipID).U16(u16EquipPos);
}

sealed class GCAskHomePlantMake(uint u32PlantID, ushort u16PlantPos) : ClientRequest(eC2GType.G2C_GCHomePlantMakeReq)
{
    protected override void Write(FrameWriter w) => w.U32(u32PlantID).U16(u16PlantPos);
}

sealed class GCAskHomePlantGet(ushort u16PlantPos) : ClientRequest(eC2GType.G2C_GCHomePlantGetReq)
{
    protected override void Write(FrameWriter w) => w.U16(u16PlantPos);
}

/// <summary>
/// The message type says everything here, so Write is not overridden.
/// </summary>
sealed class GCAskHomeUpLev() : ClientRequest(eC2GType.G2C_GCHomeUpLevReq);

sealed class GCAskHomeVisit(uint u32TargetID, string szTargetName) : ClientRequest(eC2GType.G2C_GCHomeVisitReq)
{
    protected override void Write(FrameWriter w) => w.U32(u32TargetID).Text(szTargetName, Global.NameLength);
}

abstract class HomeMessage : ServerMessage
{
    protected static HomeSteadManager Home => HomeSteadManager.Instance;

    /// <summary>
    /// Arguments are evaluated from left to right, so the id is read before the place. Swapping
    /// them would misread the lists of buildings as well as the single building.
    /// </summary>
    protected static NetHomeBuildVo ReadBuilding(ref FrameReader r) => new(r.U32(), r.U16());
}

/// <summary>A whole homestead: the player's own, or the one that he visits.</summary>
[ServerMessage(eG2CType.G2C_GCHomeInfoList)]
sealed class GSHomeInfoList : HomeMessage
{
    uint owner;
    ushort level;
    List<NetHomeBuildVo> buildings = [];
    List<NetHomeSteadCrop> crops = [];

    protected override void Read(ref FrameReader r)
    {
        (owner, level) = (r.U32(), r.U16());
        // Both counts stand before the first list and take one byte, so a list has at most 255
        // entries. Reading the second count after the buildings would shift the rest of the frame.
        int buildingCount = r.U8(), cropCount = r.U8();
        buildings = r.List(buildingCount, ReadBuilding);
        // The time comes before the field here, while GSHomePlantInfo has the field before the
        // time.
        crops = r.List(cropCount, static (ref crop) => new NetHomeSteadCrop(crop.U32(), crop.U32(), crop.U16()));
    }

    protected override void Apply()
    {
        // Must be set before createFramFileds, which decides from this level which fields are
        // locked.
        Home._homeSteadBaseLevel = level;
        bool own = Home._isMyHome = owner == CharacterPlayer.character_property.getRoleID();
        // The house itself is entered as a building whose id is the level of the home, at the
        // place kept for it. GSNotifyHomeUpLevel passes the same pair.
        Home.AddEquipList(level, HomeSteadManager._homeRoomPos, own);
        foreach (var building in buildings) Home.AddEquipList(building.equipId, building.equipPos, own);
        foreach (var crop in crops) Home.AddCollectionList(crop.Id, crop.plantPos, crop.EndTime, own);
        Home.createFramFileds();
    }
}

[ServerMessage(eG2CType.G2C_GCHomeEquipInfo)]
sealed class GSHomeEquipInfo : HomeMessage
{
    NetHomeBuildVo building = null!;

    protected override void Read(ref FrameReader r) => building = ReadBuilding(ref r);
    protected override void Apply() => Home.EquipLvUpSucCallBack(building.equipId, building.equipPos);
}

/// <summary>A crop has been planted. If the message has no time at which the crop is ripe, the crop has left its field.</summary>
[ServerMessage(eG2CType.G2C_GCHomePlantInfo)]
sealed class GSHomePlantInfo : HomeMessage
{
    uint crop, ripeAt;
    int field;

    protected override void Read(ref FrameReader r) => (crop, field, ripeAt) = (r.U32(), r.U16(), r.U32());

    protected override void Apply()
    {
        // With a time, the crop is entered under its field number. With 0, destroyItemCollection
        // also makes the field free for planting again.
        if (ripeAt != 0) Home.AddCollectionList(crop, field, ripeAt, Home._isMyHome);
        else Home.destroyItemCollection(field);
    }
}

[ServerMessage(eG2CType.G2C_GCAddHomeEquipRes)]
sealed class GSNotifyAddHomeEquip : HomeMessage
{
    List<NetHomeBuildVo> buildings = [];

    protected override void Read(ref FrameReader r) => buildings = r.List(r.U8(), ReadBuilding);

    protected override void Apply()
    {
        foreach (var building in buildings) Home.AddEquipList(building.equipId, building.equipPos, isClock: false);
        if (buildings.Count > 0 && UIManager.Instance.isWindowOpen(HomeConsoleView.Window)) Gate.Send(MSG_HOME_CONSOLE_DISPLAY_BUILDS);
    }
}

/// <summary>The server's answer to a request about the homestead. A negative result is a refusal, or says that a product was lost.</summary>
abstract class HomeResult : HomeMessage
{
    protected int result;

    protected override void Read(ref FrameReader r) => result = r.I32();

    protected override void Apply()
    {
        // Zero counts as success.
        if (result < 0) HomeSteadManager.showErrorMessage(result);
        else Succeed();
    }

    protected virtual void Succeed() { }
}

[ServerMessage(eG2CType.G2C_GSHomePlantMakeRes)]
sealed class GSNotifyHomePlantMake : HomeResult
{
    /// <summary>
    /// The crop is not added here; that happens when a GSHomePlantInfo with a time arrives.
    /// </summary>
    protected override void Succeed()
    {
        ViewHelper.DisplayMessageLanguage("HomeStead_PlantMake_Succeed");
        Gate.Send(MSG_FARM_LIST_SHOW_OR_HIDE, false);
    }
}

[ServerMessage(eG2CType.G2C_GSHomePlantGetRes)]
sealed class GSNotifyHomePlantGet : HomeResult;

[ServerMessage(eG2CType.G2C_GSHomeVisitRes)]
sealed class GSNotifyHomeVisit : HomeResult;

[ServerMessage(eG2CType.G2C_GSHomeUpLevelRes)]
sealed class GSNotifyHomeUpLevel : HomeResult
{
    ushort level;

    protected override void Read(ref FrameReader r)
    {
        base.Read(ref r);
        // The level is read only after a success, so the code must be read first. After a refusal
        // the field stays 0, and Succeed does not run.
        if (result >= 0) level = r.U16();
    }

    protected override void Succeed()
    {
        // Comes first because changeFieldTemplate builds the new fields through
        // createFramFiledById, which compares their numbers with the level stored here. With the
        // old level they would be built locked.
        Home._homeSteadBaseLevel = level;
        Home.EquipLvUpSucCallBack(level, HomeSteadManager._homeRoomPos);
        Home.changeFieldTemplate(level);
    }
}
