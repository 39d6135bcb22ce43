namespace Realm;

static class DayRequests
{
    const ushort ServerLevel = 1;
    /// <summary>Year, month and day.</summary>
    const uint Opened = 20260101;

    /// <summary>What the player has done today: nothing yet.</summary>
    [Unbuilt]
    [Answers(eC2GType.G2C_GCSelfOtherInfoReq)]
    public static Result TellDay(Player player, ref FrameReader r)
    {
        player.Send(new FrameWriter(eG2CType.G2C_GSSelfOtherInfoRes)
            .Zeros(227).U16(ServerLevel).U32(Opened).Zeros(19));
        return Result.Answered;
    }

    /// <summary>How often the player can still take part in the activities of the day: there are none to count yet.</summary>
    [Performs(90190001)]
    public static Result TellActivities(Player player, uint first, uint second) => Result.Answered;
}
