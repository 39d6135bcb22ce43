/*
 * Carries the requests and notifications of the battle around the life trees. A request writes its
 * fields in Write; a server message takes its fields from the frame in Read, and Apply then passes
 * them to a singleton. The state of matching goes to DuorenActiveManager, the barrier flag,
 * factions and outcome to BattltprotectLifeTree.
 */
namespace Qinglan;

sealed class GCLifeTreeMatchTeamReq() : ClientRequest(eC2GType.C2G_GCLifeTreeMatchTeamReq);
sealed class GCLifeTreeCancelMatchReq() : ClientRequest(eC2GType.C2G_GCLifeTreeCancelMatchReq);

sealed class GCAttackLifeTree(uint u32TreeLifeId) : ClientRequest(eC2GType.C2G_GCAttackLifeTree)
{
    protected override void Write(FrameWriter w) => w.U32(u32TreeLifeId);
}

[ServerMessage(eG2CType.G2C_GSLifeTreeMatchingStatus)]
sealed class GSLifeTreeMatchingStatus : ServerMessage
{
    bool matching;

    protected override void Read(ref FrameReader r) => matching = r.U8() == 1;

    protected override void Apply()
    {
        // A byte other than 1 counts as not matching and also resets the ID to 0, so the two
        // properties change together.
        DuorenActiveManager.Instance.MatchActiveID = matching ? ActiveAwardManager.protectLifeTreeId : 0;
        DuorenActiveManager.Instance.IsMatching = matching;
    }
}

/// <summary>Only scripts read this message and the next one. The game learns the health of the trees from the messages about hits.</summary>
[ServerMessage(eG2CType.G2C_GSLifeTreeBloodChange)]
class GSLifeTreeBloodChange : ServerMessage
{
    protected override void Read(ref FrameReader r) { }
    protected override void Apply() { }
}

/// <summary>
/// Inherits the empty Read and Apply, which is why the base class isn't sealed.
/// </summary>
[ServerMessage(eG2CType.GS_GSLifeTreeBlood)]
sealed class GSLifeTreeBlood : GSLifeTreeBloodChange;

[ServerMessage(eG2CType.GSFromGS_GSLifeTreeParclose)]
sealed class GSLifeTreeParclose : ServerMessage
{
    byte value;

    protected override void Read(ref FrameReader r) => value = r.U8();
    protected override void Apply() => BattltprotectLifeTree.Instance.switchFlag = value;
}

/// <summary>Tells to which side a tree belongs.</summary>
[ServerMessage(eG2CType.GS_NotifyLifeTreeFaction)]
sealed class GSNotifyLifeTreeFaction : ServerMessage
{
    uint tree;
    byte faction;

    /// <summary>
    /// The tuple is evaluated from left to right, so the tree's four bytes are read before the
    /// faction's one. Swapping the calls would garble both.
    /// </summary>
    protected override void Read(ref FrameReader r) => (tree, faction) = (r.U32(), r.U8());
    protected override void Apply() => BattltprotectLifeTree.Instance.setLifeTreeFaction(faction, tree);
}

[ServerMessage(eG2CType.GS_NotifyLifeTreeEnd)]
sealed class GSNotifyLifeTreeEnd : ServerMessage
{
    bool won;

    protected override void Read(ref FrameReader r) => won = r.U8() == 1;
    protected override void Apply() => BattltprotectLifeTree.Instance.destroyLifeTreeAndShowEffect(won);
}
