/*
 * Checks how notifications and events are handed out. Each Mediator writes what it hears to the
 * shared list told, so the order of the entries shows the order of delivery.
 */
namespace Client.Tests;

public sealed class GateTests : IDisposable
{
    readonly ClientStage stage = new();
    readonly List<string> told = [];

    public void Dispose() => stage.Dispose();

    sealed class Mediator(int id, string name, List<string> told, params int[] wants) : ViewMediator(id)
    {
        /// <summary>
        /// Runs after the entry is written, so whatever it sends appears later in the list.
        /// </summary>
        public Action? Then;
        public override List<int> listReferNotification() => [.. wants];

        public override void handleNotification(INotification n)
        {
            told.Add($"{name} {n.notifyId} {n.body}");
            Then?.Invoke();
        }
    }

    [Fact]
    public void Notifications_reach_those_who_listed_them_in_the_order_of_registering()
    {
        var gate = Gate.instance;
        // Listing 7 twice means being told twice. The next mediator has the same ID 1 and is
        // turned away, so "late" is never told.
        gate.registerMediator(new Mediator(1, "a", told, 7, 7));
        gate.registerMediator(new Mediator(1, "late", told, 7));
        gate.registerMediator(new Mediator(2, "b", told, 7, 8));
        gate.sendNotification(7, "x");
        gate.removeMediator(1);
        gate.sendNotification(7);
        gate.sendNotification(9);
        Assert.Equal(["a 7 x", "a 7 x", "b 7 x", "b 7 "], told);
    }

    [Fact]
    public void A_mediator_may_leave_and_send_while_it_is_told()
    {
        var gate = Gate.instance;
        gate.registerMediator(new Mediator(1, "a", told, 7)
        {
            Then = () =>
            {
                // Mediator 2 is removed while 7 is being delivered. It still hears that 7 but no
                // longer the 8, which reaches mediator 3 at once, before the delivery of 7 goes
                // on.
                gate.removeMediator(2);
                gate.sendNotification(8);
            },
        });
        gate.registerMediator(new Mediator(2, "b", told, 7, 8));
        gate.registerMediator(new Mediator(3, "c", told, 8));
        gate.sendNotification(7);
        Assert.Equal(["a 7 ", "c 8 ", "b 7 "], told);
        Assert.False(gate.hasMediator(2));
    }

    [Fact]
    public void Whoever_got_down_from_a_mount_is_told_once()
    {
        var events = EDispatcher.GetInstance();
        events.MountDown += () => told.Add("one");
        events.MountDown += () => told.Add("two");
        events.OnMountDown();
        // The first call also drops the handlers, so the second one tells nobody.
        events.OnMountDown();
        DataChangeNotifyer.GetInstance().EventChangeMoney += n => told.Add($"diamonds {n}");
        DataChangeNotifyer.GetInstance().EventChangeCrystal += n => told.Add($"crystals {n}");
        // One change of money raises both events with the same amount.
        DataChangeNotifyer.GetInstance().OnChangeMoney(-50);
        Assert.Equal(["one", "two", "diamonds -50", "crystals -50"], told);
    }
}
