namespace Qinglan;

/// <summary>Makes the buffs of a fight that the client resolves itself, as in the arena.</summary>
static class BuffFactory
{
    public static BaseBuff CreateBuff(int nBuffId, Character character, BUFF_TYPE type, int startTime, int[] value, float endTime) =>
        new(nBuffId, character, startTime, value, endTime, type, 0);
}

/// <param name="operation">"add" or "remove".</param>
sealed record BuffEvent(string operation, BaseBuff buff);
