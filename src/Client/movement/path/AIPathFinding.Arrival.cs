namespace Qinglan;

// What the player does where his way ends.
partial class AIPathFinding
{
    public void SearchProcess()
    {
        if (m_kRunner is not CharacterPlayer player) return;
        var (tasks, people) = (TaskManager.Instance, NPCManager.Instance);
        bool goalReached = tasks.FolllowPath.Count == 0;
        if (goalReached && (tasks.IsTaskFollow || people.IsNpcFollow))
        {
            var host = Pursuit?.PursurNPC;
            if (tasks.IsTaskFollow && tasks.followTask is { finishType: eTaskFinish.npcDialog }) host ??= people.pathFollowNPC;
            if (host is not null) Meet(player, host);
            tasks.IsTaskFollow = people.IsNpcFollow = false;
        }
        if (tasks.isKillEnimyTask) ShortcutManager.Instance.ChangeFightAutoState(true, true);
        if (Global.AutoFight) Stand();
    }

    static void Meet(CharacterPlayer player, NPC host)
    {
        if (host.isrotate == 1) host.starLook(player.Node);
        player.setFaceDir(host.FaceDir);
        host.showTaskDialog(TaskManager.Instance.IsTaskFollow);
    }
}
