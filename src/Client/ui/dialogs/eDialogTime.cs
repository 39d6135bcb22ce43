namespace Qinglan;

/// <summary>How a confirm dialog counts down.</summary>
enum eDialogTime
{
    eDialogTime_None, eDialogTime_Show, eDialogTime_Show_Double_Sure, eDialogTime_Show_Double_Cancle,
    eDialogTime_Show_Convoy_Cancle, showSureBtn,
}
