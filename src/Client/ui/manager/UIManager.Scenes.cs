namespace Qinglan;

// What happens to windows at a change of the map.
partial class UIManager
{
    /// <summary>The window and its tab that open once the player is back in the city.</summary>
    public string initCityUI = "";
    public int tabNum;

    public void ReopenUIChangeScene()
    {
        if (!Global.InMapType(MapCate.City)) return;
        switch (initCityUI, tabNum)
        {
            case ("ui_skill", _):
                FastOpenManager.Instance.OpenWindow(FunctionName.SKILL);
                Gate.instance.sendNotification(MsgConstant.MSG_SKILL_TABLE_SWITCHING, 1);
                break;
            case (UiNameConst.ui_arena, _):
                ActivitysManager.Instance.OpenWindow(ActivitysManager.Table.getActivitysData(ArenaRules.Activity));
                break;
            case ("ui_wing", _):
                FunctionWindows.OpenWings();
                break;
            case ("ui_equip", 1):
                FastOpenManager.Instance.OpenWindow(FunctionName.Strengthen);
                break;
            case ("ui_equip", 4):
                FastOpenManager.Instance.OpenWindow(FunctionName.Inlay);
                break;
            default:
                return;
        }
        initCityUI = "";
        tabNum = 0;
    }

    /// <summary>Plays an effect that covers the change to another map of the same scene.</summary>
    public void PlayEffectChangeSameScene(float time)
    {
        // Loaded at once, since the player would otherwise see the new map for a moment before the screen darkens.
        if (Pack.BuiltIn.Load<Template>("Effect/Prefab/UI/effect_ui_juqingFB")?.Create(AnyRoot) is not { } effect) return;
        effect.SetLayer(Layers.Of(Constant.UI_CULLMASK_TOPTOPUI));
        effect.DestroyLater(time);
    }
}
