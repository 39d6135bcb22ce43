namespace Qinglan;

// How the camera introduces a boss, and what follows when he has appeared.
partial class MonsterManager
{
    /// <summary>The number of a boss that is only shown, and fights nobody.</summary>
    const int DisplayCopy = -1;
    const string Birth = "birth";
    const float CopyFalls = 0.2f, CameraReturns = 1, ShowEnds = 2;

    /// <summary>The watched bosses of one place who are still appearing.</summary>
    public readonly List<int> m_listBossIDInOneTemplate = [];
    /// <summary>The action that the server is asked to perform after the introduction; 0 for none.</summary>
    public uint bossComLuaIndex;

    /// <summary>Lets the camera fly to a boss and watch him appear, while his words are shown. If he is not there yet, a copy is shown that nobody
    /// can fight.</summary>
    public void showBossComing(uint bosseType, uint x, uint z, uint luaIndex)
    {
        if (m_kMonsterDic.ContainsValue(bosseType) || GetMonsterByType(bosseType).Count > 0) LevelStage.Current.Run(WatchBirth(bosseType));
        else
        {
            bossComLuaIndex = luaIndex;
            var angles = (CharacterPlayer.sPlayerMe?.getFaceDir() ?? default) * (MathF.PI / 180);
            spawnMonster(PathGrid.Center((int)x, (int)z), Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z),
                (int)bosseType, -1, DisplayCopy, model => WatchCopy(model.Get<CharacterMonster>()));
        }
        ShowBossTip(kinds => [.. Enumerable.Range(0, kinds.Count).Where(i => kinds[i] == bosseType)]);
    }

    /// <param name="choose">Chooses among the kinds of monsters that have words on this map. It receives their list, and returns places in
    /// it.</param>
    public static void ShowBossTip(Func<List<int>, List<int>> choose)
    {
        var table = ConfigDataManager.GetInstance().getMapTipsConfig();
        int map = CharacterPlayer.character_property.getServerMapID();
        var tips = table.getMapTipsData(map);
        if (table.RealShowData(map, choose(tips.listMonsterID)) is not [var words, ..]) return;
        Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_DISPLAY_BOSS_TIPS, words);
        AudioManager.Instance.PlayAudio(CharacterPlayer.sPlayerMe?.Node, tips.strSoundRes);
    }

    /// <summary>Watches a boss appear. The server may have reported him only a moment ago, so his model may still be loading.</summary>
    IEnumerator WatchBirth(uint kind)
    {
        while (GetMonsterByType(kind).Count == 0 && m_kMonsterDic.ContainsValue(kind)) yield return null;
        if (GetMonsterByType(kind) is not [CharacterMonster boss, ..] || BirthOf(boss) is not { } birth) yield break;
        CameraFollow.sCameraFollow?.BossBorn(MapCameras.Figure(boss.mirroPos, 0));
        boss.ChangeAppear(boss.m_kBornAppear, true);
        yield return Wait.Seconds(birth.Length + CameraReturns);
        CameraFollow.sCameraFollow?.BeginCamZoomOut();
    }

    /// <summary>The clip with which a boss appears. It is loaded here, as monsters of the shared world come without it.</summary>
    static ClipState? BirthOf(CharacterMonster boss)
    {
        string? folder = ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(boss.monster_property.template_id)?.Anim_Path;
        if (boss.getAnimation(Birth) is null && Pack.BuiltIn.Has<Clip>($"{folder}/{Birth}"))
            AnimationManager.Instance.LoadAnimationAys(boss.SG_animation, $"{folder}/{Birth}", Birth, null, true);
        return boss.getAnimation(Birth);
    }

    /// <summary>Lets the camera fly to the copy, but only if its kind is marked for that. For other kinds nothing would call the camera
    /// back.</summary>
    void WatchCopy(CharacterMonster copy)
    {
        if (copy.getAnimation(Birth) is null) return;
        m_kMonsterList.Remove(copy);
        if (ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(copy.monster_property.template_id) is { isTeXie: true })
            CameraFollow.sCameraFollow?.BossBorn(MapCameras.Figure(copy.mirroPos, 0));
    }

    /// <summary>Removes a boss from the list. True if he was the last one.</summary>
    public bool MonsterIDInBossList(int bossId) => m_listBossIDInOneTemplate.Remove(bossId) && m_listBossIDInOneTemplate.Count == 0;

    public void BossBornStateDone(CharacterMonster? cm)
    {
        if (cm is null || MainLogic.sMainLogic is not { } main) return;
        if (cm.monster_property.instance_id == DisplayCopy)
        {
            main.DelayInvokeAction(static () => CameraFollow.sCameraFollow?.BeginCamZoomOut(), CameraReturns);
            cm.After(CopyFalls, () => cm.monster_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_DIE));
            cm.Node.DestroyLater(ShowEnds);
        }
        if (bossComLuaIndex != 0) main.DelayInvokeAction(() => LuaAction.sendAction(bossComLuaIndex, 0, 0), ShowEnds);
    }
}
