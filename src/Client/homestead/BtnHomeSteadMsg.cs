using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the forge, of the recipes' window and of the list of crops.</summary>
sealed class BtnHomeSteadMsg : Buttons
{
    static HomeSteadManager Home => HomeSteadManager.Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        // the forge
        ["tab1"] = () => Gate.Send(MSG_HOME_EQUIP_TABLE, Table.Table1),
        ["tab2"] = () => Gate.Send(MSG_HOME_EQUIP_TABLE, Table.Table2),
        ["tab3"] = () => Gate.Send(MSG_HOME_EQUIP_TABLE, Table.Table3),
        ["ButtonmakeEquip"] = () => Forge(MSG_HOME_EQUIP_PRODUCE_SELECT_LIST_ITEM, Home.askMakeEquip),
        ["TZButtonmakeEquip"] = () => Forge(MSG_HOME_EQUIP_TZ_PRODUCE_INFO, Home.askTZMakeEquip),
        ["btnCloseEquipProduce"] = CloseForge,

        // recipes
        ["Buttonmake"] = () => Gate.Send(MSG_HOME_PRODUCE_START_MAKE_ITEM, false),
        ["ButtonmakeAll"] = () => Gate.Send(MSG_HOME_PRODUCE_START_MAKE_ITEM, true),
        ["btnCloseProduce"] = () => Gate.Send(MSG_HOME_PRODUCE_CLOSE),

        // the farm
        ["btnCrop"] = () => Home.SendAskHomePlantMake(Node.Parent.Number() + 1, (ushort)Home._selectFarmFiledId),
        ["closeFarmList"] = () => Gate.Send(MSG_FARM_LIST_SHOW_OR_HIDE, false),
    };

    /// <summary>Asks the forge for a piece. Before that, the panel counts the materials again by the rules of its tab.</summary>
    static void Forge(int recount, Action ask)
    {
        Gate.Send(recount);
        ask();
    }

    static void CloseForge()
    {
        Gate.Send(MSG_HOME_EQUIP_PRODUCE_CLOSE);
        WorldBossManager.Instance.isWorBosTr = false;
    }
}
