namespace Qinglan;

// Where a character looks: a direction without height. The figure turns towards it over some frames.
partial class Character
{
    public Vector3 face_dir;
    Vector3 figureDir;
    /// <summary>The cell at which the character aims his skill.</summary>
    public Global.MoveGrid face_grid_dir;

    /// <summary>The cart and the beast as which a player is shown. They turn as he does.</summary>
    public CharacterFairyNew? M_fairy;
    public CharacterDistortionNew? M_Distortion;

    /// <summary>The direction in which the character looks. At first it is away from the viewer.</summary>
    public Vector3 getFaceDir() => face_dir != default ? face_dir : face_dir = Vector3.UnitZ;

    public void setFaceDir(Vector3 dir)
    {
        if (!Level(dir, out var level)) return;
        face_dir = figureDir = level;
        TurnFigure();
    }

    /// <summary>Turns the character in the direction of a way over the map. Its figure turns differently, as the stage of the figures is twice as
    /// deep as the map looks.</summary>
    public void FaceAlong(Vector3 way)
    {
        if (!Level(way, out var level)) return;
        face_dir = level;
        figureDir = Vector3.Normalize(level with { Z = 2 * level.Z });
        TurnFigure();
    }

    /// <summary>Turns the figure a bit further towards its direction. A monster's figure turns at once.</summary>
    public void TurnFigure()
    {
        if (figureDir == default) return;
        if (mountvo is not null && m_mount.Exists)
        {
            if (m_mount.owner == this) RotateToFacing(m_mount.Node, Time.Delta);
            return;
        }
        if (M_fairy.Exists) RotateToFacing(M_fairy.Node, Time.Delta);
        else if (M_Distortion.Exists) RotateToFacing(M_Distortion.Node, Time.Delta);
        else if (character_type == CharacterType.CT_MONSTER)
        {
            Node.WorldRotation = Looking(figureDir);
            return;
        }
        RotateToFacing(Node, Time.Delta);
    }

    public void setFaceDirImediatly(Vector3 dir)
    {
        if (Level(dir, out var level)) Node.WorldRotation = Looking(face_dir = figureDir = level);
    }

    /// <summary>For scripts, in the fixed time step: turns only the figure itself a bit further, even if something carries it.</summary>
    public void SetFaceLerp()
    {
        if (figureDir != default) RotateToFacing(Node, Time.Delta);
    }

    /// <summary>Turns the character towards the cell in <see cref="face_grid_dir"/>.</summary>
    public void changeFaceByFaceDirGrid() =>
        FaceAlong(PathGrid.Center(face_grid_dir.nIndexX, face_grid_dir.nIndexZ) - mirroPos);

    public static Quaternion Looking(Vector3 dir) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(dir.X, dir.Z));

    void RotateToFacing(Node node, float seconds)
    {
        var wanted = Looking(figureDir);
        if (node.WorldRotation != wanted)
            node.WorldRotation = Quaternion.Slerp(node.WorldRotation, wanted, MathF.Min(seconds * Global.m_ChangeDirSpeed, 1));
    }

    /// <summary>Removes the height from a direction. False if nothing is left of it.</summary>
    static bool Level(Vector3 dir, out Vector3 level)
    {
        level = dir with { Y = 0 };
        if (level == default) return false;
        level = Vector3.Normalize(level);
        return true;
    }

    public void TurnToCell(int x, int z) => setFaceDir(Global.Convert3DCamera(PathGrid.Center(x, z), 0) - Position);
}
