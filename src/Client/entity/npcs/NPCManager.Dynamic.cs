namespace Qinglan;

// The NPCs whom the server places, and things that react to the player when he comes.
partial class NPCManager
{
    /// <summary>The NPCs whom the server has placed, by its numbers. Hidden ones stay here until the map changes.</summary>
    public readonly Dictionary<uint, NPC> DynamicNPCList = [];
    public readonly List<uint> DynDeleteNPCList = [];
    /// <summary>The detector of the thing that was set up last.</summary>
    public NPCColliderDetect? detect;

    public void SaveDynamicNPC(uint uOpjID, uint uCfgID, int nPosX, int nPosZ, int nDir, bool b)
    {
        if (DynamicNPCList.TryGetValue(uOpjID, out var known))
        {
            known.ShowNPCSthEffect = b;
            known.Hide(false);
            known.ShowSthEffect();
            return;
        }
        if (getNPCByID(uCfgID) is not { } row)
        {
            Log.Error("没有找到该动态NPC,id是:" + uCfgID);
            return;
        }
        var npc = row.CopyAt(nPosX, nPosZ);
        (npc.rotatePosEuler, npc.InstanceId, npc.ShowNPCSthEffect) = (new(0, nDir, 0), uOpjID, b);
        if (uOpjID != 0) DynamicNPCList[uOpjID] = npc;
        CreateNPC(npc);
    }

    public void HideDynamicNPC()
    {
        foreach (uint id in DynDeleteNPCList)
        {
            PlayerManager.Instance.RemoveRoleModel(id);
            if (!DynamicNPCList.TryGetValue(id, out var npc)) continue;
            if (npc.npcType == eNpcType.eJiaJu) Remove(npc);
            else npc.Hide(true);
        }
        DynDeleteNPCList.Clear();
    }

    /// <summary>Called when the player has been moved without a loading screen: to another line, to a map with the same ground, or to another place
    /// of his map.</summary>
    public void ChangeWithinScene(int map)
    {
        foreach (var npc in DynamicNPCList.Values.ToList()) Remove(npc);
        if (map == shownMap) return;
        clearNPC();
        initNPC(map);
    }

    /// <summary>Lets a thing watch for the player. False for NPCs who wait until the player talks to them.</summary>
    public bool SetDetectFunction(NPC npc, Node figure)
    {
        if (!npc.IsThing) return false;
        detect = figure.Add<NPCColliderDetect>(made => made.OwnerNPC = npc);
        if (npc.npcType != eNpcType.eTaskTimer || TaskManager.Instance.getTaskById(npc.relateTaskId) is not { } task) return true;
        if (task.relateActiveId > 0)
            detect.PushTick(task.taskID, NPCTimerTickType.eTickTask, task.finish_value3, TaskManager.Instance.OnTimerTaskComplete, null);
        if (task.taskLine == TaskType.TaskType_GuildBonfire)
            detect.PushTick(LuaAction.ACTION_REQ_GUILDBONFIRE_AWARD, NPCTimerTickType.eTickLua, IntConst.GUILDBONFIRE_LOOP_TIME, null,
                static (sender, tick) => MainView.mainView?.OnTimerTaskTick(sender, tick));
        return true;
    }

    void Remove(NPC npc)
    {
        DynamicNPCList.Remove(npc.InstanceId);
        _instanceNPCs.Remove(npc);
        npc.RemoveFigure();
    }
}
