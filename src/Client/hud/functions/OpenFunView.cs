namespace Qinglan;

sealed class OpenFunManager
{
    public static OpenFunManager Instance => One<OpenFunManager>.Instance;

    /// <summary>The feature that the player reaches next.</summary>
    public FastOpenVo? vo;
}

/// <summary>Tells what the next feature is good for, and when it opens.</summary>
sealed class OpenFunView : UIBase
{
    public override void Start()
    {
        RegistUIButton(F("decorate_bg/close"), CloseFunDes);
        UpdataOpenFunDes();
    }

    public void CloseFunDes(Node clicked) => UIManager.Instance.closeWindow(UiNameConst.ui_openFunDes);

    public void UpdataOpenFunDes()
    {
        if (OpenFunManager.Instance.vo is not { } next) return;
        F<Image>("top/functionIcon").Sprite = next.FunctionIcon;
        F<Label>("bottom/openCondition").Text = next.dec;
        F<Label>("bottom/funDes").Text = next.previewtext;
    }
}
