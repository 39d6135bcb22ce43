namespace Qinglan;

// Requests that are known only by their numbers.
partial class NetBase
{
    const uint SecondsBetweenAsking = 60;

    /// <summary>The server time at which the player or another member last asked to lead the team.</summary>
    public uint lastAsk909Time;

    public void Require826(uint type, int param1, int param2) => new C2S_826(type, param1, param2).Send();
    public void Require901(uint type, int param1, int param2) => new C2S_901(type, param1, param2).Send();
    public void Require902(uint type, uint id, int x, int z, int dir) => new C2S_902(type, id, x, z, dir).Send();
    public void Require903(uint taskId, byte taskLine) => new C2S_903(taskId, taskLine).Send();
    public void Require904() => new C2S_904().Send();
    public void Require905(uint count) => new C2S_905(count).Send();
    public void Require906(uint type, uint key) => new C2S_906(type, key).Send();

    /// <summary>Asks to lead the team. The player can do so only once a minute, so that he does not keep asking the other members.</summary>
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
}

sealed class C2S_826(uint type, int param1, int param2) : ClientRequest(eC2GType.c2s_826)
{
    protected override void Write(FrameWriter w) => w.U32(type).I32(param1).I32(param2);
}

sealed class C2S_901(uint type, int param1, int param2) : ClientRequest(eC2GType.c2s_901)
{
    protected override void Write(FrameWriter w) => w.U32(type).I32(param1).I32(param2);
}

sealed class C2S_902(uint type, uint id, int x, int z, int dir) : ClientRequest(eC2GType.c2s_902)
{
    protected override void Write(FrameWriter w) => w.U32(type).U32(id).I32(x).I32(z).I32(dir);
}

sealed class C2S_903(uint taskId, byte taskLine) : ClientRequest(eC2GType.c2s_903)
{
    protected override void Write(FrameWriter w) => w.U32(taskId).U8(taskLine);
}

sealed class C2S_904() : ClientRequest(eC2GType.c2s_904);

sealed class C2S_905(uint count) : ClientRequest(eC2GType.c2s_905)
{
    protected override void Write(FrameWriter w) => w.U32(count);
}

sealed class C2S_906(uint type, uint key) : ClientRequest(eC2GType.c2s_906)
{
    protected override void Write(FrameWriter w) => w.U32(type).U32(key);
}
