/*
 * Maps the button names used in the layouts to their actions: closing the role window, opening the
 * bag, and passing a clicked icon on to the appearance view under the same root.
 */
namespace Qinglan;

/// <summary>Buttons that the layouts of the role window and of role creation may use.</summary>
sealed class BtnRoleMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close_role"] = () => Close(PersonaeView.RoleWindow),
        ["element"] = () => ViewHelper.DisplayMessageLanguage("wait_open"),
        ["title"] = OpenBag,
        ["vip"] = FastOpenManager.Instance.CleraModelCamera,
        ["select_hair_icon"] = () => Looks?.SelectHairIcon(Node),
        ["select_face_icon"] = () => Looks?.SelectFaceIcon(Node),
        ["select_fashion_icon"] = () => Looks?.SelectFashionIcon(Node),
    };

    /// <summary>
    /// Searches from the root on each click. Without such a view it is null, and the ?. calls above
    /// do nothing.
    /// </summary>
    SelectHairView? Looks => Node.Root.All<SelectHairView>().FirstOrDefault();

    static void Close(string window)
    {
        UIManager.Instance.closeWindow(window);
        NPCManager.Instance.createCamera(false);
    }

    static void OpenBag()
    {
        Gate.Send(MsgConstant.MSG_CLOSE_UI);
        NPCManager.Instance.createCamera(false);
        BagManager.Instance.OpenBag();
    }
}
