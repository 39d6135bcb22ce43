namespace Qinglan;

/// <summary>Knows what the open confirm dialog asks about, to be written.</summary>
sealed partial class DialogManager
{
    public static DialogManager Instance => One<DialogManager>.Instance;

    public eDialogSureType SureType;
}
