namespace Qinglan;

partial class NetErrorMessage
{
    [ResultOf(eC2GType.C2G_CreateRole)]
    public static bool RoleRefused(int code)
    {
        GCSendCreateRole.createRole?.Invoke(code);
        return true;
    }

    /// <summary>No world will come, so the player stays at his roles and reads why.</summary>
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
        else if (code != ResultCodes.NameRefused) TellRoleCreation(code.ToString());   // that one has been told
        return true;
    }
}
