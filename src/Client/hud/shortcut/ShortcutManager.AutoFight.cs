namespace Qinglan;

// Whoever wants the player to fight by himself, or no longer, asks here.
partial class ShortcutManager
{
    public void ChangeFightAutoState(bool auto, bool changesScene) =>
        BtnAutoFightMsg.ChangeFightState(auto ? BtnAutoFightMsg.AutoFightState.Auto : BtnAutoFightMsg.AutoFightState.Hand, changesScene);
}
