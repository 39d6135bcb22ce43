using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// The player walks from cell to cell. The server is told each cell that he leaves.
partial class CharacterPlayer
{
    const float Straight = 0.3f, Full = 0.95f;

    /// <summary>The direction of the stick: x to the right, y up.</summary>
    public float positionX, positionY;
    /// <summary>The direction of the stick as a number from 1 to 8.</summary>
    int faceFlag;

    /// <summary>Whether a step is under way, and whether the last step has ended in the middle of a cell.</summary>
    public bool startWalk, pursueInGridCenter = true;
    /// <summary>Whether the player steers while he walks to a goal. He then stops at the next point of his way.</summary>
    public bool m_input;
    public Vector3 newPos;

    public static Global.MoveGrid mGrid;
    public static Global.SMoveGirdWrapper mGridWrapper;

    /// <summary>Starts a step unless one is under way.</summary>
    public void NextGridCul(Vector3 position)
    {
        faceFlag = DirectionOf(positionX, positionY, faceFlag);
        if (startWalk) return;
        var grid = AStarAlgorithm.GetInstance();
        int cell = NextCell(position);
        if (cell == 0 || !grid.IsGridWalkable(cell) || !CanWalk) return;
        Global.isPlayerMove = true;
        DropAttack();
        PathFinding?.M_kFoundPointContainer.Clear();
        newPos = grid.ConvertIndexId2World(cell);
        LeadCompanions(newPos);
        player_ai.SendStateMessage(CS_MOVE, newPos);
    }

    /// <summary>Tells the server that the player has reached another cell. If he has jumped over several cells, each call reports one step.</summary>
    public static void SyncMoveMsgToServer(bool _)
    {
        if (sPlayerMe is not { } me || !AStarAlgorithm.GetInstance().GamePointToIndex(me.mirroPos, out int x, out int z)) return;
        if ((x, z) == (me.m_curGridIndexX, me.m_curGridIndexZ)) return;
        mGrid = new() { nIndexX = me.m_curGridIndexX, nIndexZ = me.m_curGridIndexZ };
        mGridWrapper.moveGrid = mGrid;
        mGridWrapper.face = mGridWrapper.GetFace(ref x, ref z);
        (me.m_curGridIndexX, me.m_curGridIndexZ) = (x, z);
        if (me.m_mount?.IsOtherRider(me) != true) MessageManager.Instance.sendMessageAskMove(character_property.getRoleID(), mGridWrapper);
    }

    public void InitGridPos() => AStarAlgorithm.GetInstance().GamePointToIndex(mirroPos, out m_curGridIndexX, out m_curGridIndexZ);

    /// <summary>The direction that the stick shows, from 1 for down counter-clockwise to 8. If the stick shows no clear direction, the last one
    /// stays.</summary>
    public static int DirectionOf(float x, float y, int last)
    {
        float across = MathF.Abs(x), up = MathF.Abs(y);
        if (up < Straight && up < across) return x > 0 ? 3 : 7;
        if (across < Straight && across < up) return y > 0 ? 5 : 1;
        if (across < Straight || up < Straight || across >= Full || up >= Full) return last;
        return x > 0 ? y > 0 ? 4 : 2 : y > 0 ? 6 : 8;
    }

    /// <summary>The next cell in the direction of the stick. Before a wall it is a cell by which the player gets past the wall. It never leads back,
    /// or he would run to and fro.</summary>
    int NextCell(Vector3 position)
    {
        var grid = AStarAlgorithm.GetInstance();
        int cell = Global.GetNextGridID(position, faceFlag, false);
        if (cell <= 0 || !grid.GamePointToIndex(position, out int x, out int z)) return 0;
        grid.ConvertOneCoord2XZCoord(cell, out int toX, out int toZ);
        if (grid.IsGridWalkable(cell) && (toX - x) * positionX + (toZ - z) * positionY > 0) return cell;
        return Glide.Step(grid, x, z, new(positionX, positionY)) is var (stepX, stepZ) ? grid.ConvertXZCoord2OneCoord(x + stepX, z + stepZ) : 0;
    }

    bool CanWalk => player_ai.GetCharacterState() is CS_IDLE or CS_MOVE
        or CS_PURSUE or CS_COLLECT or CS_RIDING
        or CS_FISHING or CS_TRANSFER or CS_CASUAL or CS_PICKITEM;

    public void LeadCompanions(Vector3 point)
    {
        if (m_kPet.Exists) CharacterPetNew.masterPathList.Add(point);
        if (m_kFenShen.Exists) CharacterFenShen.masterPathList.Add(point);
        if (_kFariy.Exists) CharacterFairy.masterPathList.Add(point);
        if (m_XianTong.Exists) m_XianTong.masterPathList.Add(point);
    }
}
