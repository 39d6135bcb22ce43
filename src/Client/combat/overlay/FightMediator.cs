using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class FightMediator(FightView view) : ViewMediator<FightView>(view, MediatorName.FIGHT_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_FIGHT_DISPLAY_BOSS_TIPS] = words => View.DisplayTip((string)words!),
        [MSG_FIGHT_DISPLAY_TIME] = _ => View.StartTime(),
        [MSG_FIGHT_STOP_TIME] = _ => View.StopTime(),
        [MSG_FIGHT_SCENE_TIME_SHOW] = _ => View.showRmTime(),
        // The time limit may arrive only after the scene has been loaded.
        [MSG_MAIN_FB_LEFTTIME] = _ => View.showRmTime(),
        [MSG_FIGHT_ARENA_START_FIGHT] = _ => View.StartFight(),
        [MSG_FIGHT_UPDATE_TOWER_WAVE] = _ => View.UpdateTowerWave(),
        [MSG_FIGHT_UPDATE_LIFE_TREE_HP] = tree => View.updateLifeTreeHp(((IList<int>)tree!)[0], ((IList<int>)tree)[1]),
        [MSG_FIGHT_SHOW_AWARD_UI_LIFE_TREE] = won => View.openAwardUI((bool)won!),
        [MSG_FIGHT_UPDATE_GUILD_WAR_POINT] = _ => View.updateGuildWarPoint(GuildWarManager.Instance.minePoint, GuildWarManager.Instance.otherPoint),
    };
}
