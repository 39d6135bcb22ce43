namespace Qinglan;

// The page on which the player enters his real name and the number of his identity card, if the account service asks for them.
partial class AccountLoginView
{
    [Child("real")] public Node real = null!;
    [Child("real/name")] public TextInput realName = null!;
    [Child("real/card")] public TextInput idCard = null!;
    [Child("real/buttons/btnSure")] public Node realSure = null!;

    public void ShowCertification()
    {
        ShowPage(real, "实名认证");
        realSure.Events.Click = _ => Ask(Certify);
    }

    void Certify()
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        if (realName.Text.Trim().Length < 2 || idCard.Text.Trim().Length != 18) ViewHelper.DisplayLanguage("certifi_data_error");
        else Post(19, realName.Text.Trim(), file.UserPassword, idCard.Text.Trim(), file.UserName);
    }
}
