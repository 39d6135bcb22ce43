namespace Client.Tests;

/// <summary>A player on the meadow, with the monsters of the realm.</summary>
sealed class FightStage : IDisposable
{
    readonly World world;

    /// <param name="prepare">Adds the assets that the test needs.</param>
    public FightStage(Action<ClientStage>? prepare = null, int career = 1)
    {
        world = new(prepare);
        world.Login();
        world.CreateRole("青岚", career);
        if (world.Until(() => Global.m_bInGame && MonsterManager.Instance.IsThereMonster())) return;
        // If the constructor fails, no caller can dispose of this object. So it disposes of the world itself, as the next test needs a host of its
        // own.
        world.Dispose();
        Assert.Fail(string.Join("\n", world.Texts));
    }

    public World World => world;
    public CharacterPlayer Me => CharacterPlayer.sPlayerMe!;
    public Realm.Player OnRealm => world.Server.Players.Values.Single();

    /// <summary>Puts the player two cells to the left of a monster, and makes it his target.</summary>
    public CharacterMonster Face(CharacterMonster prey)
    {
        AStarAlgorithm.GetInstance().GamePointToIndex(prey.mirroPos, out int x, out int z);
        StandAt(x - 2, z);
        Me.FightPropert!.SetLockedEnemy(prey);
        return prey;
    }

    public void StandAt(int x, int z)
    {
        Me.mirroPos = PathGrid.Center(x, z);
        Me.setPosition(Global.Convert3DCamera(Me.mirroPos, 0));
        Me.InitGridPos();
        OnRealm.Role.Place = OnRealm.Role.Place with { X = x, Z = z };
    }

    /// <summary>Lets a monster of the realm kill the player.</summary>
    public void Slay() => OnRealm.Server.Hits.Deal(
        OnRealm.Seen.OfType<Realm.Monster>().First(), OnRealm, Realm.Blow.Of(OnRealm.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));

    /// <summary>Plays frame by frame until a condition holds. Returns how many frames it took, or -1 if the condition never held.</summary>
    public int FramesUntil(Func<bool> done, int most = 600)
    {
        for (int i = 0; i <= most; i++)
        {
            if (done()) return i;
            world.Stage.Host.Step(1 / 60f);
            world.Server.Step(1 / 60.0);
        }
        return -1;
    }

    public void Dispose() => world.Dispose();
}
