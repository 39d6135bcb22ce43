namespace Qinglan;

// What follows when a scene has loaded.
partial class MainLogic
{
    void OnSceneLoadedAction(string name)
    {
        if (name == Constant.CREATE_ROLE_SCENE)
        {
            getMessageCount = 0;
            loadCreateRoleUI();
        }
    }

    void loadCreateRoleUI()
    {
    }
}
