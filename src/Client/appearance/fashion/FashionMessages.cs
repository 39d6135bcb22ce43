/*
 * Carries the wardrobe's traffic with the server: requests write their constructor arguments to a
 * frame, and server messages read their fields from one and then apply them. Apply works on the
 * fields that Read has filled, so Read must run first. The messages for cloth and hair share
 * abstract bases and differ in the FashionType that they pass to FashionManager. Messages about
 * looks in the world change a player's figure through CharacterPlayer or PlayerManager.
 */
namespace Qinglan;

sealed class GCActiveFashionReq(uint fashionTpl, uint usedItemId) : ClientRequest(eC2GType.G2C_GCActiveFashionReq)
{
    protected override void Write(FrameWriter w) => w.U32(fashionTpl).U32(usedItemId);
}

sealed class GCActiveHairReq(uint hairTpl, uint usedItemId) : ClientRequest(eC2GType.C2G_GCAskActiveHairReq)
{
    protected override void Write(FrameWriter w) => w.U32(hairTpl).U32(usedItemId);
}

sealed class GCUnEquipFashionReq(uint fashionTpl, uint HairTpl, byte op) : ClientRequest(eC2GType.G2C_GCUnEquipFashionReq)
{
    protected override void Write(FrameWriter w) => w.U32(fashionTpl).U32(HairTpl).U8(op);
}

/// <summary>Asks to dye clothes or hair. A colour of 0 leaves that part as it is.</summary>
sealed class GCColorationReq(uint clothColorId, uint hairColorId) : ClientRequest(eC2GType.C2G_GCRequestColoration)
{
    protected override void Write(FrameWriter w) => w.U32(clothColorId).U32(hairColorId);
}

/// <summary>Tells how long a fashion still lasts, and its colour.</summary>
abstract class FashionStateMessage(FashionType type) : ServerMessage
{
    uint id;
    int duration;
    ulong color;
    bool offerRenewal;

    protected override void Read(ref FrameReader r)
    {
        // The reads must keep this order, because each takes its value from where the one before
        // stopped.
        id = r.U32();
        duration = r.I32();
        color = r.U64();
        // The flag is inverted on the wire: a byte of 0 means true here, and a 1 would give false.
        offerRenewal = r.U8() == 0;
    }

    protected override void Apply() => FashionManager.Instance.OnFashionState(type, id, duration, color, offerRenewal);
}

/// <summary>
/// The message type alone tells cloth from hair. The frame holds no kind, so the constructor
/// supplies it.
/// </summary>
[ServerMessage(eG2CType.G2C_GSGSUpadateFashion)]
sealed class UpadateFashion() : FashionStateMessage(FashionType.FashionType_Cloth);

[ServerMessage(eG2CType.G2C_NotifyUpadateHair)]
sealed class UpadateHair() : FashionStateMessage(FashionType.FashionType_Hair);

/// <summary>Tells what the player wears now; 0 for nothing.</summary>
abstract class WearStatusMessage(FashionType type) : ServerMessage
{
    uint id;
    ulong color;

    /// <summary>
    /// A tuple is evaluated from left to right, so the ID is read before the colour; swapping the
    /// two calls would misread both.
    /// </summary>
    protected override void Read(ref FrameReader r) => (id, color) = (r.U32(), r.U64());
    protected override void Apply() => FashionManager.Instance.OnWearStatus(type, id, color);
}

[ServerMessage(eG2CType.G2C_GSUpdaeFashionStatus)]
sealed class UpdaeFashionStatus() : WearStatusMessage(FashionType.FashionType_Cloth);

[ServerMessage(eG2CType.G2C_NotifyUpdateHairStatus)]
sealed class UpdateHairStatus() : WearStatusMessage(FashionType.FashionType_Hair);

[ServerMessage(eG2CType.G2C_GSNotifyRoleFashion)]
sealed class NotifyRoleFashion : ServerMessage
{
    uint roleId, cloth;

    protected override void Read(ref FrameReader r) => (roleId, cloth) = (r.U32(), r.U32());

    protected override void Apply()
    {
        // A role that is not found is skipped, and its cloth is not kept for later.
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)roleId) is not { } role) return;
        // Another player's property object holds the cloth itself. If the property is of a
        // different class, the role is taken to be the player himself, whose properties are in the
        // static character_property.
        if (role.GetProperty() is CharacterOtherProperty other) other.fashionClothId = cloth;
        else CharacterPlayer.character_property.fashionClothId = cloth;
        role.setArmorTexture();
    }
}

[ServerMessage(eG2CType.G2C_NotifyColorationResult)]
sealed class G2CColorationResult : ServerMessage
{
    int clothResult, hairResult;
    ulong cloth, hair;

    protected override void Read(ref FrameReader r)
    {
        // Both results come before both colours in the frame, so the fields cannot be read as
        // pairs of result and colour.
        clothResult = r.I32();
        hairResult = r.I32();
        cloth = r.U64();
        hair = r.U64();
    }

    protected override void Apply()
    {
        // With no figure of the player the recolouring is skipped, but the results still reach
        // FashionManager.
        CharacterPlayer.sPlayerMe?.ChangeFashionColor(cloth, hair);
        FashionManager.Instance.respondColoration(clothResult, hairResult);
    }
}

[ServerMessage(eG2CType.G2C_OtherRoleChangeFashionColor)]
sealed class G2COtherRoleChangeColor : ServerMessage
{
    uint roleId;
    ulong cloth, hair;

    protected override void Read(ref FrameReader r) => (roleId, cloth, hair) = (r.U32(), r.U64(), r.U64());
    protected override void Apply() => PlayerManager.Instance.getPlayerOther((int)roleId)?.ChangeFashionColor(cloth, hair);
}
