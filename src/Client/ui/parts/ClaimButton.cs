namespace Qinglan;

enum ClaimState { Locked, Ready, Claimed }

/// <summary>The button of an award. It is grey and takes no taps unless the award can be claimed now.</summary>
sealed class ClaimButton : Component
{
    [Child("Label")] public Label? Caption;
    [Child("notify")] public Node? Dot;

    public string Locked = "未达成", Ready = "领取", Claimed = "已领取";

    public ClaimState State { get; private set; }

    public static ClaimState StateOf(bool reached, bool claimed) =>
        claimed ? ClaimState.Claimed : reached ? ClaimState.Ready : ClaimState.Locked;

    /// <param name="claim">Replaces what a tap did before. Leave it out if another component handles the tap.</param>
    public void Show(ClaimState state, Action? claim = null)
    {
        State = state;
        bool ready = state == ClaimState.Ready;
        Caption?.Text = ready ? Ready : state == ClaimState.Claimed ? Claimed : Locked;
        Dot?.Active = ready;
        Node.Get<Image>().Grey = !ready;
        Node.Get<HitBox>().Enabled = ready;
        if (claim is not null) Node.Events.Click = _ => claim();
    }
}
