namespace Qinglan;

/// <summary>A topic in the list of the help pages.</summary>
sealed class SettingDisplayItem : Component
{
    public new int Id { get; private set; }

    public void Display(int id, string text) => (Id, Node.Get<Label>("Label").Text) = (id, text);

    public override void OnClick() => Gate.Send(MsgConstant.MSG_SETTING_SHOW_RULE, Id);
}
