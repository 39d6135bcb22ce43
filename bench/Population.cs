using System.Numerics;

namespace Bench;

/// <summary>A crowd as in the real game: players and monsters with all their behaviour, clothes and names.</summary>
static class Population
{
    const int Each = 50, Frames = 20, WarmUp = 60;
    const int Across = 10;

    /// <summary>How much more a frame costs than the meshes of the same figures drawn bare.</summary>
    public static double Cost() => Stage.Measure(static host =>
    {
        Gather(host);
        return Statues.CostOfFrame(host);
    });

    /// <summary>Bytes that a frame leaves to the garbage collector while nobody does anything new.</summary>
    public static double Garbage() => Stage.Measure(static host =>
    {
        Gather(host);
        long least = long.MaxValue;
        for (int i = 0; i < 3; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int frame = 0; frame < Frames; frame++) Stage.Play(host);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least / (double)Frames;
    });

    static void Gather(Host host)
    {
        Prefs.Set("XIEYIISNEEDSHOW", 1);
        Game.Start(new());
        host.StepUntil(static () => Scenes.Current == Constant.CREATE_ROLE_SCENE);
        MainLogic.LeaveLogin();
        MainLogic.sMainLogic!.InitUi();
        PlayerManager.Instance.createPlayerMe(MessageManager.Instance.my_property);
        PlayerManager.Instance.createPlayerCamera();
        var middle = PathGrid.Center(40, 40);
        // Names are shown around the player's figure, and only once he is in the game.
        CharacterPlayer.sPlayerMe!.PutOnCell(40, 40);
        Global.cameraMain!.Node.WorldPosition = middle with { Y = MapCameras.CameraHeight };
        Global.camera!.Node.WorldPosition = MapCameras.FigureCamera(middle);
        Camera.Main = Global.camera;
        Global.m_bInGame = MainLogic.sMainLogic.isInGame = true;
        SettingManager.Instance._People_Num = Each;
        SettingManager.Instance._Player_Name_Show = SettingManager.Instance._Monster_Name_Show = true;
        for (int i = 0; i < Each; i++) Add(i, 31 + i % Across * 2, 35 + i / Across * 7 / 4);
        for (int i = 0; i < WarmUp; i++) Stage.Play(host);
        Character[] all = [.. PlayerManager.Instance.player_other_list, .. MonsterManager.Instance.getAllMonsterList()];
        int named = all.Count(static one => one.m_bVisible && one.m_hud?.headPanel?.Get<HeadBoard>().hp.ActiveInTree == true);
        if (named != 2 * Each) throw new InvalidOperationException($"Only {named} figures are seen with name and bar");
    }

    static void Add(int number, int x, int z)
    {
        PlayerManager.Instance.OnPlayerAppear(new()
        {
            m_un32ObjID = (uint)(1 + number), m_n32RoleNickName = $"路人{number}", m_bCareerID = (CHARACTER_CAREER)(1 + number % 3),
            m_bGender = (byte)(number % 2), m_un32CurHp = 70, m_un32MaxHp = 100, m_fCurPosX = (short)x, m_fCurPosZ = (short)z,
        });
        var monster = new GSNotifyObjectAppear { m_un32ObjID = (uint)(1000 + number), m_un32TempID = (uint)(1001 + number % 7), m_curHP = 50, m_u8Faction = 1 };
        MonsterManager.Instance.AddMonster(monster.m_un32ObjID, monster.m_un32TempID);
        MonsterManager.Instance.spawnMonsterNetElse(monster, PathGrid.Center(x + 1, z), null);
    }
}
