extern alias Packing;

using System.Numerics;
using Packing::Pack.Maps;
using Realm;

namespace Client.Tests;

/// <summary>The player on the realm, with the HUD, his clips and, if the test wants it, the real walls of the meadow.</summary>
sealed class HuntStage : IDisposable
{
    public const uint Meadow = 100000010;

    static readonly Built walls = new(static () => Built.Jobs(new MapFamily()).Where(job => job.Name == "meadow-grid"));

    public HuntStage(bool withWalls = false)
    {
        if (withWalls) walls.CopyTo(World.Stage);
        World.Login();
        World.CreateRole("青岚");
        if (World.Until(() => Global.m_bInGame && ItemManager.GetInstance().IsFristGetBagItems)) Wait(1);
        else
        {
            World.Dispose();
            Assert.Fail(string.Join("\n", World.Texts));
        }
    }

    public World World { get; } = new();
    public static CharacterPlayer Me => CharacterPlayer.sPlayerMe!;
    public static OnHookSettingManager Habits => OnHookSettingManager.Instance;
    public Player OnRealm => World.Server.Players.Values.Single();
    public MapInstance Instance => World.Server.Instances.Of(OnRealm.Role.Place.Map)!;
    public (int X, int Z) Cell => (OnRealm.X, OnRealm.Z);

    /// <summary>Removes everybody else from the map.</summary>
    public HuntStage Alone()
    {
        var instance = Instance;
        // Monsters are removed again and again, as those that were killed before would return.
        World.Server.Timers.Every(0.02, () =>
        {
            foreach (var being in instance.Beings.Where(being => being is Monster or Orb).ToList()) instance.Remove(being);
            foreach (var resident in instance.Residents.ToList()) resident.Player.Leave();
            return true;
        });
        Wait(0.5f);
        return this;
    }

    public void Wait(float seconds) => World.Until(() => false, seconds);

    public void Until(Func<bool> done, float limit = 30) =>
        Assert.True(World.Until(done, limit),
            $"{Me.GetAI().GetCharacterState()} at {OnRealm.Role.Place}; last heard: {string.Join(" | ", World.Texts.TakeLast(5))}");

    public void WalkTo(int x, int z)
    {
        Me.LetMeMoveThePos(PathGrid.Center(x, z));
        Until(() => Cell == (x, z));
    }

    /// <summary>Moves the pointer to a point of the screen, and presses or releases its button if the kind says so.</summary>
    public void Point(Vector3 screen, InputKind kind = InputKind.Move)
    {
        Input.Push(new(InputKind.Move, new(screen.X, screen.Y)));
        if (kind != InputKind.Move) Input.Push(new(kind, new(screen.X, screen.Y), Key.Pointer));
        Wait(0.05f);
    }

    public void Click(Vector3 screen)
    {
        Point(screen, InputKind.Down);
        Point(screen, InputKind.Up);
    }

    public void Dispose() => World.Dispose();
}
