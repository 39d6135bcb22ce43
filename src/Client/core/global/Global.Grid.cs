namespace Qinglan;

// Steps on the walk grid. A direction code is 0 for no step, then 1 to 8 clockwise from +z.
sealed partial class Global
{
    /// <summary>A cell, or a step from one cell to another.</summary>
    public struct MoveGrid
    {
        public int nIndexX, nIndexY, nIndexZ;
    }

    /// <summary>A step that must be reported to the server: the cell where it starts, and its direction.</summary>
    public struct SMoveGirdWrapper
    {
        public byte face;
        public MoveGrid moveGrid;

        /// <summary>The direction from this step's cell towards another cell, whose indices are replaced by those of the next cell on the
        /// way.</summary>
        public readonly byte GetFace(ref int desIndexX, ref int desIndexZ)
        {
            int x = Math.Clamp(desIndexX - moveGrid.nIndexX, -1, 1), z = Math.Clamp(desIndexZ - moveGrid.nIndexZ, -1, 1);
            (desIndexX, desIndexZ) = (moveGrid.nIndexX + x, moveGrid.nIndexZ + z);
            return (byte)DirectionOf(x, z);
        }
    }

    public static int[] _DELTA_X = [0, 0, 1, 1, 1, 0, -1, -1, -1];
    public static int[] _DELTA_Z = [0, 1, 1, 0, -1, -1, -1, 0, 1];
    public static float[] _angleMin =
        [0, -MathF.PI / 2, -MathF.PI / 4, 0, MathF.PI / 4, MathF.PI / 2, 3 * MathF.PI / 4, -MathF.PI, -3 * MathF.PI / 4];
    public static float[] _angleMax =
        [0, -MathF.PI / 4, 0, MathF.PI / 4, MathF.PI / 2, 3 * MathF.PI / 4, MathF.PI, -3 * MathF.PI / 4, -MathF.PI / 2];
    /// <summary>The step of each direction code; filled at start-up.</summary>
    public static Dictionary<int, MoveGrid> m_gMoveGridTable = [];

    /// <summary>The directions to try instead when the way is blocked. For each direction there are two pairs, and the joystick's position decides
    /// between them.</summary>
    static readonly (int First, int Second)[][] detours =
    [
        [], [(3, 4), (7, 6)], [(3, 4), (1, 8)], [(5, 6), (1, 8)], [(3, 2), (5, 6)],
        [(3, 2), (7, 8)], [(7, 8), (5, 4)], [(5, 4), (1, 2)], [(7, 6), (1, 2)],
    ];

    public static void FillMoveGridTable()
    {
        for (int k = 0; k < _DELTA_X.Length; k++)
            m_gMoveGridTable[k] = new() { nIndexX = _DELTA_X[k], nIndexZ = _DELTA_Z[k] };
    }

    /// <summary>The step of a direction code; zero for an unknown code.</summary>
    public static Vector3 GetFace(byte index) =>
        index < _DELTA_X.Length ? new(_DELTA_X[index], 0, _DELTA_Z[index]) : default;

    public static int NeiborGrid2ServerIndex(int indexx, int indexz) => DirectionOf(indexx, indexz);

    /// <summary>The direction code of a unit vector; 1 for a vector that fits no direction.</summary>
    public static int GetFaceDirFlag(Vector3 m_Pos) => (Band(m_Pos.X), Band(m_Pos.Z)) switch
    {
        (0, -2) => 5,
        (1, -1) => 4,
        (2, 0) => 3,
        (1, 1) => 2,
        (-1, 1) => 8,
        (-2, 0) => 7,
        (-1, -1) => 6,
        _ => 1,
    };

