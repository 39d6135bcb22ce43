namespace Qinglan;

// From the world back to the login. Each feature forgets the player who leaves; most of them are still to be added.
partial class SettingManager
{
    public IEnumerator ReLogin()
    {
        yield return ClearData();
        if (NetBase.GetInstance().IsConnected) new EmptyMsgStruct(eC2GType.C2G_Logout).Send();
        NetBase.GetInstance().kickOutByServer = false;
        NetBase.GetInstance().Close(true);
        SceneManager.Instance.resetCurrentMapID();
        MainLogic.sMainLogic!.bRelogin = true;
        yield return LoadLogin();
    }

    public IEnumerator ClearData()
    {
        var main = MainLogic.sMainLogic!;
        MessageManager.canProcessMessage = false;
        MessageManager.Instance.ClearMessageList();
        yield return null;
        main.isInGame = false;
        NetBase.GetInstance().clientDisconnect = false;
        main.bRelogin = true;
        yield return null;
        Global.AutoFight = false;
        Global.lastFightMap = new();
        Global.HaveUsedSkillPoint1 = Global.HaveUsedSkillPoint2 = 0;
        Global.skillLevelDic.Clear();
        SingleDog.clear();
        yield return null;
        CharacterPlayer.sPlayerMe?.Node.Destroy();
        CharacterPlayer.sPlayerMe = null;
    }

    static IEnumerator LoadLogin()
    {
        var login = SceneManager.Instance.LoadLevelAsync(Constant.CREATE_ROLE_SCENE);
        login.Activate();
        yield return login;
        MainLogic.sMainLogic!.resumeMessage();
    }
}
