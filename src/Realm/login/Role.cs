using System.Text.Json.Serialization;

namespace Realm;

/// <summary>Who a role is. What a feature keeps for it goes into <see cref="State{T}"/>.</summary>
[Saved("role")]
sealed partial class Role
{
    OnePerType? limits;

    public required uint Id { get; init; }
    public required string Name { get; set; }
    public required int Career { get; init; }
    public required byte Sex { get; init; }
    public byte Camp { get; init; }
    public uint Created { get; set; }
    public ushort Hair { get; set; }
    public ushort Face { get; set; }

    [JsonIgnore] public States States { get; } = new();
    public Looks Looks => State<Looks>();
    public Bag Bag => State<Bag>();
    public Purse Purse => State<Purse>();

    /// <summary>Ask for it anew in each request or timer: that is how the next save knows where to look for changes.</summary>
    public T State<T>() where T : class, new() => States.Get<T>();

    /// <summary>For what he may do only so often. It is not saved, but outlasts a log-out, which would else be a way to begin anew.</summary>
    public T Limit<T>() where T : class => (limits ??= new(this)).Get<T>();

    public int Owns(uint item) => new Goods(item).Currency is var currency and not eGoldType.none ? Owns(currency) : Bag.CountOf(item);
    public int Owns(eGoldType currency) => currency == eGoldType.exp ? int.CreateSaturating(Exp) : Purse[currency];
}