    /// <summary>The id of the next cell in a direction of the server. The joystick's directions follow the screen instead, and if the cell there is
    /// blocked, the result is a cell beside it.</summary>
    public static int GetNextGridID(Vector3 pos, int flag_, bool isServerConvert)
    {
        if (CharacterPlayer.sPlayerMe is not { } player || !player.Exists) return -1;
        if (flag_ is < 1 or > 8) return 0;
        var grid = AStarAlgorithm.GetInstance();
        int here = grid.ConvertWorld2Indext(pos), row = grid.m_nColumnNum;
        if (isServerConvert) return here + _DELTA_X[flag_] + _DELTA_Z[flag_] * row;

        int next = OnScreen(flag_);
        if (grid.IsGridWalkable(next)) return next;
        var (first, second) = detours[flag_][PointsToFirstSide(player, flag_) ? 0 : 1];
        return grid.IsGridWalkable(OnScreen(first)) ? OnScreen(first) : OnScreen(second);

        int OnScreen(int direction) => here + _DELTA_X[direction] - _DELTA_Z[direction] * row;
    }

    /// <summary>The position of the next cell in a direction, or the origin if there is no such cell.</summary>
    public static Vector3 GetNextGridWorldPos(Vector3 pos, int flag_)
    {
        int id = GetNextGridID(pos, flag_, true);
        return id != 0 ? AStarAlgorithm.GetInstance().ConvertIndexId2World(id) : default;
    }

    /// <summary>Where a skill carries its caster: the last free cell within the given number of steps, or the origin if none is free.</summary>
    public static Vector3 GetNextGridWorldMos(Vector3 pos, int flag_, int mos)
    {
        var grid = AStarAlgorithm.GetInstance();
        Vector3 last = default;
        for (; mos > 0 && GetNextGridID(pos, flag_, true) is var id and not 0; mos--)
        {
            pos = grid.ConvertIndexId2World(id);
            if (grid.IsGridWalkable(id)) last = pos;
        }
        return last;
    }

    public static bool GridDisOfChracter(int GridX, int GridZ, int tempNum) =>
        CharacterPlayer.sPlayerMe is { } player
        && Math.Abs(GridX - player.m_curGridIndexX) <= tempNum && Math.Abs(GridZ - player.m_curGridIndexZ) <= tempNum;

    /// <summary>Finds the ground at a place of the map; false where there is none.</summary>
    public static bool GetPointInMap(float x, float z, out Vector3 point)
    {
        bool ground = Physics.Cast(new(new(x, 10, z), -Vector3.UnitY), out var hit, Layers.Mask("RayLayer"));
        point = ground ? hit.Point : new(x, 0, z);
        return ground;
    }

    /// <summary>The id by which the server knows a target: its kind and its number.</summary>
    public static long GetTarget64ID(Character? character) => character?.getType() switch
    {
        CharacterType.CT_PLAYER or CharacterType.CT_MONSTER or CharacterType.CT_PLAYEROTHER or CharacterType.CT_PET
            or CharacterType.CT_FAIRY or CharacterType.CT_FENSHEN => character.GetProperty()?.GetInstance64ID() ?? 0,
        _ => 0,
    };

    static int DirectionOf(int x, int z)
    {
        for (int k = 0; k < _DELTA_X.Length; k++)
            if (_DELTA_X[k] == x && _DELTA_Z[k] == z) return k;
        return -1;
    }

    /// <summary>Sorts a coordinate of a unit vector into bands: 0 near the middle, then 1 and 2 outwards, with the coordinate's sign. Null exactly on
    /// a bound.</summary>
    static int? Band(float x) => Math.Abs(x) switch
    {
        < 0.35f => 0,
        > 0.35f and < 0.85f => Math.Sign(x),
        > 0.85f => 2 * Math.Sign(x),
        _ => null,
    };

    static bool PointsToFirstSide(CharacterPlayer player, int direction) => direction switch
    {
        1 or 5 => player.positionX > 0,
        3 or 7 => player.positionY > 0,
        _ => Math.Abs(player.positionX) > Math.Abs(player.positionY),
    };
}
