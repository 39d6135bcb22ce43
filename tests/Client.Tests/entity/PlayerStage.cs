namespace Client.Tests;

/// <summary>The player on an empty meadow. Not one of his models is packed, so that a substitute stands for each.</summary>
sealed class PlayerStage : IDisposable
{
    readonly World world = new();

    public PlayerStage()
    {
        world.Stage.Add("Models/missing.layout", "missing node");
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
    public ClientStage Game => world.Stage;
    public CharacterProperty Record => MessageManager.Instance.my_property;
    public CharacterPlayer Me => CharacterPlayer.sPlayerMe!;
    public (int X, int Z) Cell => (Me.m_curGridIndexX, Me.m_curGridIndexZ);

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
