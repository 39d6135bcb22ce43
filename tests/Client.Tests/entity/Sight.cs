/*
 * Puts the player on an empty map and hands messages straight to the client's own handling,
 * without a connection. Appear, Monster and Vanish build a message and pass it to Hear, which
 * turns it into a frame and dispatches it by its id. Load and Enter switch the two flags that tell
 * whether the map is ready, and Wait lets frames pass so that held-back characters can come.
 */
using Realm;
using Rules;

namespace Client.Tests;

/// <summary>The player on an empty map. Tests send him messages about characters who appear and leave; the code of the realm writes these
/// messages.</summary>
sealed class Sight : IDisposable
{
    public const int Rabbit = 1001;

    readonly World world = new();

    public Sight()
    {
        world.Stage.Add("Models/Prefab/Monster/yetu.layout", "yetu node");
        PlayerManager.Instance.createPlayerMe(MessageManager.Instance.my_property);
        CharacterPlayer.character_property.setServerMapID(100000010);
        Enter();
    }

    public static PlayerManager Players => PlayerManager.Instance;
    public static MonsterManager Monsters => MonsterManager.Instance;

    public void Load() => Global.m_bInGame = LoadMMOObjects.Instance.m_isLoadedSceneMonster = false;

    public void Enter()
    {
        Global.m_bInGame = LoadMMOObjects.Instance.m_isLoadedSceneMonster = true;
        // Creates the players who were announced during loading, so the flags must be set before.
        Players.CreateOthersByLoginData();
    }

    public void ChangeMap()
    {
        // Drops what still waits for the old map before the new one is entered.
        LoadMMOObjects.Instance.HoldBack();
        Enter();
    }

    public void Appear(uint id, int x = 10, string name = "苏晴", int hp = 100) =>
        Hear(PlayerMessages.Appear(new() { Id = id, Name = name, Career = 1, Sex = 1 }, x, 20, hp));

    public void Monster(uint id, uint kind = Rabbit, int hp = 50) => Hear(new FrameWriter(eG2CType.G2C_NotifyObjectAppear)
        .U32(id).U32(kind).I32(12).I32(20).Zeros(12).I32(hp).U32(1).Zeros(10));

    public void Vanish(ulong key, bool dead = false) => Hear(BeingMessages.Vanish(key, dead));

    public void Hear(FrameWriter message)
    {
        byte[] frame = message.ToFrame();
        new GameMessage().OnMessage(Frame.Id(frame), frame);
    }

    public void Wait(float seconds)
    {
        // Takes whole steps of 0.02 seconds, so up to one step more than asked may pass.
        for (float passed = 0; passed < seconds; passed += 0.02f) world.Stage.Host.Step(0.02f);
    }

    public void Dispose() => world.Dispose();
}
