/*
 * Feeds a count message to a running game and waits until the script's entry for that target holds
 * both numbers.
 */
namespace Client.Tests;

public class WaitingCountTests
{
    [Fact]
    public void The_script_hands_over_how_many_wait_for_a_target()
    {
        using var game = Playing.As(new(Level: 30));
        byte target = (byte)Enumerable.Range(1, byte.MaxValue).First(type => TeamPlatformManager.getPlstformType((byte)type) is not null);

        // The first number arrives as roleNum, the second as teamNum.
        game.OnRealm.Send(new FrameWriter(eG2CType.GS_GCNotifyAutoMatchBaseInfo).U8(target).U32(3).U32(2));

        game.Await(() => TeamPlatformManager.getPlstformType(target) is { roleNum: 3, teamNum: 2 });
    }
}
