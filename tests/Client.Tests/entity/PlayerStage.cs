namespace Client.Tests;

/// <summary>The player on an empty meadow. He has not logged in: the realm knows nothing of him.</summary>
sealed class PlayerStage : IDisposable
{
    readonly World world = new();

    public PlayerStage()
    {
        Map.InitMap(12, 12);
        AStarAlgorithm.GetInstance().ParseMapPathFile(Map);
        Record.setCareer(CHARACTER_CAREER.CC_WUXUAN);
        Record.setRoleID(77);
        PlayerManager.Instance.createPlayerMe(Record);
        Me.mirroPos = PathGrid.Center(20, 20);
        Me.InitGridPos();
        Global.m_bInGame = true;
    }

    public Map Map { get; } = new();
    public World World => world;
    public ClientStage Game => world.Stage;
    public CharacterProperty Record => MessageManager.Instance.my_property;
    public CharacterPlayer Me => CharacterPlayer.sPlayerMe!;
    public (int X, int Z) Cell => (Me.m_curGridIndexX, Me.m_curGridIndexZ);

    /// <summary>Builds a piece of map from a drawing. Its first row is the highest; "@" is the player's place, and "#" is a wall.</summary>
    public void Build(params string[] rows)
    {
        const int left = 10, top = 30;
        for (int z = 0; z < rows.Length; z++)
            for (int x = 0; x < rows[z].Length; x++)
                if (rows[z][x] == '#') Map.gridArray[top - z, left + x] = MapGrid.Wall;
                else if (rows[z][x] == '@') Me.mirroPos = PathGrid.Center(left + x, top - z);
        AStarAlgorithm.GetInstance().ParseMapPathFile(Map);
        Me.InitGridPos();
    }

    public void Step(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 1 / 60f) world.Stage.Host.Step(1 / 60f);
    }

    public void Hold(float seconds, params Key[] keys)
    {
        foreach (var key in keys) Input.Push(new(InputKind.Down, Key: key));
        Step(seconds);
        foreach (var key in keys) Input.Push(new(InputKind.Up, Key: key));
    }

    public static void Receive(eG2CType id, Func<FrameWriter, FrameWriter> write) =>
        MessageTable.Find((ushort)id)!.Make()!.ToObject(write(new(id)).ToFrame());

    public void Dispose() => world.Dispose();
}
