namespace Qinglan;

// Requests whose whole meaning lies in their numbers.
partial class NetBase
{
    const uint SecondsBetweenAsking = 60;

    /// <summary>Server time of the last wish to lead the team.</summary>
    public uint lastAsk909Time;

    public void Require826(uint type, int param1, int param2) => Ask(eC2GType.c2s_826, w => w.U32(type).I32(param1).I32(param2));
    public void Require901(uint type, int param1, int param2) => Ask(eC2GType.c2s_901, w => w.U32(type).I32(param1).I32(param2));

    public void Require902(uint type, uint id, int x, int z, int dir) =>
        Ask(eC2GType.c2s_902, w => w.U32(type).U32(id).I32(x).I32(z).I32(dir));

    public void Require903(uint taskId, byte taskLine) => Ask(eC2GType.c2s_903, w => w.U32(taskId).U8(taskLine));
    public void Require904() => Ask(eC2GType.c2s_904, w => w);
    public void Require905(uint count) => Ask(eC2GType.c2s_905, w => w.U32(count));
    public void Require906(uint type, uint key) => Ask(eC2GType.c2s_906, w => w.U32(type).U32(key));

    /// <summary>Asks to lead the team; the others are not to be asked all the time.</summary>
    public void Ask909()
    {
        uint now = Global.getServetTime(), passed = now - lastAsk909Time;
        if (passed <= SecondsBetweenAsking)
        {
            ViewHelper.DisplayMessage(string.Format(LanguageManager.GetText("Ask909Time"), SecondsBetweenAsking - passed));
            return;
        }
        lastAsk909Time = now;
        new C2S_909().Send();
    }

    public void Ask910(bool agree) => new C2S_910(agree).Send();

    void Ask(eC2GType id, Func<FrameWriter, FrameWriter> write) => Send(write(new(id)).ToFrame(), true);
}
