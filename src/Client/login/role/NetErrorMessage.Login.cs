namespace Qinglan;

partial class NetErrorMessage
{
    [ResultOf(eC2GType.C2G_CreateRole)]
    public static bool RoleRefused(int code)
    {
        GCSendCreateRole.createRole?.Invoke(code);
        return true;
    }

    [ResultOf(eC2GType.C2G_AskCreateRoleCheckName)]
    public static bool NameChecked(int code)
    {
        if (code == Success) Gate.instance.sendNotification(MsgConstant.MSG_CREATEROLE_CALLBACK);
        else TellRoleCreation(code.ToString());
        return true;
    }
}
