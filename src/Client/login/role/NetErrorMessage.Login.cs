namespace Qinglan;

partial class NetErrorMessage
{
    [ResultOf(eC2GType.C2G_CreateRole)]
    public static bool RoleRefused(int code)
    {
        GCSendCreateRole.createRole?.Invoke(code);
        return true;
    }

    /// <summary>The server has refused to let the role into the world. The player stays at the list of roles and reads the reason.</summary>
    [ResultOf(eC2GType.C2G_GCSelectRoleEnter)]
    public static bool EntryRefused(int code)
    {
        if (code == Success) return true;
        MainLogic.sMainLogic!.getMessageCount = 0;
        return Show(code);
    }

    [ResultOf(eC2GType.C2G_AskCreateRoleCheckName)]
    public static bool NameChecked(int code)
    {
        if (code == Success) Gate.instance.sendNotification(MsgConstant.MSG_CREATEROLE_CALLBACK);
        else if (code != ResultCodes.NameRefused) TellRoleCreation(code.ToString());   // the player has already been told of a refused name
        return true;
    }
}
