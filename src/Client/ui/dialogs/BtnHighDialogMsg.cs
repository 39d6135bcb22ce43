namespace Qinglan;

sealed class BtnHighDialogMsg : Component
{
    const string TBN_ACTION1 = "btn_0", TBN_ACTION2 = "btn_1", TBN_ACTION3 = "btn_2", TBN_ACTION4 = "btn_3", TBN_CLOSE = "btnClose";

    public override void OnClick()
    {
        var question = HighDialogManager.Instance;
        switch (Node.Name)
        {
            case TBN_ACTION1: question.SendBtnMsg(0); break;
            case TBN_ACTION2: question.SendBtnMsg(1); break;
            case TBN_ACTION3: question.SendBtnMsg(2); break;
            case TBN_ACTION4: question.SendBtnMsg(3); break;
            case TBN_CLOSE: question.CloseWindow(); break;
        }
    }
}
