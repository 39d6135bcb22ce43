/*
 * Keeps a list of calls that fall due in game time, so they stand still while the time scale is 0.
 * Add appends an order, Run makes the calls that are due, and cancelling only marks orders as
 * over. Run removes the marked ones at its end, so calls may add or cancel orders while it goes
 * through the list.
 */
namespace Engine;

/// <summary>Calls that components ordered for later, once or again and again.</summary>
static class TimedCalls
{
    static readonly List<Order> orders = [];

    sealed class Order(Component owner, Action call, double due, float period)
    {
        public readonly Component Owner = owner;
        public readonly Action Call = call;
        public readonly float Period = period;
        public readonly int Born = Time.Frame;
        public double Due = due;
        public bool Over;
    }

    public static void Add(Component owner, float seconds, float period, Action call)
    {
        App.CheckThread();
        if (owner.Exists) orders.Add(new(owner, call, Time.Now + seconds, period));
    }

    public static void Cancel(Component owner, Action call)
    {
        foreach (var order in orders)
            if (ReferenceEquals(order.Owner, owner) && order.Call == call) order.Over = true;
    }

    public static void CancelAll(Component owner)
    {
        foreach (var order in orders)
            if (ReferenceEquals(order.Owner, owner)) order.Over = true;
    }

    public static void Run()
    {
        // Orders added by the calls lie beyond this count and wait for a later run.
        int count = orders.Count;
        for (int i = 0; i < count; i++)
        {
            var order = orders[i];
            // In a long frame, a call that repeats can be due more than once.
            while (!order.Over && order.Due <= Time.Now && order.Born < Time.Frame)
            {
                // Both fields change before the call, so that a cancellation made inside it is not
                // overwritten. With a period of 0.5, an order due at 1.0 is called three times
                // when the time is 2.1, and is next due at 2.5.
                order.Due += order.Period;
                order.Over = order.Period <= 0;
                Guard.Call(order.Call);
            }
        }
        orders.RemoveAll(static o => o.Over);
    }

    public static void Reset() => orders.Clear();
}
