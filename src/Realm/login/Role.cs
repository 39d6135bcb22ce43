using System.Text.Json.Serialization;

namespace Realm;

/// <summary>The identity of a role. The data that features keep for the role is found by <see cref="State{T}"/>.</summary>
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

    /// <summary>The data that a feature keeps for the role. Ask for it anew in each request or timer, because the next save looks for changes only in
    /// what was asked for.</summary>
    public T State<T>() where T : class, new() => States.Get<T>();

    /// <summary>Data that limits how often the player may do something. It is not saved, but outlasts a log-out, since the player could otherwise
    /// begin anew by logging in again.</summary>
    public T Limit<T>() where T : class => (limits ??= new(this)).Get<T>();

    public int Owns(uint item) => new Goods(item).Currency is var currency and not eGoldType.none ? Owns(currency) : Bag.CountOf(item);
    public int Owns(eGoldType currency) => currency == eGoldType.exp ? int.CreateSaturating(Exp) : Purse[currency];
}
