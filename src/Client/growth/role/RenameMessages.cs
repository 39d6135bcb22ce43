namespace Qinglan;

/// <summary>Asks for a new name, at the cost of a rename card.</summary>
sealed class C2S_470() : ClientRequest(eC2GType.c2s_470)
{
    public string name = "";

    protected override void Write(FrameWriter w) => w.Text(name, Global.NameLength);
}

/// <summary>Tells whether the server has accepted the new name. The player's own client shows it from the next login on.</summary>
[ServerMessage(eG2CType.s2c_468)]
sealed class S2C_468 : ServerMessage
{
    const byte Renamed = 1, Refused = 2;

    public byte result;

    protected override void Read(ref FrameReader r) => result = r.U8();

    protected override void Apply()
    {
        if (result == Renamed)
        {
            string text = LanguageManager.GetText("eChangeNameSuc");
            UIManager.Instance.ShowDialog(eDialogSureType.eChangeNameSuc, text, null, eDialogTime.eDialogTime_Show);
        }
        else if (result == Refused && ChangeInputView._instance is { } dialog)
        {
            dialog.ShowWarn(true);
            dialog.WarnAlpha();
        }
    }
}

sealed class RenameAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.eChangeName, () => ShopManager.Instance.OfferItem(RenamingRules.Card))];
}
