namespace Qinglan;

// The coming of a boss, and what follows when he is born.
partial class MonsterManager
{
    /// <summary>The number of a boss that is only shown, and fights nobody.</summary>
    const int DisplayCopy = -1;
    const float CopyFalls = 0.2f, CameraReturns = 1, ShowEnds = 2;

    /// <summary>The watched bosses of one place that are still being born.</summary>
    public readonly List<int> m_listBossIDInOneTemplate = [];
    /// <summary>The script action that waits for the end of the show.</summary>
    public uint bossComLuaIndex;

    /// <summary>Shows the birth of a boss who is not there yet, by a copy that nobody can fight, and tells what he says.</summary>
    public void showBossComing(uint bosseType, uint x, uint z, uint luaIndex)
    {
        if (!m_kMonsterList.Exists(monster => monster.monster_property.template_id == bosseType))
        {
            bossComLuaIndex = luaIndex;
            spawnMonster(PathGrid.Center((int)x, (int)z), Quaternion.Identity, (int)bosseType, -1, DisplayCopy,
                copy => m_kMonsterList.Remove(copy.Get<CharacterMonster>()));
        }
        var tips = ConfigDataManager.GetInstance().getMapTipsConfig().getMapTipsData(CharacterPlayer.character_property.getServerMapID());
        if (tips.listTips.ElementAtOrDefault(tips.listMonsterID.IndexOf((int)bosseType)) is not { } words) return;
        Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_DISPLAY_BOSS_TIPS, words);
        AudioManager.Instance.PlayAudio(CharacterPlayer.sPlayerMe?.Node, tips.strSoundRes);
    }

    /// <summary>Strikes a boss off the list; true if it was the last one.</summary>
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
        main.DelayInvokeAction(() => LuaAction.sendAction(bossComLuaIndex, 0, 0), ShowEnds);
    }
}
